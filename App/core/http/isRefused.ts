import { isErrorResponse } from '#/foundation/records/ErrorResponse';
import { toTransportError } from './transportErrors';

/** With these statuses, the same request may succeed later. */
const TEMPORARY = [401, 408, 429];

/**
 * Returns whether our server refuses a write, and would refuse it again. Also true for a file that no longer exists.
 * After any other failure, the server may have saved it: so it is sent again unchanged, with the same key.
 */
export function isRefused(failure: unknown): boolean {
  const error = toTransportError(failure);
  const { status, reason } = error;
  if (status === undefined) {
    // A refused deletion has no status of its own: see `sendDeletion`.
    return !reason && isErrorResponse(error);
  }
  return status >= 400 && status < 500 && !TEMPORARY.includes(status);
}
