/*
 * Checks which wounds the schemas for creating and for changing accept, by removing or replacing a
 * field of a valid wound.
 */
import { expect, test } from 'vitest';

import { aNurse, id } from './fixtures';
import {
  defaultWoundConditionCreateRequest,
  woundConditionCreateRequestValidation,
  woundConditionUpdateRequestValidation,
} from './WoundCondition';

/**
 * The defaults leave out the type and the place of the wound, which the schema requires.
 */
const wound = {
  ...defaultWoundConditionCreateRequest(id('plan'), id('patient')),
  identification: { codeText: 'Decubitus' },
  location: { codeText: 'Hiel' },
};

test('a wound needs its place on the body, not its cause', () => {
  const schema = woundConditionCreateRequestValidation();
  expect(schema.isValidSync(wound)).toBe(true);
  // The error names `location` itself and not a field within it, because the schema's default for
  // it is undefined.
  expect(() => schema.validateSync({ ...wound, location: undefined })).toThrow(
    expect.objectContaining({ path: 'location' }),
  );
});

const stored = {
  ...wound,
  resourceId: id('wound'),
  version: 3,
  language: 'nl',
  author: aNurse,
  owner: aNurse,
  confidentiality: 'C6',
};

test('a change names the version it was made on', () => {
  const schema = woundConditionUpdateRequestValidation();
  expect(schema.isValidSync(stored)).toBe(true);
  expect(() => schema.validateSync({ ...stored, version: undefined })).toThrow(
    expect.objectContaining({ path: 'version' }),
  );
});

// Each case overrides a field of the valid wound with a value that doesn't stop a change, such as
// the confidentiality "C9".
test.each([
  ['a time in its registration date', { registrationDate: '2026-03-10T08:30:00' }],
  ['an author in an unknown role', { author: { ...aNurse, code: 'persmidwife' } }],
  ['an unknown confidentiality', { confidentiality: 'C9' }],
  ['an unknown status', { clinicalStatus: 'UNKNOWN' }],
])('a wound with %s can be changed', (_, carried) => {
  expect(woundConditionUpdateRequestValidation().isValidSync({ ...stored, ...carried })).toBe(true);
});
