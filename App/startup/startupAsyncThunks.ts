import { processOnlineSync } from '#/data/dailySync/dailySyncAsyncThunks';
import { processOfflineQueue } from '#/data/outbox/syncAsyncThunks';
import { removeOutdatedFailedQueueEntries, resetProcessingState } from '#/data/outbox/syncActions';
import { sendPendingMeasurements } from '#/data/workList/sendPendingMeasurements';
import { loadDayParts, loadTours } from '#/data/workList/workListAsyncThunks';
import { INITIALIZE, INITIALIZE_ONLINE } from '#/core/app/appSlice';
import { authRefresh } from '#/core/auth/authActions';
import { refreshAccessToken } from '#/core/auth/authAsyncThunks';
import { ApiSettings } from '#/core/http/ApiSettings';
import { fetchInAppLanguage } from '#/core/referenceData/SyncedData';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { findTenantInfo } from '#/core/tenant/tenantInfoAsyncThunks';
import { findUserInfo } from '#/core/user/userAsyncThunks';
import { loadReferenceLists } from './loadReferenceLists';

const log = (message: string) => console.log(`[StartupAsyncThunks] ${message}`);

/** Sends changes before it loads the server's records, which would overwrite them. */
const synchronize = () => async (dispatch: AppDispatch) => {
  await dispatch(sendPendingMeasurements());
  await dispatch(processOfflineQueue());
  dispatch(removeOutdatedFailedQueueEntries());
  await dispatch(processOnlineSync(false));
};

/** Runs in parallel, for slow networks. A step that fails is recorded by its slice and doesn't stop the others. */
const bringUpToDate = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  log('Bringing the device up to date');
  const userInfo = dispatch(findUserInfo());
  const { user, sync } = getState();
  // Waits for her language, in which the server answers, and for her rights: the server would refuse the changes of a
  // nurse who has lost them all.
  if (!user.language || sync.queue.length + sync.unsentFiles.length > 0) {
    await userInfo;
  }
  await Promise.all([
    dispatch(findTenantInfo()),
    dispatch(synchronize()),
    fetchInAppLanguage(() =>
      Promise.all([userInfo, dispatch(loadReferenceLists()), dispatch(loadTours()), dispatch(loadDayParts())]),
    ),
  ]);
  log('Up to date');
};

export const initializeOnline = createAppAsyncThunk<void, void>(
  INITIALIZE_ONLINE,
  async (_, { dispatch, getState }) => {
    let nurseNumber;
    // If another nurse has signed in meanwhile, her unlock has left the loading to this run.
    do {
      ({ nurseNumber } = ApiSettings);
      await dispatch(bringUpToDate());
    } while (nurseNumber !== ApiSettings.nurseNumber && getState().auth.loginData);
  },
);

/** Follows every unlock, with or without a connection. */
export const initialize = createAppAsyncThunk<void, void>(INITIALIZE, async (_, { dispatch, getState }) => {
  dispatch(resetProcessingState());
  dispatch(authRefresh());
  await dispatch(refreshAccessToken());
  const { auth, app } = getState();
  if (!auth.loginData) {
    log('The sign-in has ended');
  } else if (app.initializingOnline) {
    log('Already initializing online');
  } else {
    void dispatch(initializeOnline());
  }
});
