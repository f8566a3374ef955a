import { createContext, useContext } from 'react';
import { useColorScheme } from 'react-native';

import { ThemeMode } from './ThemeMode';
import { themeFor, type Theme } from './themes';

/** The root provides the stored choice here, so that drawing needs no knowledge of the store. */
export const ThemeModeContext = createContext<ThemeMode>(ThemeMode.NORMAL);

/** The colours in force; the caller is drawn again when the choice or the phone's colour scheme changes. */
export const useColors = (): Theme => themeFor(useContext(ThemeModeContext), useColorScheme());
