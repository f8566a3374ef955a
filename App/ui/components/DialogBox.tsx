import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { growWithText } from '#/ui/styles/growWithText';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { useSafeArea } from './useSafeArea';

const { BORDER_RADIUS, SPACING } = LayoutConstants;

/** The centred box of a modal, over a dimmed screen. */
export const DialogBox = ({ children }: { children: ReactNode }) => {
  const colors = useColors();
  const { top, right, bottom, left } = useSafeArea();
  const isLandscape = useIsLandscape();
  const margins = {
    paddingVertical: SPACING.L + Math.max(top, bottom),
    paddingHorizontal: SPACING.L + Math.max(left, right),
  };
  return (
    <View style={[styles.overlay, margins, { backgroundColor: colors.transparentOverlay }]}>
      <View style={[styles.box, isLandscape && styles.wide, { backgroundColor: colors.background }]}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({
  overlay: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: '100%',
    maxWidth: growWithText(400),
    maxHeight: '100%',
    padding: SPACING.L,
    gap: SPACING.M,
    borderRadius: BORDER_RADIUS.L,
  },
  wide: { maxWidth: growWithText(560) },
});
