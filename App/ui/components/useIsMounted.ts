import { useEffect, useRef } from 'react';

/** For asynchronous work, which may end after the nurse has left the screen or the app was locked. */
export function useIsMounted() {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
