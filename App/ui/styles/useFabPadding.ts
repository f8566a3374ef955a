import { useWindowDimensions, type ViewStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { COLUMN_WIDTH, useColumnMargin } from './useColumnMargin';

const { FAB, SPACING } = LayoutConstants;
const BUTTON_SIZE = 56;

/**
 * Returns the padding with which rows end beside a floating button, on tablets and in landscape. A narrow screen has no
 * room for that: see `FloatingButtonSpace`.
 */
export const useFabPadding = (): ViewStyle | undefined => {
  const margin = useColumnMargin();
  return useWindowDimensions().width < COLUMN_WIDTH
    ? undefined
    : { paddingRight: Math.max(0, FAB.OFFSET + BUTTON_SIZE + SPACING.XS - margin) };
};
