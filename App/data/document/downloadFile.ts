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

/** Downloads one file of a document. Rejects when the server returns an error. */
export async function downloadAttachment(
  { patientResourceId, resourceId = '' }: FileOwner,
  { fileId, fileName }: Attachment,
  { inline = true, signal }: { inline?: boolean; signal?: AbortSignal } = {},
): Promise<DownloadedFile> {
  const answer = await DocumentAPI.download(patientResourceId, resourceId, fileId, inline, signal);
  return save([resourceId, fileId], fileName || fileId, answer);
}

/** Downloads from a URL that the server has provided. Only a local back end may be called without encryption. */
export async function downloadFromUrl(url: string, fileName: string): Promise<DownloadedFile> {
  const isLocalBackEnd = ApiSettings.baseUrl.startsWith('http:') && url.startsWith(`${ApiSettings.baseUrl}/`);
  if (!/^https:\/\//i.test(url) && !isLocalBackEnd) {
    throw new Error('Files are read from encrypted addresses only');
  }
  return save([randomUUID()], fileName, await fetchBlob(url));
}
