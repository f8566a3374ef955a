import type { ViewStyle } from 'react-native';

/** With `hidden`, a browser would scroll when a hidden field gets the focus, and never scroll back. */
export const clipOverflow = { overflow: 'clip' } as unknown as ViewStyle;
