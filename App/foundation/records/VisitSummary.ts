/*
 * Shortens a visit by reducing its patient to five fields. The interventions stay whole and gain a
 * title, and the other fields of the visit are carried over unchanged.
 */
import type { Intervention } from './Intervention';
import type { Patient } from './Patient';
import type { PractitionerRole } from './PractitionerRole';
import { defaultVisit } from './Visit';
import type { Visit } from './Visit';

type VisitSummaryPatient = Pick<Patient, 'resourceId' | 'firstName' | 'lastName' | 'birthDate' | 'gender'>;

interface VisitSummaryIntervention extends Intervention {
  /** The description of the code. */
  title?: string;
}

/** The short form of a visit, for lists. */
export interface VisitSummary extends Omit<Visit, 'patient' | 'interventions'> {
  patient: VisitSummaryPatient;
  interventions: VisitSummaryIntervention[];
}

/**
 * Copies the fields by name, so a full `Patient` passed in loses the rest, such as its addresses.
 */
export const summarizePatient = ({
  resourceId,
  firstName,
  lastName,
  birthDate,
  gender,
}: VisitSummaryPatient): VisitSummaryPatient => ({ resourceId, firstName, lastName, birthDate, gender });

/**
 * Leaves `visit` itself as it was. The id of the intervention request is lifted out of the nested
 * record, and is undefined for an intervention without one.
 */
export const fromVisit = (visit: Visit): VisitSummary => ({
  ...visit,
  patient: summarizePatient(visit.patient),
  interventions: visit.interventions.map(intervention => ({
    ...intervention,
    title: intervention.code.description,
    interventionRequestResourceId: intervention.interventionRequest?.resourceId,
  })),
});

export const defaultVisitSummary = (
  patient: Patient,
  date?: string,
  time?: string,
  executor?: PractitionerRole,
): VisitSummary => fromVisit(defaultVisit(patient, undefined, date, time, executor));
