import { processOnlineSync } from '#/data/dailySync/dailySyncAsyncThunks';
import { processOfflineQueue } from '#/data/outbox/syncAsyncThunks';
import { removeOutdatedFailedQueueEntries, resetProcessingState } from '#/data/outbox/syncActions';
import { loadDayParts, loadTours } from '#/data/workList/workListAsyncThunks';
import { authRefresh } from '#/core/auth/authActions';
import { refreshAccessToken } from '#/core/auth/authAsyncThunks';
import { INITIALIZE, INITIALIZE_ONLINE } from '#/core/store/actionTypes';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { AppDispatch } from '#/core/store/RootState';
import { findTenantInfo } from '#/core/tenant/tenantInfoAsyncThunks';
import { rememberNurse } from '#/core/user/rememberNurse';
import { findUserInfo } from '#/core/user/userAsyncThunks';
import { loadReferenceLists } from './loadReferenceLists';

const log = (message: string) => console.log(`[StartupAsyncThunks] ${message}`);

/**
 * Brings the device up to date. What was changed offline must have arrived before the server's records replace the
 * local ones; what follows them has no order. A step that fails is recorded by its slice and doesn't stop the next.
 */
async function bringUpToDate(dispatch: AppDispatch) {
  log('Loading user and tenant info');
  await dispatch(findUserInfo());
  await dispatch(findTenantInfo());
  log('Processing the offline queue');
  await dispatch(processOfflineQueue());
  dispatch(removeOutdatedFailedQueueEntries());
  log('Processing the online sync');
  await dispatch(processOnlineSync(false));
  log('Loading reference data, tours and day parts');
  await Promise.all([dispatch(loadReferenceLists()), dispatch(loadTours()), dispatch(loadDayParts())]);
  log('Up to date');
}

export const initializeOnline = createAppAsyncThunk<void, void>(
  INITIALIZE_ONLINE,
  async (_, { dispatch, getState }) => {
    let isHere;
    // Another nurse may have signed in meanwhile: her own unlock leaves the loading to this run.
    do {
      isHere = rememberNurse(getState);
      await bringUpToDate(dispatch);
    } while (!isHere() && getState().auth.loginData);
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
