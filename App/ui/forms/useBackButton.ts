import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { onBackButton } from '#/device/backButton';
import { isSaving } from '#/foundation/feedback/saving';
import { useIsCovered } from '#/ui/components/Covered';

/** Runs `onBack` when Android's back button is pressed. Without it, the button closes the screen as usual. */
export const useBackButton = (onBack?: () => void): void => {
  const isFocused = useIsFocused();
  const isCovered = useIsCovered();
  const isActive = onBack !== undefined && isFocused && !isCovered;
  const goBack = useEffectEvent(() => {
    // After an unlock, a screen takes the button back from `SavingLayer`.
    if (!isSaving()) {
      onBack?.();
    }
  });
  useEffect(() => (isActive ? onBackButton(() => goBack()) : undefined), [isActive]);
};
