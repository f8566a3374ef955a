export const DOUBLE_TAP_MS = 300;

type Listener = (milliseconds: number) => void;
const listeners = new Set<Listener>();

/**
 * Call this when something else lies under her finger now, which a second press must not hit: see `TapGuard`. It is blocked
 * until a double tap would have ended; if that is over, for so many milliseconds.
 */
export const reportMove = (milliseconds = DOUBLE_TAP_MS): void => listeners.forEach(listener => listener(milliseconds));

export const subscribeToMoves = (listener: Listener): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
