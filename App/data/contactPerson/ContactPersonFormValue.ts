/*
 * Converts between a contact person and the values of the form that edits her.
 * `defaultContactPersonFormValue` fills the form, `isCompleteContactPerson` judges the input, and
 * `createContactPersonRequest` builds the record from it. The chosen option decides which fields
 * count: `nihii` and `speciality` for the care team, `relation` for family and others.
 */
import { ContactPersonType } from '#/foundation/codes/ContactPersonType';
import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import { NihiiUtil } from '#/foundation/util/NihiiUtil';
import type { TranslationKey } from '#/localisation/i18n';
import { isCareTeamMember } from './ContactPersonUtil';

export interface ContactPersonOption {
  type: ContactPersonType;
  /**
   * A key, not the text itself, so the constants below don't depend on the language.
   */
  translation: TranslationKey;
}

export const optionCareTeam: ContactPersonOption = {
  type: ContactPersonType.CARE_TEAM,
  translation: 'contactPersonFormScreen.careTeam',
};
export const optionFamily: ContactPersonOption = {
  type: ContactPersonType.FAMILY,
  translation: 'contactPersonFormScreen.family',
};
export const optionOther: ContactPersonOption = {
  type: ContactPersonType.OTHER,
  translation: 'contactPersonFormScreen.other',
};

export interface ContactPersonFormValue {
  /**
   * Undefined until a type is chosen, and also when the person's type isn't among the options
   * offered.
   */
  contactPersonOption?: ContactPersonOption;
  lastName: string;
  firstName: string;
  nihii?: string;
  telephone: string;
  cellphone: string;
  relation?: ReferenceDataConcept;
  speciality?: ReferenceDataConcept;
}

/** Keeps a code that isn't in the list: saving another field would otherwise clear it. */
const findConcept = (concepts: ReferenceDataConcept[], code?: string): ReferenceDataConcept | undefined =>
  concepts.find(concept => concept.code === code) ?? (code ? { code, description: code } : undefined);

/**
 * Also works when a list lacks the person's code: the speciality `X` then becomes a concept with
 * `X` as both code and description.
 */
export function defaultContactPersonFormValue(
  person: ContactPerson | undefined,
  options: ContactPersonOption[],
  relationships: ReferenceDataConcept[],
  specialities: ReferenceDataConcept[],
): ContactPersonFormValue {
  // The defaults replace only undefined, so the text fields start as empty strings for a new
  // person.
  const { lastName = '', firstName = '', telephone = '', cellphone = '' } = person ?? {};
  const value = { lastName, firstName, telephone, cellphone };
  if (!person) {
    // No type is chosen for a new person, so the form counts as incomplete until the nurse picks
    // one.
    return value;
  }
  // Takes the object from `options` itself, so the value is identical to one of the choices
  // offered.
  const contactPersonOption = options.find(({ type }) => type === person.type);
  return isCareTeamMember(person)
    ? {
        ...value,
        contactPersonOption,
        nihii: person.nihii,
        speciality: findConcept(specialities, person.speciality),
      }
    : { ...value, contactPersonOption, relation: findConcept(relationships, person.relationship) };
}

/** Some relationships are only for family members, others only for other contacts. */
export const isUsableRelationship =
  (type: ContactPersonType) =>
  ({ properties }: ReferenceDataConcept): boolean =>
    !properties?.familyStatus || properties.familyStatus === (type === ContactPersonType.FAMILY ? '1' : '0');

/** Returns whether all required fields are valid. The numbers of `practitionerRoles` are refused. */
export function isCompleteContactPerson(
  { contactPersonOption, lastName, firstName, relation, nihii }: ContactPersonFormValue,
  practitionerRoles: readonly PractitionerRole[],
): boolean {
  // These are required for each type, while the telephone numbers may stay empty.
  if (!contactPersonOption || !lastName || !firstName) {
    return false;
  }
  // `validateNihii` returns a text, and an empty one means that the number is valid. A care team
  // member needs no speciality, whereas the other types need a relation.
  return contactPersonOption.type === ContactPersonType.CARE_TEAM
    ? NihiiUtil.validateNihii(nihii, practitionerRoles) === ''
    : relation !== undefined;
}

/** Returns the record to save, or undefined when a required field is empty. */
export function createContactPersonRequest(
  { contactPersonOption, relation, speciality, nihii, ...texts }: ContactPersonFormValue,
  person: ContactPerson | undefined,
  patientResourceId: string,
): ContactPerson | undefined {
  const type = contactPersonOption?.type;
  const { lastName, firstName, telephone, cellphone } = texts;
  // Ids and version come from the opened person, as the form doesn't hold them. Losing them would
  // cut the tie with the stored record. A new person starts at version 0 without ids.
  const common = {
    version: person?.version ?? 0,
    firstName,
    lastName,
    telephone,
    cellphone,
    patientResourceId,
    resourceId: person?.resourceId,
    localId: person?.localId,
  };
  if (type === ContactPersonType.CARE_TEAM) {
    const { CARETEAMMEMBER: resourceType } = SyncResourceType;
    // A speciality that was left open is sent as an empty code. The number isn't checked here, but
    // in `isCompleteContactPerson`.
    return { ...common, resourceType, type, nihii, speciality: speciality?.code ?? '', practiceType: 'PRIVATE' };
  }
  // Without a type or a relation there is no record to build, so the result is undefined.
  return type && relation
    ? { ...common, resourceType: SyncResourceType.RELATEDPERSON, type, relationship: relation.code }
    : undefined;
}
