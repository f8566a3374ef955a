import { useLayoutEffect, useReducer, useRef } from 'react';

/**
 * For a press that uses what the nurse has entered. A busy phone collects what she types and presses, and hands it over in
 * one go, without a render in between: `action` would still have the former values. So the returned function only asks
 * for a render, and then runs `action` as it is by then. Several presses in one go run it once.
 *
 * Not for choices and toggles: an impatient second press would undo the first.
 */
export const useAfterRender = (action?: () => void): (() => void) => {
  const [presses, press] = useReducer((count: number) => count + 1, 0);
  const answered = useRef(presses);
  useLayoutEffect(() => {
    if (answered.current !== presses) {
      answered.current = presses;
      action?.();
    }
  });
  return press;
};
