/*
 * Stores a patient's documents and their files, and generates two kinds of report as PDF. A
 * document record holds only a list of attachments; the bytes live in separate file records,
 * joined to it by `fileId`. Uploads and generated reports both pass through the same function,
 * which keeps the two in step. Downloads go the other way, from document to attachment to file,
 * and also look inside nested documents.
 */
import { randomUUID } from 'node:crypto';

import { FileAnswer } from '../answer.ts';
import type { Call } from '../Call.ts';
import { careItem } from '../careItem.ts';
import { documentItem, removeDocument } from '../documents.ts';
import { CONDITIONS, DOCUMENTS, FILES, PATIENTS, WOUND_CONDITIONS } from '../kinds.ts';
import { pdf } from '../pdf.ts';
import { Refusal } from '../Refusal.ts';
import { resourceRoutes } from '../resourceRoutes.ts';
import type { Route } from '../Route.ts';
import type { Texts } from '../Texts.ts';

const PATH = '/api/patient/:patient/document';

const HUB_TYPES = [
  'NURSE_NURSING_CONSULTATION',
  'NURSE_NURSING_SUMMARY',
  'PARAMETERS',
  'TRANSFER_REPORT',
  'WOUND_CARE_REPORT',
];

const REPORTS = {
  WOUND_CARE_REPORT: { nl: 'Verslag van de wondzorg', fr: 'Rapport de soins de plaie', en: 'Wound-care report' },
  REFERENCE_NURSE_REPORT: {
    nl: 'Verslag van de referentieverpleegkundige',
    fr: "Rapport de l'infirmier de référence",
    en: "Reference nurse's report",
  },
} satisfies Record<string, Texts>;

/** Adds a file to a document. A repeated upload of the same file changes nothing. */
function addFile(call: Call, id: string, { name, type, bytes }: Call['file']) {
  // Works from the stored document, so it must exist before a file is added. The new attachment
  // and the file record share one fresh id, which the download route later uses to get from one to
  // the other.
  const { store } = call;
  const document = call.getRecord(DOCUMENTS, id);
  // Both the name and the bytes have to agree. The same bytes under another name, or a changed
  // file under the same name, become an additional attachment.
  const isStored = document.attachment.some(
    ({ fileId, fileName }) => fileName === name && store.find(FILES, fileId)?.bytes.equals(bytes),
  );
  if (isStored) {
    return document;
  }
  const fileId = randomUUID();
  // Appends to a new array, leaving the one in the stored document untouched until the save.
  const attachment = [...document.attachment, { fileId, fileName: name, contentType: type, size: bytes.length }];
  const saved = store.save(DOCUMENTS, { ...document, attachment });
  store.create(FILES, { resourceId: fileId, patientResourceId: document.patientResourceId, type, bytes });
  return saved;
}

/**
 * The type is part of the path and not a parameter, so each report needs its own call of this
 * function and an entry in `REPORTS`.
 */
const reportRoute = (type: keyof typeof REPORTS): Route => ({
  method: 'POST',
  path: `${PATH}/generate/${type}/save`,
  right: 'PATIENT_DOCUMENT CREATE',
  answer: call => {
    // The condition may be named by either field. `conditionResourceId` wins when both are sent,
    // and `id` fills in when it is missing.
    const { id, conditionResourceId = id } = call.body<{ id?: string; conditionResourceId?: string }>();
    // Wounds are kept as a kind of their own, so they are searched first and the other conditions
    // serve as the fallback.
    const condition =
      call.all(WOUND_CONDITIONS).find(({ resourceId }) => resourceId === conditionResourceId) ??
      call.getRecord(CONDITIONS, conditionResourceId);
    const { firstName, lastName } = call.getRecord(PATIENTS, call.param('patient'));
    const title = REPORTS[type][call.language];
    // The document starts without attachments because `addFile` needs its id. The title follows
    // the language of the call and is stored as text, so it doesn't change for a later reader with
    // another language.
    const document = call.store.create(DOCUMENTS, {
      ...careItem({ registrationDate: call.clock.now() }, call),
      patientResourceId: call.param('patient'),
      title,
      type,
      attachment: [],
      source: 'NURSE',
      direction: 'OUTGOING',
      deletable: true,
    });
    // The condition's line stays empty when it has no identification text, so the date keeps its
    // place as the third line.
    const bytes = pdf(title, [
      `${firstName} ${lastName}`,
      condition.identification?.codeText ?? '',
      call.clock.today(),
    ]);
    return addFile(call, document.resourceId, { name: `${title}.pdf`, type: 'application/pdf', bytes });
  },
});

export const documentRoutes: Route[] = [
  ...resourceRoutes({
    path: PATH,
    kind: DOCUMENTS,
    list: {
      right: 'PATIENT_DOCUMENT READ',
      shape: 'paged',
      search: { hasAttachment: ({ attachment }) => attachment.length > 0 },
      // Newest first. A missing registration date counts as an empty string, which sorts after all
      // real dates.
      select: documents => documents.sort((a, b) => (b.registrationDate ?? '').localeCompare(a.registrationDate ?? '')),
    },
    create: { right: 'PATIENT_DOCUMENT CREATE', key: true },
    // Files are uploaded separately.
    prepare: (sent, call) => ({ ...documentItem(sent, call), attachment: [], deletable: true }),
  }),
  {
    method: 'PUT',
    path: `${PATH}/:id/upload`,
    right: ['PATIENT_DOCUMENT CREATE', 'VISIT CREATE', 'VISIT UPDATE', 'VISIT EXECUTE'],
    key: true,
    answer: call => {
      // The route lets in nurses with just a visit right, for files that belong to a visit. A
      // document without `encounterReferableItem` still demands the document right itself.
      if (!call.getRecord(DOCUMENTS, call.param('id')).encounterReferableItem) {
        call.requireRight('PATIENT_DOCUMENT CREATE');
      }
      return addFile(call, call.param('id'), call.file);
    },
  },
  {
    method: 'GET',
    path: `${PATH}/:id/download/:file`,
    right: 'PATIENT_DOCUMENT READ',
    answer: call => {
      // Nested documents aren't records of their own.
      const nested = call.all(DOCUMENTS).flatMap(({ documents = [] }) => documents);
      // A nested document is preferred; otherwise the id has to belong to a document record.
      const { attachment } =
        nested.find(({ resourceId }) => resourceId === call.param('id')) ?? call.getRecord(DOCUMENTS, call.param('id'));
      // The file id is looked up among this document's attachments rather than used directly, so a
      // file of another document can't be fetched through this path.
      const { bytes, type } = call.getRecord(
        FILES,
        attachment.find(({ fileId }) => fileId === call.param('file'))?.fileId,
      );
      return new FileAnswer(bytes, type);
    },
  },
  {
    method: 'DELETE',
    path: `${PATH}/:id`,
    right: 'PATIENT_DOCUMENT DELETE',
    answer: call => {
      const resourceId = call.param('id');
      // Deleting a document that is already gone succeeds.
      const document = call.store.find(DOCUMENTS, resourceId) && call.getRecordToChange(DOCUMENTS, resourceId);
      // The app ignores the body of this answer, so only an error status reaches the nurse.
      if (document && !document.deletable) {
        throw new Refusal('NOT_ALLOWED', 'This document has to stay.');
      }
      removeDocument(call.store, resourceId);
      return { success: true, errors: [], identifier: '', resourceId };
    },
  },
  reportRoute('WOUND_CARE_REPORT'),
  reportRoute('REFERENCE_NURSE_REPORT'),
  {
    method: 'POST',
    path: '/api/patient/:patient/hubDocument/:id',
    right: 'PATIENT_DOCUMENT READ',
    answer: call => {
      const { type } = call.getRecord(DOCUMENTS, call.param('id'));
      // WOUND_CARE_REPORT is in the list and passes, while REFERENCE_NURSE_REPORT is not and gets
      // refused.
      if (!HUB_TYPES.includes(type)) {
        throw new Refusal('NOT_ALLOWED', `Hubs take no ${type}.`);
      }
      // Nothing is stored or changed here: an accepted type gets an empty object as its answer.
      return {};
    },
  },
];
