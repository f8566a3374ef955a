/*
 * Describes a patient, the request for a new one and the criteria to search for one, with their
 * empty starting values and the yup schemas. The schema for a new patient is derived from the one
 * for a known patient, so a rule added there applies to both. The schemas are functions because
 * most messages are translated while a schema is built; one that is kept would hold on to the old
 * language.
 */
import { array, string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { GenderType } from '#/foundation/codes/GenderType';
import {
  defaultBooleanSchema,
  defaultDateTypeSchema,
  defaultNumberSchema,
  defaultResourceIdSchema,
  defaultStringSchema,
  requiredBooleanSchema,
  requiredStringSchema,
  requiredTypedTextSchema,
} from '#/foundation/schema/schemaBuilders';
import { ssinSchema } from '#/foundation/schema/ssinSchema';
import { DateUtil } from '#/foundation/util/DateUtil';
import { BELGIUM, defaultAddress, newAddressValidation } from './Address';
import type { Address } from './Address';
import { domainBaseTypeValidation } from './DomainBaseType';
import type { DomainBaseType } from './DomainBaseType';

export interface PatientAddress extends Address {
  description: string;
  startDate?: string;
  endDate?: string;
}

export interface Patient extends DomainBaseType {
  firstName: string;
  lastName: string;
  nickName?: string;
  gender: GenderType;
  /** "yyyy-MM-dd", or "yyyy-MM" or "yyyy" when the day or the month isn't known. */
  birthDate: string;
  birthPlace?: string;
  birthCountry?: string;
  telephone?: string;
  cellphone?: string;
  email?: string;
  /** A code of the nationalities list. */
  nationality?: string;
  motherTongue?: string;
  notes?: string;
  /** National number, 11 digits. */
  ssin?: string;
  recordNumber?: string;
  recordLanguage?: string;
  deceased?: boolean;
  deceasedDate?: string;
  deceasedPlace?: string;
  trigram?: string;
  photo: boolean;
  archived: boolean;
  /** The first one is the domicile. */
  addressList: PatientAddress[];
}

/** A patient that the server doesn't know yet. */
export type PatientCreateRequest = Omit<Patient, 'resourceId' | 'version' | 'gender'> &
  Partial<Pick<Patient, 'resourceId' | 'version' | 'gender'>>;

/**
 * An empty text means that a criterion isn't filled in, which is why `gender` accepts one too.
 */
export interface PatientSearchInfo {
  firstName?: string;
  lastName?: string;
  gender?: GenderType | '';
  birthDate?: string;
  ssin?: string;
}

/**
 * The default parameter only replaces undefined; `||` also replaces an empty country.
 */
export const defaultPatientDomicile = (country: string = BELGIUM): PatientAddress => ({
  ...defaultAddress(country || BELGIUM),
  description: 'Domicilie',
});

/**
 * Not valid yet: the names, the birth date and the gender, which is left out here, must still be
 * filled in. The empty national number may stay.
 */
export const defaultPatientCreateRequest = (): PatientCreateRequest => ({
  archived: false,
  photo: false,
  addressList: [defaultPatientDomicile()],
  birthDate: '',
  lastName: '',
  firstName: '',
  ssin: '',
});

export const defaultPatientSearchInfo = (): PatientSearchInfo => ({
  firstName: '',
  lastName: '',
  gender: '',
  birthDate: '',
  ssin: '',
});

/**
 * The description is required on top of the rules for a new address; `defaultPatientDomicile`
 * already fills it in.
 */
export const patientAddressValidation = () =>
  newAddressValidation().shape({
    description: requiredStringSchema(),
    startDate: defaultStringSchema(),
    endDate: defaultStringSchema(),
  });

/**
 * Gives at most one error from its own test. The birth date check goes first and its message wins;
 * the general date schema only judges what that check lets through. With today at 2026-03-02,
 * "2026-03-03" therefore gets the message about the future, not the one about an invalid date.
 */
const birthDateSchema = () =>
  requiredStringSchema().test('validBirthDate', (birthDate, context) => {
    if (!birthDate) {
      return true; // The other rule reports it.
    }
    const error =
      DateUtil.validateBirthDate(birthDate) ||
      (defaultDateTypeSchema().isValidSync(birthDate) ? '' : 'createPatientForm.birthDate.invalidError');
    // An empty text means that neither check objected. Otherwise `error` is a translation key,
    // looked up during the validation itself.
    return error === '' || context.createError({ message: i18n.t(error) });
  });

/**
 * `required` refuses a missing address list but accepts an empty one, so code that takes the first
 * address as the domicile must expect none. For the gender, `oneOf` lets undefined pass and
 * `required` catches it.
 */
export const patientValidation = () =>
  domainBaseTypeValidation().shape({
    firstName: requiredTypedTextSchema(),
    lastName: requiredTypedTextSchema(),
    nickName: defaultStringSchema(),
    gender: string().oneOf(Object.values(GenderType)).required(i18n.t('form.validation.required')),
    birthDate: birthDateSchema(),
    birthPlace: defaultStringSchema(),
    birthCountry: defaultStringSchema(),
    telephone: defaultStringSchema(),
    cellphone: defaultStringSchema(),
    email: defaultStringSchema(),
    nationality: defaultStringSchema(),
    motherTongue: defaultStringSchema(),
    notes: defaultStringSchema(),
    ssin: ssinSchema(),
    recordNumber: defaultStringSchema(),
    recordLanguage: defaultStringSchema(),
    deceased: defaultBooleanSchema(),
    deceasedDate: defaultStringSchema(),
    deceasedPlace: defaultStringSchema(),
    trigram: defaultStringSchema(),
    photo: requiredBooleanSchema(),
    archived: requiredBooleanSchema(),
    addressList: array().of(patientAddressValidation()).required(i18n.t('form.validation.required')),
  });

/**
 * `shape` replaces the rules of the same name and keeps the others, so only the id and version
 * become optional.
 */
export const patientCreateRequestValidation = () =>
  patientValidation().shape({ resourceId: defaultResourceIdSchema(), version: defaultNumberSchema() });
