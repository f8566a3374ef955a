import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { useAppStore } from '#/core/store/hooks';
import { whenStored } from '#/core/store/whenStored';
import { findKeptForm, keepInput, type FormPlace } from '#/data/keptForms/keptFormsSlice';
import { isAppInForeground, onAppStateChange } from '#/device/appState';
import { showInfoMessage } from '#/foundation/feedback/messages';
import { i18n } from '#/localisation/i18n';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { useIsSaving } from '#/ui/components/useIsSaving';

/** Returns the input that `usePersistedInput` stored before the app was killed. */
export const useRestoredInput = <Input>(place?: FormPlace): Input | undefined => {
  const { getState } = useAppStore();
  const [kept] = useState(() => findKeptForm(getState().keptForms, place)?.input);
  // A visit asks before it opens the form again.
  const isUnexpected = kept !== undefined && !place?.visitResourceId;
  useEffect(() => {
    if (isUnexpected) {
      showInfoMessage(i18n.t('visitUnsavedChangesAlert.title'), i18n.t('unsavedInput.restored'));
    }
  }, [isUnexpected]);
  return kept as Input | undefined;
};

/**
 * Keeps the unconfirmed input of a form until the nurse closes the form. It is persisted when the app goes to the
 * background, because Android may then kill the app. `read` returns nothing when she hasn't changed the form.
 */
export const usePersistedInput = (place: FormPlace | undefined, read: () => unknown) => {
  const { dispatch } = useAppStore();
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  const isSaving = useIsSaving();
  const keep = (input?: unknown) => {
    if (place) {
      dispatch(keepInput({ ...place, input }));
      dispatch(whenStored()).catch(() => undefined);
    }
  };
  const persist = useEffectEvent(async () => {
    try {
      const input = await read();
      if (isMounted.current) {
        keep(input);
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
