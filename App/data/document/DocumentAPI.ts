/*
 * Builds the requests for a patient's documents and turns the answers into the app's own form.
 * Reading, creating, deleting and generating reports go through the shared online helpers, while a
 * file upload is sent with a key. A document has to be created before its files can be uploaded,
 * because the upload path contains the id that the server's answer brings.
 */
import { getApi } from '#/core/http/clients';
import { doRequest, withKey, type RequestDescriptor } from '#/core/http/doRequest';
import { fetchBlobApi, type BlobAnswer } from '#/core/http/fetchBlob';
import { requireRecord } from '#/core/http/foreignAnswers';
import { readOutcome, writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { Document } from '#/foundation/records/Document';
import { mapPage, type PagedContent } from '#/foundation/records/PagedContent';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DocumentMapper, type ApiDocument } from './DocumentMapper';

const { POST, PUT, DELETE } = RequestMethod;

/**
 * Ids are encoded so that a special character can't change the path: `a/b` becomes `a%2Fb`.
 */
const listPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/document`;

const documentPath = (patientResourceId: string, documentResourceId: string) =>
  `${listPath(patientResourceId)}/${encodeURIComponent(documentResourceId)}`;

/** The server creates the report and adds it to the patient's documents. */
async function generateReport(patientResourceId: string, report: string, body: object): Promise<void> {
  await writeOnline({ method: POST, url: `${listPath(patientResourceId)}/generate/${report}/save`, body });
}

/** The body is added when the request is sent. */
const uploadOffline = (patientResourceId: string, documentResourceId: string): RequestDescriptor => ({
  method: PUT,
  url: `${documentPath(patientResourceId, documentResourceId)}/upload`,
});

/** All requests need a connection. The documents of a visit are saved with the visit instead. */
export const DocumentAPI = {
  async findAll(patientResourceId: string, page: number, signal?: AbortSignal): Promise<PagedContent<Document>> {
    // Asks only for documents with an attachment, so not for one whose files are still to be
    // uploaded.
    const params = { page, search: 'hasAttachment==true' };
    const { data } = await readOutcome(listPath(patientResourceId), url =>
      getApi().get<PagedContent<ApiDocument>>(url, { params, signal }),
    );
    return mapPage(data, documents => documents.map(DocumentMapper.mapToView));
  },

  download: (
    patientResourceId: string,
    documentResourceId: string,
    fileId: string,
    inline = true,
    signal?: AbortSignal,
  ): Promise<BlobAnswer> => {
    // For patient p1, document d1 and file f1 the request goes to
    // `/patient/p1/document/d1/download/f1?inline=true`.
    const path = documentPath(patientResourceId, documentResourceId);
    return fetchBlobApi(`${path}/download/${encodeURIComponent(fileId)}?inline=${inline}`, undefined, signal);
  },

  uploadOffline,

  /** Pass the same `key` when the file is sent again. */
  async upload(
    patientResourceId: string,
    documentResourceId: string,
    body: FormData,
    key: string,
    signal?: AbortSignal,
  ): Promise<void> {
    const request = { ...uploadOffline(patientResourceId, documentResourceId), body };
    // Failures are passed on to the caller: DocumentService sends the file once more, with this
    // key, when the connection broke off.
    await doRequest(withKey(request, key), { signal });
  },

  async create(document: Document): Promise<Document> {
    const url = listPath(document.patientResourceId);
    // The mapped answer matters to the caller: DocumentService takes the id for the uploads, and
    // for deleting the document if one fails, from it.
    return DocumentMapper.mapToView(
      await writeOnline<ApiDocument>({ method: POST, url, body: DocumentMapper.mapToAPI(document) }, requireRecord),
    );
  },

  async delete(patientResourceId: string, documentResourceId: string): Promise<void> {
    // A failure must reach the caller: DocumentService carries on after a refusal, but creates no
    // new document after other failures.
    await writeOnline({ method: DELETE, url: documentPath(patientResourceId, documentResourceId) });
  },

  generateWoundCareReport: (patientResourceId: string, woundConditionResourceId: string): Promise<void> =>
    generateReport(patientResourceId, 'WOUND_CARE_REPORT', { id: woundConditionResourceId }),

  // Returns nothing about the new report, so the documents have to be loaded again to show it.
  generateReferenceNurseVisitReport: (patientResourceId: string, conditionResourceId: string): Promise<void> =>
    generateReport(patientResourceId, 'REFERENCE_NURSE_REPORT', {
      conditionResourceId,
      attachments: [],
      date: DateFormatter.formatToInternationalDate(),
      participants: [],
      patientResourceId,
    }),
};
