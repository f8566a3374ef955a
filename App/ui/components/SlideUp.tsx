import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { SlideInDown, SlideOutDown } from 'react-native-reanimated';

interface Props {
  isVisible: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/** Comes up from the bottom edge, and leaves the same way. */
export const SlideUp = ({ isVisible, children, ...props }: Props) =>
  isVisible && (
    <Animated.View {...props} entering={SlideInDown.duration(300)} exiting={SlideOutDown.duration(200)}>
      {children}
    </Animated.View>
  );
