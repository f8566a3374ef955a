import type { RequestDescriptor } from '#/core/http/doRequest';
import type { TransportError } from '#/core/http/transportErrors';
import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Attachment, Document } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundCondition } from '#/foundation/records/WoundCondition';

/** Kinds of change that can wait. Queues on disk and the server's reports hold these values. */
export const QueueObjectAction = {
  CREATE_VISIT: 'CREATE_VISIT',
  UPDATE_VISIT: 'UPDATE_VISIT',
  EXECUTE_VISIT: 'EXECUTE_VISIT',
  CANCEL_VISIT: 'CANCEL_VISIT',
  RESET_VISIT: 'RESET_VISIT',
  DELETE_VISIT: 'DELETE_VISIT',
  UPDATE_PATIENT: 'UPDATE_PATIENT',
  UPLOAD_PATIENT_PHOTO: 'UPLOAD_PATIENT_PHOTO',
  UPDATE_OBSERVATIONS: 'UPDATE_OBSERVATIONS',
  CREATE_WOUND_OBSERVATIONS: 'CREATE_WOUND_OBSERVATIONS',
  SET_CONTACT_PERSON_FOR_PATIENT: 'SET_CONTACT_PERSON_FOR_PATIENT',
  PATIENT_SELECTED: 'PATIENT_SELECTED',
  CREATE_WOUND_CONDITION: 'CREATE_WOUND_CONDITION',
} as const;
export type QueueObjectAction = (typeof QueueObjectAction)[keyof typeof QueueObjectAction];

/** What changes are about. */
export interface ChangedRecords {
  visit: Visit;
  patient: Patient;
  observations: Observation[];
  contactPerson: ContactPerson;
  woundCondition: WoundCondition;
  /** The server is told something that no record shows. */
  nothing: undefined;
}
export type RecordName = keyof ChangedRecords;

/** A change that waits for the server, complete in itself. The queue holds the present nurse's changes only. */
export interface QueueObject<Name extends RecordName = RecordName> {
  /** Goes along as `Idempotency-Key` with every attempt, the first one online included. */
  id: string;
  /** What it means stands in changeKinds.ts. */
  action: QueueObjectAction;
  /** As it is sent. Ids that only this device knows are not in its body. */
  request: Omit<RequestDescriptor, 'body'> & { body?: ChangedRecords[Name] };
  /** The visit, patient, contact person or wound condition; absent for observations and new contact persons. */
  resourceId?: string;
  /** The visit that the observations belong to. */
  visitResourceId?: string;
  /** The record before the change, absent when the change creates it. For undoing, never for sending. */
  originally?: ChangedRecords[Name];
  /** The visit's documents as the nurse left them, with the files on this device that follow once it is accepted. */
  documents?: Document[];
  /** Of the records in the request's body, in their order; "" for one that the server already knows. */
  localIds?: string[];
  /** The patient's photo. */
  filePath?: string;
  /** The refused file, where the entry stands for one file of a visit. */
  file?: Pick<Attachment, 'fileId' | 'fileName'>;
  errorMessage?: ErrorMessageKey;
  /** It has been sent once, so the server may have it: too late to undo it. */
  hasLeft?: boolean;
  /** The nurse has taken it back: it is never sent, and gone as soon as the disk knows. */
  isUndone?: boolean;
  passedOver?: PassedOver;
  /** Local date and time of queueing, without zone. */
  timestamp: string;
}

/** When the server first and last took others of this nurse's, but not this one. In milliseconds since 1970. */
export interface PassedOver {
  first: number;
  last: number;
}

/** A change that the server refused, kept for five days so that the nurse can see it. */
export interface FailedQueueEntry {
  queueObject: QueueObject;
  timestamp: string;
  errorResponse: TransportError;
}

/** A file of a visit that the server has accepted. It waits on its own and doesn't keep the app offline. */
export interface UnsentFile {
  /** `Idempotency-Key` of its upload. */
  id: string;
  visitResourceId: string;
  patientResourceId: string;
  documentResourceId: string;
  attachment: Attachment;
  passedOver?: PassedOver;
  /** The server has it, but the stored visit doesn't know yet what became of it. */
  isSent?: boolean;
  /** The server will never have it, but the stored visit still shows it. */
  isRefused?: boolean;
}
