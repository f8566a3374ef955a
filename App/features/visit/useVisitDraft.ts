import { useEffect, useState } from 'react';

import { useAppStore } from '#/core/store/hooks';
import { onAppStateChange } from '#/device/appState';
import { createDraftWriter } from './createDraftWriter';

/** What an earlier run left of the visit's form, and the writer that keeps what she enters from now on. */
export const useVisitDraft = (visitResourceId: string) => {
  const { dispatch, getState } = useAppStore();
  const [draft] = useState(() => getState().visit.drafts[visitResourceId]?.form);
  const [writer] = useState(() => createDraftWriter(dispatch));

  useEffect(() => {
    const stopWatching = onAppStateChange(state => {
      if (state === 'background') {
        void writer.finish();
      }
    });
    return () => {
      stopWatching();
      writer.stop();
    };
  }, [writer]);
  return { draft, writer };
};
