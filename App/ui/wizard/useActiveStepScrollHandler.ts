import { useEffect, useRef, useState } from 'react';
import Animated, { useAnimatedRef, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';

import { useScreenWidth } from '#/ui/styles/useScreenWidth';

/** Scrolls a `StepPager` to the active step. Steps count from 1. */
export const useActiveStepScrollHandler = () => {
  const width = useScreenWidth();
  const pager = useAnimatedRef<Animated.ScrollView>();
  const scrollXPosition = useSharedValue(0);
  const [activeStep, setActiveStep] = useState(1);
  const scrollHandler = useAnimatedScrollHandler(({ contentOffset }) => {
    scrollXPosition.value = contentOffset.x;
  });

  // When the phone is rotated, the pages get another width, and the pager must jump to the same page without animation.
  const shownStep = useRef(activeStep);
  useEffect(() => {
    const isNext = shownStep.current !== activeStep;
    shownStep.current = activeStep;
    pager.current?.scrollTo({ x: width * (activeStep - 1), animated: isNext });
  }, [pager, width, activeStep]);

  return { pager, activeStep, scrollHandler, scrollXPosition, onPressNextStep: () => setActiveStep(activeStep + 1) };
};
