import type { ViewStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColumnMargin } from './useColumnMargin';
import { useIsLandscape } from './useIsLandscape';

const { FAB, SPACING } = LayoutConstants;
const BUTTON_SIZE = 56;

/** Returns the padding with which rows end beside a floating button in landscape. */
export const useFabPadding = (): ViewStyle | undefined => {
  const margin = useColumnMargin();
  return useIsLandscape() ? { paddingRight: Math.max(0, FAB.OFFSET + BUTTON_SIZE + SPACING.XS - margin) } : undefined;
};
