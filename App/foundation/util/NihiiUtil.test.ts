/*
 * Checks the NIHII rules and the naming of practitioners against fixed examples. The table runs
 * each number through the check with optional and with required specialisation. The later tests
 * build roles with a small helper and pass them to the validation of forms and to the formatter.
 */
import { expect, test } from 'vitest';

import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { NihiiUtil } from './NihiiUtil';
import { NihiiValidator } from './NihiiValidator';
import { PractitionerFormatter } from './PractitionerFormatter';

test.each([
  // [number, valid, valid where the specialisation is required]
  ['49900164401', true, true],
  ['4/99001/64/401', true, true],
  ['49900164', true, false],
  ['4/99001/64', true, false],
  ['49900142', true, false], // modulus 79
  ['49900165', false, false],
  ['49900100', false, false],
  ['49/9001/64', false, false],
  ['', true, true],
])('%s: valid is %s, with specialisation %s', (nihii, isValid, isValidWithCode) => {
  expect(NihiiValidator.isValidNihii(nihii)).toBe(isValid);
  expect(NihiiUtil.isValidNihiiWithSpecializationCode(nihii)).toBe(isValidWithCode);
});

/**
 * The number is set on both the role and the practitioner, and `names` is spread last, so a test
 * gives just the names that matter to it.
 */
const role = (nihii: string, names = {}): PractitionerRole => ({
  resourceId: 'role',
  version: 1,
  nihii,
  practitioner: { resourceId: 'practitioner', version: 1, nihii, ...names },
});

test('a number that belongs to a user is refused, whatever the specialisation', () => {
  // The user's number has eight digits and the tested one eleven, yet they match, because the
  // first eight digits are compared.
  const users = [role('49900164')];
  expect(NihiiUtil.validateNihii('49900164401', users)).toBe('contactPersonFormScreen.riziv.userNihii');
  expect(NihiiUtil.validateNihii('49900263401', users)).toBe('');
  expect(NihiiUtil.validateNihii('49900164401')).toBe('');
  // An empty number passes the validator but is an error here.
  expect(NihiiUtil.validateNihii('')).toBe('contactPersonFormScreen.riziv.error');
});

test('practitioners are named with what is known of them', () => {
  const { formatName, formatNameAndNihii } = PractitionerFormatter;
  const karel = role('19900143004', { firstName: 'Karel', lastName: 'Buyse' });
  expect(formatNameAndNihii(karel)).toBe('Buyse Karel, 1/99001/43/004');
  expect(formatName(role('', { firstName: 'Karel' }))).toBe('Karel');
  expect(formatNameAndNihii()).toBe('');
});
