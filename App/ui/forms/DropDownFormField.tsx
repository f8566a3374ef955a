import type { TranslationKey } from '../../localisation/i18n';
import { useStyles } from '../styles/useStyles';
import { Dropdown, type DropdownProps } from './Dropdown';
import { FieldError } from './FieldError';
import { useFormField } from './useFormField';

interface Props<Value> extends Omit<DropdownProps<Value>, 'value' | 'onPress' | 'dropdownContainerStyle'> {
  name: string;
  label?: TranslationKey;
  placeholder?: TranslationKey;
}

/** A dropdown bound to a field of the form around it. */
export const DropDownFormField = <Value,>({ name, containerStyle, testID = '', ...props }: Props<Value>) => {
  const { inputField } = useStyles();
  const { value, setValue, error } = useFormField<Value>(name);
  return (
    <>
      <Dropdown
        {...props}
        testID={testID}
        value={value}
        onPress={setValue}
        dropdownContainerStyle={[containerStyle, Boolean(error) && inputField.error]}
      />
      <FieldError error={error} fieldTestID={testID} />
    </>
  );
};
