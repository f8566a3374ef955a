import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { growWithText } from '#/ui/styles/growWithText';

/** The height of every header, with or without messages about the connection. */
export const HEADER_HEIGHT = growWithText(LayoutConstants.HEADER_HEIGHT);

/**
 * Contains a header's row and the messages about the connection. Its height doesn't change when a message appears:
 * otherwise the content would move just as the nurse presses something.
 */
export const HeaderFrame = ({ children }: { children: ReactNode }) => (
  <View style={[styles.frame, { backgroundColor: useColors().headerBackground }]}>{children}</View>
);

const styles = StyleSheet.create({ frame: { minHeight: HEADER_HEIGHT } });
