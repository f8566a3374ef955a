import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { selectAwaitsNurse } from '#/core/auth/authSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { hasLostAnswer } from '#/core/http/writeOnline';
import { useAppStore } from '#/core/store/hooks';
import { whenStored } from '#/core/store/whenStored';
import { findKeptForm, keepInput, type FormPlace } from '#/data/keptForms/keptFormsSlice';
import { selectIsSending } from '#/data/outbox/syncSelectors';
import { isAppInForeground } from '#/device/appState';
import { showInfoMessage } from '#/foundation/feedback/messages';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { i18n } from '#/localisation/i18n';
import { useIsAsking } from '#/ui/components/useIsAsking';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { useUnforeseenEnd } from './useUnforeseenEnd';

/** Returns the input that `usePersistedInput` stored when the form ended without the nurse closing it. */
export const useRestoredInput = <Input>(place?: FormPlace): Input | undefined => {
  const { getState } = useAppStore();
  const [{ input, since, mayBeSaved } = {}] = useState(() => findKeptForm(getState().keptForms, place));
  // A visit asks before it opens the form again.
  const isUnexpected = input !== undefined && !place?.visitResourceId;
  useEffect(() => {
    if (isUnexpected) {
      const day = DateFormatter.formatToReadableDay(since);
      if (mayBeSaved) {
        showInfoMessage(i18n.t('unsavedInput.alreadySaved'), i18n.t('unsavedInput.mayBeSavedOn', { day }));
      } else {
        showInfoMessage(i18n.t('visitUnsavedChangesAlert.title'), i18n.t('unsavedInput.restoredOn', { day }));
      }
    }
  }, [isUnexpected, since, mayBeSaved]);
  return input as Input | undefined;
};

/**
 * Keeps the unconfirmed input of a form until the nurse closes the form. `read` returns nothing when she hasn't changed
 * the form, nor with `isBeingSent`: a restart then sends the change again.
 */
export const usePersistedInput = (place: FormPlace | undefined, read: (isBeingSent: boolean) => unknown) => {
  const { dispatch, getState } = useAppStore();
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  const isSaving = useIsSaving();
  const isAsking = useIsAsking();
  const [openedAt] = useState(Date.now);
  const [wasSent] = useState(() => findKeptForm(getState().keptForms, place)?.mayBeSaved);
  const keep = (input?: unknown) => {
    if (place) {
      // While a save asks the nurse something, it hasn't been sent.
      const mayBeSaved = wasSent || (isSaving && !isAsking) || hasLostAnswer(openedAt);
      dispatch(keepInput({ ...place, input, mayBeSaved }));
      dispatch(whenStored()).catch(() => undefined);
    }
  };
  const persist = async () => {
    try {
      const input = await read(isSaving && selectIsSending(getState()));
      // Not if she has closed the form meanwhile.
      if (isMounted.current || selectAwaitsNurse(getState())) {
        keep(input);
      }
    } catch (error) {
      console.error('[UsePersistedInput] The open form could not be kept', describeFailure(error));
    }
  };
  useUnforeseenEnd(() => void persist());
  const persistAgain = useEffectEvent(persist);
  useEffect(() => {
    // The save has failed in the background, since the form is still open.
    if (!isSaving && !isAppInForeground()) {
      void persistAgain();
    }
  }, [isSaving]);
  const clear = useEffectEvent(() => keep());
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
