import type { ComponentProps } from 'react';
import { AnimatedView, createAnimation } from './animation';

interface Props extends ComponentProps<typeof AnimatedView> {
  /** How often it has failed so far; each further time shakes it anew. */
  failureCount: number;
}

const shake = createAnimation({
  steps: {
    '20%': { transform: [{ translateX: -12 }] },
    '40%': { transform: [{ translateX: 12 }] },
    '60%': { transform: [{ translateX: -8 }] },
    '80%': { transform: [{ translateX: 8 }] },
  },
  duration: 350,
});

/** Says no without a word: a second failure that changes no text would look as if nothing had happened. */
export const Shake = ({ failureCount, style, ...props }: Props) => (
  <AnimatedView {...props} key={failureCount} style={[style, failureCount > 0 && shake]} />
);
