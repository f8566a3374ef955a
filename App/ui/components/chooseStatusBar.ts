import { getTextColor, mapToColor } from '#/foundation/codes/AvatarColor';
import { ThemeMode } from '#/foundation/theme/ThemeMode';
import type { Theme } from '#/foundation/theme/themes';
import { Screens } from '#/core/navigation/Screens';

interface StatusBarLook {
  backgroundColor: string;
  content: 'dark-content' | 'light-content';
}

interface Situation {
  /** Undefined until the first screen is mounted. */
  routeName?: string;
  colors: Pick<Theme, 'background' | 'headerBackground' | 'primaryButtonText'>;
  themeMode: ThemeMode;
  avatarColor?: string;
  isSyncing: boolean;
}

const LIGHT_ROUTES: string[] = [Screens.LOGIN, Screens.LOCKED, Screens.AUTH_STACK_NAVIGATOR];
const PIN_ROUTES: string[] = [Screens.ENTER_PIN, Screens.CHOOSE_PIN];
const MENU_ROUTES: string[] = [Screens.MENU_STACK_NAVIGATOR, Screens.MENU];

/** Returns the status bar's background colour and icon style for the current screen. */
export const chooseStatusBar = ({ routeName, colors, themeMode, avatarColor, isSyncing }: Situation): StatusBarLook => {
  const contentOfTheme = themeMode === ThemeMode.DARK ? 'light-content' : 'dark-content';

  if (!routeName || routeName === Screens.CALENDAR) {
    return { backgroundColor: colors.background, content: contentOfTheme };
  }
  if (LIGHT_ROUTES.includes(routeName)) {
    return { backgroundColor: colors.background, content: 'dark-content' };
  }
  if (PIN_ROUTES.includes(routeName)) {
    return { backgroundColor: colors.headerBackground, content: 'light-content' };
  }
  if (MENU_ROUTES.includes(routeName)) {
    const isDarkText = getTextColor(avatarColor) !== colors.primaryButtonText;
    return { backgroundColor: mapToColor(avatarColor), content: isDarkText ? 'dark-content' : 'light-content' };
  }
  return { backgroundColor: colors.headerBackground, content: isSyncing ? contentOfTheme : 'light-content' };
};
