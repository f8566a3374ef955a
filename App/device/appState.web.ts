import { AppState } from 'react-native';

export const isAppInForeground = (): boolean => AppState.currentState !== 'background';

/** Also reports "inactive", when the page may end: once it is hidden, it is too late to store anything. */
export const onAppStateChange = (listener: (state: string) => void): (() => void) => {
  const subscription = AppState.addEventListener('change', listener);
  const mayEnd = () => listener('inactive');
  window.addEventListener('beforeunload', mayEnd);
  return () => {
    subscription.remove();
    window.removeEventListener('beforeunload', mayEnd);
  };
};
