const listeners = new Set<(state: string) => void>();
let current = 'active';

export const isAppInForeground = (): boolean => current !== 'background';

export const onAppStateChange = (listener: (state: string) => void): (() => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Simulates the nurse leaving the app and coming back. */
export const setAppState = (state: 'active' | 'inactive' | 'background'): void => {
  current = state;
  listeners.forEach(listener => listener(state));
};
