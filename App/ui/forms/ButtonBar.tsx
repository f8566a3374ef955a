import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';

const { SPACING } = LayoutConstants;

interface Props {
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Buttons at the bottom of a screen, above the keyboard while that is open. */
export const ButtonBar = ({ containerStyle, children }: Props) => {
  const colors = useColors();
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardStickyView offset={{ closed: 0, opened: bottom }}>
      <View
        style={[
          styles.bar,
          { backgroundColor: colors.background, borderTopColor: colors.separator, marginBottom: bottom },
          containerStyle,
        ]}
      >
        {children}
      </View>
    </KeyboardStickyView>
  );
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.S,
    paddingHorizontal: SPACING.M,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
});
