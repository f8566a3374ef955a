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

export const DocumentService = {
  /**
   * Adds a new document with its files, all or none: the nurse sends them all again after a failure. The files of a
   * visit's documents need no call, they follow by themselves once the visit is saved.
   */
  async uploadDocument(document: Document, attachments: Attachment[]): Promise<AttachmentUploadStatus> {
    let created: Document | undefined;
    try {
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
      if (created?.resourceId) {
        await DocumentAPI.delete(created.patientResourceId, created.resourceId).catch((failure: unknown) =>
          logFailure('The incomplete document stays', failure),
        );
      }
      return AttachmentUploadStatus.FAILED;
    }
  },
};
