import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { Animation } from './animation.types';

export const AnimatedView = View;

/** Uses CSS, because Reanimated would make the browser's bundle much larger. */
export const createAnimation = ({ steps, duration, repeats }: Animation): ViewStyle => {
  const animation = {
    animationKeyframes: steps,
    animationDuration: `${duration}ms`,
    // Without this, a view that has slid out would reappear until it is unmounted.
    animationFillMode: 'forwards',
    ...(repeats && { animationIterationCount: 'infinite', animationDirection: 'alternate' }),
  };
  return StyleSheet.create({ animation: animation as ViewStyle }).animation;
};
