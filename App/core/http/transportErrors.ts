import { isAxiosError, isCancel } from 'axios';
import type { TransportErrorReason } from '#/foundation/records/ErrorResponse';
import { isObject } from '#/foundation/util/isObject';
import { i18n } from '#/localisation/i18n';

/** The form in which every failed request reaches the rest of the app. */
export interface TransportError {
  uniqueId?: string;
  message: string;
  code?: string;
  status?: number;
  reason?: TransportErrorReason;
  /** The request without its query, since a search may name a patient. */
  method?: string;
  path?: string;
}

const TIMEOUT_CODES = ['ECONNABORTED', 'ETIMEDOUT'];
const CONNECTION_CODES = ['ENOTFOUND', 'ECONNREFUSED', 'ECONNRESET', 'ERR_NETWORK', 'EAI_AGAIN', 'EHOSTUNREACH'];

const isText = (value: unknown): value is string => typeof value === 'string';

/** Only these fields: failures are stored and logged, and the body may contain more, such as the refused record. */
const pickServerFields = ({ uniqueId, code, message }: Record<string, unknown>) => ({
  // The server doesn't number each error, but all of its own have the field.
  ...(uniqueId !== undefined && { uniqueId: isText(uniqueId) ? uniqueId : '' }),
  ...(isText(code) && { code }),
  ...(isText(message) && { message }),
});

/** Copies only some fields: the Axios error contains the request, with the token and the patient's data in it. */
export function mapTransportError(failure: unknown): TransportError {
  if (!isAxiosError(failure)) {
    const { message, name, code } = isObject(failure) ? failure : { message: String(failure) };
    return {
      message: typeof message === 'string' ? message : String(name ?? ''),
      ...(typeof code === 'string' && { code }),
      ...(isCancel(failure) && { reason: 'CANCELLED' }),
    };
  }
  const { response, config, code } = failure;
  const body: unknown = response?.data;
  const error: TransportError = {
    // Whoever shows an answer without a message has a better text than the library.
    message: response ? '' : failure.message,
    ...(code && { code }),
    ...(isObject(body) && pickServerFields(body)),
    status: response?.status ?? failure.status,
    method: config?.method?.toUpperCase(),
    path: config?.url?.split('?')[0],
  };
  if (isCancel(failure)) {
    error.reason = 'CANCELLED';
  } else if (code && TIMEOUT_CODES.includes(code)) {
    error.reason = 'TIMEOUT';
  } else if (code && CONNECTION_CODES.includes(code)) {
    error.reason = 'CONNECTION_ERROR';
  }
  return error;
}

/** The code for an answer that isn't from our server. */
export const FOREIGN_ANSWER = 'FOREIGN_ANSWER';

/** For a request that our server didn't answer, even if something else did. */
export const createNoAnswerError = ({ method, url }: { method?: string; url?: string } = {}): TransportError => ({
  reason: 'CONNECTION_ERROR',
  code: FOREIGN_ANSWER,
  message: i18n.t('syncScreen.foreignAnswer'),
  method: method?.toUpperCase(),
  path: url?.split('?')[0],
});

/** Describes a failure for the log. The server's message is left out, since it may name a patient. */
export function describeFailure(failure: unknown): string {
  const { status, reason, code, uniqueId, message } = toTransportError(failure);
  const isOwnFault = failure instanceof Error && !isAxiosError(failure);
  return isOwnFault ? message : [status ?? reason, code, uniqueId].filter(Boolean).join(' ') || 'no details';
}

/** Converts anything that was caught. Failures of the HTTP clients have this form already. */
export const toTransportError = (error: unknown): TransportError =>
  isObject(error) && !(error instanceof Error) ? (error as unknown as TransportError) : mapTransportError(error);

const hasStatus = (error: unknown, status: number): boolean => toTransportError(error).status === status;

/** Counts as having no connection: stored data is shown instead. */
export function isConnectionError(error: unknown): boolean {
  if (!isObject(error)) {
    return false;
  }
  const { reason, status } = error;
  return reason === 'TIMEOUT' || reason === 'CONNECTION_ERROR' || status === 408 || status === 504;
}

/** The connection broke off, as on a weak network: an immediate retry may succeed. */
export function hasBrokenOff(error: unknown): boolean {
  const { code } = toTransportError(error);
  return code !== undefined && CONNECTION_CODES.includes(code);
}

export const isUnauthorizedError = (error: unknown): boolean => hasStatus(error, 401);

export const isNotFoundError = (error: unknown): boolean => hasStatus(error, 404);

/** Somebody else has changed the record first. */
export const isConflictError = (error: unknown): boolean => hasStatus(error, 409);
