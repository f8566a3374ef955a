import { Platform } from 'react-native';

import { darkTheme } from '#/foundation/theme/themes';
import { useColors } from '#/foundation/theme/useColors';

/** Gives a browser's own lists, fields and scroll bars the colours of the theme. React moves it to the page's head. */
export const ColorScheme = () => {
  const isDark = useColors() === darkTheme;
  return Platform.OS === 'web' && <meta name="color-scheme" content={isDark ? 'dark' : 'light'} />;
};
