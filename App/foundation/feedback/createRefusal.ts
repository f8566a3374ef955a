import type { ErrorResponse } from '#/foundation/records/ErrorResponse';
import type { ErrorMessageKey } from './ErrorMessageKey';
import { getErrorMessage } from './getErrorMessage';

/** For what the server would accept although somebody else has changed the record meanwhile. */
export const createRefusal = (code: ErrorMessageKey): ErrorResponse => ({
  uniqueId: '',
  code,
  message: getErrorMessage(code),
});
