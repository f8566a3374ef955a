import { NURSE_NOT_STORED } from '#/core/auth/changeNurse';
import { toTransportError } from '#/core/http/transportErrors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { isErrorResponse } from '#/foundation/records/ErrorResponse';

/** Codes of a refused sign-in. Any other failure is a problem of the connection or the server. */
const REFUSALS = ['REFUSED', 'CLOSED', 'token_refresh_failed'];

/** Tells why a sign-in with the card failed, in the server's own words where it gave any. */
export function showEidLoginFailure(failure: unknown) {
  const { code = '' } = toTransportError(failure);
  if (isErrorResponse(failure)) {
    const { message, uniqueId } = failure;
    showErrorMessage({ errorKey: ErrorMessageKey.EID_LOGIN_FAILED, message, uniqueId });
  } else if (code === NURSE_NOT_STORED) {
    showErrorMessage({ errorKey: ErrorMessageKey.NURSE_NOT_STORED });
  } else {
    showErrorMessage({
      errorKey: REFUSALS.includes(code) ? ErrorMessageKey.EID_LOGIN_FAILED : ErrorMessageKey.LOGIN_FAILED,
    });
  }
}
