import Animated, { SlideInDown, SlideOutDown } from 'react-native-reanimated';
import type { SlideUpProps } from './SlideUp.types';

/** Slides in from the bottom edge, and out again. */
export const SlideUp = ({ isVisible, children, ...props }: SlideUpProps) =>
  isVisible && (
    <Animated.View {...props} entering={SlideInDown.duration(300)} exiting={SlideOutDown.duration(200)}>
      {children}
    </Animated.View>
  );
