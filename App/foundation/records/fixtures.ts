/*
 * Builds a nurse, a patient, an intervention and a visit that passes the schema for planning. The
 * functions make a new object and spread `changes` last, so an override replaces a whole field,
 * nested records included, and an explicit undefined clears it.
 */
import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import { GenderType } from '#/foundation/codes/GenderType';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitExceptions } from '#/foundation/codes/VisitExceptions';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Intervention } from './Intervention';
import type { Patient } from './Patient';
import type { PractitionerRole } from './PractitionerRole';
import type { Visit } from './Visit';

// Valid records for tests, which can override any field.

/** Schemas require ids of 36 characters. */
export const id = (name: string): string => name.padEnd(36, '-');

/**
 * This is one object, shared by the tests that import it, so copy it with a spread instead of
 * changing it.
 */
export const aNurse: PractitionerRole = {
  resourceId: id('role'),
  version: 1,
  practitioner: { resourceId: id('nurse'), version: 1, firstName: 'Lies', lastName: 'Claes' },
};

/**
 * Has no `ssin`, which the identity check of a visit reads as a blank number.
 */
export const aPatient = (changes: Partial<Patient> = {}): Patient => ({
  resourceId: id('patient'),
  version: 1,
  firstName: 'Jan',
  lastName: 'Peeters',
  gender: GenderType.MALE,
  birthDate: '1950-03-04',
  photo: false,
  archived: false,
  addressList: [],
  ...changes,
});

export const anIntervention = (changes: Partial<Intervention> = {}): Intervention => ({
  resourceId: id('intervention'),
  code: { code: 'TOILET', description: 'Toilet', nameCode: 'T', tarificationCode: '425110' },
  status: InterventionStatus.PLANNED,
  ...changes,
});

/**
 * The date is the day on which Visit.test.ts stops its clock; at another time, the date rules may
 * refuse this visit. Its care act is planned, so it suits planning and not executing.
 */
export const aVisit = (changes: Partial<Visit> = {}): Visit => ({
  resourceId: id('visit'),
  version: 1,
  patient: aPatient(),
  executor: aNurse,
  status: VisitStatus.PLANNED,
  date: '2026-03-10',
  time: '08:30',
  interventions: [anIntervention()],
  exceptionalEventType: VisitExceptions.NONE,
  location: { type: ExecutedLocationType.DOMICILE, description: 'Thuis', automaticLocation: true },
  ...changes,
});
