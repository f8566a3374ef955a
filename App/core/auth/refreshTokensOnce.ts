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
 * Gets new tokens, once for all who ask at the same time. Gives nothing when there is no sign-in (any more); fails when
 * the server refuses or doesn't answer, and leaves the old tokens as they are.
 */
export function refreshTokensOnce(api: OperationApi): Promise<LoginData | undefined> {
  const refreshToken = api.getState().auth.loginData?.refreshToken;
  const present = running.get(api.extra);
  // What becomes of the former nurse's sign-in says nothing about this one's.
  if (present && present.refreshToken === refreshToken) {
    return present.result;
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
  // Meanwhile the nurse may have signed out, or another one in: these tokens are not theirs.
  if (getState().auth.loginData?.refreshToken !== before.refreshToken) {
    return undefined;
  }
  setApiAuthToken(renewed.accessToken);
  dispatch(tokensReceived(renewed));
  return renewed;
}

/** The nurse's data and her unsent changes stay on the device. `reason` is the key of what she is told. */
export function endSignIn({ dispatch }: Pick<OperationApi, 'dispatch'>, reason?: string) {
  changeApiSignIn(undefined);
  dispatch(resetAuthState(reason));
}

/** For the HTTP clients after a 401: a refused refresh ends the sign-in, silence doesn't. */
export async function renewAfterUnauthorized(api: OperationApi): Promise<string | undefined> {
  const before = api.getState().auth.loginData;
  try {
    return (await refreshTokensOnce(api))?.accessToken;
  } catch (error) {
    if (!(error instanceof TokenRefused)) {
      throw error;
    }
    if (before && api.getState().auth.loginData?.refreshToken === before.refreshToken) {
      console.log('[RenewAfterUnauthorized] The sign-in is over');
      endSignIn(api, SESSION_EXPIRED);
    }
    return undefined;
  }
}
