import { DocumentType } from '#/foundation/codes/DocumentType';
import { defaultDocument, type Attachment, type Document } from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Patient } from '#/foundation/records/Patient';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { findWoundPlace, type WoundCondition } from '#/foundation/records/WoundCondition';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { i18n, type TranslationKey } from '#/localisation/i18n';

/** A document that is being filled in, with the files to add to it. */
export interface UploadDraft {
  document: Document;
  attachments: readonly Attachment[];
  intervention?: Intervention;
}

interface Origin {
  patientResourceId: string;
  author: PractitionerRole;
  visitResourceId?: string;
  /** The visit's documents, including unsaved ones. */
  visitDocuments?: readonly Document[];
}

const getTitle = (type: DocumentType): string =>
  type === DocumentType.NURSE_WOUND_EVALUATION
    ? i18n.t('woundEvaluationForm.title')
    : i18n.t(`uploadFileDocumentType.${type}` as TranslationKey);

/**
 * Returns the draft for a document type and an intervention, with the files picked so far. If the visit already has a
 * document for that wound, the files are added to it. Otherwise the draft has a new document without a note.
 */
export const createDraft = (
  { patientResourceId, author, visitResourceId, visitDocuments = [] }: Origin,
  type: DocumentType,
  intervention?: Intervention,
  picked: readonly Attachment[] = [],
): UploadDraft => {
  const known = new Set(visitDocuments.flatMap(({ attachment }) => attachment.map(({ fileId }) => fileId)));
  const attachments = picked.filter(({ fileId }) => !known.has(fileId));
  // Only a wound's document belongs to an act. The nurse may have chosen one before she changed the type.
  const wound = type === DocumentType.NURSE_WOUND_EVALUATION ? intervention : undefined;
  const woundDocument =
    wound &&
    visitDocuments.find(document => document.type === type && document.interventionResourceId === wound.resourceId);
  const newDocument: Document = {
    ...defaultDocument(patientResourceId, author, type),
    title: getTitle(type),
    note: '',
    attachment: [...attachments],
    visitResourceId,
    interventionResourceId: wound?.resourceId,
  };
  return { document: woundDocument ?? newDocument, attachments, intervention };
};

export const hasChanges = ({ document, attachments }: UploadDraft): boolean =>
  isNotBlank(document.note) || attachments.length > 0;

/** A wound's photo needs its act, if one has a prescription: only that has a wound care file. */
export const canSave = (
  { document, attachments, intervention }: UploadDraft,
  interventions: readonly Intervention[] = [],
): boolean =>
  attachments.length > 0 &&
  (document.type !== DocumentType.NURSE_WOUND_EVALUATION ||
    intervention !== undefined ||
    !interventions.some(({ interventionRequest }) => interventionRequest));

/** Returns the text to add at the end of the names of a wound's photos. */
export const getWoundPhotoSuffix = (
  intervention?: Intervention,
  patient?: Pick<Patient, 'firstName' | 'lastName'>,
  wound?: WoundCondition,
): string => {
  if (wound?.location && patient) {
    return `_${patient.firstName}.${patient.lastName}_${wound.location.codeText}`;
  }
  return findWoundPlace(intervention?.woundConditionDescription);
};
