import { Picker } from '@react-native-picker/picker';
import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { Platform, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { DropdownFrame } from './DropdownFrame';
import { PLACEHOLDER_VALUE } from './dropdownRows';

const { ICON_SIZE, SPACING } = LayoutConstants;
const MAX_LINES = 3;
const isWeb = Platform.OS === 'web';

export interface DropdownPickerHandle {
  /** Opens the list. */
  openPicker: () => void;
}

interface Props {
  /** The chosen row's value. */
  value?: string | number;
  valueText?: string;
  disabled?: boolean;
  /** Hides the border and the caret, for use inside a row. */
  inline?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** `Picker.Item` elements. */
  children: ReactNode;
  onPress: (value: string | number, index: number) => void;
  testID?: string;
  accessibilityLabel?: string;
  ref?: Ref<DropdownPickerHandle>;
}

/** In a browser, the ref is a `select` element. */
interface BrowserList {
  showPicker?: () => void;
}

/** A field that opens the phone's native list. */
export const DropdownPicker = ({
  value,
  valueText,
  disabled = false,
  inline = false,
  containerStyle,
  inputStyle,
  children,
  onPress,
  testID = '',
  accessibilityLabel,
  ref,
}: Props) => {
  const colors = useColors();
  const { inputField } = useStyles();
  const list = useRef<Picker<string | number> & BrowserList>(null);

  const openPicker = () => {
    if (list.current?.showPicker) {
      list.current.showPicker();
    } else {
      list.current?.focus();
    }
  };
  useImperativeHandle(ref, () => ({ openPicker }));
  // Android reads out a list's name instead of the chosen row.
  const nameWithValue = [accessibilityLabel, valueText].filter(Boolean).join(' ');

  return (
    <DropdownFrame
      testID={testID}
      disabled={disabled}
      onPress={openPicker}
      style={[
        inline ? styles.inline : [inputField.container, styles.box],
        // The frame already dims a disabled field.
        disabled && !inline && { backgroundColor: colors.disabledBackground },
        styles.row,
        containerStyle,
      ]}
    >
      <Text
        testID={`${testID}_text_input`}
        numberOfLines={1}
        style={[
          value === undefined || value === PLACEHOLDER_VALUE ? inputField.placeholder : inputField.text,
          styles.text,
          inline && { color: colors.secondaryText },
          disabled && !inline && styles.disabled,
          inputStyle,
        ]}
      >
        {valueText}
      </Text>
      {!inline && !disabled && <View>{mapToIcon(IconType.TRIANGLE_DOWN, ICON_SIZE.SMALL)}</View>}
      <Picker<string | number>
        ref={list}
        testID={`${testID}_picker`}
        accessibilityLabel={(isWeb && accessibilityLabel) || nameWithValue}
        enabled={!disabled}
        selectedValue={value}
        onValueChange={onPress}
        // Without this, Android cuts off long rows. Browsers don't support it.
        numberOfLines={isWeb ? undefined : MAX_LINES}
        // A browser's rows take it over.
        style={[styles.list, isWeb && { backgroundColor: colors.background }]}
      >
        {children}
      </Picker>
    </DropdownFrame>
  );
};

const styles = StyleSheet.create({
  box: { borderRadius: 5, paddingHorizontal: SPACING.S },
  // Keeps the text in its place, but away from the frame that a browser draws around the focus.
  inline: { marginHorizontal: -SPACING.XS, paddingHorizontal: SPACING.XS },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  text: { flex: 1 },
  // The disabled background is light in both themes.
  disabled: { color: Colors.black },
  list: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: '100%',
    // Android's screen reader skips what is wholly transparent.
    opacity: isWeb ? 0 : 0.01,
    cursor: 'pointer',
  },
});
