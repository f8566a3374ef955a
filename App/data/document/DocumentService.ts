import { isRefused } from '#/core/http/judgeFailure';
import { describeFailure, isConnectionError } from '#/core/http/transportErrors';
import { createFileForm } from '#/device/fileForm';
import { localFiles } from '#/device/localFiles';
import { randomUUID } from '#/device/uuid';
import type { Attachment, Document } from '#/foundation/records/Document';
import { AttachmentUploadStatus } from './AttachmentUploadStatus';
import { DocumentAPI } from './DocumentAPI';

const logFailure = (message: string, error: unknown) =>
  console.error(`[DocumentService] ${message}`, describeFailure(error));

async function uploadAttachment({ patientResourceId, resourceId = '' }: Document, attachment: Attachment) {
  const { url = '', fileId, fileName = fileId, contentType = 'application/octet-stream' } = attachment;
  const key = randomUUID();
  const upload = async () => {
    const body = await createFileForm({ uri: url, name: fileName, type: contentType });
    await DocumentAPI.upload(patientResourceId, resourceId, body, key);
  };
  await upload().catch((error: unknown) => {
    // The file may have arrived although the answer didn't.
    if (isConnectionError(error)) {
      return upload();
    }
    throw error;
  });
}

/** Documents of failed uploads that are still to be deleted: the next try would add a second one beside them. */
const incomplete = new Set<Document>();

async function deleteIncomplete({ patientResourceId, owner }: Document) {
  for (const document of incomplete) {
    if (document.patientResourceId === patientResourceId && document.owner.resourceId === owner.resourceId) {
      await DocumentAPI.delete(patientResourceId, document.resourceId ?? '').catch((error: unknown) => {
        logFailure('The incomplete document stays', error);
        if (!isRefused(error)) {
          throw error;
        }
      });
      incomplete.delete(document);
    }
  }
}

export const DocumentService = {
  /**
   * Adds a new document with its files, all or none: the nurse sends them all again after a failure. The files of a
   * visit's documents need no call, they follow by themselves once the visit is saved.
   */
  async uploadDocument(document: Document, attachments: Attachment[]): Promise<AttachmentUploadStatus> {
    let created: Document | undefined;
    try {
      await deleteIncomplete(document);
      created = await DocumentAPI.create({ ...document, attachment: [] });
      for (const attachment of attachments) {
        await uploadAttachment(created, attachment);
      }
      // The document is complete, whatever becomes of the copies here.
      void Promise.all(attachments.map(({ url }) => url && localFiles.letGo(url))).catch(error =>
        logFailure('Sent files stay on the device', error),
      );
      return AttachmentUploadStatus.SUCCEEDED;
    } catch (error) {
      logFailure('Exception uploading attachment', error);
      if (created) {
        incomplete.add({ ...document, resourceId: created.resourceId });
        await deleteIncomplete(document).catch(() => undefined);
      }
      return AttachmentUploadStatus.FAILED;
    }
  },
};
