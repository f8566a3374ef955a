/*
 * Builds a Redux store for tests that talk to a running back end. It signs in over HTTP, hands the
 * URL and access token to the API settings, and then puts the same token in the store, so that
 * requests and slices agree on who is signed in. The caller gets typed `dispatch` and `getState`,
 * with the connection already marked as up.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { enableMapSet } from 'immer';
import { tokensReceived } from '#/core/auth/authActions';
import { authReducer } from '#/core/auth/authSlice';
import { bannerReducer } from '#/core/banner/bannerSlice';
import { configReducer } from '#/core/config/configSlice';
import { setApiAuthToken, setApiUrlAndAgent } from '#/core/http/ApiSettings';
import { observationTemplatesReducer } from '#/core/referenceData/observationTemplatesSlice';
import { referenceDataReducer } from '#/core/referenceData/referenceDataSlice';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { tenantInfoReducer } from '#/core/tenant/tenantInfoSlice';
import { userReducer } from '#/core/user/userSlice';
import { connectionReducer, setConnection } from '#/data/connection/connectionSlice';
import { reminderReducer } from '#/data/reminder/reminderSlice';
import { signInTokens } from '../../server/TestClient';

/** The slices that know who is signed in, without persistence and listeners, connected to a back end. */
export async function createSignedInStore(url: string, user = 'MVE', stored: Partial<RootState> = {}) {
  // Immer refuses to draft a Map or Set until this is called, so it comes before the store handles
  // its first action.
  enableMapSet();
  const { body } = await signInTokens(url, { user });
  const accessToken = body.access_token ?? '';
  setApiUrlAndAgent(url);
  setApiAuthToken(accessToken);
  const store = configureStore({
    reducer: combineReducers({
      auth: authReducer,
      banner: bannerReducer,
      config: configReducer,
      connection: connectionReducer,
      observationTemplates: observationTemplatesReducer,
      referenceData: referenceDataReducer,
      reminder: reminderReducer,
      tenantInfo: tenantInfoReducer,
      user: userReducer,
    }),
    // As the app's own store: the reminders are kept in a map.
    middleware: getDefaultMiddleware => getDefaultMiddleware({ immutableCheck: false, serializableCheck: false }),
    preloadedState: stored,
  });
  const dispatch = store.dispatch as AppDispatch;
  const getState = () => store.getState() as RootState;
  // `stored` is already in place when these actions run, so they act on top of it. The expiry lies
  // far ahead, so that the token doesn't run out by the clock during a test.
  dispatch(
    tokensReceived({
      accessToken,
      accessTokenExpirationDate: '2099-01-01T00:00:00Z',
      refreshToken: body.refresh_token ?? '',
    }),
  );
  dispatch(setConnection(true));
  return { dispatch, getState };
}
