import type { Verdict } from '#/core/http/judgeFailure';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { OperationApi } from '#/core/store/OperationApi';
import type { AppDispatch } from '#/core/store/RootState';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { dropVisitSummaries } from '#/data/workList/visitService';
import { acceptAttempt } from './acceptChange';
import { attemptChange } from './attemptChange';
import { isChangeOf, kindOf } from './changeKinds';
import { dropChange } from './dropChange';
import { leaveOutLostDocuments } from './filesOfChange';
import { isFinal } from './isFinal';
import { mustFollow } from './laterChanges';
import { onceAtATime } from './onceAtATime';
import type { QueueObject } from './queueObject';
import { sendFiles } from './sendFiles';
import { changeLeft, passedOver } from './syncActions';
import { selectCanReplay } from './syncSelectors';
import { finishUndo } from './undoChange';

interface ReplayResult {
  succeeded: number;
  failed: number;
  /** The run stopped before the end of the queue; what is left waits for the next one. */
  connectionErrors?: boolean;
}

/** Sends the queue in its order, what is added meanwhile included. Dispatch `processOfflineQueue` instead. */
export const replayQueue = createAppAsyncThunk<ReplayResult, void>('sync/processOfflineQueue', async (_, api) => {
  const { getState } = api;
  const result: ReplayResult = { succeeded: 0, failed: 0 };
  if (!selectCanReplay(getState())) {
    return result;
  }
  console.log(`[SyncAsyncThunks] Starting to execute the offline queue, ${getState().sync.queue.length} entries`);
  const isHere = rememberNurse(getState);
  /** What the server gave neither a yes nor a no, and what has to follow that. */
  const waiting = new Map<string, QueueObject>();
  const disturbed: string[] = [];
  while (isHere()) {
    const change = getState().sync.queue.find(({ id }) => !waiting.has(id));
    if (!change) {
      break;
    }
    if (change.isUndone) {
      finishUndo(change, api);
      continue;
    }
    if ([...waiting.values()].some(earlier => mustFollow(change, earlier))) {
      waiting.set(change.id, change);
      continue;
    }
    const outcome = await replayChange(change, api);
    console.log(`[SyncAsyncThunks] ${change.action} ${outcome}`);
    if (outcome === 'unheard') {
      result.connectionErrors = isHere() || undefined;
      break;
    } else if (outcome === 'disturbed') {
      waiting.set(change.id, change);
      disturbed.push(change.id);
    } else {
      result[outcome === 'done' ? 'succeeded' : 'failed'] += 1;
    }
  }
  if (waiting.size > 0 && isHere()) {
    result.connectionErrors = true;
    if (result.succeeded > 0) {
      api.dispatch(passedOver(disturbed));
    }
  }
  api.dispatch(dropVisitSummaries(getState().workList.selectedDate));
  console.log(`[SyncAsyncThunks] Finished: ${result.succeeded} succeeded, ${result.failed} failed`);
  return result;
});

async function replayChange(change: QueueObject, api: OperationApi): Promise<'done' | Verdict> {
  const isHere = rememberNurse(api.getState);
  // Both may have ended since the last entry, and another nurse's sign-in must not send this one's changes.
  const isOver = () => !selectCanAskServer(api.getState()) || !isHere();
  if (isOver()) {
    return 'unheard';
  }
  // Not on the disk, it would be made again after a crash; not marked, it could still be undone.
  api.dispatch(changeLeft(change));
  await api.extra.whenStored().catch(() => console.error('[SyncAsyncThunks] The queue could not be stored'));
  const sent = isChangeOf('visit', change) ? await leaveOutLostDocuments(change) : change;
  if (isOver()) {
    return 'unheard';
  }
  const attempt = await attemptChange(sent);
  if (attempt.outcome === 'done') {
    if (isHere()) {
      acceptAttempt(sent, attempt, api);
    }
    return 'done';
  }
  if (isOver()) {
    return 'unheard';
  }
  if (isFinal(attempt.outcome, change)) {
    const { copy, error } = attempt;
    const shown = copy && (kindOf(sent).addFiles?.(copy, api.getState().sync.unsentFiles) ?? copy);
    dropChange(sent, shown, api, error);
    return 'refused';
  }
  return attempt.outcome;
}

const replayOnce = onceAtATime<void, unknown>(() => dispatch => dispatch(replayQueue()));

/** Sends all that waits: first the changes, then, without being waited for, the files of accepted visits. */
export const processOfflineQueue = () => async (dispatch: AppDispatch) => {
  await dispatch(replayOnce());
  void dispatch(sendFiles());
};
