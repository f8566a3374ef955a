import type { AccessibilityProps } from 'react-native';

/** In a browser, "selected" is for rows and tabs; a button is "pressed". React Native doesn't know that word. */
export const markSelected = (isSelected?: boolean) => ({ 'aria-pressed': isSelected }) as AccessibilityProps;
