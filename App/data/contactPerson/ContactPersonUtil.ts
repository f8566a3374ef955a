import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { CareTeamMember, ContactPerson, RelatedPerson } from '#/foundation/records/ContactPerson';
import { isNotBlank } from '#/foundation/util/TextUtil';

export interface ContactPersons {
  relatedPersons: RelatedPerson[];
  careTeamMembers: CareTeamMember[];
}

export interface PatientContactPersons {
  patientId: string;
  contactPersons: ContactPersons;
}

/** At most one entry for each patient. */
export type ContactPersonMap = PatientContactPersons[];

type PersonIds = Pick<ContactPerson, 'resourceId' | 'localId'>;

export const isCareTeamMember = (person: ContactPerson): person is CareTeamMember =>
  person.resourceType === SyncResourceType.CARETEAMMEMBER;

const isSamePerson = (one: PersonIds, other: PersonIds): boolean =>
  (isNotBlank(one.resourceId) && one.resourceId === other.resourceId) ||
  (isNotBlank(one.localId) && one.localId === other.localId);

/**
 * The server's copy of a person who was added on this device keeps the id by which open screens know her; without it,
 * saving her again would add her a second time.
 */
const withLocalId = <Person extends ContactPerson>(person: Person, stored: readonly Person[]): Person => {
  const localId = person.localId ?? stored.find(other => isSamePerson(other, person))?.localId;
  return localId ? { ...person, localId } : person;
};

/** Each person takes the place of her stored copy or is added at the end; nobody stands there twice. */
const mergePersons = <Person extends ContactPerson>(stored: Person[], persons: Person[]): Person[] =>
  persons.reduce((list, person) => {
    const index = list.findIndex(other => isSamePerson(other, person));
    const merged = withLocalId(person, list);
    return index < 0
      ? [...list, merged]
      : [...list.slice(0, index), merged, ...list.slice(index + 1).filter(other => !isSamePerson(other, merged))];
  }, stored);

/** From both lists. */
function removePersons(
  { relatedPersons, careTeamMembers }: ContactPersons,
  persons: readonly PersonIds[],
): ContactPersons {
  const stays = (person: ContactPerson) => !persons.some(other => isSamePerson(person, other));
  return { relatedPersons: relatedPersons.filter(stays), careTeamMembers: careTeamMembers.filter(stays) };
}

const getContactPersonsForPatient = (map: ContactPersonMap, patientId: string): ContactPersons | undefined =>
  map.find(entry => entry.patientId === patientId)?.contactPersons;

function changePatient(
  map: ContactPersonMap,
  patientId: string,
  change: (present: ContactPersons) => ContactPersons,
): ContactPersonMap {
  const present = getContactPersonsForPatient(map, patientId);
  const entry = { patientId, contactPersons: change(present ?? { relatedPersons: [], careTeamMembers: [] }) };
  return present ? map.map(other => (other.patientId === patientId ? entry : other)) : [...map, entry];
}

/** Each takes the stored map and gives a new one, in which the entries of other patients are the same objects. */
export const ContactPersonUtil = {
  getContactPersonsForPatient,

  findPerson: (map: ContactPersonMap, patientId: string, person: PersonIds): ContactPerson | undefined => {
    const { relatedPersons = [], careTeamMembers = [] } = getContactPersonsForPatient(map, patientId) ?? {};
    return [...relatedPersons, ...careTeamMembers].find(other => isSamePerson(other, person));
  },

  setRelatedPersons: (map: ContactPersonMap, patientId: string, relatedPersons: RelatedPerson[]): ContactPersonMap =>
    changePatient(map, patientId, present => ({
      ...present,
      relatedPersons: relatedPersons.map(person => withLocalId(person, present.relatedPersons)),
    })),

  setCareTeamMembers: (map: ContactPersonMap, patientId: string, careTeamMembers: CareTeamMember[]): ContactPersonMap =>
    changePatient(map, patientId, present => ({
      ...present,
      careTeamMembers: careTeamMembers.map(person => withLocalId(person, present.careTeamMembers)),
    })),

  /** People of both kinds. */
  updateContactPersons: (map: ContactPersonMap, patientId: string, persons: ContactPerson[]): ContactPersonMap =>
    changePatient(map, patientId, ({ relatedPersons, careTeamMembers }) => ({
      relatedPersons: mergePersons(
        relatedPersons,
        persons.filter(person => !isCareTeamMember(person)),
      ),
      careTeamMembers: mergePersons(careTeamMembers, persons.filter(isCareTeamMember)),
    })),

  /** The patient's entry stays, also without anybody in it. */
  deleteContactPerson: (map: ContactPersonMap, patientId: string, person: PersonIds): ContactPersonMap =>
    getContactPersonsForPatient(map, patientId)
      ? changePatient(map, patientId, present => removePersons(present, [person]))
      : map,

  /** From all patients; entries left without anybody go too. */
  deleteContactPersons: (map: ContactPersonMap, persons: ContactPerson[]): ContactPersonMap => {
    const patientIds = new Set(persons.map(({ patientResourceId }) => patientResourceId));
    return map.flatMap(entry => {
      if (!patientIds.has(entry.patientId)) {
        return entry;
      }
      const contactPersons = removePersons(entry.contactPersons, persons);
      const isEmpty = contactPersons.relatedPersons.length + contactPersons.careTeamMembers.length === 0;
      return isEmpty ? [] : { ...entry, contactPersons };
    });
  },
};
