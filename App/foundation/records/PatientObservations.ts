/*
 * Groups a list of observations under the id of their patient.
 */
import type { Observation } from './Observation';

export interface PatientObservations {
  patientId: string;
  observations: Observation[];
}
