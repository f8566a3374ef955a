import { localFiles } from '../../device/localFiles';
import { randomUUID } from '../../device/uuid';
import type { Attachment, Document } from '../../foundation/records/Document';
import type { Visit } from '../../foundation/records/Visit';
import { pairDocuments } from '../document/pairDocuments';
import type { UnsentFile } from './queueObject';

/** A copy in the lasting folder; one that lies there already stays where it is. */
export const keepFile = async (address: string): Promise<string> =>
  localFiles.isKept(address) ? address : localFiles.keep(address);

const keepAttachment = async (attachment: Attachment): Promise<Attachment> =>
  attachment.url && localFiles.isLocal(attachment.url)
    ? { ...attachment, url: await keepFile(attachment.url) }
    : attachment;

export const keepFiles = (documents: Document[]): Promise<Document[]> =>
  Promise.all(
    documents.map(async document => ({
      ...document,
      attachment: await Promise.all((document.attachment ?? []).map(keepAttachment)),
    })),
  );

/** The files on this device that the accepted visit still lacks, each with a key of its own. */
export function findFilesToSend(
  documents: Document[],
  { resourceId, patient, documents: stored = [] }: Visit,
): UnsentFile[] {
  const pairs = pairDocuments(documents, stored);
  return documents.flatMap((document, index) => {
    const pair = pairs[index];
    const known = new Set(pair?.attachment?.map(({ fileId }) => fileId));
    return (document.attachment ?? [])
      .filter(({ url, fileId }) => localFiles.isLocal(url) && !known.has(fileId))
      .map(attachment => ({
        id: randomUUID(),
        visitResourceId: resourceId,
        patientResourceId: patient.resourceId,
        // Without a document that can take it, the file is shown among the failed changes.
        documentResourceId: pair?.resourceId ?? '',
        attachment,
      }));
  });
}
