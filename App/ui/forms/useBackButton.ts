import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { onBackButton } from '#/device/backButton';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { useIsCovered } from '#/ui/components/Covered';

/**
 * Makes Android's back button do the same as the header's back arrow, and ask before it discards changes. Without
 * `onBack`, it closes the screen as usual.
 */
export const useBackButton = (onBack?: () => void, hasChanges = false): void => {
  const isFocused = useIsFocused();
  const isCovered = useIsCovered();
  const isActive = onBack !== undefined && isFocused && !isCovered;
  const goBack = useEffectEvent(() =>
    hasChanges ? showDiscardChangesAlert({ onConfirm: () => onBack?.() }) : onBack?.(),
  );
  useEffect(() => (isActive ? onBackButton(() => goBack()) : undefined), [isActive]);
};
