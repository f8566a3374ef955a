import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Document } from '#/foundation/records/Document';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { pairDocuments } from '#/data/document/pairDocuments';
import type { QueueObject } from './queueObject';

/** Returns the ids of the changed records, both the server's and the local ones. */
export const getRecordIds = ({ resourceId, localIds = [], request: { body } }: QueueObject): string[] =>
  [resourceId, ...localIds, ...(Array.isArray(body) ? body.map(record => record.resourceId) : [])].filter(isNotBlank);

/** Returns the changes of the same record that were queued after the given one. */
export function findLaterChanges(queue: readonly QueueObject[], change: QueueObject): QueueObject[] {
  const ids = new Set(getRecordIds(change));
  const later = queue.slice(queue.findIndex(({ id }) => id === change.id) + 1);
  return later.filter(other => getRecordIds(other).some(id => ids.has(id)));
}

/** Returns whether these are observations of the visit with this id. */
const isMeasuredIn = ({ visitResourceId, request: { body } }: QueueObject, visitId?: string): boolean =>
  [{ visitResourceId }, ...(Array.isArray(body) ? body : [])].some(each => visitId && each.visitResourceId === visitId);

/**
 * Returns the later changes that make no sense without this one: those that the server would refuse because of their
 * `If-Match` version, and what was measured in a visit that isn't created.
 */
export function findDependants(queue: readonly QueueObject[], change: QueueObject): QueueObject[] {
  const sameRecord = findLaterChanges(queue, change).filter(({ request }) => request.headers?.['If-Match']);
  return queue.filter(
    other => sameRecord.includes(other) || (!change.originally && isMeasuredIn(other, change.resourceId)),
  );
}

/** Returns whether a change has to wait for an earlier one, of the same record or visit or one that it refers to. */
export function mustWaitFor(later: QueueObject, earlier: QueueObject): boolean {
  const getIds = (change: QueueObject) => [...getRecordIds(change), change.visitResourceId].filter(isNotBlank);
  const ids = new Set(getIds(earlier));
  const { resourceId, originally } = earlier;
  const newId = originally ? undefined : resourceId;
  return getIds(later).some(id => ids.has(id)) || Boolean(newId && JSON.stringify(later.request).includes(newId));
}

export const changeBody = <Body, Change>(
  change: Change & { request: { body?: Body } },
  update: (body: NonNullable<Body>) => Body,
): Change =>
  change.request.body ? { ...change, request: { ...change.request, body: update(change.request.body) } } : change;

/** Adds the server's ids to documents that were new. */
export const assignDocumentIds = <Item extends Document>(documents: Item[], stored: Document[]): Item[] =>
  pairDocuments(documents, stored).map((pair, index) => {
    const document = documents[index] as Item;
    return pair && !document.resourceId ? { ...document, resourceId: pair.resourceId } : document;
  });

/** Without the ids of documents that were new, a later change of the visit would add them a second time. */
export function passOnDocuments<Change extends Pick<QueueObject<'visit'>, 'request' | 'documents'>>(
  change: Change,
  stored?: Document[],
): Change {
  if (ArrayUtil.isEmptyArrayOrUndefined(stored) || !change.documents) {
    return change;
  }
  const named = { ...change, documents: assignDocumentIds(change.documents, stored) };
  return changeBody(named, body =>
    body.documents ? { ...body, documents: assignDocumentIds(body.documents, stored) } : body,
  );
}

/** Without the id of a contact person who was new, a later change would add her a second time. */
export function passOnContactPerson(
  change: QueueObject<'contactPerson'>,
  { resourceId, version }: ContactPerson,
): QueueObject<'contactPerson'> {
  if (!resourceId || !change.localIds?.some(isNotBlank)) {
    return change;
  }
  const { request } = change;
  const url = request.method === RequestMethod.POST ? `${request.url}/${encodeURIComponent(resourceId)}` : request.url;
  const headers = { ...request.headers, 'If-Match': String(version) };
  return changeBody(
    { ...change, resourceId, request: { ...request, method: RequestMethod.PUT, url, headers } },
    body => ({ ...body, resourceId, version }),
  );
}
