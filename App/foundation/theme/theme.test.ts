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
])('the choice %s on a phone that reports %s', (mode, phoneScheme, theme) => {
  expect(themeFor(mode, phoneScheme)).toBe(theme);
});

test.each([
  [14, 350, 14],
  [14, 360, 14.2],
  [30, 280, 27],
  [10, 700, 15],
])('text of %i in a window %i wide is drawn at %f', (size, width, drawn) => {
  expect(scaleFontSize(size, width)).toBeCloseTo(drawn);
});

test('text on a desktop stays as large as on a wide phone', async () => {
  vi.stubGlobal('window', { innerWidth: 1920, innerHeight: 1080 });
  vi.resetModules();
  const { Typography } = await import('./Typography');
  expect(Typography.fontStyleBase.fontSize).toBeLessThan(16);
});
