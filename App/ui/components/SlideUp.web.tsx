import { useEffect, useState } from 'react';
import { AnimatedView, createAnimation } from './animation';
import { Still } from './Still';
import type { SlideUpProps } from './SlideUp.types';

const LEAVING_MS = 200;
const below = { transform: [{ translateY: '100%' }] };
const inPlace = { transform: [{ translateY: 0 }] };
const comes = createAnimation({ steps: { from: below, to: inPlace }, duration: 300 });
const leaves = createAnimation({ steps: { from: inPlace, to: below }, duration: LEAVING_MS });

export const SlideUp = ({ isVisible, style, children, ...props }: SlideUpProps) => {
  const [isPresent, setIsPresent] = useState(isVisible);
  if (isVisible && !isPresent) {
    setIsPresent(true);
  }
  useEffect(() => {
    if (isVisible) {
      return undefined;
    }
    const timer = setTimeout(() => setIsPresent(false), LEAVING_MS);
    return () => clearTimeout(timer);
  }, [isVisible]);

  return (
    isPresent && (
      <AnimatedView {...props} aria-hidden={!isVisible} style={[style, isVisible ? comes : leaves]}>
        <Still isStill={!isVisible}>{children}</Still>
      </AnimatedView>
    )
  );
};
