import { useContext, useEffect, useSyncExternalStore } from 'react';
import { StatusBar } from 'react-native';

import { navigationRef, NavigationService } from '#/core/navigation/NavigationService';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserInfo } from '#/core/user/userSelectors';
import { selectProcessingSync } from '#/data/outbox/syncSelectors';
import { ThemeModeContext, useColors } from '#/foundation/theme/useColors';
import { chooseStatusBar } from './chooseStatusBar';

// Uses `navigationRef`, because the navigation root calls this hook outside `NavigationContainer`.
const subscribeToRoute = (onChange: () => void) => {
  const stopListening = [navigationRef.addListener('ready', onChange), navigationRef.addListener('state', onChange)];
  return () => stopListening.forEach(stop => stop());
};

/**
 * Sets the icon style of the phone's status bar for the current screen. Android gives the status bar no background, so
 * the navigators must render the returned colour behind it.
 */
export const useStatusBar = (): { backgroundColor: string } => {
  const colors = useColors();
  const { backgroundColor, content } = chooseStatusBar({
    routeName: useSyncExternalStore(subscribeToRoute, NavigationService.getCurrentRouteName),
    colors,
    themeMode: useContext(ThemeModeContext),
    avatarColor: useAppSelector(selectUserInfo)?.avatarColor,
    isSyncing: useAppSelector(selectProcessingSync) === true,
  });

  useEffect(() => StatusBar.setBarStyle(content), [content]);

  return { backgroundColor };
};
