import type { AppDispatch, RootState } from '../store/RootState';
import type { StoreServices } from '../store/StoreServices';
import { getEnvironmentConfig } from '../config/environments';
import { setApiAuthToken } from '../http/ApiSettings';
import { resetAuthState, tokensReceived } from './authActions';
import { refreshTokens, TokenRefused, type LoginData } from './oauthTokens';

export interface RefreshApi {
  getState: () => RootState;
  dispatch: AppDispatch;
  extra: StoreServices;
}

const running = new WeakMap<StoreServices, Promise<LoginData | undefined>>();

/**
 * Gets new tokens, once for all who ask at the same time. Gives nothing when there is no sign-in (any more); fails when
 * the server refuses or doesn't answer, and leaves the old tokens as they are.
 */
export function refreshTokensOnce(api: RefreshApi): Promise<LoginData | undefined> {
  const present = running.get(api.extra);
  if (present) {
    return present;
  }
  const run = refresh(api).finally(() => running.delete(api.extra));
  running.set(api.extra, run);
  return run;
}

async function refresh({ getState, dispatch }: RefreshApi): Promise<LoginData | undefined> {
  const before = getState().auth.loginData;
  if (!before?.refreshToken) {
    return undefined;
  }
  const { authConfig } = getEnvironmentConfig(getState().config.environment);
  const renewed = await refreshTokens(authConfig, before.refreshToken);
  // Meanwhile the nurse may have signed out, or another one in: these tokens are not theirs.
  if (getState().auth.loginData?.refreshToken !== before.refreshToken) {
    return getState().auth.loginData;
  }
  setApiAuthToken(renewed.accessToken);
  dispatch(tokensReceived(renewed));
  return renewed;
}

/** For the HTTP clients after a 401: a refused refresh ends the sign-in, silence doesn't. */
export async function renewAfterUnauthorized(api: RefreshApi): Promise<string | undefined> {
  const before = api.getState().auth.loginData;
  try {
    return (await refreshTokensOnce(api))?.accessToken;
  } catch (error) {
    if (!(error instanceof TokenRefused)) {
      throw error;
    }
    if (before && api.getState().auth.loginData?.refreshToken === before.refreshToken) {
      console.log('[RenewAfterUnauthorized] The sign-in is over');
      setApiAuthToken(undefined);
      api.dispatch(resetAuthState());
    }
    return undefined;
  }
}
