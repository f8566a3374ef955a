import { isChangeOf, kindOf } from './changeKinds';
import { findLaterChanges } from './laterChanges';
import type { ChangedRecords, QueueObject, RecordName } from './queueObject';

/** The queue after a change was accepted: later ones of the same record learn the ids that the server gave. */
export function passOnAnswer<Name extends RecordName>(
  queue: QueueObject[],
  accepted: QueueObject<Name>,
  record?: ChangedRecords[Name],
): QueueObject[] {
  const rest = queue.filter(({ id }) => id !== accepted.id);
  if (!record) {
    return rest;
  }
  const kind = kindOf(accepted);
  const laterIds = findLaterChanges(queue, accepted).map(({ id }) => id);
  return rest.map(change => {
    if (!laterIds.includes(change.id) || !isChangeOf(kind.record, change)) {
      return change;
    }
    // What the next change starts from is now the server's record: undoing it must not bring back one without ids.
    const isNext = change.id === laterIds[0] && !Array.isArray(record);
    const named = kind.passOn?.(change, record) ?? change;
    return isNext ? { ...named, originally: record } : named;
  });
}
