import { useSyncExternalStore } from 'react';

import { getOpenDialog, subscribeToDialogs } from '#/device/dialogStore';

/** Returns whether a dialog is open, which the nurse has to answer first. */
export const useIsAsking = (): boolean => useSyncExternalStore(subscribeToDialogs, getOpenDialog) !== undefined;
