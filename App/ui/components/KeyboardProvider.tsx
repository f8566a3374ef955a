import type { ReactNode } from 'react';
import { KeyboardProvider as NativeKeyboardProvider } from 'react-native-keyboard-controller';

/** Wraps the whole app once. Forms and button bars need it to follow the keyboard. */
export const KeyboardProvider = ({ children }: { children: ReactNode }) => (
  <NativeKeyboardProvider>{children}</NativeKeyboardProvider>
);
