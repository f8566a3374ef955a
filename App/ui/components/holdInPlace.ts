import type { ViewStyle } from 'react-native';

/** For what hides a part of its content: nothing but the app moves that. */
export const holdInPlace: ViewStyle = { overflow: 'hidden' };
