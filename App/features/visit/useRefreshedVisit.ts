import { useEffect, useState } from 'react';

import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectUserId } from '#/core/user/userSelectors';
import { findVisitById, loadVisits } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';

/**
 * Refetches the visit on mount, and when the nurse is online again, also beside waiting changes: while the phone was
 * locked, somebody may have changed it. Returns true during the first reading, and whenever a visit that isn't stored is
 * being read.
 */
export function useRefreshedVisit(visitResourceId: string): boolean {
  const { dispatch, getState } = useAppStore();
  const canAskServer = useAppSelector(selectCanAskServer);
  const canPerformOnline = useCanPerformOnline();
  const [isRefreshing, setIsRefreshing] = useState(true);
  useEffect(() => {
    const controller = new AbortController();
    const isStored = () => selectVisit(getState(), { visitResourceId }) !== undefined;
    const refresh = async () => {
      if (!isStored()) {
        setIsRefreshing(true);
      }
      const answer = await dispatch(findVisitById({ visitResourceId, abortSignal: controller.signal }));
      const visit = findVisitById.fulfilled.match(answer) ? answer.payload : undefined;
      const executorId = selectUserId(getState());
      // A visit is stored with its day only, which may not have been read since the visit was planned.
      if (visit && executorId && !isStored()) {
        await dispatch(loadVisits({ executorId, date: visit.date }));
      }
      if (!controller.signal.aborted) {
        setIsRefreshing(false);
      }
    };
    void refresh();
    return () => controller.abort();
  }, [dispatch, getState, visitResourceId, canAskServer, canPerformOnline]);
  return isRefreshing;
}
