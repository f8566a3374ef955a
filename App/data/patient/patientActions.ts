import { createAction } from '@reduxjs/toolkit';
import type { Patient } from '#/foundation/records/Patient';

/** A patient whom a search found; a newer copy on this device stays. */
export const addOrUpdatePatient = createAction<Patient>('patient/addOrUpdatePatient');
export const updatePatients = createAction<Patient[]>('patient/updatePatients');
export const deletePatients = createAction<{ resourceId?: string }[]>('patient/deletePatients');
