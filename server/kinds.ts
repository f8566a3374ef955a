import type { ExecutedLocationType } from '../App/foundation/codes/ExecutedLocationType.ts';
import type { ReminderStatus } from '../App/foundation/codes/ReminderStatus.ts';
import type { Address } from '../App/foundation/records/Address.ts';
import type { CarePlan } from '../App/foundation/records/CarePlan.ts';
import type { CodeableConcept } from '../App/foundation/records/CodeableConcept.ts';
import type { Condition } from '../App/foundation/records/Condition.ts';
import type { DayPart } from '../App/foundation/records/DayPart.ts';
import type { Document } from '../App/foundation/records/Document.ts';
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
import { kind } from './Store.ts';

interface ContactPerson {
  resourceType: string;
  type: string;
  firstName?: string;
  lastName?: string;
  telephone?: string;
  cellphone?: string;
  patientResourceId: string;
}

export interface RelatedPerson extends ContactPerson {
  relationship?: string;
}

export interface CareTeamMember extends ContactPerson {
  nihii?: string;
  speciality?: string;
  practiceType?: string;
}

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

/** The plan that a request belongs to: plans list their requests when they are read, and hold none themselves. */
export interface PlannedRequest extends InterventionRequest {
  carePlanResourceId?: string;
}

/** Its patient and documents are read from their own records whenever the visit is. */
export interface VisitRecord extends Omit<Visit, 'documents'> {
  /** In the order in which the app sent them. */
  documentResourceIds?: string[];
}

/** A document as it travels: the app knows its visit by another name. */
export interface DocumentRecord extends Omit<Document, 'visitResourceId' | 'resourceId' | 'version'> {
  encounterReferableItem?: { type: string; reference: string };
}

/** The bytes behind an attachment's `fileId`, or behind the photo of the patient whose id it bears. */
export interface StoredFile {
  patientResourceId: string;
  type: string;
  bytes: Buffer;
}

export interface StoredNote extends PatientNote {
  patientResourceId: string;
  /** Who alone may read it while it is confidential. */
  authorRoleId: string;
}

/** That somebody opened a patient's file. */
export interface FileOpening {
  patientResourceId: string;
  accessTime: string;
}

/** By what a patient's care is paid; it bears the patient's id. */
export interface Forfait {
  palliativeCareRequestSummary?: object;
  contractualCareRequestSummaries?: { contractualType: string }[];
}

export interface ConditionMeeting extends Meeting {
  patientResourceId: string;
  conditionResourceId: string;
}

export interface AllergyIntolerance {
  patientResourceId: string;
  code: CodeableConcept;
  categories: ('food' | 'medication' | 'environment' | 'biologic')[];
  asserter?: PractitionerRole;
  reactionManifestation?: CodeableConcept;
  note?: string;
}

/** It bears the patient's id. */
export interface Consent {
  status: 'ABSENT' | 'GIVEN' | 'REVOKED' | 'DECEASED' | 'UNKNOWN';
  signDate?: string;
}

/** It bears the patient's id. */
export interface TherapeuticLink {
  linkType: string;
  startDate: string;
  endDate: string;
  author: string;
}

export interface PatientCarePlan extends CarePlan {
  patientResourceId: string;
}

export const PRACTITIONER_ROLES = kind<PractitionerRole>('PRACTITIONERROLE', ['practitioner']);
export const DAY_PARTS = kind<DayPart>('DAYPART');
export const TOURS = kind<Tour>('TOUR');
export const PATIENTS = kind<Patient>('PATIENT', [
  'firstName',
  'lastName',
  'gender',
  'birthDate',
  'photo',
  'archived',
  'addressList',
]);
export const VISITS = kind<VisitRecord>('VISIT', [
  'patient',
  'date',
  'status',
  'interventions',
  'exceptionalEventType',
  'location',
]);
export const RELATED_PERSONS = kind<RelatedPerson>('RELATEDPERSON', ['resourceType', 'type']);
export const CARE_TEAM_MEMBERS = kind<CareTeamMember>('CARETEAMMEMBER', ['resourceType', 'type']);
export const REMINDERS = kind<StoredReminder>('REMINDER');
export const RESIDENCES = kind<Residence>('RESIDENCE', ['patientResourceId', 'boundsPeriod']);
export const OBSERVATIONS = kind<Observation>('OBSERVATION', ['code']);
export const DOCUMENTS = kind<DocumentRecord>('DOCUMENT', ['title', 'type']);
export const FILES = kind<StoredFile>('FILE');
export const PHOTOS = kind<StoredFile>('PHOTO');
export const INTERVENTION_REQUESTS = kind<PlannedRequest>('INTERVENTIONREQUEST', ['code', 'status']);
export const CARE_PLANS = kind<PatientCarePlan>('CAREPLAN', ['status', 'category']);
export const CONDITIONS = kind<Condition>('CONDITION', ['clinicalStatus']);
export const WOUND_CONDITIONS = kind<WoundCondition>('WOUNDCONDITION', ['clinicalStatus', 'location']);
export const PATIENT_NOTES = kind<StoredNote>('PATIENTNOTE', ['content', 'confidentiality']);
export const FILE_OPENINGS = kind<FileOpening>('FILEOPENING');
export const FORFAITS = kind<Forfait>('FORFAIT');
export const NURSE_CONDITIONS = kind<NurseCondition>('NURSECONDITION', ['clinicalStatus']);
export const GOALS = kind<Goal>('GOAL', ['lifeCycleStatus']);
export const RESULTS = kind<Result>('RESULT', ['goalResourceId', 'status']);
export const MEETINGS = kind<ConditionMeeting>('MEETING');
export const ALLERGIES = kind<AllergyIntolerance>('ALLERGYINTOLERANCE');
export const QUESTIONNAIRE_RESPONSES = kind<QuestionnaireResponse>('QUESTIONNAIRERESPONSE', ['questionnaire', 'item']);
export const CONSENTS = kind<Consent>('CONSENT');
export const EHEALTH_LINKS = kind<TherapeuticLink>('EHEALTHLINK');
export const HUBS_LINKS = kind<TherapeuticLink>('HUBSLINK');
export const MEDICATION_SCHEMES = kind<StoredFile>('MEDICATIONSCHEME');
