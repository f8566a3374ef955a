import { randomUUID } from '#/device/uuid';
import type { Visit } from '#/foundation/records/Visit';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import { QueueObjectAction, type FailedQueueEntry, type QueueObject } from './queueObject';
import type { SyncState } from './syncSlice';

/**
 * Earlier versions of the app stored changes without an `id`, and not whether they had left. They kept a visit's new
 * files in `originally`, for an update the visit as she saved it: its former documents and note count as unknown.
 */
function completeChange(change: QueueObject): QueueObject {
  const { id, action, originally } = change;
  if (id) {
    return change;
  }
  const completed = { ...change, id: randomUUID(), hasLeft: true };
  if (action === QueueObjectAction.CREATE_VISIT) {
    return { ...completed, originally: undefined };
  }
  if (!originally || (action !== QueueObjectAction.UPDATE_VISIT && action !== QueueObjectAction.EXECUTE_VISIT)) {
    return completed;
  }
  const { documents, note: _note, ...before } = originally as Visit;
  // Without files, they would replace those that an earlier change still has to send.
  const hasFiles = documents?.some(({ attachment }) => attachment?.some(DocumentUtil.isLocalAttachment));
  return { ...completed, documents: hasFiles ? documents : undefined, originally: before };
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
