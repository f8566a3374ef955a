import type { AccessibilityProps } from 'react-native';

/**
 * The props of an error or a message that appears by itself. Browsers read out its role, Android only a live region,
 * which a `Text` doesn't know as `aria-live`.
 */
export const announced = { role: 'alert', accessibilityLiveRegion: 'assertive' } satisfies AccessibilityProps;
