import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { describeFailure, toTransportError, type TransportError } from '#/core/http/transportErrors';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { StoreApi } from '#/core/store/OperationApi';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { MapUtil } from '#/foundation/util/MapUtil';
import { isServerAvailable } from '#/data/outbox/isServerAvailable';
import { onceAtATime } from '#/data/outbox/onceAtATime';
import { updateSyncReport } from '#/data/outbox/syncActions';
import { OnlineSyncComparisonHandler } from './OnlineSyncComparisonHandler';
import { SyncAPI } from './SyncAPI';

interface CompletedSync {
  /** ISO 8601 in UTC. */
  completedAt: string;
  /** Whether every record could be read. */
  isWhole: boolean;
}

/** Returns why records couldn't be read, if any. Fails only when the server answers nothing else either. */
async function syncRecords(store: StoreApi): Promise<TransportError | undefined> {
  const before = store.getState();
  try {
    const descriptors = await SyncAPI.findToSync();
    console.log(`[DailySyncAsyncThunks] Found ${descriptors.length} entities to sync`);
    const groups = MapUtil.groupBy(descriptors, ({ resourceType }) => resourceType);
    await OnlineSyncComparisonHandler.doComparison(groups, descriptors.length, before, store);
    return undefined;
  } catch (failure) {
    const isAvailable = await isServerAvailable(failure);
    if (!before.sync.isRepeatingSync) {
      // The server's own message would say that nothing works.
      showErrorResponseMessage(ErrorMessageKey.SYNC, isAvailable ? undefined : failure);
    }
    if (!isAvailable) {
      throw failure;
    }
    return toTransportError(failure);
  }
}

/** Returns undefined if no sync was needed. Dispatch `processOnlineSync` instead, which never runs twice at once. */
export const syncOnline = createAppAsyncThunk<CompletedSync | undefined, boolean>(
  'sync/processOnlineSync',
  async (force, { dispatch, getState, rejectWithValue }) => {
    const { lastSuccessfulSync, isRepeatingSync } = getState().sync;
    const isDone = !force && !isRepeatingSync && DateUtil.isToday(lastSuccessfulSync);
    if (!selectCanAskServer(getState()) || isDone) {
      return undefined;
    }
    console.log('[DailySyncAsyncThunks] Starting online sync');
    const start = Date.now();
    const getDuration = () => [DateFormatter.formatMsToDuration(DateUtil.getElapsed(start))];
    let failure;
    try {
      failure = await cancelOnNurseChange(syncRecords({ dispatch, getState }));
    } catch (error) {
      if (isCancelled(error)) {
        // The state now belongs to the next nurse, whose own sync hasn't failed.
        return undefined;
      }
      console.error('[DailySyncAsyncThunks] The online sync failed', describeFailure(error));
      dispatch(updateSyncReport({ duration: getDuration(), error: [toTransportError(error)] }));
      return rejectWithValue(error);
    }
    dispatch(updateSyncReport({ duration: getDuration(), error: failure && [failure] }));
    return { completedAt: new Date().toISOString(), isWhole: !failure };
  },
);

/** Syncs once a day, again while records are missing, or now with `force`. */
export const processOnlineSync = onceAtATime<boolean, unknown>(force => dispatch => dispatch(syncOnline(force)));
