import type { ViewStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColumnMargin } from './useColumnMargin';
import { useIsLandscape } from './useIsLandscape';

const { FAB, SPACING } = LayoutConstants;
const BUTTON_SIZE = 56;

/**
 * Returns the padding that keeps a list clear of a floating button. In portrait, the last row can be scrolled above the
 * button. In landscape, rows end beside it, because it would cover a large part of the list.
 */
export const useFabPadding = (): ViewStyle => {
  const margin = useColumnMargin();
  return useIsLandscape()
    ? { paddingRight: Math.max(0, FAB.OFFSET + BUTTON_SIZE + SPACING.XS - margin) }
    : { paddingBottom: 90 };
};
