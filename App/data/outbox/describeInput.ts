import { selectCountry, selectRelationships, selectSpecialities } from '#/core/referenceData/referenceDataSelectors';
import type { RootState } from '#/core/store/RootState';
import { genderTranslationKeyMapping } from '#/foundation/codes/GenderType';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { exceptionTranslationKeys } from '#/foundation/codes/VisitExceptions';
import type { Address } from '#/foundation/records/Address';
import type { CodeableConcept } from '#/foundation/records/CodeableConcept';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { NihiiUtil } from '#/foundation/util/NihiiUtil';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { PractitionerFormatter } from '#/foundation/util/PractitionerFormatter';
import { i18n, type TranslationKey } from '#/localisation/i18n';
import { optionCareTeam, optionFamily, optionOther } from '#/data/contactPerson/ContactPersonFormValue';

/** A label as in the record's form, and what the nurse reads there. */
type Line = [TranslationKey, string | undefined];

type FieldName<Item> = Item extends unknown ? keyof Item & string : never;
type FieldValue<Item, Name extends string> = Item extends { [Field in Name]?: infer Value } ? Value : never;

/** How each field of a record is listed. Null: the nurse doesn't fill it in, or another field or the row's title tells it. */
type FieldLines<Item> = {
  [Name in FieldName<Item>]-?: null | ((value: FieldValue<Item, Name> | undefined, state: RootState) => Line[]);
};

const text = (label: TranslationKey) => (value?: string) => [[label, value]] as Line[];
const day = (label: TranslationKey) => (value?: string) => text(label)(DateFormatter.formatToStandardDate(value));
const concept = (label: TranslationKey) => (value?: CodeableConcept) => text(label)(value?.codeText);

const join = (...parts: (string | undefined)[]) => parts.filter(part => part?.trim()).join(', ');

const RECORD_FIELDS = {
  resourceId: null,
  version: null,
  createdBy: null,
  createdOn: null,
  updatedBy: null,
  updatedOn: null,
};

function listActs(label: TranslationKey, acts: Intervention[] = [], status?: InterventionStatus): Line {
  const listed = acts.filter(act => !status || act.status === status);
  return [label, join(...listed.map(({ code, note }) => (note ? `${code.description} (${note})` : code.description)))];
}

const VISIT: FieldLines<Visit> = {
  ...RECORD_FIELDS,
  patient: null,
  status: null,
  date: day('date'),
  time: text('visitForm.time'),
  executor: executor => text('visitForm.caretaker')(PractitionerFormatter.formatName(executor)),
  location: location => text('visitForm.location')(location?.description),
  interventions: acts => [
    listActs('visitForm.interventions', acts),
    listActs('visitTabScreen.executed', acts, InterventionStatus.EXECUTED),
    listActs('visitTabScreen.notExecuted', acts, InterventionStatus.NOT_EXECUTED),
  ],
  executionDateTime: value =>
    text('syncScreen.executedAt')(value && DateFormatter.formatToReadableDateTime(DateUtil.newDate(value))),
  identityValidation: value =>
    text('visitTabScreen.identityValidation')(
      value && i18n.t(IdentityValidationUtil.getIdentityValidationTypeTranslationKey(value)),
    ),
  note: text('visitTabScreen.addNotes'),
  documents: (documents = []) =>
    text('visitTabScreen.document')(
      join(...documents.flatMap(({ attachment }) => attachment?.map(({ fileName }) => fileName) ?? [])),
    ),
  exceptionalEventType: value => text('visitTabScreen.exceptions')(value && i18n.t(exceptionTranslationKeys[value])),
  statusReasonCodes: (codes = []) =>
    text('cancelVisitScreen.reasonOfCancel')(join(...codes.map(({ display }) => display))),
  statusReasonCodeText: text('cancelVisitScreen.reasonOfCancel'),
  timePinned: null,
  language: null,
  supervisingNurse: null,
  tourResourceId: null,
  dayPartResourceId: null,
  encounterResourceId: null,
  disallowedActions: null,
};

const PATIENT: FieldLines<Patient> = {
  ...RECORD_FIELDS,
  lastName: text('createPatientForm.lastName'),
  firstName: text('createPatientForm.firstName'),
  ssin: text('createPatientForm.SSIN.label'),
  gender: gender => {
    const label = genderTranslationKeyMapping.find(([code]) => code === gender)?.[1];
    return text('createPatientForm.gender')(label && i18n.t(label));
  },
  birthDate: day('patientDetailScreen.dateOfBirth'),
  telephone: text('patientDetailScreen.telephone'),
  cellphone: text('patientDetailScreen.cellphone'),
  notes: text('patientDetailScreen.notes'),
  addressList: ([domicile, ...others] = [], state) => {
    const format = (address: Address) =>
      join(
        AddressUtil.getAddressStreet(address),
        AddressUtil.getPostalCodeAndCityString(address),
        selectCountry(state)(address.country)?.description,
      );
    return [
      ['patientDetailScreen.domicile', domicile && format(domicile)],
      ...others.map((address): Line => ['patientDetailScreen.careAddress', join(address.description, format(address))]),
    ];
  },
  nickName: null,
  birthPlace: null,
  birthCountry: null,
  email: null,
  nationality: null,
  motherTongue: null,
  recordNumber: null,
  recordLanguage: null,
  deceased: null,
  deceasedDate: null,
  deceasedPlace: null,
  trigram: null,
  photo: null,
  archived: null,
};

const CONTACT_PERSON: FieldLines<ContactPerson> = {
  resourceId: null,
  localId: null,
  version: null,
  patientResourceId: null,
  resourceType: null,
  practiceType: null,
  type: type => {
    const option = [optionCareTeam, optionFamily, optionOther].find(each => each.type === type);
    return text('contactPersonFormScreen.type')(option && i18n.t(option.translation));
  },
  lastName: text('createPatientForm.lastName'),
  firstName: text('createPatientForm.firstName'),
  relationship: (relationship, state) =>
    text('contactPersonFormScreen.relation')(
      selectRelationships(state).find(({ code }) => code === relationship)?.description,
    ),
  speciality: (speciality, state) =>
    text('contactPersonFormScreen.speciality')(
      selectSpecialities(state).find(({ code }) => code === speciality)?.description,
    ),
  nihii: nihii => text('contactPersonFormScreen.riziv.label')(NihiiUtil.format(nihii)),
  telephone: text('contactPersonFormScreen.telephone'),
  cellphone: text('contactPersonFormScreen.cellphone'),
};

const WOUND: FieldLines<WoundCondition> = {
  ...RECORD_FIELDS,
  onsetDate: day('carePlanScreen.woundcareInfo.woundDate'),
  cause: concept('carePlanScreen.woundcareInfo.woundOrigin'),
  identification: concept('carePlanScreen.woundcareInfo.woundType'),
  location: concept('carePlanScreen.woundcareInfo.woundLocation'),
  note: text('carePlanScreen.woundcareInfo.woundDescription'),
  code: null,
  patientResourceId: null,
  carePlanResourceId: null,
  visitResourceId: null,
  category: null,
  clinicalStatus: null,
  verificationStatus: null,
  abatementDate: null,
  treatedInCooperation: null,
  title: null,
  deletable: null,
  registrationDate: null,
  description: null,
  language: null,
  author: null,
  owner: null,
  confidentiality: null,
};

/** Returns a function that lists what differs between a record and its earlier copy, a line for each field. */
const describeFields =
  <Item extends object>(fields: FieldLines<Item>) =>
  (record: Item, former: Item | undefined, state: RootState): string[] => {
    const list = (item: Partial<Item> = {}) =>
      Object.entries(fields).flatMap(([name, describe]) =>
        ((describe as FieldLines<Record<string, unknown>>[string])?.(item[name as keyof Item], state) ?? []).map(
          ([label, value]) => `${i18n.t(label)}: ${value?.trim() || '–'}`,
        ),
      );
    const before = new Set(list(former));
    return [...new Set(list(record))].filter(line => !before.has(line));
  };

export const describeVisit = describeFields(VISIT);
export const describePatient = describeFields(PATIENT);
export const describeContactPerson = describeFields(CONTACT_PERSON);
export const describeWound = describeFields(WOUND);

export function describeObservations(observations: Observation[] = [], former: Observation[] = []): string[] {
  const list = (items: Observation[]) => items.map(item => `${item.codeText}: ${ObservationFormatter.format(item)}`);
  const before = new Set(list(former));
  return list(observations).filter(line => !before.has(line));
}
