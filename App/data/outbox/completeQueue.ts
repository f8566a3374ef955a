import { randomUUID } from '#/device/uuid';
import { isChangeOf } from './changeKinds';
import { QueueObjectAction, type QueueObject } from './queueObject';
import type { SyncState } from './syncSlice';

/** Earlier versions gave their changes no key, and kept a visit's files with the record before the change. */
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

/** For a restored state. */
export const completeQueue = (sync: SyncState): SyncState => ({ ...sync, queue: (sync.queue ?? []).map(complete) });
