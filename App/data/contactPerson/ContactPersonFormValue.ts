import { ContactPersonType } from '#/foundation/codes/ContactPersonType';
import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import type { TranslationKey } from '#/localisation/i18n';
import { isCareTeamMember } from './ContactPersonUtil';

export interface ContactPersonOption {
  type: ContactPersonType;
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
  contactPersonOption?: ContactPersonOption;
  lastName: string;
  firstName: string;
  nihii?: string;
  telephone: string;
  cellphone: string;
  relation?: ReferenceDataConcept;
  speciality?: ReferenceDataConcept;
}

export function defaultContactPersonFormValue(
  person: ContactPerson | undefined,
  options: ContactPersonOption[],
  relationships: ReferenceDataConcept[],
  specialities: ReferenceDataConcept[],
): ContactPersonFormValue {
  const { lastName = '', firstName = '', telephone = '', cellphone = '' } = person ?? {};
  const value = { lastName, firstName, telephone, cellphone };
  if (!person) {
    return value;
  }
  const contactPersonOption = options.find(({ type }) => type === person.type);
  return isCareTeamMember(person)
    ? {
        ...value,
        contactPersonOption,
        nihii: person.nihii,
        speciality: specialities.find(({ code }) => code === person.speciality),
      }
    : { ...value, contactPersonOption, relation: relationships.find(({ code }) => code === person.relationship) };
}

/** The record to save; nothing while the form lacks what the chosen type needs. */
export function createContactPersonRequest(
  { contactPersonOption, relation, speciality, nihii, ...texts }: ContactPersonFormValue,
  person: ContactPerson | undefined,
  patientResourceId: string,
): ContactPerson | undefined {
  const type = contactPersonOption?.type;
  const { lastName, firstName, telephone, cellphone } = texts;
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
    return { ...common, resourceType, type, nihii, speciality: speciality?.code ?? '', practiceType: 'PRIVATE' };
  }
  return type && relation
    ? { ...common, resourceType: SyncResourceType.RELATEDPERSON, type, relationship: relation.code }
    : undefined;
}
