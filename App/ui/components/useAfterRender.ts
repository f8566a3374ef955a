import { useInsertionEffect, useLayoutEffect, useReducer, useRef, type RefObject } from 'react';

/** What she has pressed since the last render, in her order. */
const pressed = new Set<RefObject<(() => void) | undefined>>();

let isWaiting = false;
/** Whether a press waits for its render. Until then, she can't see what it does: what else she touches doesn't count. */
export const isPressWaiting = (): boolean => isWaiting;

/**
 * For a press that uses what the nurse has entered. A busy phone collects what she types and presses, and hands it over in
 * one go, without a render in between: `action` would still have the former values. So the returned function only asks
 * for a render, and then runs `action` as it is by then, unless its control has gone. Several presses in one go run it once.
 *
 * Not for choices and toggles: an impatient second press would undo the first.
 *
 * With `isTouch` false, for what the keyboard does, her next touch counts.
 */
export const useAfterRender = (action?: () => void, isTouch = true): (() => void) => {
  const [presses, render] = useReducer((count: number) => count + 1, 0);
  const newest = useRef(action);
  // Before all layout effects, since the first of those runs the presses of all controls.
  useInsertionEffect(() => {
    newest.current = action;
    return () => {
      newest.current = undefined;
    };
  });
  // Not a later effect: React Native shows what that changes only after all that waits.
  useLayoutEffect(() => {
    for (const control of pressed) {
      pressed.delete(control);
      control.current?.();
    }
  }, [presses]);
  return () => {
    pressed.add(newest);
    render();
    if (isTouch) {
      isWaiting = true;
      // Runs after all that was handed over in one go.
      queueMicrotask(() => {
        isWaiting = false;
      });
    }
  };
};
