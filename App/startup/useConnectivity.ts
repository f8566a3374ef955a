import { useEffect } from 'react';
import { setConnection } from '#/core/connection/connectionSlice';
import { hasFileMovedSince } from '#/core/http/transferFile';
import { isAppInForeground, onAppStateChange } from '#/device/appState';
import { watchReachability } from '#/device/connectivity';
import { Config } from '#/core/config/Config';
import { getEnvironmentConfig } from '#/core/config/environments';
import { useAppDispatch } from '#/core/store/hooks';
import type { AppDispatch } from '#/core/store/RootState';

/**
 * Keeps `connection` in the store up to date; in the background the app counts as offline. Returns the function that
 * stops it.
 */
export function trackConnectivity(dispatch: AppDispatch): () => void {
  let isReachable = false;
  const report = () => {
    if (isAppInForeground()) {
      dispatch(setConnection(isReachable));
    }
  };
  report();
  const address = `${getEnvironmentConfig(Config.ENVIRONMENT).baseUrl}/clientVersion`;
  const stopWatching = watchReachability(address, (hasAnswered, askedAt) => {
    isReachable = hasAnswered || (isReachable && hasFileMovedSince(askedAt));
    // Also when nothing has changed: at midnight, the next action makes the app load the new day.
    report();
  });
  const stopListening = onAppStateChange(state => {
    if (state === 'background') {
      dispatch(setConnection(false));
    } else if (state === 'active' && isReachable) {
      dispatch(setConnection(true));
    }
  });
  return () => {
    stopWatching();
    stopListening();
  };
}

export function useConnectivity(): void {
  const dispatch = useAppDispatch();
  useEffect(() => trackConnectivity(dispatch), [dispatch]);
}
