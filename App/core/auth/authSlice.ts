import { createSlice } from '@reduxjs/toolkit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { authRefresh, resetAuthState, setAppLock, tokensReceived } from './authActions';
import { login, loginEid, refreshAccessToken } from './authAsyncThunks';
import { isExpired, type LoginData } from './oauthTokens';

export interface AuthState {
  loginData?: LoginData;
  /** Day of the last sign-in or real refresh; after 30 days without one the nurse is signed out. */
  lastRefreshDate: string;
  /** A refresh has been asked for and not carried out yet; meanwhile changes wait in the queue. */
  shouldRefreshAccessToken: boolean;
  locked: boolean;
  /** Key of the text that tells why the sign-in ended. */
  error?: string;
}

const initialState: AuthState = {
  lastRefreshDate: '',
  shouldRefreshAccessToken: false,
  locked: true,
};

const clearError = (state: AuthState) => {
  state.error = undefined;
};

const authSlice = createSlice({
  name: 'auth',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(authRefresh, state => {
        state.shouldRefreshAccessToken = true;
      })
      .addCase(setAppLock, (state, { payload }) => {
        state.locked = payload;
      })
      .addCase(resetAuthState, (_, { payload }) => ({ ...initialState, error: payload }))
      .addCase(tokensReceived, (state, { payload }) => {
        state.loginData = payload;
        state.lastRefreshDate = DateFormatter.formatToInternationalDate();
        state.shouldRefreshAccessToken = false;
      })
      .addCase(login.pending, clearError)
      .addCase(loginEid.pending, clearError)
      .addCase(refreshAccessToken.pending, clearError)
      .addCase(refreshAccessToken.fulfilled, state => {
        // An expired token still has to be refreshed: with it, the server would refuse every change.
        state.shouldRefreshAccessToken = state.loginData !== undefined && isExpired(state.loginData);
      })
      .addCase(refreshAccessToken.rejected, (state, { payload }) => {
        state.error = typeof payload === 'string' ? payload : undefined;
      }),
});

export const authReducer = authSlice.reducer;
