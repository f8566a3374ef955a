import type { RequestDescriptor } from '#/core/http/doRequest';
import type { TransportError } from '#/core/http/transportErrors';
import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Attachment, Document } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import type { Failures } from './failures';

/** The kinds of change that can be queued. Persisted queues and reports to the server contain these values. */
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

export interface ChangedRecords {
  visit: Visit;
  patient: Patient;
  observations: Observation[];
  contactPerson: ContactPerson;
  woundCondition: WoundCondition;
  /** For notices to the server that change no record. */
  nothing: undefined;
}
export type RecordName = keyof ChangedRecords;

/** A change to send to the server, with all that is needed to send or undo it. */
export interface QueueObject<Name extends RecordName = RecordName> {
  /** Sent as `Idempotency-Key` with every attempt. */
  id: string;
  /** See changeKinds.ts. */
  action: QueueObjectAction;
  /** The body doesn't contain local ids. */
  request: Omit<RequestDescriptor, 'body'> & { body?: ChangedRecords[Name] };
  /** Absent for observations and new contact persons, whose ids the server creates. */
  resourceId?: string;
  /** The visit that the observations belong to. */
  visitResourceId?: string;
  /** The record before the change, to undo it. Absent if the change creates the record. */
  originally?: ChangedRecords[Name];
  /** The visit's documents, with the local files to upload once the visit is accepted. */
  documents?: Document[];
  /** The local ids of the records in the request's body, in the same order. Empty for saved records. */
  localIds?: string[];
  /** The patient's photo. */
  filePath?: string;
  /** Set if the entry is about a refused file of a visit. */
  file?: Pick<Attachment, 'fileId' | 'fileName'>;
  errorMessage?: ErrorMessageKey;
  /** The id of the visit into which the server may have merged this one: the answer hasn't come. */
  mergesInto?: string;
  /** It has been sent at least once, so the server may have it and it can't be undone. */
  hasLeft?: boolean;
  /** The nurse has undone it. It is removed once this is persisted. */
  isUndone?: boolean;
  failures?: Failures;
  /** The id of the refused change whose input this one saves. That ends when the server has answered. */
  replaces?: string;
  /** Local date and time of queueing, without zone. */
  timestamp: string;
}

/** How long a nurse can still save what she had entered in a visit. */
export const MAX_INPUT_DAYS = 30;

/** A change that the server refused. It stays listed for five days, and for `MAX_INPUT_DAYS` with what was `entered`. */
export interface FailedQueueEntry {
  queueObject: QueueObject;
  timestamp: string;
  errorResponse: TransportError;
  /** The executed visit as she left it, with her later changes. Ends when she has decided about it. */
  entered?: Visit;
}

/** A file to upload, of an accepted visit. Unlike a queued change, it doesn't keep the app offline. */
export interface UnsentFile {
  /** Sent as `Idempotency-Key`, unless the file `isGone`. */
  id: string;
  visitResourceId: string;
  patientResourceId: string;
  documentResourceId: string;
  attachment: Attachment;
  failures?: Failures;
  /** Uploaded, but the visit hasn't been loaded again since. */
  isSent?: boolean;
  /** Refused, but the visit hasn't been loaded again since and still shows the file. */
  isRefused?: boolean;
  /** Uploaded a second time and missing all the same: somebody has removed it, and the server ignores its old key. */
  isGone?: boolean;
}

/** Whether its upload has ended, one way or the other. */
export const isSettled = (file: UnsentFile) => Boolean(file.isSent || file.isRefused);
