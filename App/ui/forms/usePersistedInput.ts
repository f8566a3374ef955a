import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { useAppStore } from '#/core/store/hooks';
import { whenStored } from '#/core/store/whenStored';
import { keepInput, type VisitForm } from '#/data/workList/visitSlice';
import { selectVisit } from '#/data/workList/workListSelectors';
import { onAppStateChange } from '#/device/appState';

/**
 * Returns the input that `usePersistedInput` stored before the app was killed. If the visit's status has changed since
 * then, the input is outdated and not returned.
 */
export const useRestoredInput = <Input>(place?: VisitForm): Input | undefined => {
  const { getState } = useAppStore();
  const [kept] = useState(() => {
    const { visitResourceId = '', form } = place ?? {};
    const found = getState().visit.drafts[visitResourceId]?.unconfirmed?.find(other => other.form === form);
    return found?.status === selectVisit(getState(), { visitResourceId })?.status ? found?.input : undefined;
  });
  return kept as Input | undefined;
};

/**
 * Keeps the unconfirmed input of a form of the open visit until the form is closed. It is persisted when the app goes to
 * the background, because Android may then kill the app.
 */
export const usePersistedInput = (place: VisitForm | undefined, read: () => unknown) => {
  const { dispatch, getState } = useAppStore();
  const keep = (input?: unknown) => {
    if (place) {
      const { visitResourceId } = place;
      dispatch(keepInput({ ...place, input, status: selectVisit(getState(), { visitResourceId })?.status }));
    }
  };
  const persist = useEffectEvent(async (isMounted: () => boolean) => {
    try {
      const input = await read();
      if (isMounted()) {
        keep(input);
        await dispatch(whenStored());
      }
    } catch (error) {
      console.error('[UsePersistedInput] The open form could not be kept', describeFailure(error));
    }
  });
  const clear = useEffectEvent(() => keep());
  // A layout effect, because its cleanup must run before that of a visit that is closed together with the form.
  useLayoutEffect(() => {
    let isMounted = true;
    const stopWatching = onAppStateChange(state => {
      if (state === 'background') {
        void persist(() => isMounted);
      }
    });
    return () => {
      isMounted = false;
      stopWatching();
      clear();
    };
  }, []);
};
