/*
 * Tests the three checks of InterventionValidator and the way messages are matched to an act. Each
 * validator test goes through validate, which builds a visit from partial acts and runs all the
 * checks together. The expected fragments are Dutch, so the tests depend on the translated texts.
 */
import { expect, it } from 'vitest';

import { CareAssistantType } from '#/foundation/codes/CareAssistantType';
import { anIntervention, aVisit, id } from '#/foundation/records/fixtures';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { InterventionValidationUtil } from './InterventionValidationUtil';
import { InterventionValidator, type ValidationRules } from './InterventionValidator';

/**
 * The code of the default act doubles as the only concept, so the validator finds a concept for
 * each act that keeps this code.
 */
const { code } = anIntervention();
const DATE = '2026-03-10';

/**
 * The rules are spread last, so a test that passes its own concepts replaces the default list.
 */
const validate = (interventions: Partial<Intervention>[], rules: Partial<ValidationRules> = {}) =>
  InterventionValidator.validateInterventions(
    aVisit({ date: DATE, interventions: interventions.map(anIntervention) }),
    { concepts: [code], ...rules },
  );

const requestFor = (startDate?: string, endDate?: string) => ({
  interventionRequest: { startDate, endDate } as InterventionRequest,
});

// Both bounds belong to the period. In the second case the visit of 10 March is before the start
// on the 11th and after the end on the 9th, yet only the start is reported.
it.each([
  ['on its first and last day', DATE, DATE, undefined],
  ['before it begins, without a message about its end', '2026-03-11', '2026-03-09', 'startdatum 2026-03-11'],
  ['after it has ended', '2026-03-01', '2026-03-09', 'einddatum 2026-03-09'],
])('judges a prescription %s', (_, startDate, endDate, expected) => {
  const messages = validate([requestFor(startDate, endDate)]).validationErrors?.flatMap(
    entry => entry.validationErrors,
  );
  // Comparing the whole array also proves that there is no second message.
  expect(messages).toEqual(
    expected ? [{ level: 'WARNING', message: expect.stringContaining(expected) as string }] : [],
  );
});

it('refuses an act that is closed to the type of care assistant', () => {
  const concepts = [{ ...code, allowedToBeExecutedByCareAssistantType1: true }];
  const check = (careAssistantType?: CareAssistantType) =>
    validate([{}], { concepts, careAssistantType }).validationErrors;
  // Without a type the check is skipped, and acts without messages leave no entry.
  expect(check()).toEqual([]);
  expect(check(CareAssistantType.TYPE_1)).toEqual([]);
  expect(check(CareAssistantType.TYPE_2)).toMatchObject([
    { validationErrors: [{ level: 'ERROR', message: expect.stringContaining('2019') as string }] },
  ]);
});

it('reports a missing prescription for each act with an id, and once for all others with the same code', () => {
  const concepts = [{ ...code, prescriptionRequired: true }];
  const count = (interventions: Partial<Intervention>[]) =>
    validate(interventions, { concepts }).validationErrors?.map(entry => entry.validationErrors.length);
  // Two acts without an id share one entry by their code, and that entry holds the message once.
  // The ids on the next line give two entries.
  expect(count([{ resourceId: undefined }, { resourceId: undefined }])).toEqual([1]);
  expect(count([{ resourceId: id('a') }, { resourceId: id('b') }])).toEqual([1, 1]);
  expect(count([{ prescriptionResourceId: id('prescription') }])).toEqual([]);
});

it('finds the messages of an act by its id, or by its code where one of them has none', () => {
  const entry = { interventionResourceId: id('a'), interventionCode: 'TOILET', validationErrors: [] };
  const { matches } = InterventionValidationUtil;
  expect(matches(entry, id('a'), 'OTHER')).toBe(true);
  // Where both have an id, the equal code doesn't help.
  expect(matches(entry, id('b'), 'TOILET')).toBe(false);
  expect(matches(entry, undefined, 'TOILET')).toBe(true);
  expect(matches({ ...entry, interventionResourceId: ' ' }, id('b'), 'TOILET')).toBe(true);
});
