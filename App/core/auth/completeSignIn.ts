import { selectEnvironment } from '#/core/config/configSelectors';
import { ApiSettings, changeApiSignIn, forgetApiNurse } from '#/core/http/ApiSettings';
import { mapTransportError } from '#/core/http/transportErrors';
import type { OperationApi } from '#/core/store/OperationApi';
import { UserAPI } from '#/core/user/UserAPI';
import { selectPersonId } from '#/core/user/userSelectors';
import { tokensReceived, userChanged } from './authActions';
import { forgetPin } from './forgetPin';
import type { LoginData } from './oauthTokens';
import { snapshotQueue } from './snapshotQueue';

/**
 * Finds out who signed in before anything of the device's data can be seen or sent. Another nurse than the last one
 * starts with a clean device and chooses a PIN of her own; the former one's unsent changes are kept for her.
 */
export async function completeSignIn(loginData: LoginData, { getState, dispatch, extra }: OperationApi) {
  const formerToken = ApiSettings.accessToken;
  changeApiSignIn(loginData.accessToken);
  const user = await UserAPI.findMe().catch((failure: unknown) => {
    changeApiSignIn(formerToken);
    throw failure;
  });
  const formerPersonId = selectPersonId(getState());
  if (formerPersonId !== user.danteroPersonId) {
    if (formerPersonId) {
      await forgetPin();
    }
    const state = getState();
    const restored = state.heldQueues.queues.find(
      held => held.danteroPersonId === user.danteroPersonId && held.environment === selectEnvironment(state),
    );
    forgetApiNurse();
    dispatch(userChanged({ user, held: snapshotQueue(state), restored }));
  }
  dispatch(tokensReceived(loginData));
  await extra.whenStored().catch((failure: unknown) => {
    // She can work all the same; after a restart she has to sign in again.
    console.error('[CompleteSignIn] The sign-in could not be stored:', mapTransportError(failure).message);
  });
}
