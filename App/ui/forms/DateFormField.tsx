/*
 * Connects the date field to a form value by name. The calendar hands back a `Date`, which is
 * formatted to text before it is stored. No `onClear` is passed, so a chosen date can be replaced
 * here but not removed.
 */
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateFrame } from './DateFrame';
import { LabelledField } from './LabelledField';
import { useFormField } from './useFormField';

interface Props {
  name: string;
  label?: string;
  required?: boolean;
  /** Doesn't allow days before today. */
  restrictPastDates?: boolean;
  testID?: string;
}

/** A form field with a date, stored as "yyyy-MM-dd". */
export const DateFormField = ({ name, label, required, restrictPastDates, testID = '' }: Props) => {
  // The stored text goes to the frame unchanged, as that expects the same format.
  const { value, setValue, error } = useFormField<string>(name);
  return (
    <LabelledField label={label} required={required} testID={`${testID}_label`}>
      <DateFrame
        testID={testID}
        label={label}
        date={value}
        error={error}
        restrictPastDates={restrictPastDates}
        onDateSelected={date => setValue(DateFormatter.formatToInternationalDate(date))}
      />
    </LabelledField>
  );
};
