const listeners = new Set<() => void>();

/** Call this when an answer or a header has moved what lies below it: see `TouchWatch`. */
export const reportMove = (): void => listeners.forEach(listener => listener());

export const subscribeToMoves = (listener: () => void): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
