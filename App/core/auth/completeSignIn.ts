import { pinStore } from '../../device/pinStore';
import { selectEnvironment } from '../config/configSelectors';
import { ApiSettings, setApiAuthToken } from '../http/ApiSettings';
import { UserAPI } from '../user/UserAPI';
import { tokensReceived, userChanged } from './authActions';
import type { LoginData } from './oauthTokens';
import type { RefreshApi } from './refreshTokensOnce';
import { snapshotQueue } from './snapshotQueue';

/**
 * Finds out who signed in before anything of the device's data can be seen or sent. Another nurse than the last one
 * starts with a clean device and chooses a PIN of her own; the former one's unsent changes are kept for her.
 */
export async function completeSignIn(loginData: LoginData, { getState, dispatch, extra }: RefreshApi) {
  const formerToken = ApiSettings.accessToken;
  setApiAuthToken(loginData.accessToken);
  const { danteroPersonId } = await UserAPI.findMe().catch((failure: unknown) => {
    setApiAuthToken(formerToken);
    throw failure;
  });
  const formerPersonId = getState().user.user?.danteroPersonId;
  if (formerPersonId !== danteroPersonId) {
    if (formerPersonId) {
      await pinStore.deletePin();
    }
    const state = getState();
    const restored = state.heldQueues.queues.find(
      held => held.danteroPersonId === danteroPersonId && held.environment === selectEnvironment(state),
    );
    dispatch(userChanged({ held: snapshotQueue(state), restored }));
  }
  dispatch(tokensReceived(loginData));
  await extra.whenStored();
}
