import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { isRefused } from '#/core/http/isRefused';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { OperationApi } from '#/core/store/OperationApi';
import type { AppDispatch } from '#/core/store/RootState';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { forgetVisitSummaries } from '#/data/workList/visitService';
import { acceptAttempt } from './acceptChange';
import { attemptChange, type Failure } from './attemptChange';
import { isChangeOf } from './changeKinds';
import { dropChange } from './dropChange';
import { countFailure, shouldGiveUp } from './failures';
import { removeLostDocuments } from './filesOfChange';
import { mustWaitFor } from './laterChanges';
import { onceAtATime } from './onceAtATime';
import type { QueueObject } from './queueObject';
import { renewExecution } from './renewExecution';
import { sendFiles } from './sendFiles';
import { attemptFailed, queuedSendingStarted } from './syncActions';
import { selectCanReplay } from './syncSelectors';
import { finishUndo } from './undoChange';

interface ReplayResult {
  succeeded: number;
  failed: number;
  /** Some changes are left in the queue. */
  connectionErrors?: boolean;
}

/** Sends the queue in order, including changes added meanwhile. Dispatch `processOfflineQueue` instead. */
export const replayQueue = createAppAsyncThunk<ReplayResult, void>('sync/processOfflineQueue', async (_, api) => {
  const { getState } = api;
  const result: ReplayResult = { succeeded: 0, failed: 0 };
  if (!selectCanReplay(getState())) {
    return result;
  }
  console.log(`[SyncAsyncThunks] Starting to execute the offline queue, ${getState().sync.queue.length} entries`);
  /** Changes that the server neither accepted nor refused, and those that have to wait for them. */
  const waiting = new Map<string, QueueObject>();
  const findNext = () => getState().sync.queue.find(({ id }) => !waiting.has(id));
  for (let change = findNext(); change; change = findNext()) {
    if (change.isUndone) {
      finishUndo(change, api);
      continue;
    }
    if ([...waiting.values()].some(earlier => mustWaitFor(change, earlier))) {
      waiting.set(change.id, change);
      continue;
    }
    const outcome = await replayChange(change, api);
    console.log(`[SyncAsyncThunks] ${change.action} ${outcome}`);
    if (outcome === 'unreachable') {
      result.connectionErrors = true;
      break;
    } else if (outcome === 'unclear') {
      waiting.set(change.id, change);
    } else {
      result[outcome === 'done' ? 'succeeded' : 'failed'] += 1;
    }
  }
  if (waiting.size > 0) {
    result.connectionErrors = true;
  }
  if (result.succeeded + result.failed > 0) {
    api.dispatch(forgetVisitSummaries());
  }
  console.log(`[SyncAsyncThunks] Finished: ${result.succeeded} succeeded, ${result.failed} failed`);
  return result;
});

async function replayChange(change: QueueObject, api: OperationApi): Promise<'done' | Failure> {
  const canSend = () => selectCanAskServer(api.getState());
  if (!canSend()) {
    return 'unreachable';
  }
  // Marks the change as sent, so that it can't be undone any more, not even after a crash.
  api.dispatch(queuedSendingStarted(change));
  await cancelOnNurseChange(
    api.extra.whenStored().catch(() => console.error('[SyncAsyncThunks] The queue could not be stored')),
  );
  const sent = isChangeOf('visit', change) ? await cancelOnNurseChange(removeLostDocuments(change)) : change;
  if (!canSend()) {
    return 'unreachable';
  }
  const attempt = await cancelOnNurseChange(attemptChange(sent));
  if (attempt.outcome === 'done') {
    acceptAttempt(sent, attempt, api);
    return 'done';
  }
  if (!canSend() || attempt.outcome === 'unreachable') {
    return 'unreachable';
  }
  const renewed = attempt.outcome === 'refused' && renewExecution(sent, attempt, api);
  if (renewed) {
    return replayChange(renewed, api);
  }
  const { queue } = api.getState().sync;
  const { failures: before } = queue.find(({ id }) => id === change.id) ?? change;
  const failures = countFailure(before, isRefused(attempt.error));
  if (attempt.outcome === 'refused' || shouldGiveUp(failures)) {
    dropChange(sent, attempt.copy, api, attempt.error);
    return 'refused';
  }
  api.dispatch(attemptFailed({ id: change.id, failures }));
  return 'unclear';
}

const replayOnce = onceAtATime<void, unknown>(() => dispatch => dispatch(replayQueue()));

/** Sends the queued changes, then starts to upload the files of accepted visits. */
export const processOfflineQueue = () => async (dispatch: AppDispatch) => {
  await dispatch(replayOnce());
  void dispatch(sendFiles());
};
