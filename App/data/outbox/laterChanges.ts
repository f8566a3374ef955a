import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Document } from '#/foundation/records/Document';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { pairDocuments } from '#/data/document/pairDocuments';
import type { QueueObject } from './queueObject';

// Changes that wait behind another one of the same record were made before its answer was known.

/** Ids of the server and of this device under which the changed records are known. */
export const getRecordIds = ({ resourceId, localIds = [], request: { body } }: QueueObject): string[] =>
  [resourceId, ...localIds, ...(Array.isArray(body) ? body.map(record => record.resourceId) : [])].filter(isNotBlank);

/** The queued changes of the same record, without those that were made before the given one. */
export function findLaterChanges(queue: readonly QueueObject[], change: QueueObject): QueueObject[] {
  const ids = new Set(getRecordIds(change));
  const later = queue.slice(queue.findIndex(({ id }) => id === change.id) + 1);
  return later.filter(other => getRecordIds(other).some(id => ids.has(id)));
}

/** Those that the server can't take once the given change is gone: they name the version that it would have led to. */
export const findDependants = (queue: readonly QueueObject[], change: QueueObject): QueueObject[] =>
  findLaterChanges(queue, change).filter(({ request }) => request.headers?.['If-Match'] !== undefined);

/** Whether a change has to wait for an earlier one: both are about the same record or visit, or it names the new one. */
export function mustFollow(later: QueueObject, earlier: QueueObject): boolean {
  const getIds = (change: QueueObject) => [...getRecordIds(change), change.visitResourceId].filter(isNotBlank);
  const ids = new Set(getIds(earlier));
  const { resourceId, originally } = earlier;
  const newId = originally ? undefined : resourceId;
  return getIds(later).some(id => ids.has(id)) || Boolean(newId && JSON.stringify(later.request).includes(newId));
}

/** A change without a body stays as it is. */
export const changeBody = <Body, Change>(
  change: Change & { request: { body?: Body } },
  update: (body: NonNullable<Body>) => Body,
): Change =>
  change.request.body ? { ...change, request: { ...change.request, body: update(change.request.body) } } : change;

/** Documents that were new get the ids that the server has given them. */
export const nameDocuments = <Item extends Document>(documents: Item[], stored: Document[]): Item[] =>
  pairDocuments(documents, stored).map((pair, index) => {
    const document = documents[index] as Item;
    return pair && !document.resourceId ? { ...document, resourceId: pair.resourceId } : document;
  });

/** The documents that were new are known by now: the change names them instead of adding others. */
export function passOnDocuments<Change extends Pick<QueueObject<'visit'>, 'request' | 'documents'>>(
  change: Change,
  stored?: Document[],
): Change {
  if (!stored?.length || !change.documents) {
    return change;
  }
  const named = { ...change, documents: nameDocuments(change.documents, stored) };
  return changeBody(named, body =>
    body.documents ? { ...body, documents: nameDocuments(body.documents, stored) } : body,
  );
}

/** A person who was new when she was edited again is known by now: the edit changes her instead of adding another. */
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
