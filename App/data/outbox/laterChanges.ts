import type { Observation } from '#/foundation/records/Observation';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { pairDocuments } from '#/data/document/pairDocuments';
import { QueueObjectAction, VISIT_CHANGES, type ChangedRecords, type QueueObject } from './queueObject';

// Changes that wait behind another one of the same record were made before its answer was known.

export const isVisitChange = ({ action }: QueueObject): boolean => VISIT_CHANGES.some(each => each === action);

const asList = (body: unknown): { resourceId?: string }[] => (Array.isArray(body) ? body : []);

/** Ids of the server and of this device under which the changed records are known. */
export const getRecordIds = ({ resourceId, localIds = [], request }: QueueObject): string[] =>
  [resourceId, ...localIds, ...asList(request.body).map(record => record.resourceId)].filter(isNotBlank) as string[];

/** The queued changes of the same record, without those that were made before the given one. */
export function findLaterChanges(queue: readonly QueueObject[], change: QueueObject): QueueObject[] {
  const ids = new Set(getRecordIds(change));
  const later = queue.slice(queue.findIndex(({ id }) => id === change.id) + 1);
  return later.filter(other => getRecordIds(other).some(id => ids.has(id)));
}

/** Those that the server can't take once the given change is gone: they name the version that it would have led to. */
export const findDependants = (queue: readonly QueueObject[], change: QueueObject): QueueObject[] =>
  findLaterChanges(queue, change).filter(({ request }) => request.headers?.['If-Match'] !== undefined);

type WithDocuments = Pick<QueueObject, 'request' | 'documents'>;

const changeBody = <Body, Change extends WithDocuments = QueueObject>(
  change: Change,
  update: (body: Body) => Body,
): Change => ({
  ...change,
  request: { ...change.request, body: update(change.request.body as Body) },
});

const nameDocuments = <Item extends Document>(documents: Item[], stored: Document[]): Item[] =>
  pairDocuments(documents, stored).map((pair, index) => {
    const document = documents[index] as Item;
    return pair && !document.resourceId ? { ...document, resourceId: pair.resourceId } : document;
  });

export function passOnDocuments<Change extends WithDocuments>(change: Change, { documents: stored }: Visit): Change {
  if (!stored?.length || !change.documents) {
    return change;
  }
  const named = { ...change, documents: nameDocuments(change.documents, stored) };
  return changeBody<Partial<Visit>, Change>(named, body =>
    body?.documents ? { ...body, documents: nameDocuments(body.documents, stored) } : body,
  );
}

function passOnObservations(change: QueueObject, stored: Observation[]): QueueObject {
  const byLocalId = new Map(stored.map(observation => [observation.localId, observation]));
  return changeBody<Observation[]>(change, body =>
    body.map((observation, index) => {
      const localId = change.localIds?.[index];
      const known = localId ? byLocalId.get(localId) : undefined;
      return known ? { ...observation, resourceId: known.resourceId, version: known.version } : observation;
    }),
  );
}

/** A person who was new when she was edited again is known by now: the edit changes her instead of adding another. */
function passOnContactPerson(change: QueueObject, { resourceId, version }: ContactPerson): QueueObject {
  if (!resourceId || !change.localIds?.some(isNotBlank)) {
    return change;
  }
  const { request } = change;
  const url = request.method === RequestMethod.POST ? `${request.url}/${encodeURIComponent(resourceId)}` : request.url;
  return {
    ...change,
    resourceId,
    request: {
      ...request,
      method: RequestMethod.PUT,
      url,
      headers: { ...request.headers, 'If-Match': String(version) },
      body: { ...(request.body as ContactPerson), resourceId, version },
    },
  };
}

/** The queue after a change was accepted: later ones learn the ids that the server gave. */
export function passOnAnswer(
  queue: QueueObject[],
  accepted: QueueObject,
  record?: ChangedRecords[QueueObjectAction],
): QueueObject[] {
  const laterIds = record ? findLaterChanges(queue, accepted).map(({ id }) => id) : [];
  const later = new Set(laterIds);
  const rest = queue.filter(({ id }) => id !== accepted.id);
  if (later.size === 0) {
    return rest;
  }
  const passOn = (change: QueueObject): QueueObject => {
    if (isVisitChange(accepted)) {
      return passOnDocuments(change, record as Visit);
    }
    if (accepted.action === QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT) {
      return passOnContactPerson(change, record as ContactPerson);
    }
    return Array.isArray(record) ? passOnObservations(change, record as Observation[]) : change;
  };
  return rest.map(change => {
    if (!later.has(change.id)) {
      return change;
    }
    // What the next change starts from is now the server's record: undoing it must not bring back one without ids.
    const isNext = change.id === laterIds[0] && !Array.isArray(record);
    return { ...passOn(change), ...(isNext && { originally: record }) };
  });
}

/** A wound condition that the server refused must not go along with later changes of the visits that name it. */
export const unlinkWoundCondition = (queue: QueueObject[], woundConditionResourceId?: string): QueueObject[] =>
  queue.map(change =>
    isVisitChange(change)
      ? changeBody<Partial<Visit> | undefined>(
          change,
          body => body && VisitUtil.removeWoundCondition(body, woundConditionResourceId),
        )
      : change,
  );
