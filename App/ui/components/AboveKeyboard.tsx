import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';

import { useBottomInset } from './AboveNavigationBar';

interface Props {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Keeps its content at the bottom of the screen, or just above the keyboard while that is open. */
export const AboveKeyboard = ({ style, children }: Props) => (
  <KeyboardStickyView offset={{ opened: useBottomInset() }} style={style}>
    {children}
  </KeyboardStickyView>
);
