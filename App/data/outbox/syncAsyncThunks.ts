import { toTransportError } from '#/core/http/transportErrors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { OperationApi } from '#/core/store/OperationApi';
import type { AppDispatch } from '#/core/store/RootState';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { localFiles } from '#/device/localFiles';
import { dropVisitSummaries } from '#/data/workList/visitService';
import { acceptAnswer } from './acceptChange';
import { isChangeOf, kindOf } from './changeKinds';
import { leaveOutLostDocuments, missingFileError } from './filesOfChange';
import { handleRefusal } from './handleRefusal';
import { mustWait } from './mustWait';
import { onceAtATime } from './onceAtATime';
import type { QueueObject } from './queueObject';
import { sendFiles } from './sendFiles';
import { changeLeft } from './syncActions';
import { selectCanReplay } from './syncSelectors';
import { finishUndo } from './undoChange';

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
  while (isHere()) {
    const change = getState().sync.queue[0];
    if (!change) {
      break;
    }
    if (change.isUndone) {
      finishUndo(change, api);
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
  if (isOver()) {
    return 'stopped';
  }
  // Not on the disk, it would be made again after a crash; not marked, it could still be undone.
  api.dispatch(changeLeft(change));
  await api.extra.whenStored().catch(() => console.error('[SyncAsyncThunks] The queue could not be stored'));
  let sent = change;
  try {
    if (change.filePath && !(await localFiles.exists(change.filePath))) {
      throw missingFileError();
    }
    if (isChangeOf('visit', change)) {
      sent = await leaveOutLostDocuments(change);
    }
    if (isOver()) {
      return 'stopped';
    }
    const answer = await kindOf(sent).send(sent);
    if (isHere()) {
      acceptAnswer(sent, answer, api);
    }
    return 'succeeded';
  } catch (error) {
    if (mustWait(error) || isOver()) {
      return 'stopped';
    }
    return handleRefusal(sent, toTransportError(error), api);
  }
}

const replayOnce = onceAtATime<void, unknown>(() => dispatch => dispatch(replayQueue()));

/** Sends all that waits: first the changes, then, without being waited for, the files of accepted visits. */
export const processOfflineQueue = () => async (dispatch: AppDispatch) => {
  await dispatch(replayOnce());
  void dispatch(sendFiles());
};
