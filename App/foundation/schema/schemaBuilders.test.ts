/*
 * Checks the basic schemas in one table, then the rules that need more context: a later date, the
 * language of the messages, and the nested records of activities, codings and practitioner roles.
 * `validate` turns a schema and a value into a map of messages by path, which the tests compare
 * mostly with translation keys.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Schema, ValidationError } from 'yup';

import { i18n } from '#/localisation/i18n';
import { activityValidation } from '#/foundation/records/Activity';
import { codingTypeValidation } from '#/foundation/records/CodingType';
import { practitionerRoleValidation } from '#/foundation/records/PractitionerRole';
import { DateTypeStringSchema } from './DateStringSchema';
import {
  defaultDateSchema,
  defaultDateTimeSchema,
  defaultDateTypeSchema,
  defaultNumberSchema,
  defaultResourceIdSchema,
  defaultStringSchema,
  requiredBooleanSchema,
  requiredDateSchema,
  requiredNumberSchema,
  requiredStringSchema,
} from './schemaBuilders';

// In this "language" i18next returns the keys, so tests can compare them.
beforeEach(() => i18n.changeLanguage('cimode'));
// Also undoes the English that one of the tests switches to.
afterEach(() => i18n.changeLanguage('nl'));

/** The messages by path; empty for a valid value. */
const validate = (schema: Schema, value: unknown): Record<string, string> => {
  try {
    schema.validateSync(value, { abortEarly: false });
    return {};
  } catch (error) {
    // Anything else is a failure of the code and must not pass for a message.
    if (!(error instanceof ValidationError)) {
      throw error;
    }
    // An error without inner errors stands for itself. A problem with the whole value has no path
    // and is listed under an empty key.
    const problems = error.inner.length > 0 ? error.inner : [error];
    return Object.fromEntries(problems.map(({ path, message }) => [path ?? '', message]));
  }
};

const REQUIRED = 'form.validation.required';
const INVALID = 'form.validation.date.invalid';

// The last column is the expected key, undefined for a valid value. Many cases sit on a limit: 255
// characters pass and 256 don't, 29 February exists in 2024 but not in 2023, and "2024-3-5" has 8
// characters where the format has 10. Text that isn't a number counts as absent, so "abc" passes
// when optional and is reported as missing when required.
it.each([
  ['text', defaultStringSchema, 'x'.repeat(255), undefined],
  ['text', defaultStringSchema, 'x'.repeat(256), 'form.validation.string.maxLength'],
  ['text', defaultStringSchema, '', undefined],
  ['required text', requiredStringSchema, '', REQUIRED],
  ['id', defaultResourceIdSchema, undefined, undefined],
  ['id', defaultResourceIdSchema, '', 'form.validation.string.exactLength'],
  ['id', defaultResourceIdSchema, 'x'.repeat(37), 'form.validation.string.exactLength'],
  ['number', defaultNumberSchema, 'abc', undefined],
  ['required number', requiredNumberSchema, 'abc', REQUIRED],
  ['required number', requiredNumberSchema, 0, undefined],
  ['required boolean', requiredBooleanSchema, false, undefined],
  ['required boolean', requiredBooleanSchema, undefined, REQUIRED],
  ['date', defaultDateSchema, '2024-02-29', undefined],
  ['date', defaultDateSchema, '', undefined],
  ['date', defaultDateSchema, '2023-02-29', INVALID],
  ['date', defaultDateSchema, '2024-3-5', INVALID],
  ['date', defaultDateSchema, '2024-03', INVALID],
  ['date', defaultDateSchema, '1024-03-05', 'form.validation.date.periodMin'],
  ['date', defaultDateSchema, '3024-03-05', 'form.validation.date.periodMax'],
  ['required date', requiredDateSchema, '', REQUIRED],
  ['date-time', defaultDateTimeSchema, '2024-03-05T08:30', undefined],
  ['date-time', defaultDateTimeSchema, '2024-03-05T08:30:15', undefined],
  ['date-time', defaultDateTimeSchema, '2024-03-05T08:30:15.123+01:00', undefined],
  ['date-time', defaultDateTimeSchema, '2024-13-05T08:30', INVALID],
  ['date-time', defaultDateTimeSchema, '2024-03-05', INVALID],
  ['partial date', defaultDateTypeSchema, '1950-05', undefined],
  ['partial date', defaultDateTypeSchema, '1950-13', INVALID],
])('checks a field of the kind "%s", case %#', (_kind, build, value, message) => {
  // The builder is called here and not in the table, which is made before `beforeEach` has set the
  // language.
  expect(validate(build(), value)).toEqual(message ? { '': message } : {});
});

it('keeps a date after another one', () => {
  // The start itself is refused, so 5 March fails and 6 March passes. Without a start, there is
  // nothing to compare.
  const after = (start?: string) => new DateTypeStringSchema().isAfter('afterStart', 'too early', start);
  expect(validate(after('2024-03-05'), '2024-03-05')).toEqual({ '': 'too early' });
  expect(validate(after('2024-03-05'), '2024-03-06')).toEqual({});
  expect(validate(after(), '2024-03-05')).toEqual({});
});

it('a schema keeps its messages in the language in which it was made', async () => {
  await i18n.changeLanguage('nl');
  const dutch = requiredStringSchema();
  await i18n.changeLanguage('en');
  // The language is English by now, but the first schema still answers in Dutch. A schema kept in
  // a constant would therefore miss a change of language.
  expect(validate(dutch, '')).toEqual({ '': i18n.t('form.validation.required', { lng: 'nl' }) });
  expect(validate(requiredStringSchema(), '')).toEqual({ '': i18n.t('form.validation.required', { lng: 'en' }) });
});

it('checks the medication of an activity only when something was typed in it', () => {
  const activity = (medicationRequest: object) => ({ codeText: 'Wound care', medicationRequest });
  // Empty texts and `deleted: false` don't count as input, so nothing is required yet.
  expect(validate(activityValidation(), activity({ dosage: '', medicationName: '', deleted: false }))).toEqual({});
  // A dosage alone makes the patient and the medication name required.
  expect(validate(activityValidation(), activity({ dosage: '2 a day' }))).toEqual({
    'medicationRequest.patientResourceId': REQUIRED,
    'medicationRequest.medicationName': REQUIRED,
  });
});

it('checks nested codings to any depth', () => {
  // The text is one character over the limit and sits two levels down, which the path has to show.
  const coding = { contains: [{ contains: [{ display: 'x'.repeat(256) }] }] };
  expect(Object.keys(validate(codingTypeValidation(), coding))).toEqual(['contains[0].contains[0].display']);
});

it('asks for the practitioner of a role, but for no organisation', () => {
  // An id of 36 characters and a version are enough for a practitioner, and for a role apart from
  // its practitioner.
  const head = { resourceId: 'x'.repeat(36), version: 1 };
  expect(validate(practitionerRoleValidation(), head)).toEqual({ practitioner: REQUIRED });
  expect(validate(practitionerRoleValidation(), { ...head, practitioner: head })).toEqual({});
  // The path stands in an array because `toHaveProperty` would otherwise read its dot as a step
  // into a nested object.
  expect(
    validate(practitionerRoleValidation(), { ...head, practitioner: { ...head, avatarColor: 'beige' } }),
  ).toHaveProperty(['practitioner.avatarColor']);
});
