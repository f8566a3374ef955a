import type { ReactNode } from 'react';

export interface TimeInputProps {
  /** "HH:mm" */
  value?: string;
  /** Gets the picked time, "HH:mm". */
  onPick: (time: string) => void;
  /** Names the field for a screen reader. */
  label?: string;
  children: ReactNode;
}
