import { StyleSheet, Text } from 'react-native';

import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Checkbox } from '#/ui/components/Checkbox';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';

const { SPACING, TOUCH_SIZE } = LayoutConstants;

interface Props {
  label: string;
  checked: boolean;
  /** Must toggle `checked`. */
  onCheck: () => void;
  disabled?: boolean;
}

export const CheckboxField = ({ label, checked, onCheck, disabled = false }: Props) => {
  const { text } = useStyles();
  const { disabledBackground } = useColors();
  return (
    // Screen readers and keyboards use the box; the row only makes the touch area larger.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={disabled ? undefined : onCheck}
      style={[styles.row, disabled && { backgroundColor: disabledBackground }]}
    >
      <Checkbox
        icon={checked ? IconType.CHECKMARK : undefined}
        checked={checked}
        disabled={disabled}
        onPress={onCheck}
        // Stays within the row, because the next row may have a checkbox too.
        touchMargin={SPACING.S}
        accessibilityLabel={label}
      />
      <Text style={[text.value, styles.label, disabled && styles.disabled]}>{label}</Text>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: TOUCH_SIZE, paddingVertical: SPACING.S },
  label: { flex: 1, marginLeft: SPACING.S },
  // The disabled background is light in both themes.
  disabled: { color: Colors.black, opacity: 0.5 },
});
