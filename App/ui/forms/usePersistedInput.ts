import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { useAppStore } from '#/core/store/hooks';
import { whenStored } from '#/core/store/whenStored';
import { keepInput, NO_VISIT, type VisitForm } from '#/data/workList/visitSlice';
import { selectVisit } from '#/data/workList/workListSelectors';
import { isAppInForeground, onAppStateChange } from '#/device/appState';
import { showInfoMessage } from '#/foundation/feedback/messages';
import { i18n } from '#/localisation/i18n';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { useIsSaving } from '#/ui/components/useIsSaving';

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
  // A visit asks when its input is from another day. Without one, days may have passed too.
  const isLeft = kept !== undefined && place?.visitResourceId === NO_VISIT;
  useEffect(() => {
    if (isLeft) {
      showInfoMessage(i18n.t('visitUnsavedChangesAlert.title'), i18n.t('unsavedInput.restored'));
    }
  }, [isLeft]);
  return kept as Input | undefined;
};

/**
 * Keeps the unconfirmed input of a form until the nurse closes the form. It is persisted when the app goes to the
 * background, because Android may then kill the app.
 */
export const usePersistedInput = (place: VisitForm | undefined, read: () => unknown) => {
  const { dispatch, getState } = useAppStore();
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  const isSaving = useIsSaving();
  const keep = (input?: unknown) => {
    if (place) {
      const { visitResourceId } = place;
      dispatch(keepInput({ ...place, input, status: selectVisit(getState(), { visitResourceId })?.status }));
    }
  };
  const persist = useEffectEvent(async () => {
    try {
      // What is being saved may have arrived when the app starts again: restored, it would replace newer values.
      const input = isSaving ? undefined : await read();
      if (isMounted.current) {
        keep(input);
        await dispatch(whenStored());
      }
    } catch (error) {
      console.error('[UsePersistedInput] The open form could not be kept', describeFailure(error));
    }
  });
  const clear = useEffectEvent(() => keep());
  useEffect(() => onAppStateChange(state => state === 'background' && void persist()), []);
  useEffect(() => {
    // The save has failed in the background, since the form is still open.
    if (!isSaving && !isAppInForeground()) {
      void persist();
    }
  }, [isSaving]);
  useEffect(
    () =>
      // Not when the form unmounts: Android, the lock and a new day cause that too.
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        if (action.type !== 'RESET') {
          clear();
        }
      }),
    [navigation],
  );
};
