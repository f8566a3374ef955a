import type { ReactNode } from 'react';
import { KeyboardProvider as NativeKeyboardProvider } from 'react-native-keyboard-controller';

/** Stands once around the app: forms and button bars follow the keyboard through it. */
export const KeyboardProvider = ({ children }: { children: ReactNode }) => (
  <NativeKeyboardProvider>{children}</NativeKeyboardProvider>
);
