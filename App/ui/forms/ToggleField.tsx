/*
 * Draws a row with a label and a switch, where the whole row takes the press. It holds no state of
 * its own: a press reports the opposite of `toggled`, and the switch changes only when the parent
 * passes the new value back.
 */
import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';
import { SwitchIndicator } from './SwitchIndicator';

interface Props {
  /**
   * Also the name of the switch for screen readers, since the drawing is hidden from them.
   */
  label?: string;
  /**
   * Undefined counts as off, so a press then reports true.
   */
  toggled?: boolean;
  onToggle: (toggled: boolean) => void;
  disabled?: boolean;
  testID?: string;
}

export const ToggleField = ({ label, toggled = false, onToggle, disabled = false, testID }: Props) => {
  const colors = useColors();
  const { text } = useStyles();
  return (
    <Pressable
      role="switch"
      aria-checked={toggled}
      aria-label={label}
      testID={testID}
      disabled={disabled}
      onPress={() => onToggle(!toggled)}
      style={[styles.row, { borderColor: colors.separator }]}
    >
      <Text style={[text.value, styles.label]}>{label}</Text>
      {/* Only shows the state: presses go to the row. */}
      <View aria-hidden style={styles.drawing}>
        <SwitchIndicator isOn={toggled} disabled={disabled} />
      </View>
    </Pressable>
  );
};

/**
 * The label takes all the free width, which keeps the switch at the end of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: LayoutConstants.SPACING.S,
    minHeight: 60,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    // Rows overlap by one pixel, so that there is a single line between them.
    marginTop: -1,
    paddingVertical: LayoutConstants.SPACING.S,
    paddingHorizontal: LayoutConstants.SPACING.M,
  },
  label: { flex: 1 },
  drawing: { pointerEvents: 'none' },
});
