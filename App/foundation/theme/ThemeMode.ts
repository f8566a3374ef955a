/** The nurse's choice of theme; `OS` follows the phone. */
export const ThemeMode = {
  NORMAL: 'NORMAL',
  DARK: 'DARK',
  OS: 'OS',
} as const;
export type ThemeMode = (typeof ThemeMode)[keyof typeof ThemeMode];
