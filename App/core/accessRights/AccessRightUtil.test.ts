/*
 * Checks how rights are parsed from text and how they decide about access. Most cases pass the
 * output of `transform` to `hasAccess` or `hasAccessList`, with the lists that the app itself uses
 * as requirements, so a change to those lists can change the outcomes here.
 */
import { expect, it } from 'vitest';
import { DISPLAY_CARE_TAB, DISPLAY_WORKLIST, EXECUTE_VISIT } from './accessRightLists';
import { AccessRightUtil, NO_RESTRICTION } from './AccessRightUtil';

const { transform, hasAccess, hasAccessList } = AccessRightUtil;

it('splits a right at its last underscore', () => {
  // Without an underscore `lastIndexOf` gives -1: the model becomes slice(0, 0), which is empty,
  // and the operation slice(0), the whole text.
  expect(transform(['MEDICAL_CONDITION_READ', 'VISIT'])).toEqual([
    { model: 'MEDICAL_CONDITION', operation: 'READ' },
    { model: '', operation: 'VISIT' },
  ]);
});

// An empty requirement is met even before the rights are loaded, and also with 'OR', where `some`
// on an empty list would give false.
it.each([
  ['rights that are not loaded', undefined, DISPLAY_WORKLIST, 'AND', false],
  ['no rights at all', [], DISPLAY_WORKLIST, 'AND', false],
  ['no restriction', NO_RESTRICTION, DISPLAY_WORKLIST, 'AND', true],
  ['nothing required, nothing loaded', undefined, [], 'AND', true],
  ['nothing required of any', [], [], 'OR', true],
  ['one of several, any will do', transform(['JOURNAL_READ']), DISPLAY_CARE_TAB, 'OR', true],
  ['one of several, all needed', transform(['JOURNAL_READ']), DISPLAY_CARE_TAB, 'AND', false],
  ['another right', transform(['VISIT_READ']), DISPLAY_CARE_TAB, 'OR', false],
  ['a right in lower case', transform(['VISIT_read']), DISPLAY_WORKLIST, 'AND', false],
] as const)('decides about access with %s', (_, held, required, operation, expected) => {
  expect(hasAccess(held, required, operation)).toBe(expected);
});

it('keeps the allowed items in their order', () => {
  const items = [
    { item: 'care file', checkList: DISPLAY_CARE_TAB, operation: 'OR' as const },
    { item: 'execute', checkList: EXECUTE_VISIT },
    { item: 'whole care file', checkList: DISPLAY_CARE_TAB },
    { item: 'help', checkList: [] },
  ];
  // One right of the eight is enough for 'OR', but not for 'whole care file', which falls back to
  // 'AND'.
  expect(hasAccessList(items, transform(['OBSERVATION_READ']))).toEqual(['care file', 'help']);
});
