import { useMemo, useState } from 'react';

import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { failureDismissed } from '#/data/outbox/syncActions';
import { selectEarlierDraft, selectUnfinishedForm, selectRefusedInput } from '#/data/workList/visitSelectors';
import { discardDraft } from '#/data/workList/visitSlice';
import { useUnforeseenEnd } from '#/ui/forms/useUnforeseenEnd';
import { createDraftWriter } from './createDraftWriter';

/** Returns the draft of the visit's form and the writer for new input. `onRestart` must remount the screen. */
export const useVisitDraft = (visitResourceId: string, onRestart: () => void) => {
  const { dispatch, getState } = useAppStore();
  const [writer] = useState(() => createDraftWriter(dispatch));
  const [restart] = useState(() => onRestart);
  const replaces = useAppSelector(({ visit }) => visit.drafts[visitResourceId]?.replaces);
  const [asksFirst] = useState(() =>
    [selectRefusedInput, selectEarlierDraft, selectUnfinishedForm].some(select => select(getState(), visitResourceId)),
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
      /** Whether the visit has opened with input of which she must say first whether to keep it. */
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
