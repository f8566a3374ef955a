import type { Attachment, Document } from '../../foundation/records/Document';
import type { Visit } from '../../foundation/records/Visit';
import type { UnsentFile } from '../sync/queueObject';

const addFiles = (document: Document, files: Attachment[]): Document => {
  const known = new Set(document.attachment?.map(({ fileId }) => fileId));
  const missing = files.filter(({ fileId }) => !known.has(fileId));
  return missing.length > 0 ? { ...document, attachment: [...(document.attachment ?? []), ...missing] } : document;
};

/**
 * For every visit that the server sends: files on their way to it stay in its documents. What a later save leaves out
 * is taken for removed by the nurse.
 */
export function addUnsentFiles(visit: Visit, unsentFiles: UnsentFile[]): Visit {
  const files = unsentFiles.filter(({ visitResourceId }) => visitResourceId === visit.resourceId);
  if (files.length === 0 || !visit.documents) {
    return visit;
  }
  const filesOf = (document: Document) =>
    files.filter(file => file.documentResourceId === document.resourceId).map(({ attachment }) => attachment);
  return { ...visit, documents: visit.documents.map(document => addFiles(document, filesOf(document))) };
}
