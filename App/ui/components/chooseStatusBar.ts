import { getTextColor, mapToColor } from '#/foundation/codes/AvatarColor';
import { ThemeMode } from '#/foundation/theme/ThemeMode';
import type { Theme } from '#/foundation/theme/themes';
import { Screens } from '#/core/navigation/Screens';

export interface StatusBarLook {
  backgroundColor: string;
  content: 'dark-content' | 'light-content';
}

interface Situation {
  /** Nothing before the first screen is there. */
  routeName?: string;
  colors: Pick<Theme, 'background' | 'headerBackground' | 'primaryButtonText'>;
  themeMode: ThemeMode;
  /** The signed-in nurse's. */
  avatarColor?: string;
  isSyncing: boolean;
}

const LIGHT_ROUTES: string[] = [Screens.LOGIN, Screens.LOCKED, Screens.AUTH_STACK_NAVIGATOR];
const PIN_ROUTES: string[] = [Screens.ENTER_PIN, Screens.CHOOSE_PIN];
const MENU_ROUTES: string[] = [Screens.MENU_STACK_NAVIGATOR, Screens.MENU];

/** The colour behind the phone's status bar and the brightness of its icons that suit the screen in view. */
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
