import { createAction } from '@reduxjs/toolkit';
import type { Patient } from '#/foundation/records/Patient';

/** For a patient found by a search. Ignored if the stored copy is newer. */
export const addOrUpdatePatient = createAction<Patient>('patient/addOrUpdatePatient');
export const updatePatients = createAction<Patient[]>('patient/updatePatients');
export const deletePatients = createAction<{ resourceId?: string }[]>('patient/deletePatients');
