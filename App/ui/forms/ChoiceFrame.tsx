/*
 * Draws a field that looks like an input but can't be typed in: a press closes the keyboard and
 * hands over to the caller's `onPress`. It holds no state. The caller passes the choice in as
 * `text` and changes it in its own callbacks. An empty `text` counts as no choice, so the
 * placeholder and its style are used and the clear icon is left out.
 */
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Keyboard, StyleSheet, Text } from 'react-native';

import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ClearIcon } from './ClearIcon';
import { FieldFrame } from './FieldFrame';

const { ICON_SIZE, SPACING } = LayoutConstants;

export interface ChoiceFrameProps {
  /** Read by screen readers, together with the choice. */
  label?: string;
  /** The choice. */
  text?: string;
  /**
   * Also read by screen readers after the label while there is no choice.
   */
  placeholder?: string;
  onPress: () => void;
  /** Without it, the clear icon is hidden. */
  onClear?: () => void;
  /**
   * Blocks the press, and hides both the triangle and the clear icon, even if `onClear` is given.
   */
  disabled?: boolean;
  marginTop?: boolean;
  error?: string;
  inputStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * The ids of the error and of the shown text are this one plus a suffix. Without it, they are
   * the bare suffixes, the same for each such field.
   */
  testID?: string;
}

/** A field that opens a screen or a list to choose its value. */
export const ChoiceFrame = ({
  label,
  text,
  placeholder = '',
  onPress,
  onClear,
  disabled = false,
  marginTop = true,
  error,
  inputStyle,
  containerStyle,
  testID = '',
}: ChoiceFrameProps) => {
  const { inputField } = useStyles();
  // The keyboard may still be open from a text field that was used before, and would otherwise
  // stay open over what `onPress` shows.
  const open = () => {
    Keyboard.dismiss();
    onPress();
  };
  // The clear icon is a sibling of the pressable area, not a child, so that clearing doesn't also
  // open the choice. `trim` removes the space that is left when there is neither text nor
  // placeholder: "Unit " becomes "Unit".
  return (
    <FieldFrame
      disabled={disabled}
      error={error}
      errorTestID={`${testID}${TestIds.inputField.ERROR}`}
      style={[styles.frame, marginTop && styles.margin, containerStyle]}
    >
      {text && onClear && !disabled && <ClearIcon onPress={onClear} />}
      <Pressable
        role="button"
        aria-label={label && `${label} ${text || placeholder}`.trim()}
        testID={testID}
        disabled={disabled}
        onPress={open}
        style={styles.field}
      >
        <Text
          testID={`${testID}${TestIds.optionsInputField.VALUE}`}
          style={[
            text ? inputField.text : inputField.placeholder,
            styles.text,
            disabled && styles.disabled,
            inputStyle,
          ]}
        >
          {text || placeholder}
        </Text>
        {!disabled && mapToIcon(IconType.TRIANGLE_DOWN, ICON_SIZE.SMALL)}
      </Pressable>
    </FieldFrame>
  );
};

const styles = StyleSheet.create({
  // `Pressable` already dims a disabled field. Dimmed twice, the choice would be unreadable.
  frame: { opacity: 1 },
  margin: { marginTop: SPACING.S },
  field: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SPACING.S,
    paddingVertical: SPACING.XS,
  },
  text: { flex: 1, minWidth: 0 },
  // The disabled background is light in both themes.
  disabled: { color: Colors.black },
});
