export interface DurationInputProps {
  /** A whole number from 0 to `max`. */
  value: number;
  max: number;
  onValueChanged: (value: number) => void;
  /** For screen readers. */
  label: string;
}
