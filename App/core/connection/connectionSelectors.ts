import { selectHasSyncedToday as selectHasReferenceDataOfToday } from '#/core/referenceData/referenceDataSelectors';
import { selectHasSyncedToday as selectHasTemplatesOfToday } from '#/core/referenceData/observationTemplatesSelectors';
import type { RootState } from '#/core/store/RootState';
import { selectHasNoAccess } from '#/core/user/userSelectors';
import { DateUtil } from '#/foundation/util/DateUtil';
import { untilMidnight } from '#/foundation/util/untilMidnight';

export const selectConnected = (state: RootState) => state.connection.connected;

const wasSyncedToday = untilMidnight(DateUtil.isToday);

/** Whether the worklist on the phone was read today, and not only the day before. */
export const selectHasSyncedToday = ({ sync }: RootState): boolean => wasSyncedToday(sync.lastSuccessfulSync);

/**
 * Whether the server would answer now: not without a connection, nor while the token has to be renewed. What is stored
 * stays in use until then, and what waits goes on waiting. So do the changes of a nurse who has lost all access: until
 * she is signed out the server would refuse them one by one, and they would be lost.
 */
export const selectCanAskServer = (state: RootState): boolean => {
  const { connection, auth } = state;
  const isSignedIn = !auth.shouldRefreshAccessToken && Boolean(auth.loginData?.accessToken);
  return Boolean(connection.connected) && isSignedIn && !selectHasNoAccess(state);
};

/**
 * The online gate: whether a change may go to the server now. Otherwise it waits in the queue; an unsent change keeps
 * the gate closed for all that follow, so that the server gets them in the order in which they were made. A closed gate
 * therefore doesn't mean that there is no network. It also closes by itself, at midnight.
 */
export const selectCanPerformOnline = (state: RootState): boolean =>
  Boolean(state.connection.connected) &&
  !state.auth.shouldRefreshAccessToken &&
  state.sync.queue.length === 0 &&
  selectHasSyncedToday(state) &&
  selectHasReferenceDataOfToday(state) &&
  selectHasTemplatesOfToday(state);
