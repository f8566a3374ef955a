import { createAction } from '@reduxjs/toolkit';
import type { ContactPerson } from '#/foundation/records/ContactPerson';

/** `contactPersons` may contain both related persons and care team members. */
export const updateContactPersonsForPatient = createAction<{ patientId: string; contactPersons: ContactPerson[] }>(
  'contactPerson/updateContactPersonsForPatient',
);
export const deleteContactPersons = createAction<ContactPerson[]>('contactPerson/deleteContactPersons');
