import type { ViewStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColumnMargin } from './useColumnMargin';
import { useIsLying } from './useIsLying';

const { FAB, SPACING } = LayoutConstants;
const BUTTON_SIZE = 56;

/**
 * Keeps the rows of a list clear of a floating button: the last one can be scrolled out from under it. On a phone that
 * lies, where it would cover a good part of what is in sight, they end beside it.
 */
export const useFabRoom = (): ViewStyle => {
  const margin = useColumnMargin();
  return useIsLying()
    ? { paddingRight: Math.max(0, FAB.OFFSET + BUTTON_SIZE + SPACING.XS - margin) }
    : { paddingBottom: 90 };
};
