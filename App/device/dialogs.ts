import { Alert } from 'react-native';

import type { Dialog } from './dialogs.types';

export const openDialog = ({ title, message, buttons }: Dialog): void =>
  Alert.alert(title, message, buttons, { cancelable: false });

/**
 * Closes the open dialogs and returns them, so that they can be opened again. Android's own dialogs can't be closed.
 */
export const closeDialogs = (): readonly Dialog[] => [];
