/*
 * Wraps its children in a view that is marked as busy and repeats an opacity animation for as long
 * as it is mounted.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AnimatedView, createAnimation } from './animation';

interface Props {
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/**
 * Created once, outside the component, so that each render passes the same animation.
 */
const pulse = createAnimation({
  steps: { from: { opacity: 1 }, to: { opacity: 0.4 } },
  duration: 700,
  repeats: true,
});

/** Fades placeholders in and out while data is loading. */
export const Pulse = ({ style, testID, children }: Props) => (
  <AnimatedView testID={testID} aria-busy style={[style, pulse]}>
    {children}
  </AnimatedView>
);
