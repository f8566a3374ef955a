import { StyleSheet, Text } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ErrorMessageWrapper } from './ErrorMessageWrapper';
import { LabelledField } from './LabelledField';
import { TimeInput } from './TimeInput';
import { useFormField } from './useFormField';

interface Props {
  name: string;
  label?: string;
  required?: boolean;
  testID?: string;
}

/** A form field with a time, stored as "HH:mm". */
export const TimeFormField = ({ name, label, required, testID = '' }: Props) => {
  const { inputField } = useStyles();
  const { value, setValue } = useFormField<string>(name);
  return (
    <LabelledField label={label} required={required} testID={`${testID}_label`}>
      <ErrorMessageWrapper
        name={name}
        testID={`${testID}_wrapper`}
        errorTestID={`${testID}${TestIds.inputField.ERROR}`}
      >
        <TimeInput value={value} onPick={setValue} label={label}>
          <Text testID={testID} style={[inputField.text, styles.text]}>
            {value}
          </Text>
        </TimeInput>
      </ErrorMessageWrapper>
    </LabelledField>
  );
};

const styles = StyleSheet.create({
  text: { minHeight: 44, lineHeight: 44, paddingHorizontal: LayoutConstants.SPACING.S },
});
