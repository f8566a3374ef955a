import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AnimatedView, createAnimation } from './animation';

interface Props {
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

const pulse = createAnimation({
  steps: { from: { opacity: 1 }, to: { opacity: 0.4 } },
  duration: 700,
  repeats: true,
});

/** Placeholders that show by their movement that something is on its way. It goes on while the app is busy. */
export const Pulse = ({ style, testID, children }: Props) => (
  <AnimatedView testID={testID} aria-busy style={[style, pulse]}>
    {children}
  </AnimatedView>
);
