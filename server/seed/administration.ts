/*
 * Seeds the people around the named patients, notes, payment data and global medical files. Local
 * helpers each create one record, and the calls below them hold the data. Ids come from seedId
 * with a descriptive path, or are the patient's own id where one record per patient is enough. The
 * closing loop reads PATIENTS from the store, so patients have to be stored before this runs.
 */
import type { Clock } from '../Clock.ts';
import {
  CARE_TEAM_MEMBERS,
  FORFAITS,
  GLOBAL_MEDICAL_FILES,
  PATIENT_NOTES,
  PATIENTS,
  RELATED_PERSONS,
} from '../kinds.ts';
import type { CareTeamMember } from '../../App/foundation/records/ContactPerson.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { PractitionerRole } from '../../App/foundation/records/PractitionerRole.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';

/**
 * Any relationship not listed here is stored as family, a misspelt one included.
 */
const NO_FAMILY = ['NEIGHBOUR', 'FRIEND', 'ADMINISTRATOR', 'OTHER'];

/** Adds contact persons, notes and who pays for the care. */
export function addAdministration(store: Store, clock: Clock) {
  const patients = namedPatients(clock);
  const { GOOSSENS, JOZEF_PEETERS, GODELIEVE_PEETERS, LEMAIRE, DECLERCQ, FRANCOTTE, CLAES, BAERT } = patients;
  const { WOUTERS, DESMET, MAES, BENHADDOU, VERBEKE } = patients;

  // The id is built from the patient and the first name, so relations of one patient need
  // different first names, as Sabine and Willy have for LEMAIRE.
  const relate = (
    { resourceId }: Patient,
    relationship: string,
    [firstName = '', lastName = '']: string[],
    phones = {},
  ) =>
    store.create(RELATED_PERSONS, {
      resourceId: seedId(`relatedPerson/${resourceId}/${firstName}`),
      resourceType: 'RELATEDPERSON',
      type: NO_FAMILY.includes(relationship) ? 'other' : 'family',
      relationship,
      firstName,
      lastName,
      patientResourceId: resourceId,
      ...phones,
    });
  // A relation belongs to one patient, so the couple takes two records, one from each side.
  relate(JOZEF_PEETERS, 'SPOUSE', ['Godelieve', 'Peeters']);
  relate(GODELIEVE_PEETERS, 'SPOUSE', ['Jozef', 'Peeters'], { telephone: '02 000 01 02' });
  relate(LEMAIRE, 'DAUGHTER', ['Sabine', 'Lemaire'], { cellphone: '0400 00 20 04' });
  relate(LEMAIRE, 'NEIGHBOUR', ['Willy', 'Ost'], { telephone: '02 000 02 04' });
  relate(DECLERCQ, 'SON', ['Luc', 'Pauwels'], { cellphone: '0400 00 20 08' });
  relate(FRANCOTTE, 'SISTER', ['Odile', 'Françotte'], { telephone: '02 000 02 10' });
  relate(BAERT, 'MOTHER', ['Lotte', 'Baert'], { cellphone: '0400 00 20 12' });
  relate(WOUTERS, 'FRIEND', ['Johan', 'Lievens'], { cellphone: '0400 00 20 09' });
  relate(DESMET, 'ADMINISTRATOR', ['Katrien', 'Moens'], { telephone: '02 000 02 06', cellphone: '0400 00 20 06' });
  relate(CLAES, 'OTHER', ['Zuster', 'Bernadette'], { telephone: '02 000 02 14' });

  // The id path holds the patient and the speciality, so a second physiotherapist for DECLERCQ
  // would ask for the same id as the first. The member's fields replace the defaults above them,
  // while patientResourceId comes last and can't be overridden.
  const addCaregiver = ({ resourceId }: Patient, speciality: string, member: Partial<CareTeamMember>) =>
    store.create(CARE_TEAM_MEMBERS, {
      resourceId: seedId(`careTeamMember/${resourceId}/${speciality}`),
      resourceType: 'CARETEAMMEMBER',
      type: 'caregiver',
      speciality,
      practiceType: 'PRIVATE',
      firstName: '',
      lastName: '',
      ...member,
      patientResourceId: resourceId,
    });
  // Takes the names and nihii from the role, so that the care team entry agrees with ROLES. The
  // telephone number is the same for each doctor.
  const addDoctor = (patient: Patient, { practitioner: { firstName, lastName }, nihii }: PractitionerRole) =>
    addCaregiver(patient, 'GENERAL_PRACTITIONER', { firstName, lastName, nihii, telephone: '02 000 90 00' });
  [GOOSSENS, JOZEF_PEETERS, LEMAIRE, DECLERCQ].forEach(patient => addDoctor(patient, ROLES.KAREL));
  addDoctor(FRANCOTTE, ROLES.ANNE);
  addCaregiver(DECLERCQ, 'PHYSIOTHERAPIST', { firstName: 'Tine', lastName: 'Baeten', cellphone: '0400 00 91 01' });
  addCaregiver(DECLERCQ, 'HOME_HELP', { firstName: 'Sofie', lastName: 'Callens', telephone: '02 000 91 02' });
  addCaregiver(CLAES, 'PHARMACIST', { firstName: 'Marc', lastName: 'Hellinckx', telephone: '02 000 91 03' });

  // The name serves only to build the id. Its path has no patient in it, so a name must be unique
  // across all patients, not just within one.
  const note = (
    patient: Patient,
    name: string,
    content: string,
    confidentiality: 'C1' | 'C6',
    { resourceId }: PractitionerRole,
    day: number,
  ) =>
    store.create(PATIENT_NOTES, {
      resourceId: seedId(`patientNote/${name}`),
      patientResourceId: patient.resourceId,
      content,
      confidentiality,
      authorRoleId: resourceId,
      registrationDate: `${clock.day(day)}T08:00:00`,
    });
  note(GOOSSENS, 'keys', 'De sleutel ligt bij de buren op nummer 6.', 'C6', ROLES.PIETER, -40);
  note(GOOSSENS, 'marijke', 'Ze vraagt om haar verjaardag niet te vergeten.', 'C1', ROLES.MARIJKE, -20);
  note(GOOSSENS, 'pieter', 'Nog eens navragen of het eten haar smaakt.', 'C1', ROLES.PIETER, -10);
  note(CLAES, 'singing', 'She stays calm while somebody sings.', 'C6', ROLES.RUTH, -30);
  note(LEMAIRE, 'dog', 'The dog wants to be greeted first.', 'C6', ROLES.RUTH, -50);

  // The patient's id is also the record's id, so everything about one patient goes into a single
  // call. An empty object marks palliative care and undefined its absence: FRANCOTTE has that mark
  // and no contractual types, DESMET has both.
  const pay = ({ resourceId }: Patient, contractualTypes: string[], isPalliative = false) =>
    store.create(FORFAITS, {
      resourceId,
      palliativeCareRequestSummary: isPalliative ? {} : undefined,
      contractualCareRequestSummaries: contractualTypes.map(contractualType => ({ contractualType })),
    });
  pay(GOOSSENS, ['NONE']);
  pay(DECLERCQ, ['A']);
  pay(CLAES, ['B']);
  pay(FRANCOTTE, [], true);
  pay(DESMET, ['C'], true);
  // An old request that overlaps with the new one.
  pay(JOZEF_PEETERS, ['A', 'B']);

  const organization = { name: 'Wijkgezondheidscentrum De Brug' };
  // These patients get no record at all, rather than one with an empty holder.
  const withoutFile = [MAES, VERBEKE].map(({ resourceId }) => resourceId);
  const withOrganization = [BENHADDOU, DECLERCQ].map(({ resourceId }) => resourceId);
  // Covers all stored patients, not just the named ones. The holder is KAREL, or ANNE for a
  // patient whose recordLanguage is 'fr', but an organization takes precedence over both.
  for (const { resourceId, recordLanguage } of store.all(PATIENTS)) {
    const { firstName, lastName } = (recordLanguage === 'fr' ? ROLES.ANNE : ROLES.KAREL).practitioner;
    const holder = withOrganization.includes(resourceId) ? { organization } : { practitioner: { firstName, lastName } };
    if (!withoutFile.includes(resourceId)) {
      store.create(GLOBAL_MEDICAL_FILES, { resourceId, holder });
    }
  }
}
