/*
 * Checks that answers of the server and cancelled requests are told apart, also where both apply.
 */
import { CanceledError } from 'axios';
import { expect, it } from 'vitest';

import { isCancelled, isErrorResponse } from './ErrorResponse';

const response = { uniqueId: '', message: '', code: '' };

// Columns: the failure, `isErrorResponse`, `isCancelled`. `CanceledError` has no `reason`, so
// there axios's own check decides.
it.each([
  [response, true, false],
  [{ ...response, reason: 'TIMEOUT' }, true, false],
  [{ ...response, reason: 'CANCELLED' }, true, true],
  [{ message: 'Network Error', code: 'ERR_NETWORK' }, false, false],
  [new CanceledError(), false, true],
  [undefined, false, false],
])('tells what kind of failure it is: %#', (failure, fromServer, cancelled) => {
  expect(isErrorResponse(failure)).toBe(fromServer);
  expect(isCancelled(failure)).toBe(cancelled);
});
