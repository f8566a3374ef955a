import { useEffect, useEffectEvent, useLayoutEffect } from 'react';

import { selectAppLocked, selectAwaitsNurse } from '#/core/auth/authSelectors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { onAppStateChange } from '#/device/appState';

/**
 * Calls `keep` when a form may end without the nurse closing it: the app goes to the background, where Android may kill
 * it, the app locks, or her sign-in ends.
 */
export const useUnforeseenEnd = (keep: () => void) => {
  const { getState } = useAppStore();
  const end = useEffectEvent(keep);
  // A layout effect is cleaned up while the fields can still be read.
  useLayoutEffect(() => {
    const stopWatching = onAppStateChange(state => state !== 'active' && end());
    return () => {
      stopWatching();
      if (selectAwaitsNurse(getState())) {
        end();
      }
    };
  }, [getState]);

  const isLocked = useAppSelector(selectAppLocked);
  useEffect(() => {
    if (isLocked) {
      end();
    }
  }, [isLocked]);
};
