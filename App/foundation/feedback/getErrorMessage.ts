import { i18n, type TranslationKey } from '#/localisation/i18n';
import { ErrorMessageKey } from './ErrorMessageKey';

export interface ErrorMessageOptions {
  /** An `ErrorMessageKey`, or a path below one. */
  errorKey?: string;
  /** Shown unchanged in place of the key's message. */
  message?: string;
  uniqueId?: string;
  onPress?: () => void;
  /** The lock screens' own message: the others wait for the PIN. */
  showsOnLockScreen?: boolean;
}

export const defaultError: ErrorMessageOptions = { errorKey: ErrorMessageKey.DEFAULT };

// What Redux Toolkit calls an operation that was rejected with a value; it says nothing to a nurse.
const REJECTED = 'Rejected';

const getErrorText = (errorKey: string, part: 'title' | 'message'): string => {
  const path = `errorMessages.${errorKey}.${part}`;
  return i18n.exists(path) ? i18n.t(path as TranslationKey) : i18n.t(`errorMessages.defaultError.${part}`);
};

export const getErrorTitle = (errorKey: string = ErrorMessageKey.DEFAULT): string => getErrorText(errorKey, 'title');

export const getErrorMessage = (errorKey: string = ErrorMessageKey.DEFAULT): string =>
  getErrorText(errorKey, 'message');

/** The message that came with the failure, if it says something; else the message of the key. */
export const getErrorMessageFromOptions = ({ errorKey, message }: ErrorMessageOptions = {}): string =>
  message && message !== REJECTED ? message : getErrorMessage(errorKey);
