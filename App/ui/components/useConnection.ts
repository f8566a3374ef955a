import { useCallback } from 'react';

import { showOfflineWarning } from '#/foundation/feedback/messages';
import { useCanPerformOnline } from './useCanPerformOnline';

/** For actions without a component that has the prop `unavailableOffline`. */
export const useConnection = () => {
  const canPerformOnline = useCanPerformOnline();
  return {
    /** Runs `action`, or tells the nurse that it needs a connection. */
    doWhenOnline: useCallback(
      (action: () => unknown): void => {
        if (canPerformOnline) {
          action();
        } else {
          showOfflineWarning();
        }
      },
      [canPerformOnline],
    ),
  };
};
