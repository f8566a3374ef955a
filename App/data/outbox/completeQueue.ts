import { randomUUID } from '#/device/uuid';
import { isChangeOf } from './changeKinds';
import { QueueObjectAction, type QueueObject } from './queueObject';
import type { SyncState } from './syncSlice';

/** Earlier versions of the app stored changes without an `id`, and a visit's files in `originally`. */
function complete(change: QueueObject): QueueObject {
  if (change.id) {
    return change;
  }
  const { action, originally } = change;
  const hasFiles = action === QueueObjectAction.UPDATE_VISIT || action === QueueObjectAction.EXECUTE_VISIT;
  return {
    ...change,
    id: randomUUID(),
    documents: hasFiles && isChangeOf('visit', change) ? change.originally?.documents : undefined,
    originally: action === QueueObjectAction.CREATE_VISIT ? undefined : originally,
  };
}

/** Brings a persisted queue up to date. */
export const completeQueue = (sync: SyncState): SyncState => ({ ...sync, queue: (sync.queue ?? []).map(complete) });
