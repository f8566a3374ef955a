import type { ReactNode } from 'react';

export interface TimeInputProps {
  /** "HH:mm" */
  value?: string;
  /** Called with the picked time, "HH:mm". */
  onPick: (time: string) => void;
  /** For screen readers. */
  label?: string;
  children: ReactNode;
}
