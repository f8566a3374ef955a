import { useEffect, useState } from 'react';

/** Returns whether `value` has been true for so long without interruption. */
export function useHasBeenTrueFor(value: boolean, milliseconds: number): boolean {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    if (!value) {
      return undefined;
    }
    const timer = setTimeout(() => setIsLong(true), milliseconds);
    return () => {
      clearTimeout(timer);
      setIsLong(false);
    };
  }, [value, milliseconds]);
  return value && isLong;
}
