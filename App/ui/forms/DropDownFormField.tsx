/*
 * Binds a dropdown to a form value by name; choosing the empty row stores undefined.
 */
import type { TranslationKey } from '#/localisation/i18n';
import { Dropdown, type DropdownProps } from './Dropdown';
import { useFormField } from './useFormField';

interface Props<Value> extends Omit<DropdownProps<Value>, 'value' | 'onPress' | 'error' | 'dropdownContainerStyle'> {
  name: string;
  label?: TranslationKey;
  placeholder?: TranslationKey;
}

/** A form field with a dropdown. */
export const DropDownFormField = <Value,>({ name, containerStyle, ...props }: Props<Value>) => {
  // `containerStyle` is passed on as `dropdownContainerStyle`, so it styles the list's field and
  // not the wrapper that includes the label.
  const { value, setValue, error } = useFormField<Value>(name);
  return <Dropdown {...props} value={value} onPress={setValue} error={error} dropdownContainerStyle={containerStyle} />;
};
