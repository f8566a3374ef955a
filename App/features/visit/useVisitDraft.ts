import { useEffect, useMemo, useState } from 'react';

import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { setActiveVisitResourceId } from '#/data/workList/visitSlice';
import { onAppStateChange } from '#/device/appState';
import { createDraftWriter } from './createDraftWriter';

/** Returns the draft of the visit's form and the writer for new input. `onRestart` must remount the screen. */
export const useVisitDraft = (visitResourceId: string, onRestart: () => void) => {
  const { dispatch, getState } = useAppStore();
  const [writer] = useState(() => createDraftWriter(dispatch));
  const [restart] = useState(() => onRestart);
  const refusedIn = useAppSelector(({ visit }) => visit.drafts[visitResourceId]?.refusedIn);

  useEffect(() => {
    const stopWatching = onAppStateChange(state => {
      if (state === 'background') {
        void writer.flush();
      }
    });
    return () => {
      stopWatching();
      writer.cancel();
    };
  }, [writer]);
  return useMemo(
    () => ({
      /**
       * The input that wasn't saved before the app was killed, or that the server has refused. Read when the visit opens
       * and after a refusal, not while the nurse types.
       */
      draft: getState().visit.drafts[visitResourceId]?.form,
      refusedIn,
      writer,
      /** Shows the visit without what she entered. */
      discard() {
        dispatch(setActiveVisitResourceId());
        restart();
      },
    }),
    [dispatch, getState, visitResourceId, refusedIn, writer, restart],
  );
};
