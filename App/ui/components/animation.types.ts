import type { ViewStyle } from 'react-native';

export interface Animation {
  /** The styles at "from", "to" and percentages between them. */
  steps: Record<string, ViewStyle>;
  /** Milliseconds. */
  duration: number;
  /** Runs back and forth forever. */
  repeats?: boolean;
}
