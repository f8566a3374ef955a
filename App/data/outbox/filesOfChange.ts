import type { TransportError } from '#/core/http/transportErrors';
import { localFiles } from '#/device/localFiles';
import { randomUUID } from '#/device/uuid';
import type { Attachment, Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { i18n } from '#/localisation/i18n';
import { pairDocuments } from '#/data/document/pairDocuments';
import { changeBody } from './laterChanges';
import type { QueueObject, UnsentFile } from './queueObject';

/** The copies made in this run, by the picked file. A form that is saved again still names that one. */
const copies = new Map<string, string>();

/** A copy in the lasting folder; one that lies there already stays where it is. */
export async function keepFile(address: string): Promise<string> {
  if (localFiles.isKept(address)) {
    return address;
  }
  const known = copies.get(address);
  if (known && ((await localFiles.exists(known)) || !(await localFiles.exists(address)))) {
    return known;
  }
  const copy = await localFiles.keep(address);
  if (!/^data:/i.test(address)) {
    copies.set(address, copy);
  }
  return copy;
}

/** Deletes the picked files that the change has copies of. Until it is safe, the nurse may have to save it again. */
export async function letGoOfPickedFiles({ documents = [], filePath }: QueueObject): Promise<void> {
  const kept = new Set([filePath, ...documents.flatMap(({ attachment }) => attachment?.map(({ url }) => url))]);
  const picked = [...copies].filter(([, copy]) => kept.has(copy));
  await Promise.all(picked.map(([address]) => localFiles.letGo(address)));
}

export const keepAttachment = async (attachment: Attachment): Promise<Attachment> =>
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

/** Shown beside the change whose photo or document the device has lost. */
export const missingFileError = (): TransportError => ({
  code: 'FILE_MISSING',
  message: i18n.t('syncScreen.fileMissing'),
});

const isLost = async ({ url }: Attachment): Promise<boolean> =>
  localFiles.isLocal(url) && !(await localFiles.exists(url!));

/**
 * A new document whose files this device has lost would stay empty on the server, so it isn't sent. Here it stays, at
 * the end of the list: its files are then shown among the failed changes.
 */
export async function leaveOutLostDocuments(change: QueueObject<'visit'>): Promise<QueueObject<'visit'>> {
  const { documents = [] } = change;
  const areLost = await Promise.all(
    documents.map(async ({ resourceId, attachment }) => {
      const losses = resourceId ? [] : await Promise.all((attachment ?? []).map(isLost));
      return losses.length > 0 && losses.every(Boolean);
    }),
  );
  if (!areLost.some(Boolean)) {
    return change;
  }
  const left = {
    ...change,
    documents: [...documents.filter((_, index) => !areLost[index]), ...documents.filter((_, index) => areLost[index])],
  };
  return changeBody(left, body => {
    const sent = pairDocuments(documents, body.documents ?? []);
    const lost = new Set(sent.filter((_, index) => areLost[index]));
    return { ...body, documents: body.documents?.filter(document => !lost.has(document)) };
  });
}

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
