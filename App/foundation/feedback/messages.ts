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
 * For a failed request: shows the server's message, if there is one, with the title of the key. A cancelled request
 * shows nothing, because the screen or the nurse that made it is gone.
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
