import type { DurationInputProps } from './DurationInput.types';
import { Dropdown } from './Dropdown';

/** A dropdown, because in a browser the wheel stays blank until it is scrolled. */
export const DurationInput = ({ value, max, onValueChanged, label }: DurationInputProps) => (
  <Dropdown
    testID="durationInput"
    accessibilityLabel={label}
    items={Array.from({ length: max + 1 }, (_, number) => ({ label: String(number), value: number }))}
    value={value}
    onPress={chosen => onValueChanged(chosen ?? 0)}
    containerStyle={{ width: 100 }}
  />
);
