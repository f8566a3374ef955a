import { useCallback, useState } from 'react';
import { useAppSelector } from '#/core/store/hooks';
import type { RootState } from '#/core/store/RootState';
import { selectUserId } from '#/core/user/userSelectors';
import { selectCanPerformOnline, selectIsStartingOffline } from '#/core/connection/connectionSelectors';
import { useFindCountsQuery } from '#/data/workList/visitService';
import { selectIsDayStored, selectVisitCountByStatus } from '#/data/workList/workListSelectors';
import { DateUtil } from '#/foundation/util/DateUtil';
import { isKeptOffline } from './summaryList/isKeptOffline';
import { getStatusesOf, LISTED_STATUSES, type ListedStatus } from './summaryList/listedStatuses';

/** After a longer time, such as a visit, the office may have planned another one. */
const JUST_COUNTED_MS = 60_000;

/** The number of visits in each tab. A tab whose count isn't known is absent. */
type TabCounts = Partial<Record<ListedStatus, number>>;

const countTabs = (count: (listed: ListedStatus) => number | undefined): TabCounts =>
  Object.fromEntries(LISTED_STATUSES.map(listed => [listed, count(listed)]));

/** The server's counts for a day ("yyyy-MM-dd") while it can be asked, else those of the stored worklist. */
export function useVisitSummaryCounts(date: string, executorResourceId?: string, search?: string) {
  const userId = useAppSelector(selectUserId);
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const isStarting = useAppSelector(selectIsStartingOffline);
  const executorId = executorResourceId ?? userId;
  const isOwn = executorId === userId;

  const {
    currentData: received,
    fulfilledTimeStamp,
    isFetching,
    error,
  } = useFindCountsQuery(
    { date, executorId: executorId ?? '' },
    // A colleague's visits aren't stored: without a connection, the last answer stays in use.
    { skip: !executorId || (isOwn && !canPerformOnline), refetchOnMountOrArgChange: true },
  );

  // Her next change makes the app forget this answer (`forgetVisitSummaries`). Then the stored visits are counted, also when
  // none is left and the day has gone from the store.
  const isDayStored = useAppSelector(state => selectIsDayStored(state, date));
  const [lastCounted, setLastCounted] = useState<{ date: string; at?: number }>();
  if (received && isDayStored && lastCounted?.at !== fulfilledTimeStamp) {
    setLastCounted({ date, at: fulfilledTimeStamp });
  }
  const isForgotten = !received && lastCounted?.date === date;

  // Offline, each list reports how many visits a search finds in it. That count ends with the search.
  const searched = search && `${date} ${search}`;
  const [listed, setListed] = useState<{ searched?: string; counts: TabCounts }>({ counts: {} });
  const handleCountChanged = useCallback(
    (count: number, status: ListedStatus) =>
      setListed(last => ({ searched, counts: { ...(last.searched === searched && last.counts), [status]: count } })),
    [searched],
  );

  // While the first answer may still come, a day that isn't stored doesn't count as empty. Of another day than those that
  // are kept, only the visit may be stored that she has just planned.
  const isStoredWhole = isDayStored && (isKeptOffline(date) || error !== undefined);
  const canCount = isOwn && (isForgotten || isStoredWhole || (!canPerformOnline && !isStarting));
  const countStored = (status: ListedStatus) => (state: RootState) =>
    canCount ? selectVisitCountByStatus(state, date, getStatusesOf(status)) : undefined;
  const stored: TabCounts = {
    PLANNED: useAppSelector(countStored('PLANNED')),
    EXECUTED: useAppSelector(countStored('EXECUTED')),
    CANCELLED: useAppSelector(countStored('CANCELLED')),
  };

  // Until the server has counted again, the stored counts include the nurse's latest changes.
  const isOutdated = isFetching || error !== undefined;
  const reported = !canPerformOnline && searched && listed.searched === searched ? listed.counts : {};
  const counts = countTabs(status => {
    if (received && !(isOutdated && stored[status] !== undefined)) {
      return getStatusesOf(status).reduce((sum, each) => sum + (received[each] ?? 0), 0);
    }
    return reported[status] ?? stored[status];
  });
  return {
    counts,
    /** Whether the counts are the server's newest, or those of a moment ago with what the nurse has changed since. */
    isCounted: received ? !isOutdated : isForgotten && DateUtil.getElapsed(lastCounted.at ?? 0) < JUST_COUNTED_MS,
    /** Offline, the phone may know only some of an older day's visits: their number would mislead. */
    areComplete: canPerformOnline || isKeptOffline(date),
    handleCountChanged,
  };
}
