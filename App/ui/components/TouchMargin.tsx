import type { ComponentType } from 'react';
import type { PressableProps } from 'react-native';

export type TouchMarginProps = Pick<PressableProps, 'hitSlop'>;

/** Android widens the touch area by itself; for the browser see `TouchMargin.web.tsx`. */
export const TouchMargin: ComponentType<TouchMarginProps> = () => null;
