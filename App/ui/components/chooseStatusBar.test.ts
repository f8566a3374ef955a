import { expect, test } from 'vitest';

import { ThemeMode } from '#/foundation/theme/ThemeMode';
import { lightTheme } from '#/foundation/theme/themes';
import { chooseStatusBar } from './chooseStatusBar';

const { background, headerBackground } = lightTheme;

test.each([
  ['no route yet', {}, background, 'dark-content'],
  ['no route yet, dark', { themeMode: ThemeMode.DARK }, background, 'light-content'],
  ['sign-in, dark', { routeName: 'Login', themeMode: ThemeMode.DARK }, background, 'dark-content'],
  ['calendar, as the phone', { routeName: 'Calendar', themeMode: ThemeMode.OS }, background, 'dark-content'],
  ['PIN while syncing', { routeName: 'EnterPin', isSyncing: true }, headerBackground, 'light-content'],
  ['worklist', { routeName: 'WorkListOverview' }, headerBackground, 'light-content'],
  ['worklist while syncing', { routeName: 'WorkListOverview', isSyncing: true }, headerBackground, 'dark-content'],
  ['menu of a yellow nurse', { routeName: 'Menu', avatarColor: 'yellow' }, '#FFC335', 'dark-content'],
  ['menu of a red nurse', { routeName: 'Menu', avatarColor: 'red' }, '#F2604C', 'light-content'],
  ['menu of a nurse without a known colour', { routeName: 'Menu', avatarColor: 'teal' }, '#3C80E4', 'light-content'],
])('chooses the colours of the status bar: %s', (_, situation, backgroundColor, content) => {
  expect(chooseStatusBar({ colors: lightTheme, themeMode: ThemeMode.NORMAL, isSyncing: false, ...situation })).toEqual({
    backgroundColor,
    content,
  });
});
