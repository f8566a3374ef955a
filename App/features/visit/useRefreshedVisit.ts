import { useEffect, useState } from 'react';

import { useAppDispatch } from '#/core/store/hooks';
import { findVisitById } from '#/data/workList/workListAsyncThunks';

/** Refetches the visit on mount. Returns true while that is running. */
export function useRefreshedVisit(visitResourceId: string): boolean {
  const dispatch = useAppDispatch();
  const [isRefreshing, setIsRefreshing] = useState(true);
  useEffect(() => {
    const controller = new AbortController();
    void dispatch(findVisitById({ visitResourceId, abortSignal: controller.signal })).then(() => {
      if (!controller.signal.aborted) {
        setIsRefreshing(false);
      }
    });
    return () => controller.abort();
  }, [dispatch, visitResourceId]);
  return isRefreshing;
}
