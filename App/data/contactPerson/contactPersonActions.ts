import { createAction } from '@reduxjs/toolkit';
import type { ContactPerson } from '#/foundation/records/ContactPerson';

/** Merges people of both kinds into the patient's lists. */
export const updateContactPersonsForPatient = createAction<{ patientId: string; contactPersons: ContactPerson[] }>(
  'contactPerson/updateContactPersonsForPatient',
);
export const deleteContactPersons = createAction<ContactPerson[]>('contactPerson/deleteContactPersons');
