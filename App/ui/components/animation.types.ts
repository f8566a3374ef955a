import type { ViewStyle } from 'react-native';

export interface Animation {
  /** The look at "from", "to" and percentages between them. */
  steps: Record<string, ViewStyle>;
  /** Milliseconds. */
  duration: number;
  /** To and fro without end. */
  repeats?: boolean;
}
