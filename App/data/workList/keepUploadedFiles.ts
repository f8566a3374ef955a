import { localFiles } from '#/device/localFiles';
import type { Attachment, Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { isUploadOf } from './addUnsentFiles';

function keepUploaded(document: Document, stored: Attachment[]): Document {
  const { attachment: listed = [] } = document;
  const named = new Set(listed.map(({ fileId }) => fileId));
  const free = stored.filter(({ fileId, url }) => !named.has(fileId) && !localFiles.isLocal(url));
  const isWaiting = ({ fileId }: Attachment) => stored.some(other => other.fileId === fileId);
  return {
    ...document,
    attachment: listed.map(attachment => {
      const index = free.findIndex(other => isUploadOf(other, attachment, listed));
      const isSent = localFiles.isKept(attachment.url) && !isWaiting(attachment) && index >= 0;
      return isSent ? free.splice(index, 1)[0]! : attachment;
    }),
  };
}

/**
 * A form that was open during the upload of its photos still refers to the files on this device. Saving it would remove
 * the uploaded ones from the visit, so they are taken from the stored visit.
 */
export const keepUploadedFiles = (visit: Visit, stored: Visit): Visit =>
  visit.documents
    ? {
        ...visit,
        documents: visit.documents.map(document => {
          const same = stored.documents?.find(({ resourceId }) => resourceId && resourceId === document.resourceId);
          return same ? keepUploaded(document, same.attachment ?? []) : document;
        }),
      }
    : visit;
