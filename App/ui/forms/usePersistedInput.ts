import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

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
 * Keeps the unconfirmed input of a form until the nurse closes the form. It is persisted when the app goes to the
 * background, because Android may then kill the app.
 */
export const usePersistedInput = (place: VisitForm | undefined, read: () => unknown) => {
  const { dispatch, getState } = useAppStore();
  const navigation = useNavigation();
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
  useEffect(() => {
    let isMounted = true;
    const stopWatching = onAppStateChange(state => {
      if (state === 'background') {
        void persist(() => isMounted);
      }
    });
    // Not when the form unmounts: Android, the lock and a new day cause that too.
    const stopListening = navigation.addListener('beforeRemove', ({ data: { action } }) => {
      if (action.type !== 'RESET') {
        clear();
      }
    });
    return () => {
      isMounted = false;
      stopWatching();
      stopListening();
    };
  }, [navigation]);
};
