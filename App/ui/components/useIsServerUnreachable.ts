import { selectConnected } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { useCanPerformOnline } from './useCanPerformOnline';
import { useHasBeenTrueFor } from './useHasBeenTrueFor';

const MAX_WAIT_MS = 10_000;

/**
 * Whether a screen should stop waiting for the server: there is no connection, or requests have been held back for
 * long, for example because the server doesn't accept a queued change.
 */
export function useIsServerUnreachable(): boolean {
  const isOffline = useAppSelector(selectConnected) === false;
  const isWaiting = !useCanPerformOnline() && !isOffline;
  const hasWaitedLong = useHasBeenTrueFor(isWaiting, MAX_WAIT_MS);
  return isOffline || hasWaitedLong;
}
