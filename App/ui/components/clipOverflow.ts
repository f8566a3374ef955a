import type { ViewStyle } from 'react-native';

/** For views that hide part of their content: see `clipOverflow.web.ts`. */
export const clipOverflow: ViewStyle = { overflow: 'hidden' };
