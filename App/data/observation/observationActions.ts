import { createAction } from '@reduxjs/toolkit';
import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';

/** For observations read from the server. The nurse's own changes go through the thunks. */
export const updateObservations = createAction<PatientObservations>('observation/updateObservations');
export const deleteObservations = createAction<Observation[]>('observation/deleteObservations');
