import { useEffect } from 'react';
import { setConnection } from '#/core/connection/connectionSlice';
import { hasFileMovedSince } from '#/core/http/transferFile';
import { isAppInForeground, onAppStateChange } from '#/device/appState';
import { watchReachability } from '#/device/connectivity';
import { getOpenDialog } from '#/device/dialogStore';
import { isSaving, subscribeToSaving } from '#/foundation/feedback/saving';
import { Config } from '#/core/config/Config';
import { getEnvironmentConfig } from '#/core/config/environments';
import { useAppDispatch } from '#/core/store/hooks';
import type { AppDispatch } from '#/core/store/RootState';

/**
 * Keeps `connection` in the store up to date; in the background the app counts as offline, once what the nurse has pressed
 * is saved or asks her something. Returns the function that stops it.
 */
export function trackConnectivity(dispatch: AppDispatch): () => void {
  let isReachable = false;
  const report = () => {
    if (isAppInForeground()) {
      dispatch(setConnection(isReachable));
    } else if (!isSaving() || getOpenDialog()) {
      dispatch(setConnection(false));
    }
  };
  report();
  const address = `${getEnvironmentConfig(Config.ENVIRONMENT).baseUrl}/clientVersion`;
  const stopWatching = watchReachability(address, (hasAnswered, askedAt) => {
    isReachable = hasAnswered || (isReachable && hasFileMovedSince(askedAt));
    // Also when nothing has changed: at midnight, the next action makes the app load the new day.
    report();
  });
  const stopListening = onAppStateChange(report);
  const stopWaiting = subscribeToSaving(() => isAppInForeground() || report());
  return () => {
    stopWatching();
    stopListening();
    stopWaiting();
  };
}

export function useConnectivity(): void {
  const dispatch = useAppDispatch();
  useEffect(() => trackConnectivity(dispatch), [dispatch]);
}
