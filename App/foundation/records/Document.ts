import { array, boolean, object, string } from 'yup';

import { localFiles } from '#/device/localFiles';
import { i18n } from '#/localisation/i18n';
import { DocumentDirection } from '#/foundation/codes/DocumentDirection';
import { DocumentSource } from '#/foundation/codes/DocumentSource';
import { DocumentType } from '#/foundation/codes/DocumentType';
import {
  defaultDateTimeSchema,
  defaultNumberSchema,
  defaultResourceIdSchema,
  defaultStringSchema,
  requiredResourceIdSchema,
  requiredStringSchema,
} from '#/foundation/schema/schemaBuilders';
import { practitionerRoleValidation } from './PractitionerRole';
import type { PractitionerRole } from './PractitionerRole';

/** One file of a document. */
export interface Attachment {
  fileId: string;
  fileName?: string;
  /** A URL on the server, or a local path until the file is uploaded. */
  url?: string;
  contentType?: string;
  /** In bytes. */
  size?: number;
}

/**
 * Tells a document's files apart. The server gives an uploaded file another id: then its name and size tell. The nurse
 * may have picked a photo twice.
 */
export const isSameFile = (one: Attachment, other: Attachment): boolean =>
  one.fileId === other.fileId ||
  (localFiles.isLocal(one.url) !== localFiles.isLocal(other.url) &&
    one.fileName === other.fileName &&
    one.size === other.size);

export interface Document {
  resourceId?: string;
  version?: number;
  patientResourceId: string;
  registrationDate?: string;
  title: string;
  description?: string;
  note?: string;
  author: PractitionerRole;
  owner: PractitionerRole;
  type: DocumentType;
  subType?: string;
  conclusion?: string;
  attachment: Attachment[];
  documents?: Document[];
  visitResourceId?: string;
  interventionResourceId?: string;
  source: DocumentSource;
  language?: string;
  direction?: DocumentDirection;
  /** Whether the server allows deletion. The nurse needs the right as well. */
  deletable?: boolean;
}

type NewDocument = Omit<Document, 'title' | 'attachment'>;

/** A choice of the upload screen. */
export interface UploadDocumentType {
  type: DocumentType;
  /** The label, already translated. */
  translation: string;
  /** The file picker may take several files at once. */
  multiple: boolean;
  /** Files come from the camera only. */
  noLibrary: boolean;
}

export const UPLOAD_DOCUMENT_TYPES = (): UploadDocumentType[] => [
  {
    type: DocumentType.NURSE_PRESCRIPTION_PHOTO,
    translation: i18n.t('uploadFileDocumentType.NURSE_PRESCRIPTION_PHOTO'),
    multiple: false,
    noLibrary: false,
  },
  {
    type: DocumentType.NURSE_OTHER,
    translation: i18n.t('uploadFileDocumentType.NURSE_OTHER'),
    multiple: true,
    noLibrary: false,
  },
];

export const defaultDocument = (
  patientResourceId: string,
  author: PractitionerRole,
  type: DocumentType = DocumentType.NURSE_OTHER,
): NewDocument => ({ type, patientResourceId, author, owner: author, source: DocumentSource.VISITRA_UPLOAD });

export const attachmentValidation = () =>
  object({
    fileId: requiredStringSchema(),
    fileName: defaultStringSchema(),
    url: defaultStringSchema(),
    contentType: defaultStringSchema(),
    size: defaultNumberSchema(),
  });

/** Validates a document inside another one, but not the documents inside it. */
export const nestedDocumentsValidation = () => {
  const required = i18n.t('form.validation.required');
  return object({
    resourceId: defaultResourceIdSchema(),
    version: defaultNumberSchema(),
    patientResourceId: requiredResourceIdSchema(),
    registrationDate: defaultDateTimeSchema(),
    title: requiredStringSchema(),
    description: defaultStringSchema(),
    note: string(),
    author: practitionerRoleValidation().default(undefined).required(required),
    owner: practitionerRoleValidation().default(undefined).required(required),
    type: string().oneOf(Object.values(DocumentType)).required(required),
    subType: defaultStringSchema(),
    conclusion: defaultStringSchema(),
    attachment: array().of(attachmentValidation()).required(required),
    visitResourceId: defaultResourceIdSchema(),
    interventionResourceId: defaultResourceIdSchema(),
    source: requiredStringSchema().oneOf(Object.values(DocumentSource)),
    language: defaultStringSchema(),
    direction: string().oneOf(Object.values(DocumentDirection)),
    deletable: boolean(),
  });
};

export const documentValidation = () =>
  nestedDocumentsValidation().shape({ documents: array().of(nestedDocumentsValidation()) });
