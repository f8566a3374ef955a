import { isAnyOf } from '@reduxjs/toolkit';
import { startUpTakesLong } from '#/core/app/appSlice';
import { authRefresh } from '#/core/auth/authActions';
import { refreshAccessToken } from '#/core/auth/authAsyncThunks';
import { DateUtil } from '#/foundation/util/DateUtil';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { StartAppListening } from '#/core/store/startAppListening';
import { syncOnline } from '#/data/dailySync/dailySyncAsyncThunks';
import { dayTurned } from '#/data/outbox/syncActions';
import { initialize, initializeOnline } from './startupAsyncThunks';

const FIRST_RETRY_MS = 2000;
const LONGEST_RETRY_MS = 60_000;

/** So long the nurse waits for today's worklist before she gets the one that is stored. */
const LONGEST_WAIT_MS = 10_000;

const isReady = ({ connection, auth }: RootState) => Boolean(connection.connected) && !auth.locked;
const isInitializing = ({ app }: RootState) => Boolean(app.initializing || app.initializingOnline);

/** In this order: without a valid token nothing would be loaded. */
const initializeAgain = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  await dispatch(refreshAccessToken());
  if (getState().auth.loginData && !isInitializing(getState())) {
    void dispatch(initializeOnline());
  }
};

export function setupConnectionListeners(startListening: StartAppListening) {
  let day = new Date();
  let retryMs = FIRST_RETRY_MS;

  startListening({
    actionCreator: initialize.pending,
    effect: async (_, { delay, dispatch, unsubscribe }) => {
      unsubscribe();
      await delay(LONGEST_WAIT_MS);
      dispatch(startUpTakesLong());
    },
  });

  // The first unlock of a run belongs to `initialize`; from then on a connection that returns starts the work here.
  // Midnight does too: it closes the online gate, and a nurse who is still at work shouldn't have to unlock for it.
  startListening({
    predicate: (_, state, before) =>
      before.app.initializing !== undefined && isReady(state) && (!isReady(before) || !DateUtil.isToday(day)),
    effect: (_, { getOriginalState, getState, dispatch }) => {
      const isMidnight = isReady(getOriginalState());
      day = new Date();
      retryMs = FIRST_RETRY_MS;
      if (isInitializing(getState())) {
        console.log('[ConnectionListeners] Already initializing, skipping this run...');
        return;
      }
      console.log('[ConnectionListeners] Back online, or a new day');
      if (isMidnight) {
        dispatch(dayTurned());
      }
      void dispatch(initializeAgain());
    },
  });

  // A token that is about to expire in the middle of the work is renewed at once, without the nurse noticing.
  startListening({
    actionCreator: authRefresh,
    effect: async (_, { getState, dispatch }) => {
      if (isReady(getState()) && !getState().app.initializing) {
        await dispatch(refreshAccessToken());
      }
    },
  });

  // While the token was missing, changes went into the queue and the day's loads were left out.
  startListening({
    predicate: (_, state, before) =>
      before.auth.shouldRefreshAccessToken &&
      !state.auth.shouldRefreshAccessToken &&
      state.auth.loginData !== undefined &&
      isReady(state) &&
      !isInitializing(state) &&
      !selectCanPerformOnline(state),
    effect: (_, { dispatch }) => void dispatch(initializeOnline()),
  });

  // One lost answer is enough to leave the online gate closed, and a first worklist empty, with the connection there.
  startListening({
    matcher: isAnyOf(initializeOnline.fulfilled, initializeOnline.rejected, syncOnline.rejected),
    effect: async (_, { cancelActiveListeners, delay, getState, dispatch }) => {
      // The pause after an earlier failure may be long.
      cancelActiveListeners();
      if (selectCanPerformOnline(getState())) {
        retryMs = FIRST_RETRY_MS;
        return;
      }
      await delay(retryMs);
      const state = getState();
      if (isReady(state) && state.auth.loginData && !isInitializing(state) && !selectCanPerformOnline(state)) {
        retryMs = Math.min(2 * retryMs, LONGEST_RETRY_MS);
        console.log('[ConnectionListeners] Not up to date yet, trying again');
        void dispatch(initializeAgain());
      }
    },
  });
}
