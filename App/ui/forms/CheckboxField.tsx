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
  /** The owner turns its own value round. */
  onCheck: () => void;
  disabled?: boolean;
}

export const CheckboxField = ({ label, checked, onCheck, disabled = false }: Props) => {
  const { text } = useStyles();
  const { disabledBackground } = useColors();
  return (
    // The box is what a screen reader and the keyboard find; the row only makes it easier to hit.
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
        // As far as the row goes: the next one may hold a box too.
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
