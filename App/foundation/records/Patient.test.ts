/*
 * Checks the patient schemas, the search for duplicates and the minimum for a search, with one
 * valid patient whose fields the tests vary. The clock is frozen around each test, because the
 * birth date rules depend on today. Expected messages are looked up by their translation key, so a
 * changed text doesn't break a test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ValidationError } from 'yup';
import type { AnyObjectSchema } from 'yup';

import { i18n } from '#/localisation/i18n';
import type { TranslationKey } from '#/localisation/i18n';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import {
  defaultPatientDomicile,
  defaultPatientSearchInfo,
  patientCreateRequestValidation,
  patientValidation,
} from './Patient';
import type { Patient } from './Patient';

const PATIENT: Patient = {
  resourceId: '5b1ff0a4-6cb1-4f0e-9d59-0d8f3d3f0a01',
  version: 3,
  firstName: 'Maria',
  lastName: 'Goossens',
  gender: 'female',
  birthDate: '1938-03-12',
  ssin: '38031290242',
  photo: false,
  archived: false,
  addressList: [{ ...defaultPatientDomicile(), street: 'Lindelaan', number: '4', postalCode: '9000', city: 'Gent' }],
};

/**
 * Returns a path and message for each error, or an empty list for a valid patient. `abortEarly:
 * false` makes yup collect all errors instead of stopping at the first, so a test can prove that
 * nothing else was refused.
 */
const errorsOf = (patient: object, schema: AnyObjectSchema = patientValidation()) => {
  try {
    schema.validateSync(patient, { abortEarly: false });
    return [];
  } catch (error) {
    // Anything else is a programming error and must fail the test, not pass for a refusal.
    if (!(error instanceof ValidationError)) {
      throw error;
    }
    return error.inner.map(({ path, message }) => [path, message]);
  }
};

beforeEach(() => {
  // Months count from 0, so today is 2 March 2026. Only `Date` is replaced; timers keep running
  // normally.
  vi.useFakeTimers({ now: new Date(2026, 2, 2, 9, 30), toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
});

test.each<[string, Partial<Patient>]>([
  ['complete', {}],
  ['without a national number', { ssin: undefined }],
  ['with a blank national number', { ssin: '' }],
  ['born in an unknown month', { birthDate: '1938' }],
  ['born today', { birthDate: '2026-03-02' }],
  ['without a domicile', { addressList: [] }],
])('a patient is valid %s', (_, changes) => {
  expect(errorsOf({ ...PATIENT, ...changes })).toEqual([]);
});

// The last two digits of a Belgian national number are 97 minus the remainder of the first nine
// divided by 97. 380312902 leaves 55, so 42 is right and 43 is refused. Each case expects exactly
// one error: an empty birth date may not be reported as malformed too.
test.each<[Partial<Record<keyof Patient, unknown>>, string, TranslationKey]>([
  [{ ssin: '38031290243' }, 'ssin', 'createPatientForm.SSIN.invalidError'],
  [{ birthDate: '' }, 'birthDate', 'form.validation.required'],
  [{ birthDate: '12/03/1938' }, 'birthDate', 'createPatientForm.birthDate.invalidError'],
  [{ birthDate: '1938-3-12' }, 'birthDate', 'createPatientForm.birthDate.invalidError'],
  [{ birthDate: '1849-12-31' }, 'birthDate', 'createPatientForm.birthDate.invalidError'],
  [{ birthDate: '2026-03-03' }, 'birthDate', 'createPatientForm.birthDate.futureError'],
  [{ gender: undefined }, 'gender', 'form.validation.required'],
  [{ addressList: undefined }, 'addressList', 'form.validation.required'],
  [{ addressList: [{ ...PATIENT.addressList[0], street: '' }] }, 'addressList[0].street', 'form.validation.required'],
  [{ version: undefined }, 'version', 'form.validation.required'],
])('%o is refused', (changes, path, key) => {
  expect(errorsOf({ ...PATIENT, ...changes })).toEqual([[path, i18n.t(key)]]);
});

test('a new patient needs no id and version', () => {
  const request = { ...PATIENT, resourceId: undefined, version: undefined };
  expect(errorsOf(request, patientCreateRequestValidation())).toEqual([]);
});

test('duplicates share a valid national number, or names, gender and birth date', () => {
  const isDuplicate = (changes: Partial<Patient>) => PatientUtil.isDuplicate({ ...PATIENT, ...changes }, [PATIENT]);
  // The shared number is enough here, although the first name and birth date differ. The next
  // three cases have another valid number, so the other fields decide: a trailing space is
  // ignored, but a different case isn't.
  expect(isDuplicate({ firstName: 'Mia', birthDate: '1938' })).toBe(true);
  expect(isDuplicate({ ssin: '58452790710' })).toBe(true);
  expect(isDuplicate({ ssin: '58452790710', firstName: 'Maria ' })).toBe(true);
  expect(isDuplicate({ ssin: '58452790710', firstName: 'maria' })).toBe(false);
  // Both have the number "1", which is invalid and so doesn't count as shared.
  expect(PatientUtil.isDuplicate({ ...PATIENT, ssin: '1', firstName: 'Mia' }, [{ ...PATIENT, ssin: '1' }])).toBe(false);
});

test('a search needs a valid national number or all the rest', () => {
  const { firstName, lastName, gender, birthDate, ssin } = PATIENT;
  const isEnough = (info: object) => PatientUtil.validPatientSearchInfo({ ...defaultPatientSearchInfo(), ...info });
  expect(isEnough({ ssin })).toBe(true);
  expect(isEnough({ firstName, lastName, gender, birthDate })).toBe(true);
  // One letter and a space don't make a sufficient name, and three digits don't make a year.
  expect(isEnough({ firstName: 'É ', lastName, gender, birthDate })).toBe(false);
  expect(isEnough({ firstName, lastName, gender, birthDate: '193' })).toBe(false);
});
