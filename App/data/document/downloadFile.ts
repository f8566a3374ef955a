import { ApiSettings } from '#/core/http/ApiSettings';
import { fetchBlob, type BlobAnswer } from '#/core/http/fetchBlob';
import { fileViewer } from '#/device/fileViewer';
import type { ViewableFile } from '#/device/fileViewer.types';
import { randomUUID } from '#/device/uuid';
import type { Attachment, Document } from '#/foundation/records/Document';
import { DocumentAPI } from './DocumentAPI';

export interface DownloadedFile extends ViewableFile {
  status: number;
}

type FileOwner = Pick<Document, 'patientResourceId' | 'resourceId'>;

async function save(ids: string[], name: string, { status, ...answer }: BlobAnswer): Promise<DownloadedFile> {
  return { status, ...(await fileViewer.save({ ids, name, ...answer })) };
}

/** Reads one file of a document. Fails, and leaves nothing on the device, when the server gives no file. */
export async function downloadAttachment(
  { patientResourceId, resourceId = '' }: FileOwner,
  { fileId, fileName }: Attachment,
  { inline = true, signal }: { inline?: boolean; signal?: AbortSignal } = {},
): Promise<DownloadedFile> {
  const answer = await DocumentAPI.download(patientResourceId, resourceId, fileId, inline, signal);
  return save([resourceId, fileId], fileName || fileId, answer);
}

/** The same for an address that an answer of the server names. Only a local back end is asked without encryption. */
export async function downloadFromUrl(url: string, fileName: string): Promise<DownloadedFile> {
  const isLocalBackEnd = ApiSettings.baseUrl.startsWith('http:') && url.startsWith(`${ApiSettings.baseUrl}/`);
  if (!/^https:\/\//i.test(url) && !isLocalBackEnd) {
    throw new Error('Files are read from encrypted addresses only');
  }
  return save([randomUUID()], fileName, await fetchBlob(url));
}
