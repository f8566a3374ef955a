import { useContext, type ReactNode } from 'react';

import { ThemeMode } from '#/foundation/theme/ThemeMode';
import { ThemeModeContext } from '#/foundation/theme/useColors';

interface Props {
  /** Whether the content stands on the palliative colour. */
  isOnColor: boolean;
  children: ReactNode;
}

/** That colour is light in both themes: the dark one's white text couldn't be read on it. */
export const PalliativeText = ({ isOnColor, children }: Props) => {
  const mode = useContext(ThemeModeContext);
  return <ThemeModeContext.Provider value={isOnColor ? ThemeMode.NORMAL : mode}>{children}</ThemeModeContext.Provider>;
};
