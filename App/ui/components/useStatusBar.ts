import { useContext, useEffect, useSyncExternalStore } from 'react';
import { StatusBar } from 'react-native';

import { navigationRef, NavigationService } from '#/core/navigation/NavigationService';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserInfo } from '#/core/user/userSelectors';
import { selectProcessingSync } from '#/data/outbox/syncSelectors';
import { ThemeModeContext, useColors } from '#/foundation/theme/useColors';
import { chooseStatusBar } from './chooseStatusBar';

// By way of the reference, because the navigation root calls the hook from outside its own container.
const subscribeToRoute = (onChange: () => void) => {
  const stopListening = [navigationRef.addListener('ready', onChange), navigationRef.addListener('state', onChange)];
  return () => stopListening.forEach(stop => stop());
};

/**
 * Suits the phone's status bar to the screen in view. Android draws no background of its own there: the navigators
 * paint the area behind it in the colour that this returns.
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
