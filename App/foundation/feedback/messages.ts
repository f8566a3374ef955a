import { showFlashMessage } from '#/device/flashMessages';
import type { FlashMessage } from '#/device/flashMessages.types';
import { isCancelled, isErrorResponse } from '#/foundation/records/ErrorResponse';
import { ErrorMessageKey } from './ErrorMessageKey';
import { showUnlocked } from './feedbackLock';
import { getErrorMessageFromOptions, getErrorTitle, type ErrorMessageOptions } from './getErrorMessage';

const showOptions = (type: FlashMessage['type'], options: ErrorMessageOptions): void => {
  const show = () =>
    showFlashMessage({
      type,
      title: getErrorTitle(options.errorKey),
      message: getErrorMessageFromOptions(options),
      onPress: options.onPress,
    });
  if (options.showsOnLockScreen) {
    show();
  } else {
    showUnlocked(show);
  }
};

export const showErrorMessage = (options: ErrorMessageOptions = {}): void => showOptions('danger', options);

/**
 * For a failed call: the server's own message, if it gave one, under the title of the key. A cancelled call isn't worth
 * a message: whoever made it has left.
 */
export const showErrorResponseMessage = (errorKey: string, failure?: unknown): void => {
  if (!isCancelled(failure)) {
    showErrorMessage({ errorKey, message: isErrorResponse(failure) ? failure.message : undefined });
  }
};

export const showWarningMessage = (options: ErrorMessageOptions): void => showOptions('warning', options);

export const showOfflineWarning = (): void => showWarningMessage({ errorKey: ErrorMessageKey.OFFLINE });

export const showInfoMessage = (title: string, message: string, onPress?: () => void): void =>
  showUnlocked(() => showFlashMessage({ type: 'info', title, message, onPress }));
