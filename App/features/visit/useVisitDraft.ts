import { useEffect, useState } from 'react';

import { useAppSelector, useAppStore } from '#/core/store/hooks';
import type { RootState } from '#/core/store/RootState';
import { selectIsDraftOutdated } from '#/data/workList/visitSelectors';
import { onAppStateChange } from '#/device/appState';
import { createDraftWriter } from './createDraftWriter';

/** Returns the form's draft that was persisted before the app was killed, if any, and the writer for new input. */
export const useVisitDraft = (visitResourceId: string) => {
  const { dispatch, getState } = useAppStore();
  const [visitDraft] = useState(() => {
    const form = getState().visit.drafts[visitResourceId]?.form;
    return { draft: selectIsDraftOutdated(getState(), form) ? undefined : form, writer: createDraftWriter(dispatch) };
  });
  const { writer } = visitDraft;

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
  return visitDraft;
};

/** Returns true once the restored draft turns out to be outdated, unless the nurse has edited it since. */
export const useIsDraftOutdated = (visitResourceId: string): boolean => {
  const { getState } = useAppStore();
  const findForm = ({ visit }: RootState) => {
    const { form, savedIn } = visit.drafts[visitResourceId] ?? {};
    // While the form is being saved, the visit may already come back as executed by the nurse herself.
    return savedIn ? undefined : form;
  };
  const [restored] = useState(() => findForm(getState()));
  return useAppSelector(state => findForm(state) === restored && selectIsDraftOutdated(state, restored));
};
