import { useEffect, useState } from 'react';

import { useAppDispatch } from '#/core/store/hooks';
import { findVisitById } from '#/data/workList/workListAsyncThunks';

/** Reads the visit once more when it opens; true while that is under way. */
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
