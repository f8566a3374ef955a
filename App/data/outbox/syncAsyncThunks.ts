import { mapTransportError, toTransportError } from '#/core/http/transportErrors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { OperationApi } from '#/core/store/OperationApi';
import type { AppDispatch } from '#/core/store/RootState';
import { selectCanAskServer } from '#/core/store/selectCanAskServer';
import { rememberNurse } from '#/core/user/rememberNurse';
import { localFiles } from '#/device/localFiles';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { MapUtil } from '#/foundation/util/MapUtil';
import { dropVisitSummaries } from '#/data/workList/visitService';
import { acceptAnswer } from './acceptChange';
import { leaveOutLostDocuments, missingFileError } from './filesOfChange';
import { handleRefusal } from './handleRefusal';
import { mustWait } from './mustWait';
import { onceAtATime } from './onceAtATime';
import { OnlineSyncComparisonHandler } from '#/data/dailySync/OnlineSyncComparisonHandler';
import type { QueueObject } from './queueObject';
import { sendChange } from './sendChange';
import { sendFiles } from './sendFiles';
import { updateSyncReport } from './syncActions';
import { SyncAPI } from '#/data/dailySync/SyncAPI';
import { selectCanReplay } from './syncSelectors';

interface ReplayResult {
  succeeded: number;
  failed: number;
  /** The run stopped before the end of the queue; what is left waits for the next one. */
  connectionErrors?: boolean;
}

type Outcome = 'succeeded' | 'failed' | 'stopped';

/** Sends the queue in its order, what is added meanwhile included. Dispatch `processOfflineQueue` instead. */
export const replayQueue = createAppAsyncThunk<ReplayResult, void>('sync/processOfflineQueue', async (_, api) => {
  const { getState } = api;
  const result: ReplayResult = { succeeded: 0, failed: 0 };
  if (!selectCanReplay(getState())) {
    return result;
  }
  console.log(`[SyncAsyncThunks] Starting to execute the offline queue, ${getState().sync.queue.length} entries`);
  const isHere = rememberNurse(getState);
  let storedIds = new Set<string>();
  while (isHere()) {
    const change = getState().sync.queue[0];
    if (!change) {
      break;
    }
    if (!storedIds.has(change.id)) {
      // A change that is sent before it is on the disk would be made again after a crash.
      await api.extra.whenStored().catch(() => console.error('[SyncAsyncThunks] The queue could not be stored'));
      storedIds = new Set(getState().sync.queue.map(({ id }) => id));
      continue;
    }
    const outcome = await replayChange(change, api);
    console.log(`[SyncAsyncThunks] ${change.action} ${outcome}`);
    if (outcome === 'stopped') {
      result.connectionErrors = isHere() || undefined;
      break;
    }
    result[outcome] += 1;
  }
  api.dispatch(dropVisitSummaries(getState().workList.selectedDate));
  console.log(`[SyncAsyncThunks] Finished: ${result.succeeded} succeeded, ${result.failed} failed`);
  return result;
});

async function replayChange(change: QueueObject, api: OperationApi): Promise<Outcome> {
  const isHere = rememberNurse(api.getState);
  // Both may have ended since the last entry, and another nurse's sign-in must not send this one's changes.
  const isOver = () => !selectCanAskServer(api.getState()) || !isHere();
  try {
    if (change.filePath && !(await localFiles.exists(change.filePath))) {
      throw missingFileError();
    }
    const sent = await leaveOutLostDocuments(change);
    if (isOver()) {
      return 'stopped';
    }
    const answer = await sendChange(sent);
    if (isHere()) {
      acceptAnswer(sent, answer, api);
    }
    return 'succeeded';
  } catch (error) {
    if (mustWait(error) || isOver()) {
      return 'stopped';
    }
    return handleRefusal(change, toTransportError(error), api);
  }
}

const replayOnce = onceAtATime<void, unknown>(() => dispatch => dispatch(replayQueue()));

/** Sends all that waits: first the changes, then, without being waited for, the files of accepted visits. */
export const processOfflineQueue = () => async (dispatch: AppDispatch) => {
  await dispatch(replayOnce());
  void dispatch(sendFiles());
};

/** Gives the time at which it was completed, nothing when there was no need. Dispatch `processOnlineSync` instead. */
export const syncOnline = createAppAsyncThunk<string | undefined, boolean>(
  'sync/processOnlineSync',
  async (force, { dispatch, getState, rejectWithValue }) => {
    const { queue, lastSuccessfulSync } = getState().sync;
    if (!selectCanAskServer(getState()) || queue.length > 0 || (!force && DateUtil.isToday(lastSuccessfulSync))) {
      return undefined;
    }
    console.log('[SyncAsyncThunks] Starting online sync');
    const isHere = rememberNurse(getState);
    const start = Date.now();
    const getDuration = () => [DateFormatter.formatMsToDuration(DateUtil.getElapsed(start))];
    const before = getState();
    try {
      const descriptors = await SyncAPI.findToSync();
      if (!isHere()) {
        return undefined;
      }
      console.log(`[SyncAsyncThunks] Found ${descriptors.length} entities to sync`);
      const groups = MapUtil.groupBy(descriptors, ({ resourceType }) => resourceType);
      await OnlineSyncComparisonHandler.doComparison(groups, descriptors.length, before, { dispatch, getState });
    } catch (error) {
      console.error('[SyncAsyncThunks] The online sync failed', mapTransportError(error).message);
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
