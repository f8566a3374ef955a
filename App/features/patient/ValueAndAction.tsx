/*
 * Shows a text with an optional icon that triggers an action. Either the whole row is one button
 * with the icon as mere decoration, or the row is plain and only the icon can be pressed.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { Pressable } from '#/ui/components/Pressable';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { TestIds } from '#/ui/testIds/TestIds';

const { EMPTY_VALUE, ICON_SIZE, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;

interface Props {
  value?: string;
  icon?: IconType;
  /**
   * Also determines the icon's right margin. With an icon of 20 and a touch size of 48 that is (20
   * - 48) / 2 = -14, which cancels the empty space beside the icon.
   */
  iconSize?: number;
  iconColor?: string;
  action?: () => void;
  disabled?: boolean;
  /** Whether the text can be pressed too, not only the icon. */
  fullLineTouchable?: boolean;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/**
 * Keeps `onPress` a function when no action is given.
 */
const doNothing = () => undefined;

export const ValueAndAction = ({
  value,
  icon,
  iconSize = ICON_SIZE.SMALL,
  iconColor,
  action = doNothing,
  disabled = false,
  fullLineTouchable = false,
  textStyle,
  testID = '',
}: Props) => {
  const colors = useColors();
  const color = iconColor ?? colors.secondaryText;
  // Aligns the icon with those of other rows, regardless of the larger touch area.
  const iconStyle = [TOUCH_AREA, { marginRight: (iconSize - TOUCH_SIZE) / 2 }];
  const iconId = `${TestIds.button.TOUCHABLE_ICON}${testID}`;
  // A blank value gets a placeholder, so the row never looks empty.
  const text = (
    <Text style={[styles.value, { color: colors.text }, textStyle]}>{isNotBlank(value) ? value : EMPTY_VALUE}</Text>
  );

  // The icon is drawn in a plain View here, as a button inside a button would compete for the
  // press. A disabled row falls through to the version below.
  if (fullLineTouchable && !disabled) {
    return (
      <Pressable role="button" testID={testID} style={styles.line} onPress={action}>
        {text}
        {icon && (
          <View testID={iconId} style={iconStyle}>
            {mapToIcon(icon, iconSize, color)}
          </View>
        )}
      </Pressable>
    );
  }
  // Without an icon nothing in this row can be pressed, even if an action is given.
  return (
    <View testID={testID} style={styles.line}>
      {text}
      {icon && (
        <PressableIcon
          testID={iconId}
          icon={icon}
          size={iconSize}
          color={color}
          disabled={disabled}
          style={iconStyle}
          onPress={action}
        />
      )}
    </View>
  );
};

/**
 * The text takes all remaining width, which pushes the icon to the right, and the minimum height
 * lets long texts grow.
 */
const styles = StyleSheet.create({
  line: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: SPACING.S, paddingHorizontal: SPACING.M },
  value: { ...Typography.fontStyleBase, flex: 1, paddingVertical: SPACING.XS },
});
