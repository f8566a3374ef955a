import { useMemo, useState } from 'react';

import { useAppSelector, useAppStore } from '#/core/store/hooks';
import type { RootState } from '#/core/store/RootState';
import { failureDismissed } from '#/data/outbox/syncActions';
import { selectEarlierDraft, selectUnfinishedForm, selectRefusedInput } from '#/data/workList/visitSelectors';
import { discardDraft } from '#/data/workList/visitSlice';
import { selectVisit } from '#/data/workList/workListSelectors';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useUnforeseenEnd } from '#/ui/forms/useUnforeseenEnd';
import { createDraftWriter } from './createDraftWriter';

/** The office may have planned it again since. */
const isStoredAsCancelled = (state: RootState, visitResourceId: string): boolean => {
  const visit = selectVisit(state, { visitResourceId });
  return visit !== undefined && VisitUtil.isVisitCancelled(visit);
};

/** Returns the draft of the visit's form and the writer for new input. `onRestart` must remount the screen. */
export const useVisitDraft = (visitResourceId: string, onRestart: () => void) => {
  const { dispatch, getState } = useAppStore();
  const [writer] = useState(() => createDraftWriter(dispatch));
  const [restart] = useState(() => onRestart);
  const replaces = useAppSelector(({ visit }) => visit.drafts[visitResourceId]?.replaces);
  const [asksFirst] = useState(() =>
    [isStoredAsCancelled, selectRefusedInput, selectEarlierDraft, selectUnfinishedForm].some(select =>
      select(getState(), visitResourceId),
    ),
  );

  useUnforeseenEnd(() => void writer.flush());
  return useMemo(
    () => ({
      /**
       * The input that wasn't saved before the app was killed, or that she has taken back after a refusal. Read when the
       * visit opens and when `replaces` changes, not while the nurse types.
       */
      draft: getState().visit.drafts[visitResourceId]?.form,
      replaces,
      /** Whether the nurse is asked something as soon as the visit is open, so that it must be read before. */
      asksFirst,
      writer,
      /** Shows the visit without what she entered. */
      discard() {
        if (replaces) {
          dispatch(failureDismissed(replaces));
        }
        dispatch(discardDraft(visitResourceId));
        restart();
      },
    }),
    [dispatch, getState, visitResourceId, replaces, asksFirst, writer, restart],
  );
};
