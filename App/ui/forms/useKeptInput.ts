import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { useAppStore } from '#/core/store/hooks';
import { whenStored } from '#/core/store/whenStored';
import { keepInput, type VisitForm } from '#/data/workList/visitSlice';
import { selectVisit } from '#/data/workList/workListSelectors';
import { onAppStateChange } from '#/device/appState';

/**
 * What `useInputKeeping` wrote down in an earlier run. A visit that was carried out or cancelled since takes its place: the
 * nurse would read her own text there as what was done.
 */
export const useKeptInput = <Input>(place?: VisitForm): Input | undefined => {
  const { getState } = useAppStore();
  const [kept] = useState(() => {
    const { visitResourceId = '', form } = place ?? {};
    const found = getState().visit.drafts[visitResourceId]?.unconfirmed?.find(other => other.form === form);
    return found?.status === selectVisit(getState(), { visitResourceId })?.status ? found?.input : undefined;
  });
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
      const { visitResourceId } = place;
      dispatch(keepInput({ ...place, input, status: selectVisit(getState(), { visitResourceId })?.status }));
    }
  };
  const write = useEffectEvent(async (isOpen: () => boolean) => {
    try {
      const input = await read();
      if (isOpen()) {
        keep(input);
        await dispatch(whenStored());
      }
    } catch (error) {
      console.error('[UseKeptInput] The open form could not be kept', describeFailure(error));
    }
  });
  const forget = useEffectEvent(() => keep());
  // A layout effect: it ends before the visit does that is left together with the form.
  useLayoutEffect(() => {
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
