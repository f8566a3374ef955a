import type { Clock } from '../Clock.ts';
import { CARE_TEAM_MEMBERS, FORFAITS, PATIENT_NOTES, RELATED_PERSONS } from '../kinds.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { PractitionerRole } from '../../App/foundation/records/PractitionerRole.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';

/** Contact persons, notes and what the care is paid by. */
export function plantAdministration(store: Store, clock: Clock) {
  const patients = namedPatients(clock);
  const { GOOSSENS, JOZEF_PEETERS, GODELIEVE_PEETERS, LEMAIRE, DECLERCQ, FRANCOTTE, CLAES, BAERT } = patients;

  const relate = (
    { resourceId }: Patient,
    relationship: string,
    [firstName = '', lastName = '']: string[],
    phones = {},
  ) =>
    store.create(RELATED_PERSONS, {
      resourceId: seedId(`relatedPerson/${resourceId}/${firstName}`),
      resourceType: 'RELATEDPERSON',
      type: relationship === 'NEIGHBOUR' ? 'other' : 'family',
      relationship,
      firstName,
      lastName,
      patientResourceId: resourceId,
      ...phones,
    });
  relate(JOZEF_PEETERS, 'SPOUSE', ['Godelieve', 'Peeters']);
  relate(GODELIEVE_PEETERS, 'SPOUSE', ['Jozef', 'Peeters'], { telephone: '02 000 01 02' });
  relate(LEMAIRE, 'DAUGHTER', ['Sabine', 'Lemaire'], { cellphone: '0400 00 20 04' });
  relate(LEMAIRE, 'NEIGHBOUR', ['Willy', 'Ost'], { telephone: '02 000 02 04' });
  relate(DECLERCQ, 'SON', ['Luc', 'Pauwels'], { cellphone: '0400 00 20 08' });
  relate(FRANCOTTE, 'SISTER', ['Odile', 'Françotte'], { telephone: '02 000 02 10' });
  relate(BAERT, 'MOTHER', ['Lotte', 'Baert'], { cellphone: '0400 00 20 12' });

  const addDoctor = ({ resourceId }: Patient, { practitioner, nihii }: PractitionerRole) =>
    store.create(CARE_TEAM_MEMBERS, {
      resourceId: seedId(`careTeamMember/${resourceId}`),
      resourceType: 'CARETEAMMEMBER',
      type: 'caregiver',
      firstName: practitioner.firstName,
      lastName: practitioner.lastName,
      nihii,
      speciality: 'GENERAL_PRACTITIONER',
      practiceType: 'PRIVATE',
      telephone: '02 000 90 00',
      patientResourceId: resourceId,
    });
  [GOOSSENS, JOZEF_PEETERS, LEMAIRE, DECLERCQ].forEach(patient => addDoctor(patient, ROLES.KAREL));
  addDoctor(FRANCOTTE, ROLES.ANNE);

  const note = (
    name: string,
    content: string,
    confidentiality: 'C1' | 'C6',
    { resourceId }: PractitionerRole,
    day: number,
  ) =>
    store.create(PATIENT_NOTES, {
      resourceId: seedId(`patientNote/${name}`),
      patientResourceId: GOOSSENS.resourceId,
      content,
      confidentiality,
      authorRoleId: resourceId,
      registrationDate: `${clock.day(day)}T08:00:00`,
    });
  note('keys', 'De sleutel ligt bij de buren op nummer 6.', 'C6', ROLES.PIETER, -40);
  note('marijke', 'Ze vraagt om haar verjaardag niet te vergeten.', 'C1', ROLES.MARIJKE, -20);
  note('pieter', 'Nog eens navragen of het eten haar smaakt.', 'C1', ROLES.PIETER, -10);

  store.create(FORFAITS, {
    resourceId: GOOSSENS.resourceId,
    contractualCareRequestSummaries: [{ contractualType: 'NONE' }],
  });
  store.create(FORFAITS, { resourceId: CLAES.resourceId, contractualCareRequestSummaries: [{ contractualType: 'B' }] });
  store.create(FORFAITS, { resourceId: FRANCOTTE.resourceId, palliativeCareRequestSummary: {} });
}
