import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';

/**
 * Holds a header's row and the strips under it. The row gives up the height of the strips: a network that comes and
 * goes must not move an act away from under the nurse's finger.
 */
export const HeaderFrame = ({ children }: { children: ReactNode }) => (
  <View style={[styles.frame, { backgroundColor: useColors().headerBackground }]}>{children}</View>
);

const styles = StyleSheet.create({ frame: { minHeight: LayoutConstants.HEADER_HEIGHT } });
