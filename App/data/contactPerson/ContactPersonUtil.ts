/*
 * Keeps the contact persons of several patients, with one entry per patient, without changing
 * existing objects. Loaded lists replace what is stored, single persons are merged in, and deleted
 * ones are filtered out. All of this relies on `isSamePerson`, which matches by server id or local
 * id, so a person added on the device is still recognised when the server's copy arrives. Changes
 * to one patient go through `changePatient`, which creates her entry if needed.
 */
import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { CareTeamMember, ContactPerson, RelatedPerson } from '#/foundation/records/ContactPerson';
import { isNotBlank } from '#/foundation/util/TextUtil';

export interface ContactPersons {
  relatedPersons: RelatedPerson[];
  careTeamMembers: CareTeamMember[];
}

interface PatientContactPersons {
  patientId: string;
  contactPersons: ContactPersons;
}

/**
 * An array in spite of its name. An entry with empty lists differs from no entry: only the first
 * says that something was stored for the patient.
 */
export type ContactPersonMap = PatientContactPersons[];

type PersonIds = Pick<ContactPerson, 'resourceId' | 'localId'>;

/**
 * Looks at `resourceType`, not at `type`. As a type guard it also narrows the person for the
 * caller.
 */
export const isCareTeamMember = (person: ContactPerson): person is CareTeamMember =>
  person.resourceType === SyncResourceType.CARETEAMMEMBER;

/**
 * One shared id is enough: `{ localId: 'a' }` and `{ resourceId: 'r', localId: 'a' }` are the same
 * person. Blank ids don't count, otherwise two new persons without a `resourceId` would be taken
 * for one.
 */
const isSamePerson = (one: PersonIds, other: PersonIds): boolean =>
  (isNotBlank(one.resourceId) && one.resourceId === other.resourceId) ||
  (isNotBlank(one.localId) && one.localId === other.localId);

/**
 * Keeps the `localId` of a person who was added on this device: open screens refer to it, and saving her again without
 * it would add her a second time.
 */
const withLocalId = <Person extends ContactPerson>(person: Person, stored: readonly Person[]): Person => {
  // The person's own `localId` goes first. A copy with only `resourceId` `r` gets the `localId` of
  // the stored person with that id.
  const localId = person.localId ?? stored.find(other => isSamePerson(other, person))?.localId;
  return localId ? { ...person, localId } : person;
};

/** Replaces the stored copies of these persons and appends new ones, without duplicates. */
const mergePersons = <Person extends ContactPerson>(stored: Person[], persons: Person[]): Person[] =>
  persons.reduce((list, person) => {
    const index = list.findIndex(other => isSamePerson(other, person));
    // Has to search `list` while the old copy is still in it, since that is where the `localId`
    // comes from.
    const merged = withLocalId(person, list);
    // The merged person takes the place of the first match, so the order stays. One person can
    // match two copies: if `{ localId: 'a' }` and `{ resourceId: 'r' }` are stored, a person with
    // both ids replaces the first, and the filter drops the second.
    return index < 0
      ? [...list, merged]
      : [...list.slice(0, index), merged, ...list.slice(index + 1).filter(other => !isSamePerson(other, merged))];
  }, stored);

function removePersons(
  { relatedPersons, careTeamMembers }: ContactPersons,
  persons: readonly PersonIds[],
): ContactPersons {
  // Matches on either id, so it also removes a stored copy that has only one of them.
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
  // A patient without an entry starts from empty lists, so `change` needn't handle that case.
  const entry = { patientId, contactPersons: change(present ?? { relatedPersons: [], careTeamMembers: [] }) };
  // An existing entry is replaced in its own position and a new one is appended, so a patient
  // doesn't get a second entry.
  return present ? map.map(other => (other.patientId === patientId ? entry : other)) : [...map, entry];
}

/** Functions return a new map in which the entries of other patients stay the same objects. */
export const ContactPersonUtil = {
  getContactPersonsForPatient,

  findPerson: (map: ContactPersonMap, patientId: string, person: PersonIds): ContactPerson | undefined => {
    // The defaults cover a patient without an entry, for whom nobody is found.
    const { relatedPersons = [], careTeamMembers = [] } = getContactPersonsForPatient(map, patientId) ?? {};
    return [...careTeamMembers, ...relatedPersons].find(other => isSamePerson(other, person));
  },

  // Expects the complete list: stored persons who aren't in it disappear. The care team members
  // stay as they are.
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

  /** `persons` may contain both related persons and care team members. */
  updateContactPersons: (map: ContactPersonMap, patientId: string, persons: ContactPerson[]): ContactPersonMap =>
    changePatient(map, patientId, ({ relatedPersons, careTeamMembers }) => ({
      relatedPersons: mergePersons(
        relatedPersons,
        persons.filter(person => !isCareTeamMember(person)),
      ),
      careTeamMembers: mergePersons(careTeamMembers, persons.filter(isCareTeamMember)),
    })),

  /** Keeps the patient's entry even if it becomes empty: her lists have been loaded. */
  deleteContactPerson: (map: ContactPersonMap, patientId: string, person: PersonIds): ContactPersonMap =>
    getContactPersonsForPatient(map, patientId)
      ? changePatient(map, patientId, present => removePersons(present, [person]))
      : map,

  /** Also removes entries that become empty. */
  deleteContactPersons: (map: ContactPersonMap, persons: ContactPerson[]): ContactPersonMap => {
    // Compares `patientResourceId` of the persons with `patientId` of the entries, so both must
    // hold the same kind of id.
    const patientIds = new Set(persons.map(({ patientResourceId }) => patientResourceId));
    return map.flatMap(entry => {
      if (!patientIds.has(entry.patientId)) {
        // Returns the same object, so code that compares references sees no change for this
        // patient.
        return entry;
      }
      const contactPersons = removePersons(entry.contactPersons, persons);
      const isEmpty = contactPersons.relatedPersons.length + contactPersons.careTeamMembers.length === 0;
      // `flatMap` drops an entry for which an empty array is returned. If a patient's only contact
      // person is deleted, the count is 0 and `getContactPersonsForPatient` gives undefined from
      // then on.
      return isEmpty ? [] : { ...entry, contactPersons };
    });
  },
};
