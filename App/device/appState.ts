import { AppState } from 'react-native';

export const isAppInForeground = (): boolean => AppState.currentState !== 'background';

/** Reports each state that the app enters: "active", "inactive" or "background". Returns the function that stops it. */
export const onAppStateChange = (listener: (state: string) => void): (() => void) => {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
};
