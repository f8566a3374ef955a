/*
 * Lays out its children in a centred row with a line above it, and moves that row with the
 * keyboard. The children are wrapped in `ButtonBarContext` with the value true, so that a
 * component inside can find out that it is in a bar.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { useBottomInset } from '#/ui/components/AboveNavigationBar';
import { ButtonBarContext } from '#/ui/components/ButtonBarContext';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /**
   * Applied after the bar's own styles, so it can override the theme's background and border
   * colours.
   */
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Buttons at the bottom of a screen, above the keyboard while that is open. */
export const ButtonBar = ({ containerStyle, children }: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  // The offset is zero while the keyboard is closed and the bottom inset while it is open.
  return (
    <KeyboardStickyView offset={{ closed: 0, opened: useBottomInset() }}>
      <View style={[styles.bar, { backgroundColor: colors.background, borderTopColor: colors.border }, containerStyle]}>
        <View style={[container.column, styles.buttons]}>
          <ButtonBarContext value>{children}</ButtonBarContext>
        </View>
      </View>
    </KeyboardStickyView>
  );
};

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 6, padding: LayoutConstants.SPACING.S },
});
