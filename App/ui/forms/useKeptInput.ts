import { useEffect, useEffectEvent, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { useAppStore } from '#/core/store/hooks';
import { keepDraft, type VisitForm } from '#/data/workList/visitSlice';
import { onAppStateChange } from '#/device/appState';

/** What `useInputKeeping` wrote down in an earlier run. */
export const useKeptInput = <Input>(place?: VisitForm): Input | undefined => {
  const { getState } = useAppStore();
  const [kept] = useState(() => place && getState().visit.drafts[place.visitResourceId]?.openForms?.[place.form]);
  return kept as Input | undefined;
};

/**
 * Keeps what the nurse enters in a form of the open visit, until she confirms or leaves it. It is written down when the
 * camera or another app comes over this one: that is when the phone may end it.
 */
export const useInputKeeping = (place: VisitForm | undefined, read: () => unknown) => {
  const { dispatch, getState } = useAppStore();
  const keep = (input?: unknown) => {
    if (place) {
      const { visitResourceId, form } = place;
      const openForms = { ...getState().visit.drafts[visitResourceId]?.openForms, [form]: input };
      dispatch(keepDraft({ visitResourceId, draft: { openForms } }));
    }
  };
  const write = useEffectEvent(async (isOpen: () => boolean) => {
    try {
      const input = await read();
      if (isOpen()) {
        keep(input);
        await dispatch((_, __, { whenStored }) => whenStored());
      }
    } catch (error) {
      console.error('[UseKeptInput] The open form could not be kept', describeFailure(error));
    }
  });
  const forget = useEffectEvent(() => keep());
  useEffect(() => {
    let isOpen = true;
    const stopWatching = onAppStateChange(state => {
      if (state === 'background') {
        void write(() => isOpen);
      }
    });
    return () => {
      isOpen = false;
      stopWatching();
      forget();
    };
  }, []);
};
