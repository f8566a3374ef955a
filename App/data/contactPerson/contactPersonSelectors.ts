import type { RootState } from '#/core/store/RootState';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import { ContactPersonUtil } from './ContactPersonUtil';

/** Returns undefined when the patient's lists were never loaded. */
export const selectContactPersons = ({ contactPerson }: RootState, patientId: string) =>
  ContactPersonUtil.getContactPersonsForPatient(contactPerson.contactPersonMap, patientId);

interface ContactPersonQuery {
  patientId: string;
  /** The `resourceId`, or the `localId` of a person who isn't on the server yet. */
  contactPersonId?: string;
}

export const selectContactPerson = (
  { contactPerson }: RootState,
  { patientId, contactPersonId }: ContactPersonQuery,
): ContactPerson | undefined =>
  ContactPersonUtil.findPerson(contactPerson.contactPersonMap, patientId, {
    resourceId: contactPersonId,
    localId: contactPersonId,
  });
