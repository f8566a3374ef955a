import { useEffect, useRef } from 'react';
import { onAppStateChange } from '#/device/appState';
import { getIdleMs, reportUserActivity } from '#/device/userActivity';

const CHECK_INTERVAL_MS = 5_000;

/**
 * Calls `onInactive` when the nurse has touched nothing for that long. Timers stop while the phone sleeps, so it
 * compares times, also when the app returns to the foreground.
 */
export function useInactivity(intervalMs: number, onInactive: () => void) {
  const callback = useRef(onInactive);
  useEffect(() => {
    callback.current = onInactive;
  }, [onInactive]);

  useEffect(() => {
    const check = () => {
      const idleMs = getIdleMs();
      // After a change of the clock, nothing tells how long it has been.
      if (idleMs < 0 || idleMs >= intervalMs) {
        reportUserActivity();
        callback.current();
      }
    };
    const timer = setInterval(check, CHECK_INTERVAL_MS);
    const stopWatching = onAppStateChange(state => state === 'active' && check());
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, [intervalMs]);
}
