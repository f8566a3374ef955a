/*
 * Slides its children in from below, and keeps them mounted but frozen until they have slid out
 * again.
 */
import { useEffect, useState } from 'react';
import { AnimatedView, createAnimation } from './animation';
import { Freeze } from './Freeze';
import type { SlideUpProps } from './SlideUp.types';

/**
 * Used for both the animation and the timer: a shorter timer would cut the movement off.
 */
const SLIDE_OUT_MS = 200;
const offScreen = { transform: [{ translateY: '100%' }] };
const onScreen = { transform: [{ translateY: 0 }] };
const slideIn = createAnimation({ steps: { from: offScreen, to: onScreen }, duration: 300 });
const slideOut = createAnimation({ steps: { from: onScreen, to: offScreen }, duration: SLIDE_OUT_MS });

export const SlideUp = ({ isVisible, style, children, ...props }: SlideUpProps) => {
  const [isMounted, setIsMounted] = useState(isVisible);
  // Set during rendering, so that the children appear without waiting for an effect.
  if (isVisible && !isMounted) {
    setIsMounted(true);
  }
  useEffect(() => {
    if (isVisible) {
      return undefined;
    }
    const timer = setTimeout(() => setIsMounted(false), SLIDE_OUT_MS);
    // If it is shown again within the 200 ms, this keeps the old timer from unmounting it.
    return () => clearTimeout(timer);
  }, [isVisible]);

  return (
    isMounted && (
      <AnimatedView {...props} aria-hidden={!isVisible} style={[style, isVisible ? slideIn : slideOut]}>
        <Freeze isFrozen={!isVisible}>{children}</Freeze>
      </AnimatedView>
    )
  );
};
