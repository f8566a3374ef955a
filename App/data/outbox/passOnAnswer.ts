import type { Visit } from '#/foundation/records/Visit';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { isChangeOf, kindOf } from './changeKinds';
import { findLaterChanges } from './laterChanges';
import type { ChangedRecords, QueueObject, RecordName } from './queueObject';

/** Removes an accepted change from the queue and adds the server's new ids to later changes of the same record. */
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
  const addIds = (change: QueueObject<Name>) => kind.passOn?.(change, record) ?? change;
  // What a colleague has added to the documents meanwhile is unknown to the next change, and not removed by it. If all are
  // his, an empty list would say that there are none.
  const { documents } = addIds(accepted);
  const areHis = documents?.length === 0 && ArrayUtil.isNonEmptyArray((record as Partial<Visit>).documents);
  const former = documents ? { ...record, documents: areHis ? undefined : documents } : record;
  return rest.map(change => {
    if (!laterIds.includes(change.id) || !isChangeOf(kind.record, change)) {
      return change;
    }
    // Undoing the next change then restores the server's record, not the local one without ids.
    const isNext = change.id === laterIds[0] && !Array.isArray(record);
    const named = addIds(change);
    return isNext ? { ...named, originally: former } : named;
  });
}
