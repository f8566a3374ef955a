import { useLayoutEffect, useState } from 'react';
import { KeyboardController, KeyboardEvents } from 'react-native-keyboard-controller';

/** Returns the keyboard's height, or 0 while it is closed. Also works in a modal. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(() => KeyboardController.state().height);
  useLayoutEffect(() => {
    const onShow = KeyboardEvents.addListener('keyboardDidShow', event => setHeight(event.height));
    const onHide = KeyboardEvents.addListener('keyboardDidHide', () => setHeight(0));
    return () => {
      onShow.remove();
      onHide.remove();
    };
  }, []);
  return height;
}
