import type { Document } from '#/foundation/records/Document';

type DocumentKey = Pick<Document, 'resourceId' | 'type' | 'title' | 'interventionResourceId'>;

const isSameNewDocument = (a: DocumentKey, b: DocumentKey) =>
  a.type === b.type &&
  a.title === b.title &&
  (a.interventionResourceId || undefined) === (b.interventionResourceId || undefined);

/**
 * Returns for each sent document the one that the server has created from it. Each stored document is used once, so
 * that photos of two wounds never end up in the same document.
 */
export function pairDocuments<Sent extends DocumentKey, Stored extends DocumentKey>(
  sent: readonly Sent[],
  stored: readonly Stored[],
): (Stored | undefined)[] {
  const known = new Set(sent.map(({ resourceId }) => resourceId).filter(Boolean));
  const free = stored.filter(({ resourceId }) => !known.has(resourceId));
  return sent.map(document => {
    if (document.resourceId) {
      return stored.find(({ resourceId }) => resourceId === document.resourceId);
    }
    const find = (key: DocumentKey) => free.findIndex(candidate => isSameNewDocument(key, candidate));
    const exact = find(document);
    // A server may leave out a wound's act in its answer. Then the order decides.
    const index = exact < 0 ? find({ ...document, interventionResourceId: undefined }) : exact;
    return index < 0 ? undefined : free.splice(index, 1)[0];
  });
}
