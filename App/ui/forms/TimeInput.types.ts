export interface TimeInputProps {
  /** "HH:mm" */
  value?: string;
  /** Called with the picked time, "HH:mm". */
  onPick: (time: string) => void;
  /** Called in a browser, where the time can be typed. */
  onFocusChange: (isFocused: boolean) => void;
  /** For screen readers. */
  label?: string;
  testID?: string;
}
