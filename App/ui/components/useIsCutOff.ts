import { selectConnected } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { useCanPerformOnline } from './useCanPerformOnline';
import { useHasLasted } from './useHasLasted';

const PATIENCE_MS = 10_000;

/**
 * Whether waiting for the server is in vain for now: without a connection, or when something else has kept the online
 * gate closed for too long, such as a change that the server doesn't take.
 */
export function useIsCutOff(): boolean {
  const isOffline = useAppSelector(selectConnected) === false;
  const isWaiting = !useCanPerformOnline() && !isOffline;
  const hasWaitedLong = useHasLasted(isWaiting, PATIENCE_MS);
  return isOffline || hasWaitedLong;
}
