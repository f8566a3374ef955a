import { openAuthorizationPage } from '#/device/authorizationPage';
import { getDeviceLanguage, setAppLanguage } from '#/localisation/i18n';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectEnvironmentConfig } from '#/core/config/configSelectors';
import type { AuthConfig } from '#/core/config/environments';
import { ApiSettings, changeApiSignIn, forgetApiNurse, setApiAuthToken } from '#/core/http/ApiSettings';
import { createNoAnswerError, describeFailure, toTransportError } from '#/core/http/transportErrors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { OperationApi } from '#/core/store/OperationApi';
import { AuthAPI } from './AuthAPI';
import { selectSessionExpired } from './authSelectors';
import { completeSignIn } from './completeSignIn';
import { exchangeCode, isExpired, revokeTokens, TokenRefused, type LoginData } from './oauthTokens';
import { endSignIn, refreshTokensOnce, SESSION_EXPIRED } from './refreshTokensOnce';
import { snapshotQueue, type HeldQueue } from './snapshotQueue';

const MAX_ATTEMPTS = 4;

const track = (action: keyof typeof AnalyticsActions) =>
  MatomoTracker.trackEvent(AnalyticsCategories.AUTHENTICATION, AnalyticsActions[action]);

async function authorize(config: AuthConfig, authorizationEndpoint: string): Promise<LoginData> {
  const code = await openAuthorizationPage({ ...config, authorizationEndpoint });
  return exchangeCode(config, code);
}

export const login = createAppAsyncThunk<void, void>('auth/login', async (_, api) => {
  console.log('[AuthAsyncThunks] Login using credentials');
  const { authConfig } = selectEnvironmentConfig(api.getState());
  try {
    const loginData = await authorize(authConfig, authConfig.serviceConfiguration.authorizationEndpoint);
    await completeSignIn(loginData, api);
  } catch (failure) {
    return api.rejectWithValue(toTransportError(failure));
  }
  track('LOGIN_DANTERO_SE');
});

/** Signs in with the token that the nurse's eID card has signed. */
export const loginEid = createAppAsyncThunk<void, string>('auth/loginEid', async (signedToken, api) => {
  console.log('[AuthAsyncThunks] Login using eID');
  const { authConfig, eidAuthorizationEndpoint } = selectEnvironmentConfig(api.getState());
  try {
    const page = await AuthAPI.loginEid(eidAuthorizationEndpoint, signedToken);
    if (!page) {
      // Our server always sends an address: something else has answered.
      throw createNoAnswerError();
    }
    console.log('[AuthAsyncThunks] Redirecting to authorization...');
    await completeSignIn(await authorize(authConfig, page), api);
  } catch (failure) {
    const error = toTransportError(failure);
    console.log('[AuthAsyncThunks] Login eID failed with error', describeFailure(failure));
    return api.rejectWithValue(error);
  }
  track('LOGIN_EID');
});

/** The nurse's unsent changes and drafts are kept for her next sign-in. */
export const logout = createAppAsyncThunk<{ held?: HeldQueue }, void>(
  'auth/logout',
  async (_, { getState, rejectWithValue }) => {
    console.log('[AuthAsyncThunks] Logout');
    const { auth } = getState();
    const { signInNumber } = ApiSettings;
    const { authConfig } = selectEnvironmentConfig(getState());
    if (auth.loginData) {
      await revokeTokens(authConfig, auth.loginData).catch((failure: unknown) => {
        console.log('[AuthAsyncThunks] Revoking the tokens failed:', describeFailure(failure));
      });
    }
    // Revoking the tokens may take a while, and another sign-in may have begun meanwhile.
    if (ApiSettings.accessToken && ApiSettings.signInNumber !== signInNumber) {
      console.log('[AuthAsyncThunks] Another sign-in has begun, which stays');
      return rejectWithValue(undefined);
    }
    changeApiSignIn(undefined);
    setAppLanguage(getDeviceLanguage());
    const held = snapshotQueue(getState());
    // Cancels pending requests. Their changes are in the snapshot, and are sent again with the same key.
    forgetApiNurse();
    return { held };
  },
);

/**
 * Renews the access token when one has been asked for. Fulfilled as long as the nurse stays signed in, with the old
 * token if need be; rejected only when the sign-in has ended.
 */
export const refreshAccessToken = createAppAsyncThunk<void, void>('auth/refreshAccessToken', async (_, api) => {
  const { auth } = api.getState();
  if (!auth.shouldRefreshAccessToken) {
    console.log('[AuthAsyncThunks] Access token does not need to be refetched');
    setApiAuthToken(auth.loginData?.accessToken);
    return;
  }
  console.log('[AuthAsyncThunks] Refresh access token');
  const failure = await tryToRefresh(api);
  const { loginData } = api.getState().auth;
  if (failure === undefined || !loginData) {
    return;
  }
  if (selectSessionExpired(api.getState())) {
    console.log('[AuthAsyncThunks] Session expired - Logging out');
    track('SESSION_EXPIRED_LOGOUT');
    await api.dispatch(logout());
    return api.rejectWithValue(SESSION_EXPIRED);
  }
  if (failure instanceof TokenRefused && isExpired(loginData)) {
    console.log('[AuthAsyncThunks] The server ended the sign-in');
    track('FORCE_LOGOUT');
    endSignIn(api, SESSION_EXPIRED);
    return api.rejectWithValue(SESSION_EXPIRED);
  }
  console.log('[AuthAsyncThunks] No new access token; going on with the previous one');
  setApiAuthToken(loginData.accessToken);
});

/** Returns the last failure, or nothing after a success. Only retries while there is a connection. */
async function tryToRefresh(api: OperationApi): Promise<unknown> {
  for (let attempt = 1; ; attempt++) {
    try {
      await refreshTokensOnce(api);
      return undefined;
    } catch (failure) {
      const { auth, connection } = api.getState();
      const isWorthRepeating =
        !(failure instanceof TokenRefused) && connection.connected && auth.loginData && isExpired(auth.loginData);
      if (!isWorthRepeating || attempt === MAX_ATTEMPTS) {
        return failure;
      }
      track('SESSION_EXPIRED_RETRY');
    }
  }
}
