import { describeFailure, toTransportError } from '#/core/http/transportErrors';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { rememberNurse } from '#/core/user/rememberNurse';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { MapUtil } from '#/foundation/util/MapUtil';
import { onceAtATime } from '#/data/outbox/onceAtATime';
import { updateSyncReport } from '#/data/outbox/syncActions';
import { OnlineSyncComparisonHandler } from './OnlineSyncComparisonHandler';
import { SyncAPI } from './SyncAPI';

/** Gives the time at which it was completed, nothing when there was no need. Dispatch `processOnlineSync` instead. */
export const syncOnline = createAppAsyncThunk<string | undefined, boolean>(
  'sync/processOnlineSync',
  async (force, { dispatch, getState, rejectWithValue }) => {
    const { queue, lastSuccessfulSync } = getState().sync;
    if (!selectCanAskServer(getState()) || queue.length > 0 || (!force && DateUtil.isToday(lastSuccessfulSync))) {
      return undefined;
    }
    console.log('[DailySyncAsyncThunks] Starting online sync');
    const isHere = rememberNurse(getState);
    const start = Date.now();
    const getDuration = () => [DateFormatter.formatMsToDuration(DateUtil.getElapsed(start))];
    const before = getState();
    try {
      const descriptors = await SyncAPI.findToSync();
      if (!isHere()) {
        return undefined;
      }
      console.log(`[DailySyncAsyncThunks] Found ${descriptors.length} entities to sync`);
      const groups = MapUtil.groupBy(descriptors, ({ resourceType }) => resourceType);
      await OnlineSyncComparisonHandler.doComparison(groups, descriptors.length, before, { dispatch, getState });
    } catch (error) {
      console.error('[DailySyncAsyncThunks] The online sync failed', describeFailure(error));
      dispatch(updateSyncReport({ duration: getDuration(), error: [toTransportError(error)] }));
      return rejectWithValue(error);
    }
    dispatch(updateSyncReport({ duration: getDuration() }));
    if (!isHere()) {
      return undefined;
    }
    return new Date().toISOString();
  },
);

/** Brings the local copies up to date, once a day unless it is forced. */
export const processOnlineSync = onceAtATime<boolean, unknown>(force => dispatch => dispatch(syncOnline(force)));
