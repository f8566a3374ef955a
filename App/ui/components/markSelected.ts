import type { AccessibilityProps } from 'react-native';

/** Tells a screen reader that a button stands for a choice, and whether it is chosen. */
export const markSelected = (isSelected?: boolean): AccessibilityProps => ({ 'aria-selected': isSelected });
