import { isAnyOf } from '@reduxjs/toolkit';
import { startUpTakesLong } from '#/core/app/appSlice';
import { authRefresh, userChanged } from '#/core/auth/authActions';
import { refreshAccessToken } from '#/core/auth/authAsyncThunks';
import { DateUtil } from '#/foundation/util/DateUtil';
import { selectCanPerformOnline, selectIsDayLoaded } from '#/core/connection/connectionSelectors';
import { loadObservationTemplates } from '#/core/referenceData/observationTemplatesAsyncThunks';
import { loadAdditionalWoundCareInterventions, loadInterventions } from '#/core/referenceData/referenceDataAsyncThunks';
import type { createRead } from '#/core/store/createRead';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { StartAppListening } from '#/core/store/startAppListening';
import { findTenantInfo } from '#/core/tenant/tenantInfoAsyncThunks';
import { findUserInfo } from '#/core/user/userAsyncThunks';
import { syncOnline } from '#/data/dailySync/dailySyncAsyncThunks';
import { syncInBackground } from '#/data/outbox/syncActions';
import { selectLastSuccessfulSync } from '#/data/outbox/syncSelectors';
import { loadDayParts, loadTours } from '#/data/workList/workListAsyncThunks';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { initialize, initializeOnline } from './startupAsyncThunks';

const FIRST_RETRY_MS = 2000;
const LONGEST_RETRY_MS = 60_000;

/** After this time the stored worklist shows, even if today's hasn't arrived yet. */
const LONGEST_WAIT_MS = 10_000;

const isReady = ({ connection, auth }: RootState) => Boolean(connection.connected) && !auth.locked;
/** Changes that wait in the queue are sent again by themselves. */
const isUpToDate = (state: RootState) => selectIsDayLoaded(state) && !state.auth.shouldRefreshAccessToken;
const isInitializing = ({ app }: RootState) => Boolean(app.initializing || app.initializingOnline);

/** Refreshes the token first: without a valid one nothing could be loaded. */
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
    effect: async (_, { delay, getState, dispatch }) => {
      await delay(LONGEST_WAIT_MS);
      dispatch(startUpTakesLong());
      // The sync of an earlier day than yesterday left today out: only what she has planned herself may be stored.
      const wasYesterday = DateUtil.daysFromToday(selectLastSuccessfulSync(getState())) === 1;
      if (wasYesterday && selectVisitsOfToday(getState()).length > 0) {
        dispatch(syncInBackground());
      }
    },
  });

  // From the first unlock on, a connection that returns starts the loading here. So does midnight, when
  // `selectCanPerformOnline` becomes false: a nurse who is still at work shouldn't have to unlock again for that.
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
        dispatch(syncInBackground());
      }
      void dispatch(initializeAgain());
    },
  });

  startListening({
    actionCreator: authRefresh,
    effect: async (_, { getState, dispatch }) => {
      if (isReady(getState()) && !getState().app.initializing) {
        await dispatch(refreshAccessToken());
      }
    },
  });

  // Without a valid token, changes went into the queue and nothing was loaded.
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

  // Otherwise, a single lost answer would keep her offline, and a first worklist empty.
  startListening({
    matcher: isAnyOf(initializeOnline.fulfilled, initializeOnline.rejected, syncOnline.rejected),
    effect: async (_, { cancelActiveListeners, delay, getState, dispatch }) => {
      // An earlier retry may still be waiting.
      cancelActiveListeners();
      if (isUpToDate(getState())) {
        retryMs = FIRST_RETRY_MS;
        return;
      }
      await delay(retryMs);
      const state = getState();
      if (isReady(state) && state.auth.loginData && !isInitializing(state) && !isUpToDate(state)) {
        retryMs = Math.min(2 * retryMs, LONGEST_RETRY_MS);
        console.log('[ConnectionListeners] Not up to date yet, trying again');
        void dispatch(initializeAgain());
      }
    },
  });

  /**
   * The start goes on without what fails, and asks for it again here. The server may lack it for good, so each attempt
   * comes later than the last.
   */
  const repeatFailed = <Result>(
    load: ReturnType<typeof createRead<Result>>,
    isIncomplete: (state: RootState) => unknown = () => false,
  ) => {
    let pauseMs = FIRST_RETRY_MS;
    startListening({
      matcher: isAnyOf(userChanged, load.fulfilled, load.rejected),
      effect: async (action, { cancelActiveListeners, delay, getState, dispatch }) => {
        cancelActiveListeners();
        const hasFailed = load.rejected.match(action)
          ? !isCancelled(action.payload)
          : load.fulfilled.match(action) && action.payload && isIncomplete(getState());
        if (!hasFailed) {
          pauseMs = FIRST_RETRY_MS;
          return;
        }
        await delay(pauseMs);
        pauseMs *= 2;
        void dispatch(load());
      },
    });
  };
  repeatFailed(findUserInfo);
  repeatFailed(findTenantInfo);
  repeatFailed(loadTours);
  repeatFailed(loadDayParts);
  repeatFailed(loadInterventions);
  repeatFailed(loadObservationTemplates, state => state.observationTemplates.incomplete);
  repeatFailed(
    loadAdditionalWoundCareInterventions,
    state => state.referenceData.additionalInterventionCodes.outdated?.length,
  );
}
