import { Alert } from 'react-native';

import type { Dialog } from './dialogs.types';

export const openDialog = ({ title, message, buttons }: Dialog): void =>
  Alert.alert(title, message, buttons, { cancelable: false });
