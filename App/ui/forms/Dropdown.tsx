import { Picker } from '@react-native-picker/picker';
import type { Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import type { TranslationKey } from '#/localisation/i18n';
import { Colors } from '#/foundation/theme/Colors';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';
import { DropdownPicker, type DropdownPickerHandle } from './DropdownPicker';
import { getDropdownRows, PLACEHOLDER_VALUE, type DropdownItem, type DropdownRow } from './dropdownRows';
import { FieldError } from './FieldError';
import { InputWithLabel } from './InputWithLabel';

export interface DropdownProps<Value> {
  items: readonly DropdownItem<Value>[];
  value?: Value;
  /** Called with the value of the chosen item, or without one for the empty row. */
  onPress: (value?: Value) => void;
  /** A translation key or a text. */
  label?: string;
  /** For screen readers, where there is no `label`. */
  accessibilityLabel?: string;
  required?: boolean;
  /** Adds an empty row at the top. */
  showEmptyLabel?: boolean;
  /** A translation key or a text. */
  placeholder?: string;
  /** Returns a unique key for a value that is neither a string nor a number. */
  transformValue?: (value: Value) => string | number;
  inline?: boolean;
  disabled?: boolean;
  /** The error message. */
  error?: string;
  containerStyle?: StyleProp<ViewStyle>;
  dropdownContainerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  labelStyle?: StyleProp<TextStyle>;
  testID?: string;
  labelTestID?: string;
  ref?: Ref<DropdownPickerHandle>;
}

/** A choice from a few items, in the phone's native list. */
export const Dropdown = <Value,>({
  items,
  value,
  onPress,
  label,
  accessibilityLabel,
  required,
  showEmptyLabel,
  placeholder = 'selectItem',
  transformValue,
  inline = false,
  disabled,
  error,
  containerStyle,
  dropdownContainerStyle,
  inputStyle,
  labelStyle,
  testID = '',
  labelTestID = `${testID}.label`,
  ref,
}: DropdownProps<Value>) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { inputField } = useStyles();
  const labelText = label && t(label as TranslationKey);
  const placeholderText = t(placeholder as TranslationKey);
  const { rows, chosen } = getDropdownRows({
    items,
    value,
    placeholder: placeholderText,
    showEmptyLabel,
    transformValue,
  });

  const pick = (row?: DropdownRow<Value>) => {
    if (row?.isEnabled) {
      onPress(row.item?.value);
    }
  };
  const getRowColor = (row: DropdownRow<Value>) => {
    if (!row.item) {
      return colors.placeholder;
    }
    return row === chosen ? colors.primary : undefined;
  };

  const field = (
    <>
      <DropdownPicker
        ref={ref}
        testID={testID}
        accessibilityLabel={accessibilityLabel ?? labelText}
        value={chosen?.listValue ?? PLACEHOLDER_VALUE}
        valueText={chosen?.label ?? placeholderText}
        inline={inline}
        disabled={disabled}
        containerStyle={[dropdownContainerStyle, Boolean(error) && inputField.error]}
        inputStyle={inputStyle}
        onPress={(_, index) => pick(rows[index])}
      >
        {rows.map(row => (
          <Picker.Item
            key={row.listValue}
            label={row.label}
            value={row.listValue}
            enabled={row.isEnabled}
            color={getRowColor(row)}
            style={styles.row}
          />
        ))}
      </DropdownPicker>
      <FieldError error={error} fieldTestID={testID} />
    </>
  );
  if (inline && !label) {
    return field;
  }
  return (
    <InputWithLabel
      label={labelText}
      required={required}
      testID={labelTestID}
      style={[inline && styles.inline, containerStyle]}
      textStyle={labelStyle}
    >
      {field}
    </InputWithLabel>
  );
};

const styles = StyleSheet.create({
  inline: { marginVertical: 0 },
  // Android's list follows the phone's theme, not the app's. On a dark background, the text would be unreadable.
  row: { backgroundColor: Colors.white, color: Colors.black },
});
