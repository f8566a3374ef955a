/*
 * Reads a patient's address, checks whether a patient is already in a list, and turns the data of
 * a card into search criteria. A valid SSIN is enough both to match a patient and to allow a
 * search; otherwise names, gender and birth date have to do it together. The functions keep no
 * state.
 */
import { GenderType } from '#/foundation/codes/GenderType';
import type { EidData } from '#/foundation/records/EidData';
import { defaultPatientDomicile } from '#/foundation/records/Patient';
import type { Patient, PatientAddress, PatientCreateRequest, PatientSearchInfo } from '#/foundation/records/Patient';
import { SsinUtil } from './SsinUtil';
import { hasMinLength, withoutNeedlessBlanks } from './TextUtil';

type Identity = Pick<PatientCreateRequest, 'firstName' | 'lastName' | 'gender' | 'birthDate' | 'ssin'>;

/**
 * The keys are lower case, so a letter has to be lowered before the lookup. `Partial` makes the
 * compiler treat a missing letter as possible.
 */
const GENDER_LETTERS: Partial<Record<string, GenderType>> = {
  v: GenderType.FEMALE,
  f: GenderType.FEMALE,
  w: GenderType.FEMALE,
  m: GenderType.MALE,
  h: GenderType.MALE,
};

/**
 * The first address counts as the domicile. The result is undefined without a patient, without a
 * list and for an empty list.
 */
const getDomicile = (patient?: Pick<Patient, 'addressList'>): PatientAddress | undefined => patient?.addressList?.[0];

/** Returns the gender for the letter on a card, which depends on the language of the card. */
const getGenderType = (letter: string = ''): GenderType => {
  // "F" and "f" both give FEMALE. A missing letter has become '' by now, which matches no key and
  // ends as UNKNOWN.
  const gender = GENDER_LETTERS[letter.toLowerCase()];
  if (gender) {
    return gender;
  }
  console.log(`Gender cannot be mapped for value ${letter.toLowerCase()}, setting to UNKNOWN`);
  return GenderType.UNKNOWN;
};

/**
 * The line break keeps the two names apart: "Anna Maria" + "Peeters" differs from "Anna" + "Maria
 * Peeters", which a space would make equal.
 */
const getNames = ({ firstName, lastName }: Identity): string =>
  [firstName, lastName].map(withoutNeedlessBlanks).join('\n');

export const PatientUtil = {
  getDomicile,
  getGenderType,

  getDomicileOrDefault: (patient?: Pick<Patient, 'addressList'>): PatientAddress =>
    getDomicile(patient) ?? defaultPatientDomicile(),

  isDuplicate: (patient: Identity, patients: readonly Patient[]): boolean =>
    patients.some(
      other =>
        (SsinUtil.isValidSSIN(patient.ssin) && other.ssin === patient.ssin) ||
        (getNames(other) === getNames(patient) &&
          other.gender === patient.gender &&
          other.birthDate === patient.birthDate),
    ),

  /** Whether there is enough to search for. */
  validPatientSearchInfo: ({ firstName, lastName, gender, birthDate, ssin }: PatientSearchInfo): boolean =>
    SsinUtil.isValidSSIN(ssin) ||
    (hasMinLength(2, firstName) && hasMinLength(2, lastName) && hasMinLength(2, gender) && hasMinLength(4, birthDate)),

  /** For a card whose national number matches no patient. */
  mapToSearchInfo: ({ firstName, lastName, gender, ssin }: EidData): PatientSearchInfo => ({
    firstName,
    lastName,
    gender: getGenderType(gender),
    birthDate: SsinUtil.getBirthdateFromSsin(ssin),
  }),
};
