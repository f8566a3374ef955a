import type { ComponentProps } from 'react';
import { AnimatedView, createAnimation } from './animation';

interface Props extends ComponentProps<typeof AnimatedView> {
  /** Shakes the children each time this increases. */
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

/** Shows that an attempt has failed, also when the error message stays the same. */
export const Shake = ({ failureCount, style, ...props }: Props) => (
  <AnimatedView {...props} key={failureCount} style={[style, failureCount > 0 && shake]} />
);
