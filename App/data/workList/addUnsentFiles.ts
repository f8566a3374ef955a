import type { Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import type { UnsentFile } from '#/data/outbox/queueObject';

const addFiles = (document: Document, files: UnsentFile[]): Document => {
  const isKnown = ({ attachment, isSent }: UnsentFile) =>
    document.attachment?.some(
      ({ fileId, fileName }) => fileId === attachment.fileId || (isSent && fileName === attachment.fileName),
    );
  const missing = files.filter(file => !isKnown(file)).map(({ attachment }) => attachment);
  return missing.length > 0 ? { ...document, attachment: [...(document.attachment ?? []), ...missing] } : document;
};

/**
 * For every visit that the server sends: files on their way to it stay in its documents. What a later save leaves out
 * is taken for removed by the nurse.
 */
export function addUnsentFiles(visit: Visit, unsentFiles: UnsentFile[]): Visit {
  const files = unsentFiles.filter(
    ({ visitResourceId, isRefused }) => visitResourceId === visit.resourceId && !isRefused,
  );
  if (files.length === 0 || !visit.documents) {
    return visit;
  }
  const filesOf = (document: Document) => files.filter(file => file.documentResourceId === document.resourceId);
  return { ...visit, documents: visit.documents.map(document => addFiles(document, filesOf(document))) };
}
