import type { ViewStyle } from 'react-native';

/** A browser scrolls hidden content into view when a field there gets the focus, and it would stay so. */
export const holdInPlace = { overflow: 'clip' } as unknown as ViewStyle;
