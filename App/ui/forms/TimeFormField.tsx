/*
 * Binds a time input to the form field `name`: the stored value goes down to the input, and a
 * picked time comes back through `setValue`. The input also reports its focus, which is passed on
 * to the wrapper that handles the error message.
 */
import { useState } from 'react';

import { TestIds } from '#/ui/testIds/TestIds';
import { ErrorMessageWrapper } from './ErrorMessageWrapper';
import { LabelledField } from './LabelledField';
import { TimeInput } from './TimeInput';
import { useFormField } from './useFormField';

interface Props {
  name: string;
  label?: string;
  required?: boolean;
  /**
   * Start of the ids of the label, wrapper and error. Its default '' keeps "undefined" out of
   * them.
   */
  testID?: string;
}

/** A form field with a time, stored as "HH:mm". */
export const TimeFormField = ({ name, label, required, testID = '' }: Props) => {
  const { value, setValue } = useFormField<string>(name);
  // Stays false on Android, where `TimeInput` doesn't use `onFocusChange`.
  const [isFocused, setIsFocused] = useState(false);
  return (
    <LabelledField label={label} required={required} testID={`${testID}_label`}>
      <ErrorMessageWrapper
        name={name}
        isFocused={isFocused}
        testID={`${testID}_wrapper`}
        errorTestID={`${testID}${TestIds.inputField.ERROR}`}
      >
        <TimeInput value={value} onPick={setValue} onFocusChange={setIsFocused} label={label} testID={testID} />
      </ErrorMessageWrapper>
    </LabelledField>
  );
};
