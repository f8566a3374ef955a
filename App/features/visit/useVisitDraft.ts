import { useEffect, useState } from 'react';

import { useAppSelector, useAppStore } from '#/core/store/hooks';
import type { RootState } from '#/core/store/RootState';
import { selectIsOvertaken } from '#/data/workList/visitSelectors';
import { onAppStateChange } from '#/device/appState';
import { createDraftWriter } from './createDraftWriter';

/** What an earlier run left of the visit's form, and the writer that keeps what she enters from now on. */
export const useVisitDraft = (visitResourceId: string) => {
  const { dispatch, getState } = useAppStore();
  const [visitDraft] = useState(() => {
    const form = getState().visit.drafts[visitResourceId]?.form;
    return { draft: selectIsOvertaken(getState(), form) ? undefined : form, writer: createDraftWriter(dispatch) };
  });
  const { writer } = visitDraft;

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
  return visitDraft;
};

/** True once the draft of an earlier run turns out to be overtaken, unless the nurse has gone on with it by then. */
export const useOvertakenDraft = (visitResourceId: string): boolean => {
  const { getState } = useAppStore();
  const findForm = ({ visit }: RootState) => {
    const { form, savedIn } = visit.drafts[visitResourceId] ?? {};
    // While she saves it, the visit may already be read as she has carried it out herself.
    return savedIn ? undefined : form;
  };
  const [restored] = useState(() => findForm(getState()));
  return useAppSelector(state => findForm(state) === restored && selectIsOvertaken(state, restored));
};
