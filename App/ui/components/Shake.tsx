import type { ComponentProps } from 'react';
import Animated from 'react-native-reanimated';

interface Props extends ComponentProps<typeof Animated.View> {
  /** How often it has failed so far; each further time shakes it anew. */
  failureCount: number;
}

const shake = {
  animationName: {
    '20%': { transform: [{ translateX: -12 }] },
    '40%': { transform: [{ translateX: 12 }] },
    '60%': { transform: [{ translateX: -8 }] },
    '80%': { transform: [{ translateX: 8 }] },
  },
  animationDuration: 350,
} as const;

/** Says no without a word: a second failure that changes no text would look as if nothing had happened. */
export const Shake = ({ failureCount, style, ...props }: Props) => (
  <Animated.View {...props} key={failureCount} style={[style, failureCount > 0 && shake]} />
);
