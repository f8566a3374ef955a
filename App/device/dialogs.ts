import { Alert } from 'react-native';

import type { Dialog } from './dialogs.types';

export const openDialog = ({ title, message, buttons }: Dialog): void =>
  Alert.alert(title, message, buttons, { cancelable: false });

/** Closes the open dialogs and gives them, to be opened again later. Android's own stay until they are answered. */
export const takeBackDialogs = (): readonly Dialog[] => [];
