import { useEffect, useState } from 'react';

/** Whether something has gone on for so long without a break. */
export function useHasLasted(isGoingOn: boolean, milliseconds: number): boolean {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!isGoingOn) {
      return undefined;
    }
    const timer = setTimeout(() => setIsLong(true), milliseconds);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [isGoingOn, milliseconds]);
  return isGoingOn && isLong;
}
