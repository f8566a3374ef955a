import { isErrorResponse } from '#/foundation/records/ErrorResponse';
import { i18n, type TranslationKey } from '#/localisation/i18n';
import { ErrorMessageKey } from './ErrorMessageKey';

export interface ErrorMessageOptions {
  /** An `ErrorMessageKey`, or a key below one. */
  errorKey?: string;
  /** Replaces the message of `errorKey`. */
  message?: string;
  uniqueId?: string;
  onPress?: () => void;
  /** For messages of the lock screens. Others wait for the PIN. */
  showsOnLockScreen?: boolean;
}

export const defaultError: ErrorMessageOptions = { errorKey: ErrorMessageKey.DEFAULT };

// The message of a thunk that was rejected with a value, which means nothing to a nurse.
const REJECTED = 'Rejected';

const getErrorText = (errorKey: string, part: 'title' | 'message'): string => {
  const path = `errorMessages.${errorKey}.${part}`;
  return i18n.exists(path) ? i18n.t(path as TranslationKey) : i18n.t(`errorMessages.defaultError.${part}`);
};

export const getErrorTitle = (errorKey: string = ErrorMessageKey.DEFAULT): string => getErrorText(errorKey, 'title');

export const getErrorMessage = (errorKey: string = ErrorMessageKey.DEFAULT): string =>
  getErrorText(errorKey, 'message');

/** Returns the failure's own message if it has a useful one, else the message of the key. */
export const getErrorMessageFromOptions = ({ errorKey, message }: ErrorMessageOptions = {}): string =>
  message && message !== REJECTED ? message : getErrorMessage(errorKey);

/** Returns the server's message about a failed request if it sent one, else the message of the key. */
export const getFailureMessage = (failure: unknown, errorKey?: string): string =>
  getErrorMessageFromOptions({ errorKey, message: isErrorResponse(failure) ? failure.message : undefined });
