import { useMemo } from 'react';

import { selectOnlineObstacle } from '#/core/connection/connectionSelectors';
import { useAppStore } from '#/core/store/hooks';
import { showWarningMessage } from '#/foundation/feedback/messages';

/** For actions that need the server. */
export const useConnection = () => {
  const { getState } = useAppStore();
  return useMemo(() => {
    /** Returns whether the server can be asked now. If not, tells the nurse why. */
    const checkOnline = (): boolean => {
      const errorKey = selectOnlineObstacle(getState());
      if (errorKey) {
        showWarningMessage({ errorKey });
      }
      return !errorKey;
    };
    return {
      checkOnline,
      /** Runs `action`, or tells the nurse why it can't run now. */
      doWhenOnline(action: () => unknown): void {
        if (checkOnline()) {
          action();
        }
      },
    };
  }, [getState]);
};
