import { useNavigation, useRoute, type EventArg, type NavigationAction } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent } from 'react';

import { NavigationService } from '#/core/navigation/NavigationService';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { hidePassiveMessage } from '#/ui/components/FlashMessageHost';
import { useBackButton } from './useBackButton';

type Ask = (question: { onConfirm: () => void }) => void;

/**
 * Only the nurse closes a form with unsaved input: whatever else would close it, such as a message that she presses or a
 * card that is read late, asks her first and then goes on. The form's own actions and the app's resets don't ask.
 *
 * Returns the action of the header's arrow, which Android's back button does too: it asks, and then calls `onBack`.
 */
export const useFormGuard = (
  hasChanges: () => boolean,
  onBack: () => void,
  ask: Ask = showDiscardChangesAlert,
): (() => void) => {
  const navigation = useNavigation();
  const { key } = useRoute();

  const guard = useEffectEvent((event: EventArg<'beforeRemove', true, { action: NavigationAction }>) => {
    const { action } = event.data;
    if (action.type !== 'RESET' && action.source !== key && hasChanges()) {
      event.preventDefault();
      ask({ onConfirm: () => NavigationService.dispatch(action) });
    }
  });
  useEffect(() => navigation.addListener('beforeRemove', event => guard(event)), [navigation]);

  const goBack = useCallback(() => {
    // It may say that what she is about to discard will be saved.
    hidePassiveMessage();
    if (hasChanges()) {
      // The second of two questions must not close the screen below as well.
      ask({ onConfirm: () => navigation.isFocused() && onBack() });
    } else {
      onBack();
    }
  }, [hasChanges, onBack, ask, navigation]);
  useBackButton(goBack);
  return goBack;
};
