import { changeApiSignIn } from '#/core/http/ApiSettings';
import { describeFailure, isConnectionError } from '#/core/http/transportErrors';
import type { OperationApi } from '#/core/store/OperationApi';
import { UserAPI } from '#/core/user/UserAPI';
import { selectPersonId } from '#/core/user/userSelectors';
import { tokensReceived } from './authActions';
import { changeNurse } from './changeNurse';
import type { LoginData } from './oauthTokens';
import { endSignIn } from './refreshTokensOnce';

/** Asks once more when the answer gets lost: the nurse would have to type her password again for it. */
const findNurse = () =>
  UserAPI.findMe().catch((failure: unknown) => {
    if (isConnectionError(failure)) {
      return UserAPI.findMe();
    }
    throw failure;
  });

/**
 * Finds out who signed in before anything of the device's data can be seen or sent. Another nurse than the last one
 * starts with a clean device and chooses a PIN of her own; the former one's unsent changes are kept for her.
 */
export async function completeSignIn(loginData: LoginData, api: OperationApi): Promise<void> {
  // What the former nurse's phone still sends must not go out in the name of the one who comes.
  endSignIn(api);
  changeApiSignIn(loginData.accessToken);
  try {
    const user = await findNurse();
    if (selectPersonId(api.getState()) !== user.danteroPersonId) {
      await changeNurse(user, api);
    }
  } catch (failure) {
    changeApiSignIn(undefined);
    throw failure;
  }
  api.dispatch(tokensReceived(loginData));
  await api.extra.whenStored().catch((failure: unknown) => {
    // She can work all the same; after a restart she has to sign in again.
    console.error('[CompleteSignIn] The sign-in could not be stored:', describeFailure(failure));
  });
}
