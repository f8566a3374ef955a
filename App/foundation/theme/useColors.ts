import { createContext, useContext } from 'react';
import { useColorScheme } from 'react-native';

import { ThemeMode } from './ThemeMode';
import { themeFor, type Theme } from './themes';

/** The root component provides the persisted mode, so that `useColors` doesn't depend on the store. */
export const ThemeModeContext = createContext<ThemeMode>(ThemeMode.NORMAL);

/** Returns the colours of the current theme. */
export const useColors = (): Theme => themeFor(useContext(ThemeModeContext), useColorScheme());
