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
  /** Names the field for a screen reader, together with the choice. */
  label?: string;
  /** The choice; without one the placeholder is shown. */
  text?: string;
  placeholder?: string;
  onPress: () => void;
  /** Without it there is no clear icon. */
  onClear?: () => void;
  disabled?: boolean;
  marginTop?: boolean;
  error?: string;
  inputStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A field whose value is chosen elsewhere: on a screen or a sheet that a press opens. */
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
  const open = () => {
    Keyboard.dismiss();
    onPress();
  };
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
  // A disabled press surface is dimmed by itself; twice would make the choice unreadable.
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
