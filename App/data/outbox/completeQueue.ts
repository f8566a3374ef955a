import { randomUUID } from '#/device/uuid';
import type { Visit } from '#/foundation/records/Visit';
import { QueueObjectAction, type FailedQueueEntry, type QueueObject } from './queueObject';
import type { SyncState } from './syncSlice';

/**
 * Earlier versions of the app stored changes without an `id`, and a visit's new files in `originally`: which documents it
 * had before is unknown. An update had the visit there as the nurse saved it, so its former note is unknown too.
 */
function completeChange(change: QueueObject): QueueObject {
  const { id, action, originally } = change;
  if (id) {
    return change;
  }
  const completed = { ...change, id: randomUUID() };
  if (action === QueueObjectAction.CREATE_VISIT) {
    return { ...completed, originally: undefined };
  }
  const isUpdate = action === QueueObjectAction.UPDATE_VISIT;
  if (!originally || !(isUpdate || action === QueueObjectAction.EXECUTE_VISIT)) {
    return completed;
  }
  const { documents, note, ...before } = originally as Visit;
  return { ...completed, documents, originally: isUpdate ? before : { ...before, note } };
}

function completeFailure(entry: FailedQueueEntry): FailedQueueEntry {
  const queueObject = completeChange(entry.queueObject);
  return queueObject === entry.queueObject ? entry : { ...entry, queueObject };
}

/** Brings persisted changes up to date, those that wait and those that were refused. */
export const completeQueue = (sync: SyncState): SyncState => ({
  ...sync,
  queue: sync.queue.map(completeChange),
  failedQueueEntries: sync.failedQueueEntries.map(completeFailure),
});
