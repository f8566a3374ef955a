import type { AccessibilityProps } from 'react-native';

/** Returns props that tell screen readers whether a button is selected. */
export const markSelected = (isSelected?: boolean): AccessibilityProps => ({ 'aria-selected': isSelected });
