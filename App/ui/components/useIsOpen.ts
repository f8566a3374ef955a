import { useEffect, useRef } from 'react';

/** Tells what ends late whether the component is still there: the nurse may have left, or the app was locked. */
export function useIsOpen() {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
