import { Text } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { LabelledField } from './LabelledField';
import { useFormField } from './useFormField';

interface Props<Value> {
  name: string;
  label?: string;
  required?: boolean;
  getDisplay?: (value: Value) => string;
  testID?: string;
}

/** A read-only form field. */
export const LabelFormField = <Value,>({ name, label, required, getDisplay = String, testID = '' }: Props<Value>) => {
  const { value } = useFormField<Value>(name);
  return (
    <LabelledField label={label} required={required} testID={`${testID}_label`}>
      <Text testID={testID} style={useStyles().text.value}>
        {value === undefined ? '' : getDisplay(value)}
      </Text>
    </LabelledField>
  );
};
