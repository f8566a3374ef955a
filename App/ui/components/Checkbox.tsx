import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { Pressable } from './Pressable';

const { BORDER_RADIUS, ICON_SIZE, SPACING } = LayoutConstants;
const TOUCH_MARGIN = 20;

interface Props {
  type?: 'circle' | 'square';
  icon?: IconType;
  onPress?: () => void;
  checked?: boolean;
  size?: number;
  checkedBackgroundColor?: string;
  checkedMarkColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  disabled?: boolean;
  /** How far the touch area extends beyond the box. Touch areas of neighbours must not overlap. */
  touchMargin?: number;
  accessibilityLabel?: string;
}

export const Checkbox = ({
  type = 'square',
  icon,
  onPress,
  checked = false,
  size = ICON_SIZE.SMALL,
  checkedBackgroundColor,
  checkedMarkColor,
  style,
  testID,
  disabled = false,
  touchMargin = TOUCH_MARGIN,
  accessibilityLabel,
}: Props) => {
  const colors = useColors();
  const background = checked ? (checkedBackgroundColor ?? colors.primary) : colors.background;
  const mark = checked ? (checkedMarkColor ?? colors.primaryButtonText) : colors.secondaryText;

  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={accessibilityLabel}
      testID={testID}
      disabled={disabled || !onPress}
      onPress={onPress}
      hitSlop={touchMargin}
      style={[
        styles.box,
        { width: size, height: size, backgroundColor: background },
        type === 'circle' ? styles.round : [styles.square, { borderColor: colors.separator }],
        style,
      ]}
    >
      {mapToIcon(icon, size, mark)}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', minWidth: 2 * SPACING.M, minHeight: 2 * SPACING.M },
  round: { borderRadius: BORDER_RADIUS.L },
  square: { borderRadius: BORDER_RADIUS.S, borderWidth: 1 },
});
