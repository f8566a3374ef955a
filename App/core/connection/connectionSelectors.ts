import { selectInitializingOnline } from '#/core/app/appSelectors';
import { selectAreTemplatesStored } from '#/core/referenceData/observationTemplatesSelectors';
import { selectAreListsStored } from '#/core/referenceData/referenceDataSelectors';
import type { RootState } from '#/core/store/RootState';
import { selectHasNoAccess } from '#/core/user/userSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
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

/** Whether the nurse can work with the server today. For the lists that forms offer, those of an earlier day will do. */
export const selectIsDayLoaded = (state: RootState): boolean =>
  selectHasSyncedToday(state) && selectAreListsStored(state) && selectAreTemplatesStored(state);

/** What the nurse reads about why the online gate is closed; undefined while it is open. */
export function selectOnlineObstacle(state: RootState): ErrorMessageKey | undefined {
  if (!state.connection.connected) {
    return ErrorMessageKey.OFFLINE;
  }
  if (state.sync.queue.length > 0) {
    return ErrorMessageKey.CHANGES_WAITING;
  }
  return state.auth.shouldRefreshAccessToken || !selectIsDayLoaded(state) ? ErrorMessageKey.DAY_LOADING : undefined;
}

/**
 * The online gate: whether a change may be sent now. Otherwise it waits in the queue. One waiting change makes all
 * later ones wait, so that the server gets them in order: a closed gate doesn't mean that there is no network. At
 * midnight it closes until the new day is synced.
 */
export const selectCanPerformOnline = (state: RootState): boolean => selectOnlineObstacle(state) === undefined;

/** For lists of stored visits, which may not be complete yet. Online, the end of the start would only render them again. */
export const selectIsStartingOffline = (state: RootState): boolean =>
  !selectCanPerformOnline(state) && selectInitializingOnline(state) !== false;
