import { selectHasSyncedToday as selectHasReferenceDataOfToday } from '#/core/referenceData/referenceDataSelectors';
import { selectHasSyncedToday as selectHasTemplatesOfToday } from '#/core/referenceData/observationTemplatesSelectors';
import type { RootState } from '#/core/store/RootState';
import { selectHasNoAccess } from '#/core/user/userSelectors';
import { DateUtil } from '#/foundation/util/DateUtil';
import { untilMidnight } from '#/foundation/util/untilMidnight';

export const selectConnected = (state: RootState) => state.connection.connected;

const wasSyncedToday = untilMidnight(DateUtil.isToday);

/** Whether the stored worklist was synced today. */
export const selectHasSyncedToday = ({ sync }: RootState): boolean => wasSyncedToday(sync.lastSuccessfulSync);

/**
 * Whether requests make sense now: there is a connection and a valid token. Also false for a nurse who has lost all
 * access: until she is signed out, the server would refuse her waiting changes one by one, and they would be lost.
 */
export const selectCanAskServer = (state: RootState): boolean => {
  const { connection, auth } = state;
  const isSignedIn = !auth.shouldRefreshAccessToken && Boolean(auth.loginData?.accessToken);
  return Boolean(connection.connected) && isSignedIn && !selectHasNoAccess(state);
};

/** Whether all that is loaded once a day has been loaded today. */
export const selectIsDayLoaded = (state: RootState): boolean =>
  selectHasSyncedToday(state) && selectHasReferenceDataOfToday(state) && selectHasTemplatesOfToday(state);

/**
 * The online gate: whether a change may be sent now. Otherwise it waits in the queue. One waiting change makes all
 * later ones wait, so that the server gets them in order: a closed gate doesn't mean that there is no network. At
 * midnight it closes until the new day is synced.
 */
export const selectCanPerformOnline = (state: RootState): boolean =>
  Boolean(state.connection.connected) &&
  !state.auth.shouldRefreshAccessToken &&
  state.sync.queue.length === 0 &&
  selectIsDayLoaded(state);
