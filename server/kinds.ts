import type { ClinicalStatus } from '../App/foundation/codes/ClinicalStatus.ts';
import type { ConfidentialityType } from '../App/foundation/codes/ConfidentialityType.ts';
import type { DocumentSource } from '../App/foundation/codes/DocumentSource.ts';
import type { DocumentType } from '../App/foundation/codes/DocumentType.ts';
import type { ExecutedLocationType } from '../App/foundation/codes/ExecutedLocationType.ts';
import type { GenderType } from '../App/foundation/codes/GenderType.ts';
import type { IdentityDocumentType } from '../App/foundation/codes/IdentityDocumentType.ts';
import type { IdentityValidationType } from '../App/foundation/codes/IdentityValidationType.ts';
import type { InterventionStatus } from '../App/foundation/codes/InterventionStatus.ts';
import type { LifeCycleStatus } from '../App/foundation/codes/LifeCycleStatus.ts';
import type { QuestionnaireType } from '../App/foundation/codes/QuestionnaireType.ts';
import type { ReminderStatus } from '../App/foundation/codes/ReminderStatus.ts';
import type { ResultStatus } from '../App/foundation/codes/ResultStatus.ts';
import type { VerificationStatus } from '../App/foundation/codes/VerificationStatus.ts';
import type { VisitExceptions } from '../App/foundation/codes/VisitExceptions.ts';
import type { VisitStatus } from '../App/foundation/codes/VisitStatus.ts';
import type { Address } from '../App/foundation/records/Address.ts';
import type { AllergyIntolerance } from '../App/foundation/records/AllergyIntolerance.ts';
import type { CarePlan } from '../App/foundation/records/CarePlan.ts';
import type { Condition } from '../App/foundation/records/Condition.ts';
import type { CareTeamMember, RelatedPerson } from '../App/foundation/records/ContactPerson.ts';
import type { DayPart } from '../App/foundation/records/DayPart.ts';
import type { Document } from '../App/foundation/records/Document.ts';
import type { Forfait } from '../App/foundation/records/Forfait.ts';
import type { Goal } from '../App/foundation/records/Goal.ts';
import type { InterventionRequest } from '../App/foundation/records/InterventionRequest.ts';
import type { Meeting } from '../App/foundation/records/Meeting.ts';
import type { NurseCondition } from '../App/foundation/records/NurseCondition.ts';
import type { Observation } from '../App/foundation/records/Observation.ts';
import type { Patient } from '../App/foundation/records/Patient.ts';
import type { PatientNote } from '../App/foundation/records/PatientNote.ts';
import type { PractitionerRole } from '../App/foundation/records/PractitionerRole.ts';
import type { QuestionnaireResponse } from '../App/foundation/records/QuestionnaireResponse.ts';
import type { Reminder } from '../App/foundation/records/Reminder.ts';
import type { Result } from '../App/foundation/records/Result.ts';
import type { Tour } from '../App/foundation/records/Tour.ts';
import type { Visit } from '../App/foundation/records/Visit.ts';
import type { WoundCondition } from '../App/foundation/records/WoundCondition.ts';
import { isNationalNumber } from './seed/numbers.ts';
import { date, dateTime, flag, freeText, listOf, oneOf, optional, partialDate, record, text, time } from './shapes.ts';
import type { Shape } from './shapes.ts';
import { kind } from './Store.ts';
import type { Texts } from './Texts.ts';

export interface Residence {
  patientResourceId: string;
  category?: ExecutedLocationType;
  name?: string;
  address?: Address;
  boundsPeriod: { startDate: string; endDate?: string };
}

export interface StoredReminder extends Reminder {
  patientResourceId: string;
  status: ReminderStatus;
}

/** `planningRoutes` describes it in the caller's language. */
export interface NamedDayPart extends Omit<DayPart, 'description'> {
  texts: Texts;
}

/** Care plans don't store their requests: `carePlanView` adds them. */
export interface PlannedRequest extends InterventionRequest {
  carePlanResourceId?: string;
}

/** `visitView` replaces the patient and adds the documents from their own records. */
export interface VisitRecord extends Omit<Visit, 'documents'> {
  /** In the order in which the app sent them. */
  documentResourceIds?: string[];
}

/** A document as the API sends it: `encounterReferableItem` is the app's `visitResourceId`. */
export interface DocumentRecord extends Omit<Document, 'visitResourceId' | 'resourceId' | 'version'> {
  encounterReferableItem?: { type: string; reference: string };
}

/** A file of an attachment, stored under its `fileId`, or a photo, stored under the patient's id. */
interface StoredFile {
  patientResourceId: string;
  type: string;
  bytes: Buffer;
}

export interface StoredNote extends PatientNote {
  patientResourceId: string;
  /** The only person who may read the note while it is confidential. */
  authorRoleId: string;
}

/** A log entry for each time that somebody opens a patient's file. */
interface FileOpening {
  patientResourceId: string;
  accessTime: string;
}

interface ConditionMeeting extends Meeting {
  patientResourceId: string;
  conditionResourceId: string;
}

/** Stored under the patient's id. */
export interface Consent {
  status: 'ABSENT' | 'GIVEN' | 'REVOKED' | 'DECEASED' | 'UNKNOWN';
  signDate?: string;
}

/** Stored under the patient's id. */
export interface TherapeuticLink {
  linkType: string;
  startDate: string;
  endDate: string;
  author: string;
}

export interface PatientCarePlan extends CarePlan {
  patientResourceId: string;
}

/** Who keeps a patient's global medical file; stored under the patient's id. */
interface GlobalMedicalFile {
  holder?: { organization?: { name: string }; practitioner?: { firstName?: string; lastName?: string } };
}

const nationalNumber: Shape = (value, path) => (isNationalNumber(value) ? undefined : path);

const concept = record({ codeText: text });

const interventions = listOf(
  record({
    code: record({ code: text }),
    status: oneOf<InterventionStatus>(
      'PLANNED',
      'NOT_EXECUTED',
      'EXECUTED',
      'INVOICED',
      'INVOICING_ON_HOLD',
      'INVOICING_NOT_NEEDED',
      'LOCKED_FOR_INVOICING',
    ),
  }),
  1,
);

const identityValidation = record({
  type: oneOf<IdentityValidationType>('CHIP', 'BARCODE', 'QR_CODE', 'MANUAL'),
  documentType: oneOf<IdentityDocumentType>(
    'EID_CARD',
    'NONE',
    'FOREIGNER_CARD',
    'VIGNETTE_BARCODE',
    'ATTEST_LOST_DOCUMENT',
    'ISIPLUS_CARD',
    'ATTEST_MUTUALITY',
  ),
  dateElectronicReadout: optional(dateTime),
});

const condition = {
  clinicalStatus: oneOf<ClinicalStatus>('ACTIVE', 'INACTIVE', 'REMISSION', 'RESOLVED', 'RECURRENCE', 'RELAPSE'),
  verificationStatus: optional(
    oneOf<VerificationStatus>('UNCONFIRMED', 'PROVISIONAL', 'DIFFERENTIAL', 'CONFIRMED', 'REFUTED', 'ENTERED_IN_ERROR'),
  ),
  identification: concept,
  onsetDate: date,
  abatementDate: optional(date),
};

const document = {
  title: text,
  type: oneOf<DocumentType>(
    'NURSE_PRESCRIPTION',
    'NURSE_PRESCRIPTION_PHOTO',
    'DEMENTIA_CERTIFICATE',
    'NURSE_ANAMNESIS',
    'NURSE_ATTACHMENT_81',
    'NURSE_ATTACHMENT_3',
    'NURSE_NURSING_CONSULTATION',
    'NURSE_WOUND_EVALUATION',
    'NURSE_OTHER',
    'NURSE_NURSING_SUMMARY',
    'TRANSFER_REPORT',
    'REVOKE_INFORMED_CONSENT',
    'REGISTER_INFORMED_CONSENT',
    'EBOX_CONSENT',
    'PRESCRIPTION_PROPOSAL',
    'PARAMETERS',
    'WOUND_CARE_REPORT',
    'REFERENCE_NURSE_REPORT',
  ),
  source: oneOf<DocumentSource>('MESSAGING', 'IMPORT', 'NURSE', 'NURSE_UPLOAD', 'VISITRA_UPLOAD', 'UNKNOWN'),
};

export const visitStatus = oneOf<VisitStatus>(
  'PLANNED',
  'EXECUTED',
  'INVOICED',
  'INVOICE_ACCEPTED',
  'LOCKED_FOR_INVOICING',
  'CANCELLED',
);

const visit = {
  patient: record({ resourceId: text }),
  date,
  time: optional(time),
  status: visitStatus,
  interventions,
  exceptionalEventType: oneOf<VisitExceptions>(
    'NONE',
    'HOSPITAL_DISCHARGE_BEFORE',
    'HOSPITALIZED_AFTER_VISIT',
    'DECEASED',
    'CARE_INSTITUTION',
  ),
  location: record({ description: text, automaticLocation: flag }),
  identityValidation: optional(identityValidation),
  executionDateTime: optional(dateTime),
  statusReasonCodes: optional(listOf(record({ code: text, system: oneOf('encounter-status-reason') }))),
  documents: optional(listOf(record(document))),
};

export const PRACTITIONER_ROLES = kind<PractitionerRole>('PRACTITIONERROLE');
export const DAY_PARTS = kind<NamedDayPart>('DAYPART');
export const TOURS = kind<Tour>('TOUR');
export const PATIENTS = kind<Patient>('PATIENT', {
  firstName: text,
  lastName: text,
  gender: oneOf<GenderType>('male', 'female', 'unknown', 'other'),
  birthDate: partialDate,
  ssin: optional(nationalNumber),
  photo: flag,
  archived: flag,
  addressList: listOf(
    record({ street: text, number: text, postalCode: text, city: text, country: text, description: text }),
  ),
});
export const VISITS = kind<VisitRecord>('VISIT', visit);
/** For changes of a visit, which may leave the interventions out. */
export const VISIT_CHANGES: typeof VISITS = {
  ...VISITS,
  fields: { ...visit, interventions: optional(interventions) },
};
export const RELATED_PERSONS = kind<RelatedPerson>('RELATEDPERSON', {
  resourceType: oneOf('RELATEDPERSON'),
  type: oneOf('family', 'other'),
});
export const CARE_TEAM_MEMBERS = kind<CareTeamMember>('CARETEAMMEMBER', {
  resourceType: oneOf('CARETEAMMEMBER'),
  type: oneOf('caregiver'),
});
export const REMINDERS = kind<StoredReminder>('REMINDER');
export const RESIDENCES = kind<Residence>('RESIDENCE');
export const OBSERVATIONS = kind<Observation>('OBSERVATION', {
  code: listOf(record({ code: text }), 1),
  startDate: optional(dateTime),
  value: optional(record({})),
});
export const DOCUMENTS = kind<DocumentRecord>('DOCUMENT', document);
export const FILES = kind<StoredFile>('FILE');
export const PHOTOS = kind<StoredFile>('PHOTO');
export const INTERVENTION_REQUESTS = kind<PlannedRequest>('INTERVENTIONREQUEST', { code: record({ code: text }) });
export const CARE_PLANS = kind<PatientCarePlan>('CAREPLAN', {
  status: oneOf('ACTIVE', 'ARCHIVED'),
  category: oneOf('REGULAR', 'WOUNDCARE'),
  activities: optional(listOf(concept)),
});
export const CONDITIONS = kind<Condition>('CONDITION');
export const WOUND_CONDITIONS = kind<WoundCondition>('WOUNDCONDITION', {
  ...condition,
  carePlanResourceId: text,
  location: concept,
  treatedInCooperation: flag,
});
export const PATIENT_NOTES = kind<StoredNote>('PATIENTNOTE', {
  content: freeText,
  confidentiality: oneOf<ConfidentialityType>('NA', 'C1', 'C2', 'C3', 'C4', 'C5', 'C6'),
});
export const FILE_OPENINGS = kind<FileOpening>('FILEOPENING');
/** Stored under the patient's id. */
export const FORFAITS = kind<Forfait>('FORFAIT');
export const GLOBAL_MEDICAL_FILES = kind<GlobalMedicalFile>('GLOBALMEDICALFILE');
export const NURSE_CONDITIONS = kind<NurseCondition>('NURSECONDITION', condition);
export const GOALS = kind<Goal>('GOAL', {
  lifeCycleStatus: oneOf<LifeCycleStatus>('ACTIVE', 'ON_HOLD', 'COMPLETED'),
  identification: concept,
  startDate: optional(date),
  endDate: optional(date),
});
export const RESULTS = kind<Result>('RESULT', {
  goalResourceId: text,
  status: oneOf<ResultStatus>('SUCCESSFUL', 'PARTIALLY_SUCCESSFUL', 'UNSUCCESSFUL', 'NOT_APPLICABLE'),
  date: optional(date),
});
export const MEETINGS = kind<ConditionMeeting>('MEETING');
export const ALLERGIES = kind<AllergyIntolerance>('ALLERGYINTOLERANCE');
export const QUESTIONNAIRE_RESPONSES = kind<QuestionnaireResponse>('QUESTIONNAIRERESPONSE', {
  questionnaire: text,
  item: listOf(
    record({
      linkId: text,
      type: oneOf<QuestionnaireType>(
        'GROUP',
        'BOOLEAN',
        'TEXT',
        'INTEGER',
        'DECIMAL',
        'CHOICE',
        'QUANTITY',
        'LONG_TEXT',
      ),
    }),
  ),
});
export const CONSENTS = kind<Consent>('CONSENT');
export const EHEALTH_LINKS = kind<TherapeuticLink>('EHEALTHLINK');
export const HUBS_LINKS = kind<TherapeuticLink>('HUBSLINK');
export const MEDICATION_SCHEMES = kind<StoredFile>('MEDICATIONSCHEME');
