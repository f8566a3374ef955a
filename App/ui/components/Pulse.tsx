import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

interface Props {
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

const pulse = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.4 } },
  animationDuration: 700,
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
} as const;

/** Placeholders that show by their movement that something is on its way. It goes on while the app is busy. */
export const Pulse = ({ style, testID, children }: Props) => (
  <Animated.View testID={testID} aria-busy style={[style, pulse]}>
    {children}
  </Animated.View>
);
