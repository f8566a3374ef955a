import { isCancel } from 'axios';

import { isObject } from '#/foundation/util/isObject';

/** Why a request got no answer. */
export const TransportErrorReason = {
  TIMEOUT: 'TIMEOUT',
  CONNECTION_ERROR: 'CONNECTION_ERROR',
  CANCELLED: 'CANCELLED',
} as const;
export type TransportErrorReason = (typeof TransportErrorReason)[keyof typeof TransportErrorReason];

/** The error of a failed request, with any other fields of the server's answer. */
export interface ErrorResponse {
  uniqueId: string;
  message: string;
  code: string;
  status?: number;
  reason?: TransportErrorReason;
}

/** False when the server didn't answer. */
export const isErrorResponse = (value: unknown): value is ErrorResponse =>
  isObject(value) && 'uniqueId' in value && 'message' in value && 'code' in value;

/** For a write that got no answer: the server may have carried it out. See `writeOnline`. */
export const isOutcomeUnknown = (error: unknown): boolean => isObject(error) && error.isOutcomeUnknown === true;

export const isCancelled = (error: unknown): boolean =>
  isObject(error) && 'reason' in error ? error.reason === TransportErrorReason.CANCELLED : isCancel(error);
