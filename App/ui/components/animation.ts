import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { Animation } from './animation.types';

/** Takes styles of `createAnimation`. */
export const AnimatedView = Animated.View;

/** A movement that goes on while the app is busy. */
export const createAnimation = ({ steps, duration, repeats }: Animation): CSSAnimationProperties => ({
  animationName: steps,
  animationDuration: duration,
  ...(repeats && { animationIterationCount: 'infinite', animationDirection: 'alternate' }),
});
