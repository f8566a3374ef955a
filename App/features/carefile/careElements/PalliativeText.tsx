import { useContext, type ReactNode } from 'react';

import { ThemeMode } from '#/foundation/theme/ThemeMode';
import { ThemeModeContext } from '#/foundation/theme/useColors';

interface Props {
  /** Whether the content has the palliative background colour. */
  isOnColor: boolean;
  children: ReactNode;
}

/** Uses the light theme on the palliative colour, where the dark theme's white text would be unreadable. */
export const PalliativeText = ({ isOnColor, children }: Props) => {
  const mode = useContext(ThemeModeContext);
  return <ThemeModeContext.Provider value={isOnColor ? ThemeMode.NORMAL : mode}>{children}</ThemeModeContext.Provider>;
};
