import { showFlashMessage } from '#/device/flashMessages';
import type { FlashMessage } from '#/device/flashMessages.types';
import { isCancelled, isOutcomeUnknown } from '#/foundation/records/ErrorResponse';
import { ErrorMessageKey } from './ErrorMessageKey';
import { showUnlocked } from './feedbackLock';
import {
  getErrorMessageFromOptions,
  getErrorTitle,
  getFailureMessage,
  type ErrorMessageOptions,
} from './getErrorMessage';
import { isSaving } from './saving';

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
 * shows nothing, because the screen or the nurse that made it is gone. What the app sends by itself, she can't repeat.
 */
export const showErrorResponseMessage = (errorKey: string, failure?: unknown): void => {
  if (!isCancelled(failure)) {
    const isUnclear = isOutcomeUnknown(failure) && isSaving();
    const message = getFailureMessage(failure, isUnclear ? ErrorMessageKey.OUTCOME_UNKNOWN : errorKey);
    showErrorMessage({ errorKey, message });
  }
};

export const showWarningMessage = (options: ErrorMessageOptions): void => showOptions('warning', options);

export const showOfflineWarning = (): void => showWarningMessage({ errorKey: ErrorMessageKey.OFFLINE });

export const showInfoMessage = (title: string, message: string, onPress?: () => void): void =>
  showUnlocked(() => showFlashMessage({ type: 'info', title, message, onPress }));
