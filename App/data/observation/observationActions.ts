import { createAction } from '@reduxjs/toolkit';
import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';

/** Observations as the server has them now. Those of the nurse go through the operations. */
export const updateObservations = createAction<PatientObservations>('observation/updateObservations');
export const deleteObservations = createAction<Observation[]>('observation/deleteObservations');
