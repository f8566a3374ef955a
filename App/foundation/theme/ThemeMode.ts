/** `OS` follows the phone's setting. */
export const ThemeMode = {
  NORMAL: 'NORMAL',
  DARK: 'DARK',
  OS: 'OS',
} as const;
export type ThemeMode = (typeof ThemeMode)[keyof typeof ThemeMode];
