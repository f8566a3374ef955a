import type { ExecutedLocation } from '../App/foundation/records/ExecutedLocation.ts';
import type { Patient } from '../App/foundation/records/Patient.ts';
import { RESIDENCES } from './kinds.ts';
import { PRACTICE_ROOMS } from './seed/practiceRooms.ts';
import type { Store } from './Store.ts';

export const domicile = ({ resourceId, addressList: [first] }: Patient): ExecutedLocation => {
  const { street, number, box, room, postalCode, city, country } = first ?? {};
  return {
    resourceId,
    type: 'DOMICILE',
    address: first && { street, number, box, room, postalCode, city, country },
    description: first?.description ?? 'Domicilie',
    automaticLocation: false,
  };
};

/** The places where a patient can be cared for on that date: at home, where else the patient stays, the practice. */
export function locationsOf(store: Store, patient: Patient, date: string): ExecutedLocation[] {
  const residences = store
    .all(RESIDENCES)
    .filter(
      ({ patientResourceId, boundsPeriod: { startDate, endDate = date } }) =>
        patientResourceId === patient.resourceId && startDate <= date && date <= endDate,
    )
    .map(({ resourceId, category, address, name = '' }) => ({
      resourceId,
      type: category,
      address,
      description: name,
      automaticLocation: false,
    }));
  return [...(patient.addressList.length > 0 ? [domicile(patient)] : []), ...residences, ...PRACTICE_ROOMS];
}

/** Where a patient is expected on that date: a temporary stay takes precedence over the domicile. */
export function automaticLocation(store: Store, patient: Patient, date: string): ExecutedLocation {
  const residence = locationsOf(store, patient, date).find(({ type }) => type?.startsWith('RESIDENCE_'));
  return { ...(residence ?? domicile(patient)), automaticLocation: true };
}
