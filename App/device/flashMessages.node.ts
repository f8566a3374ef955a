import type { FlashMessage } from './flashMessages.types';

let current: FlashMessage | undefined;

export const showFlashMessage = (message: FlashMessage): void => {
  current = message;
};

export const hideFlashMessage = (): void => {
  current = undefined;
};

/** The message on the screen, for tests. */
export const getFlashMessage = (): FlashMessage | undefined => current;
