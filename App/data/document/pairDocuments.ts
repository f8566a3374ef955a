import type { Document } from '#/foundation/records/Document';

type DocumentKey = Pick<Document, 'resourceId' | 'type' | 'title' | 'interventionResourceId'>;

const isSameNewDocument = (a: DocumentKey, b: DocumentKey) =>
  a.type === b.type &&
  a.title === b.title &&
  (a.interventionResourceId || undefined) === (b.interventionResourceId || undefined);

/**
 * Finds for each document as it was sent the one that the server made of it. Each of the server's is used once, so
 * that the photos of two wounds never land in one document.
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
    const index = free.findIndex(candidate => isSameNewDocument(document, candidate));
    return index < 0 ? undefined : free.splice(index, 1)[0];
  });
}
