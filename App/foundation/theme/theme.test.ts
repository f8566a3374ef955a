/*
 * Checks which theme a mode and a phone's scheme lead to, and how the size of text follows the
 * window, both in the plain function and in the styles that are computed on import.
 */
import { expect, test, vi } from 'vitest';

import { darkTheme, lightTheme, themeFor } from './themes';
import { ThemeMode } from './ThemeMode';
import { scaleFontSize } from './Typography';

test.each([
  [ThemeMode.NORMAL, 'dark', lightTheme],
  [ThemeMode.DARK, 'light', darkTheme],
  [ThemeMode.OS, 'dark', darkTheme],
  [ThemeMode.OS, 'light', lightTheme],
  [ThemeMode.OS, null, lightTheme],
])('finds the theme for the choice %s on a phone that reports %s', (mode, phoneScheme, theme) => {
  expect(themeFor(mode, phoneScheme)).toBe(theme);
});

test.each([
  [14, 350, 14],
  [14, 360, 14.2],
  [30, 280, 27],
  [10, 700, 15],
])('text of %i in a window %i wide has size %f', (size, width, scaled) => {
  expect(scaleFontSize(size, width)).toBeCloseTo(scaled);
});

// 14.2 follows from the shorter side, 360, and 15.6 from a width of about 430 instead of 1920.
test.each([
  ['a tablet', { innerWidth: 800, innerHeight: 1280 }, 23],
  ['a phone in landscape', { innerWidth: 800, innerHeight: 360 }, 14.2],
  ['a desktop, as on a wide phone', { innerWidth: 1920, innerHeight: 1080 }, 15.6],
])('text in a browser on %s has the right size', async (_, window, size) => {
  vi.stubGlobal('window', window);
  // The sizes are fixed on import, so the module must load afresh after the stub is in place.
  vi.resetModules();
  const { Typography } = await import('./Typography');
  expect(Typography.fontStyleBase.fontSize).toBeCloseTo(size, 1);
});
