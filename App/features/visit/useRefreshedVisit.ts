import { useEffect, useRef, useState } from 'react';

import { useAppStore } from '#/core/store/hooks';
import { selectUserId } from '#/core/user/userSelectors';
import { findVisitById, loadVisits } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { showInfoMessage } from '#/foundation/feedback/messages';
import { isSaving } from '#/foundation/feedback/saving';
import { i18n } from '#/localisation/i18n';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { describeNews } from './tellNoLongerPlanned';

/**
 * Refetches the visit on mount, and when the nurse is online again: while the phone was locked, somebody may have
 * changed it. Returns true while a visit that isn't stored is being read, and during the first reading.
 */
export function useRefreshedVisit(visitResourceId: string): boolean {
  const { dispatch, getState } = useAppStore();
  const canPerformOnline = useCanPerformOnline();
  const [isRefreshing, setIsRefreshing] = useState(true);
  const isShown = useRef(false);
  useEffect(() => {
    const controller = new AbortController();
    const find = () => selectVisit(getState(), { visitResourceId });
    const refresh = async () => {
      const before = find();
      if (!before) {
        setIsRefreshing(true);
      }
      const answer = await dispatch(findVisitById({ visitResourceId, abortSignal: controller.signal }));
      const visit = findVisitById.fulfilled.match(answer) ? answer.payload : undefined;
      // What a colleague has changed is in her form by now, and would be saved without a word.
      if (isShown.current && before && visit?.status === before.status && !isSaving()) {
        const news = describeNews(visit, before);
        if (news.length > 0) {
          showInfoMessage(i18n.t('visitDetailScreen.visit'), news.join(' '));
        }
      }
      const executorId = selectUserId(getState());
      // A visit is stored with its day only, which may not have been read since the visit was planned.
      if (visit && executorId && !find()) {
        await dispatch(loadVisits({ executorId, date: visit.date }));
      }
      if (!controller.signal.aborted) {
        setIsRefreshing(false);
        isShown.current = true;
      }
    };
    void refresh();
    return () => controller.abort();
  }, [dispatch, getState, visitResourceId, canPerformOnline]);
  return isRefreshing;
}
