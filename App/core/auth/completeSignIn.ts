import { changeApiSignIn } from '#/core/http/ApiSettings';
import { describeFailure, isConnectionError } from '#/core/http/transportErrors';
import type { OperationApi } from '#/core/store/OperationApi';
import { UserAPI } from '#/core/user/UserAPI';
import { selectPersonId } from '#/core/user/userSelectors';
import { tokensReceived } from './authActions';
import { changeNurse } from './changeNurse';
import type { LoginData } from './oauthTokens';
import { endSignIn } from './refreshTokensOnce';

/** Retries once after a lost answer: otherwise the nurse would have to type her password again. */
const findNurse = ({ accessToken }: LoginData) =>
  UserAPI.findMe(accessToken).catch((failure: unknown) => {
    if (isConnectionError(failure)) {
      return UserAPI.findMe(accessToken);
    }
    throw failure;
  });

/**
 * Finds out who signed in before any stored data can be seen or sent. If it is another nurse than last time, she starts
 * with a clean device and chooses a PIN of her own; the former one's unsent changes are kept for her.
 */
export async function completeSignIn(loginData: LoginData, api: OperationApi): Promise<void> {
  endSignIn(api);
  const user = await findNurse(loginData);
  if (selectPersonId(api.getState()) !== user.danteroPersonId) {
    await changeNurse(user, api);
  }
  // Only now: what the former nurse has started may still be sending requests.
  changeApiSignIn(loginData.accessToken);
  api.dispatch(tokensReceived(loginData));
  await api.extra.whenStored().catch((failure: unknown) => {
    // She can still work, but has to sign in again after a restart.
    console.error('[CompleteSignIn] The sign-in could not be stored:', describeFailure(failure));
  });
}
