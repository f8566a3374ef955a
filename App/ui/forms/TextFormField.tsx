/*
 * Connects a text input to a form value by name. The form's value and error flow down into the
 * input, while typed text and clearing go back through `setValue`.
 */
import { LabelledField } from './LabelledField';
import { TextInputField, type TextInputFieldProps } from './TextInputField';
import { useFormField } from './useFormField';

interface Props extends Omit<TextInputFieldProps, 'value' | 'onChangeText' | 'onClear' | 'error' | 'frameTestID'> {
  name: string;
  label?: string;
  required?: boolean;
  /** Returns the text to show for the stored value. */
  getTextValue?: (value?: string) => string | undefined;
}

/** A form field with a text. */
export const TextFormField = ({ name, label, required, getTextValue, testID = '', ref, ...props }: Props) => {
  // Clearing stores `undefined`, whereas deleting the text by hand stores an empty string.
  // `getTextValue` only affects what is shown: typed text is stored without a reverse conversion.
  const field = useFormField<string>(name);
  return (
    <LabelledField label={label} required={required} testID={`${testID}_label`}>
      <TextInputField
        aria-label={label}
        {...props}
        ref={element => {
          // The form and the caller both need the element, but the input takes one ref.
          field.ref(element);
          if (typeof ref === 'function') {
            // Passes on the result, because React treats a function returned by a ref as its
            // cleanup.
            return ref(element);
          }
          if (ref) {
            ref.current = element;
          }
        }}
        testID={testID}
        frameTestID={`${testID}_wrapper`}
        value={getTextValue ? getTextValue(field.value) : field.value}
        onChangeText={field.setValue}
        onClear={() => field.setValue()}
        error={field.error}
      />
    </LabelledField>
  );
};
