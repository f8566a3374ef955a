import { isConnectionError, isUnauthorizedError } from '#/core/http/transportErrors';
import { isCancelled } from '#/foundation/records/ErrorResponse';

const BUSY = [429, 502, 503];

/** A failure that says nothing about what was sent: keep it and try again later. */
export const mustWait = (error: unknown): boolean =>
  isConnectionError(error) ||
  isUnauthorizedError(error) ||
  isCancelled(error) ||
  BUSY.includes((error as { status?: number } | undefined)?.status ?? 0);
