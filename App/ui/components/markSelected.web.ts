import type { AccessibilityProps } from 'react-native';

/** ARIA has `aria-selected` for rows and tabs, and `aria-pressed` for buttons. React Native's types lack the latter. */
export const markSelected = (isSelected?: boolean) => ({ 'aria-pressed': isSelected }) as AccessibilityProps;
