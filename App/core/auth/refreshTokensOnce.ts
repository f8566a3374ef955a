import type { OperationApi } from '#/core/store/OperationApi';
import type { StoreServices } from '#/core/store/StoreServices';
import { getEnvironmentConfig } from '#/core/config/environments';
import { changeApiSignIn, setApiAuthToken } from '#/core/http/ApiSettings';
import { resetAuthState, tokensReceived } from './authActions';
import { refreshTokens, TokenRefused, type LoginData } from './oauthTokens';

export const SESSION_EXPIRED = 'homeScreen.sessionExpired';

interface Run {
  refreshToken?: string;
  result: Promise<LoginData | undefined>;
}

const running = new WeakMap<StoreServices, Run>();

/**
 * Refreshes the tokens; simultaneous calls share one request. Returns nothing when nobody is signed in (any more).
 * Fails when the server refuses or doesn't answer, and then keeps the old tokens.
 */
export function refreshTokensOnce(api: OperationApi): Promise<LoginData | undefined> {
  const refreshToken = api.getState().auth.loginData?.refreshToken;
  const current = running.get(api.extra);
  // A refresh for the former nurse's sign-in can't be shared.
  if (current && current.refreshToken === refreshToken) {
    return current.result;
  }
  const run: Run = {
    refreshToken,
    result: refresh(api).finally(() => {
      if (running.get(api.extra) === run) {
        running.delete(api.extra);
      }
    }),
  };
  running.set(api.extra, run);
  return run.result;
}

async function refresh({ getState, dispatch }: OperationApi): Promise<LoginData | undefined> {
  const before = getState().auth.loginData;
  if (!before?.refreshToken) {
    return undefined;
  }
  const { authConfig } = getEnvironmentConfig(getState().config.environment);
  const renewed = await refreshTokens(authConfig, before.refreshToken);
  // Meanwhile the nurse may have signed out, or another one in, and these tokens aren't hers.
  if (getState().auth.loginData?.refreshToken !== before.refreshToken) {
    return undefined;
  }
  setApiAuthToken(renewed.accessToken);
  dispatch(tokensReceived(renewed));
  return renewed;
}

/** The nurse's data and unsent changes stay on the device. `reason` is the translation key of the message to her. */
export function endSignIn({ dispatch }: Pick<OperationApi, 'dispatch'>, reason?: string) {
  changeApiSignIn(undefined);
  dispatch(resetAuthState(reason));
}

/** Called by the HTTP clients after a 401. A refused refresh ends the sign-in; a missing answer doesn't. */
export async function renewAfterUnauthorized(api: OperationApi): Promise<string | undefined> {
  const before = api.getState().auth.loginData;
  try {
    return (await refreshTokensOnce(api))?.accessToken;
  } catch (error) {
    if (!(error instanceof TokenRefused)) {
      throw error;
    }
    if (before && api.getState().auth.loginData?.refreshToken === before.refreshToken) {
      console.log('[RefreshTokensOnce] The sign-in is over');
      endSignIn(api, SESSION_EXPIRED);
    }
    return undefined;
  }
}
