/*
 * Draws a row with a bold text, a description below it and optional icons. Whether onPress is
 * given decides how the row behaves: with it the row is a button, cuts the text off after two
 * lines and ends in an icon, a chevron unless another is given. Without it the row is disabled,
 * has no button role and no right icon, and shows the text in full.
 */
import { StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { BarePressable } from '#/ui/components/BarePressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  value: string;
  description: string;
  /** Opens the whole text. Without it the row shows all of it. */
  onPress?: () => void;
  leftIcon?: IconType;
  /** Only on a row that can be pressed. */
  rightIcon?: IconType;
}

/**
 * The undefined that a missing onPress passes on as numberOfLines means no limit, so a read-only
 * row grows with its text.
 */
export const RecordItem = ({ value, description, onPress, leftIcon, rightIcon = IconType.CHEVRON_RIGHT }: Props) => {
  const colors = useColors();
  const { container, item } = useStyles();
  return (
    <BarePressable
      role={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, container.bottomBorder, pressed && styles.pressed]}
    >
      {leftIcon && mapToIcon(leftIcon, ICON_SIZE.REGULAR, colors.text)}
      <View style={styles.text}>
        <Text numberOfLines={onPress && 2} style={[item.mainText, styles.value]}>
          {value}
        </Text>
        <Text style={item.subText}>{description}</Text>
      </View>
      {onPress && mapToIcon(rightIcon, ICON_SIZE.SMALL)}
    </BarePressable>
  );
};

/**
 * The row's height is a minimum, so that long texts can stretch it. The text takes the width that
 * the icons leave.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.M,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
  },
  pressed: { opacity: 0.85 },
  text: { flex: 1, gap: SPACING.XS },
  value: { fontWeight: 'bold' },
});
