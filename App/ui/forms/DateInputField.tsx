import type { StyleProp, ViewStyle } from 'react-native';

import { DateFrame } from './DateFrame';
import { InputWithLabel } from './InputWithLabel';

interface Props {
  label?: string;
  required?: boolean;
  /** "yyyy-MM-dd" */
  selectedDate?: string;
  onDateSelected: (date: Date) => void;
  /** Without it, the date can't be removed. */
  onClear?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Test id of the label. */
  testID?: string;
}

/** A labelled date for use outside a form. */
export const DateInputField = ({ label, required, selectedDate, onDateSelected, onClear, style, testID }: Props) => (
  <InputWithLabel label={label} required={required} style={style} testID={testID}>
    <DateFrame label={label} date={selectedDate} onDateSelected={onDateSelected} onClear={onClear} />
  </InputWithLabel>
);
