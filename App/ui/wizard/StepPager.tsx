/*
 * Lays the steps of a wizard side by side, each as wide as the screen, and fades them by scroll
 * position. The hook scrolls the pager when the active step changes; the scroll events go through
 * its handler into scrollXPosition, from which each page computes its own opacity without a
 * render.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle, type SharedValue } from 'react-native-reanimated';

import { useScreenWidth } from '#/ui/styles/useScreenWidth';
import type { useActiveStepScrollHandler } from './useActiveStepScrollHandler';

interface PageProps {
  /** Counts from 0. */
  index: number;
  activeStep: number;
  scrollXPosition: SharedValue<number>;
  children: ReactNode;
}

const Page = ({ index, activeStep, scrollXPosition, children }: PageProps) => {
  const width = useScreenWidth();
  // At a width of 400 and a position of 600 the quotient is 1.5, so pages 1 and 2 both have
  // opacity 0.5. Without the clamp, page 0 would get a negative one.
  const fade = useAnimatedStyle(() => ({
    opacity: interpolate(scrollXPosition.value / width, [index - 1, index, index + 1], [0, 1, 0], Extrapolation.CLAMP),
  }));
  // The index counts from 0 and activeStep from 1: in step 2, pages 0 and 1 are mounted and only
  // page 1 is open to screen readers. A page that is still empty keeps its width, on which the
  // scroll offsets rely.
  return (
    <Animated.View aria-hidden={index !== activeStep - 1} style={[{ width }, fade]}>
      {index < activeStep && children}
    </Animated.View>
  );
};

interface Props extends Pick<
  ReturnType<typeof useActiveStepScrollHandler>,
  'pager' | 'activeStep' | 'scrollHandler' | 'scrollXPosition'
> {
  /** One for each step. */
  children: ReactNode[];
}

/** The pages of a wizard. They can't be swiped, and each page mounts when the nurse first comes to it. */
export const StepPager = ({ pager, scrollHandler, children, ...position }: Props) => (
  <Animated.ScrollView
    ref={pager}
    horizontal
    bounces={false}
    scrollEnabled={false}
    showsHorizontalScrollIndicator={false}
    scrollEventThrottle={16}
    keyboardShouldPersistTaps="handled"
    onScroll={scrollHandler}
    style={styles.pager}
    contentContainerStyle={styles.pages}
  >
    {children.map((content, index) => (
      <Page key={index} index={index} {...position}>
        {content}
      </Page>
    ))}
  </Animated.ScrollView>
);

const styles = StyleSheet.create({ pager: { flex: 1 }, pages: { height: '100%' } });
