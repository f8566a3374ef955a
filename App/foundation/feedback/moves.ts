export const DOUBLE_TAP_MS = 300;

type Listener = (milliseconds: number) => void;
const listeners = new Set<Listener>();

/**
 * Call this when something else lies under her finger now, which a second press must not hit: see `TapGuard`. If a double tap
 * would have ended by now, that counts for so many milliseconds.
 */
export const reportMove = (milliseconds = DOUBLE_TAP_MS): void => listeners.forEach(listener => listener(milliseconds));

export const subscribeToMoves = (listener: Listener): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
