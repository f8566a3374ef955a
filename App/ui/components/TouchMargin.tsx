import type { ComponentType } from 'react';
import type { PressableProps } from 'react-native';

export type TouchMarginProps = Pick<PressableProps, 'hitSlop'>;

/** Only the browser needs it: Android supports `hitSlop`. */
export const TouchMargin: ComponentType<TouchMarginProps> = () => null;
