import { AppState } from 'react-native';

export const isAppInForeground = (): boolean => AppState.currentState !== 'background';

/** Reports each state that the app enters: "active", "inactive" or "background". Gives the function that ends it. */
export const onAppStateChange = (listener: (state: string) => void): (() => void) => {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
};
