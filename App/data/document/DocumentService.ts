import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { isRefused } from '#/core/http/isRefused';
import { describeFailure, hasBrokenOff } from '#/core/http/transportErrors';
import { createFileForm } from '#/device/fileForm';
import { localFiles } from '#/device/localFiles';
import { randomUUID } from '#/device/uuid';
import type { Attachment, Document } from '#/foundation/records/Document';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { AttachmentUploadStatus } from './AttachmentUploadStatus';
import { DocumentAPI } from './DocumentAPI';

const logFailure = (message: string, error: unknown) =>
  console.error(`[DocumentService] ${message}`, describeFailure(error));

async function uploadAttachment({ patientResourceId, resourceId = '' }: Document, attachment: Attachment) {
  const { url = '', fileId, fileName = fileId, contentType = 'application/octet-stream' } = attachment;
  const key = randomUUID();
  const upload = async () => {
    const body = await cancelOnNurseChange(createFileForm({ uri: url, name: fileName, type: contentType }));
    await DocumentAPI.upload(patientResourceId, resourceId, body, key);
  };
  await upload().catch((error: unknown) => {
    // Only the answer may have been lost: sent again with the same key, the file isn't added twice.
    if (hasBrokenOff(error)) {
      return upload();
    }
    throw error;
  });
}

/**
 * Documents whose upload failed and that still have to be deleted: otherwise the next attempt would add a second one.
 */
const incompleteDocuments = new Set<Document>();

async function deleteIncomplete({ patientResourceId, owner }: Document) {
  for (const document of incompleteDocuments) {
    if (document.patientResourceId === patientResourceId && document.owner.resourceId === owner.resourceId) {
      await DocumentAPI.delete(patientResourceId, document.resourceId ?? '').catch((error: unknown) => {
        logFailure('The incomplete document stays', error);
        if (!isRefused(error)) {
          throw error;
        }
      });
      incompleteDocuments.delete(document);
    }
  }
}

export const DocumentService = {
  /**
   * Creates a document with all its files, or nothing: after a failure the nurse sends all files again. Not for a
   * visit's documents: their files are uploaded automatically once the visit is saved.
   *
   * Rejects only when it is cancelled, as her sign-in has ended: that is no failure of the upload.
   *
   * `onCreated` receives the new document's id. If the app is killed after that, pass it with the next attempt.
   */
  async uploadDocument(
    { resourceId: former, ...document }: Document,
    attachments: Attachment[],
    onCreated?: (resourceId?: string) => void,
  ): Promise<AttachmentUploadStatus> {
    let created: Document | undefined;
    try {
      if (former) {
        incompleteDocuments.add({ ...document, resourceId: former });
      }
      await deleteIncomplete(document);
      created = await DocumentAPI.create({ ...document, attachment: [] });
      onCreated?.(created.resourceId);
      for (const attachment of attachments) {
        await uploadAttachment(created, attachment);
      }
      // The upload has succeeded, even if the local copies can't be deleted.
      void Promise.all(attachments.map(({ url }) => url && localFiles.release(url))).catch(error =>
        logFailure('Sent files stay on the device', error),
      );
      return AttachmentUploadStatus.SUCCEEDED;
    } catch (error) {
      if (created) {
        incompleteDocuments.add({ ...document, resourceId: created.resourceId });
      }
      if (isCancelled(error)) {
        throw error;
      }
      logFailure('Exception uploading attachment', error);
      // She doesn't wait for it: the server may answer nothing, and the next attempt deletes it too.
      void deleteIncomplete(document).catch(() => undefined);
      return AttachmentUploadStatus.FAILED;
    }
  },
};
