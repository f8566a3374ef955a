import { useEffect, useRef } from 'react';
import { onAppStateChange } from '#/device/appState';
import { getLastActivity, reportUserActivity } from '#/device/userActivity';

const CHECK_INTERVAL_MS = 5_000;

/**
 * Calls back once the nurse has touched nothing for so long. Clocks are compared, also on the return to the app:
 * timers stand still while the phone sleeps.
 */
export function useInactivity(intervalMs: number, onInactive: () => void) {
  const callback = useRef(onInactive);
  useEffect(() => {
    callback.current = onInactive;
  }, [onInactive]);

  useEffect(() => {
    const check = () => {
      const idleMs = Date.now() - getLastActivity();
      // Below zero the clock was set back, and nothing tells how long it has been.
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
