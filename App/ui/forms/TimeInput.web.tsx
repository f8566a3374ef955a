import { View } from 'react-native';

import type { TimeInputProps } from './TimeInput.types';

/** An invisible `input` over the children opens the browser's time picker. */
export const TimeInput = ({ value = '', onPick, label, children }: TimeInputProps) => (
  <View style={{ flex: 1 }}>
    {children}
    <input
      type="time"
      aria-label={label}
      value={value}
      // Empty while the time is incomplete.
      onChange={({ target }) => target.value && onPick(target.value)}
      onClick={({ currentTarget }) => currentTarget.showPicker()}
      style={{ position: 'absolute', inset: 0, opacity: 0, cursor: 'pointer' }}
    />
  </View>
);
