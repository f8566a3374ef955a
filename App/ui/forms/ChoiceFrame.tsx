import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ClearIcon } from './ClearIcon';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  /** Names the field for a screen reader, together with the choice. */
  label?: string;
  /** The choice; without one the placeholder is shown. */
  text?: string;
  placeholder?: string;
  onPress: () => void;
  /** Without it there is no clear icon. */
  onClear?: () => void;
  disabled?: boolean;
  showCaret?: boolean;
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
  showCaret = true,
  inputStyle,
  containerStyle,
  testID = '',
}: Props) => {
  const { inputField } = useStyles();
  const open = () => {
    Keyboard.dismiss();
    onPress();
  };
  return (
    <View style={[inputField.container, styles.frame, containerStyle]}>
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
          style={[text ? inputField.text : inputField.placeholder, styles.text, inputStyle]}
        >
          {text || placeholder}
        </Text>
        {showCaret && !disabled && mapToIcon(IconType.TRIANGLE_DOWN, ICON_SIZE.SMALL)}
      </Pressable>
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  field: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SPACING.S,
    paddingVertical: SPACING.XS,
  },
  text: { flex: 1 },
});
