import type { OperationApi } from '#/core/store/OperationApi';
import type { StoreServices } from '#/core/store/StoreServices';
import { selectEnvironmentConfig } from '#/core/config/configSelectors';
import { ApiSettings, changeApiSignIn, setApiAuthToken } from '#/core/http/ApiSettings';
import { isUnauthorizedError } from '#/core/http/transportErrors';
import { UserAPI } from '#/core/user/UserAPI';
import { resetAuthState, tokensReceived } from './authActions';
import { refreshTokens, TokenRefused, type LoginData } from './oauthTokens';

export const SESSION_EXPIRED = 'homeScreen.sessionExpired';

interface Run<Result> {
  refreshToken?: string;
  result: Promise<Result>;
}

/** Simultaneous calls share one run. */
function shareRuns<Result>(start: (api: OperationApi) => Promise<Result>) {
  const running = new WeakMap<StoreServices, Run<Result>>();
  return (api: OperationApi): Promise<Result> => {
    const refreshToken = api.getState().auth.loginData?.refreshToken;
    const current = running.get(api.extra);
    // A run for the former nurse's sign-in can't be shared.
    if (current && current.refreshToken === refreshToken) {
      return current.result;
    }
    const run: Run<Result> = {
      refreshToken,
      result: start(api).finally(() => {
        if (running.get(api.extra) === run) {
          running.delete(api.extra);
        }
      }),
    };
    running.set(api.extra, run);
    return run.result;
  };
}

/**
 * Refreshes the tokens. Returns nothing when nobody is signed in (any more). Fails when the server refuses or doesn't
 * answer, and then keeps the old tokens.
 */
export const refreshTokensOnce = shareRuns(async ({ getState, dispatch }): Promise<LoginData | undefined> => {
  const before = getState().auth.loginData;
  if (!before) {
    return undefined;
  }
  const { authConfig } = selectEnvironmentConfig(getState());
  const renewed = await refreshTokens(authConfig, before.refreshToken);
  // Meanwhile the nurse may have signed out, or another one in, and these tokens aren't hers.
  if (getState().auth.loginData?.refreshToken !== before.refreshToken) {
    return undefined;
  }
  setApiAuthToken(renewed.accessToken);
  dispatch(tokensReceived(renewed));
  return renewed;
});

/** The nurse's data and unsent changes stay on the device. `reason` is the translation key of the message to her. */
export function endSignIn({ dispatch }: Pick<OperationApi, 'dispatch'>, reason?: string) {
  changeApiSignIn(undefined);
  dispatch(resetAuthState(reason));
}

/** She may always read her own data: when the server refuses that, it refuses the token. */
const judgeToken = ({ accessToken }: LoginData): Promise<'accepted' | 'refused' | 'unclear'> =>
  UserAPI.findMe(accessToken).then(
    () => 'accepted',
    (failure: unknown) => (isUnauthorizedError(failure) ? 'refused' : 'unclear'),
  );

/**
 * Called by the HTTP clients after a 401, which may be about one request only. The sign-in is over when the
 * authorisation server refuses to renew the token, or when the new one is refused for the nurse's own data too.
 */
export const renewAfterUnauthorized = shareRuns(async (api): Promise<string | undefined> => {
  const { loginData } = api.getState().auth;
  const { signInNumber } = ApiSettings;
  if (!loginData || (await judgeToken(loginData)) === 'accepted') {
    return undefined;
  }
  try {
    const renewed = await refreshTokensOnce(api);
    if (renewed && (await judgeToken(renewed)) === 'refused') {
      throw new TokenRefused('The server refuses the new token');
    }
    return renewed?.accessToken;
  } catch (error) {
    if (!(error instanceof TokenRefused)) {
      throw error;
    }
    if (signInNumber === ApiSettings.signInNumber) {
      console.log('[RefreshTokensOnce] The sign-in is over:', error.message);
      endSignIn(api, SESSION_EXPIRED);
    }
    return undefined;
  }
});
