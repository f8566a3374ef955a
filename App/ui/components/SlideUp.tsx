import Animated, { SlideInDown, SlideOutDown } from 'react-native-reanimated';
import type { SlideUpProps } from './SlideUp.types';

/** Comes up from the bottom edge, and leaves the same way. */
export const SlideUp = ({ isVisible, children, ...props }: SlideUpProps) =>
  isVisible && (
    <Animated.View {...props} entering={SlideInDown.duration(300)} exiting={SlideOutDown.duration(200)}>
      {children}
    </Animated.View>
  );
