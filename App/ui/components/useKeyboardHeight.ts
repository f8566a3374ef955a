import { useLayoutEffect, useState } from 'react';
import { KeyboardController, KeyboardEvents } from 'react-native-keyboard-controller';

/** Returns the keyboard's height, or 0 while it is closed. Also works in a modal. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(() => KeyboardController.state().height);
  useLayoutEffect(() => {
    const hide = () => setHeight(0);
    const listeners = [
      KeyboardEvents.addListener('keyboardDidShow', event => setHeight(event.height)),
      KeyboardEvents.addListener('keyboardWillHide', hide),
      // Comes alone when a modal has closed the keyboard.
      KeyboardEvents.addListener('keyboardDidHide', hide),
    ];
    return () => listeners.forEach(listener => listener.remove());
  }, []);
  return height;
}
