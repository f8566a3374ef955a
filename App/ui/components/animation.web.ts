import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { Animation } from './animation.types';

export const AnimatedView = View;

/** The browser moves by itself what Android needs a large package for. */
export const createAnimation = ({ steps, duration, repeats }: Animation): ViewStyle => {
  const animation = {
    animationKeyframes: steps,
    animationDuration: `${duration}ms`,
    // What has left stays away until it is taken out.
    animationFillMode: 'forwards',
    ...(repeats && { animationIterationCount: 'infinite', animationDirection: 'alternate' }),
  };
  return StyleSheet.create({ animation: animation as ViewStyle }).animation;
};
