import { useSyncExternalStore } from 'react';

import { isSaving, subscribeToSaving } from '#/foundation/feedback/saving';

/** Returns whether the app is saving what the nurse has pressed. */
export const useIsSaving = (): boolean => useSyncExternalStore(subscribeToSaving, isSaving);
