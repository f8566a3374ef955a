import { useEffect, useEffectEvent, useMemo } from 'react';
import { selectCanShowDay } from '#/core/app/appSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserId } from '#/core/user/userSelectors';
import { selectCanPerformOnline, selectIsStartingOffline } from '#/core/connection/connectionSelectors';
import { selectLastSuccessfulSync } from '#/data/outbox/syncSelectors';
import {
  dropVisitSummaries,
  forgetVisitSummaries,
  removeVisitSummaries,
  useFindVisitSummariesQuery,
} from '#/data/workList/visitService';
import { loadVisits } from '#/data/workList/workListAsyncThunks';
import { selectDayParts, selectIsDayStored, selectTours, selectVisitsOfDay } from '#/data/workList/workListSelectors';
import { SortingOrder } from '#/foundation/codes/SortingOrder';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { isKeptOffline } from './isKeptOffline';
import { getStatusesOf, type ListedStatus } from './listedStatuses';
import { replaceOutdated } from './replaceOutdated';
import { summarizeStoredVisits } from './summarizeStoredVisits';

export interface ListedVisits {
  status: ListedStatus;
  /** "yyyy-MM-dd" */
  selectedDate: string;
  /** At least 3 characters. */
  visitSearchQuery?: string;
  /** A colleague, by her practitioner role; left out for the nurse's own worklist. */
  executorResourceId?: string;
  /** Whether it is known, before the list has loaded, that there are no such visits. */
  isEmpty?: boolean;
  /** Called offline, where the list counts its own visits. */
  onCountRefreshed?: (count: number, status: ListedStatus) => void;
}

const NO_SUMMARIES: VisitSummary[] = [];

/** The visits of a day with one status: the server's while it can be asked, else those stored on the phone. */
export function useVisitSummaries({
  status,
  selectedDate,
  visitSearchQuery,
  executorResourceId,
  isEmpty,
  onCountRefreshed,
}: ListedVisits) {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserId);
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const isStarting = useAppSelector(selectIsStartingOffline);
  const canShowDay = useAppSelector(selectCanShowDay);
  const executorId = executorResourceId ?? userId;
  const isOwn = executorId === userId;
  // A colleague's visits aren't stored: without a connection, the last answer stays in use.
  const asksServer = canPerformOnline || !isOwn;

  const query = {
    date: selectedDate,
    executorId: executorId ?? '',
    statusList: getStatusesOf(status),
    search: visitSearchQuery,
    sortingOrder: status === VisitStatus.EXECUTED ? SortingOrder.DESC : SortingOrder.ASC,
    page: 1,
  };
  const { currentData, error, isError, isFetching } = useFindVisitSummariesQuery(query, {
    skip: !asksServer || !canShowDay || !executorId,
    refetchOnMountOrArgChange: true,
  });
  const storedVisits = useAppSelector(state => selectVisitsOfDay(state, selectedDate));
  const dayParts = useAppSelector(selectDayParts);
  const tours = useAppSelector(selectTours);
  // After an error, the stored day is better than an older answer, which lacks visits that the nurse has planned or
  // executed since.
  const isDayStored = useAppSelector(state => selectIsDayStored(state, selectedDate));
  const usesAnswer = asksServer && !(error && isOwn && isDayStored);
  const listed = useMemo(
    () => (usesAnswer ? currentData && replaceOutdated(currentData, storedVisits, getStatusesOf(status)) : undefined),
    [usesAnswer, currentData, storedVisits, status],
  );
  // Only the newest answer can say that there are none.
  const answered = listed?.length === 0 && (isFetching || isError) ? undefined : listed;
  const stored = useMemo(
    () =>
      isOwn && !answered
        ? summarizeStoredVisits({ visits: storedVisits, dayParts, tours }, status, visitSearchQuery)
        : NO_SUMMARIES,
    [isOwn, answered, storedVisits, dayParts, tours, status, visitSearchQuery],
  );

  const reportCount = useEffectEvent((count: number) => onCountRefreshed?.(count, status));
  const countsItself = isOwn && !canPerformOnline && !isStarting;
  useEffect(() => {
    if (countsItself) {
      reportCount(stored.length);
    }
  }, [countsItself, stored]);

  const lastSync = useAppSelector(selectLastSuccessfulSync);
  const isWaiting = asksServer ? !answered && !isError && !isEmpty : isStarting;
  const hasFailed = asksServer && !answered && isError;
  return {
    executorId,
    isOwn,
    // During a search, the stored visits aren't shown while the server's are loading: the phone also searches
    // addresses, so some would disappear again.
    summaries: answered ?? (!canShowDay || (isWaiting && visitSearchQuery) ? NO_SUMMARIES : stored),
    /** Whether the list is still loading. An empty one then says nothing. */
    isWaiting: isWaiting || !canShowDay,
    /** Whether the server didn't answer. `summaries` are then the stored ones. */
    hasFailed,
    /** Whether no sync can have stored this day: `summaries` may only be what she has planned herself. */
    mayBePartial: !asksServer && !(lastSync && isKeptOffline(selectedDate, lastSync)),
    isFetching,
    /** After a change of hers, `gone` are the visits that this list has lost. */
    refresh(gone?: VisitSummary[]) {
      // A colleague's visits may have become the nurse's own.
      if (userId) {
        void dispatch(loadVisits({ executorId: userId, date: selectedDate }));
      }
      if (!gone) {
        dispatch(dropVisitSummaries(selectedDate));
      } else {
        dispatch(isOwn ? forgetVisitSummaries() : removeVisitSummaries(query, gone));
      }
    },
  };
}
