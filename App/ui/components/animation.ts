import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { Animation } from './animation.types';

/** Accepts the styles that `createAnimation` returns. */
export const AnimatedView = Animated.View;

/** Returns a style whose animation keeps running while the JavaScript thread is busy. */
export const createAnimation = ({ steps, duration, repeats }: Animation): CSSAnimationProperties => ({
  animationName: steps,
  animationDuration: duration,
  ...(repeats && { animationIterationCount: 'infinite', animationDirection: 'alternate' }),
});
