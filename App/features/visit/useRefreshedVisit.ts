import { useEffect, useState } from 'react';

import { useAppStore } from '#/core/store/hooks';
import { selectUserId } from '#/core/user/userSelectors';
import { findVisitById, loadVisits } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';

/** Refetches the visit on mount. Returns true while that is running. */
export function useRefreshedVisit(visitResourceId: string): boolean {
  const { dispatch, getState } = useAppStore();
  const [isRefreshing, setIsRefreshing] = useState(true);
  useEffect(() => {
    const controller = new AbortController();
    const refresh = async () => {
      const answer = await dispatch(findVisitById({ visitResourceId, abortSignal: controller.signal }));
      const visit = findVisitById.fulfilled.match(answer) ? answer.payload : undefined;
      const executorId = selectUserId(getState());
      // A visit is stored with its day only, which may not have been read since the visit was planned.
      if (visit && executorId && !selectVisit(getState(), { visitResourceId })) {
        await dispatch(loadVisits({ executorId, date: visit.date }));
      }
      if (!controller.signal.aborted) {
        setIsRefreshing(false);
      }
    };
    void refresh();
    return () => controller.abort();
  }, [dispatch, getState, visitResourceId]);
  return isRefreshing;
}
