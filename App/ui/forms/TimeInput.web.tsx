import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';
import type { TimeInputProps } from './TimeInput.types';

/** The browser's own field, which marks the hour or the minute that is typed. */
export const TimeInput = ({ value = '', onPick, onFocusChange, label, testID }: TimeInputProps) => {
  const { inputField } = useStyles();
  return (
    <input
      type="time"
      aria-label={label}
      data-testid={testID}
      value={value}
      // Empty while the time is incomplete.
      onChange={({ target }) => target.value && onPick(target.value)}
      onFocus={() => onFocusChange(true)}
      onBlur={() => onFocusChange(false)}
      style={{
        ...inputField.text,
        flex: 1,
        minWidth: 0,
        minHeight: 44,
        padding: `0 ${LayoutConstants.SPACING.S}px`,
        border: 0,
        outline: 0,
        background: 'none',
      }}
    />
  );
};
