import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { growWithText } from '#/ui/styles/growWithText';

/** Of every header, its strips included. */
export const HEADER_HEIGHT = growWithText(LayoutConstants.HEADER_HEIGHT);

/**
 * Holds a header's row and the strips under it. The row gives up the height of the strips: a network that comes and
 * goes must not move an act away from under the nurse's finger.
 */
export const HeaderFrame = ({ children }: { children: ReactNode }) => (
  <View style={[styles.frame, { backgroundColor: useColors().headerBackground }]}>{children}</View>
);

const styles = StyleSheet.create({ frame: { minHeight: HEADER_HEIGHT } });
