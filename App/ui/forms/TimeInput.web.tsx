import { View } from 'react-native';

import type { TimeInputProps } from './TimeInput.types';

/** The browser's own clock, unseen above what shows the time. */
export const TimeInput = ({ value = '', onPick, label, children }: TimeInputProps) => (
  <View style={{ flex: 1 }}>
    {children}
    <input
      type="time"
      aria-label={label}
      value={value}
      // Half a time reads as none.
      onChange={({ target }) => target.value && onPick(target.value)}
      onClick={({ currentTarget }) => currentTarget.showPicker()}
      style={{ position: 'absolute', inset: 0, opacity: 0, cursor: 'pointer' }}
    />
  </View>
);
