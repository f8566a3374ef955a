import { BackHandler } from 'react-native';

import type { OnBackButton } from './backButton.types';

export const onBackButton: OnBackButton = action => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    action();
    return true;
  });
  return () => subscription.remove();
};
