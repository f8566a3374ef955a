import type { Visit } from '#/foundation/records/Visit';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { isChangeOf, kindOf } from './changeKinds';
import { changeBody, findLaterChanges } from './laterChanges';
import type { ChangedRecords, QueueObject, RecordName } from './queueObject';

/** What was measured in a visit that the server has merged into another one belongs to that one. */
const followVisit = (change: QueueObject<'observations'>, from: string | undefined, { resourceId }: Visit) =>
  from === resourceId || change.visitResourceId !== from
    ? change
    : changeBody({ ...change, visitResourceId: resourceId }, body =>
        body.map(observation => ({ ...observation, visitResourceId: resourceId })),
      );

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
  // Of the visit's documents, the next change knows those of this one: so it neither removes what a colleague has added
  // meanwhile, nor adds what he has deleted.
  const { documents } = addIds(accepted);
  const known = ArrayUtil.isEmpty(documents) ? undefined : documents;
  const hasNoDocuments = !known && ArrayUtil.isEmpty((record as Partial<Visit>).documents);
  const former = hasNoDocuments ? record : { ...record, documents: known };
  return rest.map(change => {
    if (isChangeOf('visit', accepted) && isChangeOf('observations', change)) {
      return followVisit(change, accepted.resourceId, record as Visit);
    }
    if (!laterIds.includes(change.id) || !isChangeOf(kind.record, change)) {
      return change;
    }
    // Undoing the next change then restores the server's record, not the local one without ids.
    const isNext = change.id === laterIds[0] && !Array.isArray(record);
    const named = addIds(change);
    return isNext ? { ...named, originally: former } : named;
  });
}
