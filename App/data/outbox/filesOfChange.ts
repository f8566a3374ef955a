import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import type { TransportError } from '#/core/http/transportErrors';
import { localFiles } from '#/device/localFiles';
import { randomUUID } from '#/device/uuid';
import { isSameFile, type Attachment, type Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { i18n } from '#/localisation/i18n';
import { pairDocuments } from '#/data/document/pairDocuments';
import { changeBody } from './laterChanges';
import type { QueueObject, UnsentFile } from './queueObject';

/** The copies made since the app started, by the picked file's address, which a form that is saved again still has. */
const copies = new Map<string, string>();

/** Copies a picked file to the app's own folder, unless it is there already. */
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

/** Deletes the picked files that were copied for a change. Call it once the change is persisted. */
export async function releasePickedFiles({ documents = [], filePath }: QueueObject): Promise<void> {
  const kept = new Set([filePath, ...documents.flatMap(({ attachment }) => attachment?.map(({ url }) => url))]);
  const picked = [...copies].filter(([, copy]) => kept.has(copy));
  await Promise.all(picked.map(([address]) => localFiles.release(address)));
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

export const missingFileError = (): TransportError => ({
  uniqueId: '',
  code: 'FILE_MISSING',
  message: i18n.t('syncScreen.fileMissing'),
});

/** Reads a file to upload. Fails if it no longer exists. */
export const readFile = (address: string, createForm: () => Promise<FormData>): Promise<FormData> =>
  cancelOnNurseChange(
    localFiles.exists(address).then(exists => {
      if (!exists) {
        throw missingFileError();
      }
      return createForm();
    }),
  );

const isLost = async ({ url }: Attachment): Promise<boolean> =>
  localFiles.isLocal(url) && !(await localFiles.exists(url!));

/**
 * Removes new documents whose files no longer exist from the request: they would stay empty on the server. They move to
 * the end of the change's `documents`, so that their files are listed as failed.
 */
export async function removeLostDocuments(change: QueueObject<'visit'>): Promise<QueueObject<'visit'>> {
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
  return changeBody(left, body => ({ ...body, documents: body.documents?.filter((_, index) => !areLost[index]) }));
}

/** Returns the files that the accepted visit doesn't have yet. */
export function findFilesToSend(
  documents: Document[],
  { resourceId, patient, documents: stored = [] }: Visit,
  mergedInto?: string,
): UnsentFile[] {
  // After a merge, the last ones are those of the visit that was sent.
  const pairs = pairDocuments(documents, resourceId === mergedInto ? stored.slice(-documents.length) : stored);
  return documents.flatMap((document, index) => {
    const pair = pairs[index];
    const isStored = (attachment: Attachment) => pair?.attachment?.some(stored => isSameFile(stored, attachment));
    return (document.attachment ?? [])
      .filter(attachment => localFiles.isLocal(attachment.url) && !isStored(attachment))
      .map(attachment => ({
        id: randomUUID(),
        visitResourceId: resourceId,
        patientResourceId: patient.resourceId,
        // Without a document, the file is listed as failed.
        documentResourceId: pair?.resourceId ?? '',
        attachment,
      }));
  });
}
