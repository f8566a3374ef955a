import { useCallback } from 'react';

import { showOfflineWarning } from '#/foundation/feedback/messages';
import { useCanPerformOnline } from './useCanPerformOnline';

/** Guards actions that aren't tied to one element with `unavailableOffline`. */
export const useConnection = () => {
  const canPerformOnline = useCanPerformOnline();
  return {
    /** Runs `action` at once, or tells the nurse that it needs a connection. */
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
