import Toast from 'react-native-toast-message';

import type { FlashMessage } from './flashMessages.types';

const VISIBLE_MILLISECONDS = 5000;

export const hideFlashMessage = (): void => Toast.hide();

/** `FlashMessageHost` renders the message at the top of the screen; it disappears by itself or when touched. */
export const showFlashMessage = ({ type, title, message, onPress }: FlashMessage): void =>
  Toast.show({
    type,
    text1: title,
    text2: message,
    position: 'top',
    visibilityTime: VISIBLE_MILLISECONDS,
    props: { onPress },
  });
