/*
 * Checks the validation of a prescription proposal and its conversion to a request. The tests vary
 * one complete proposal and look at which fields are refused, or at which values are left in the
 * request.
 */
import { afterEach, expect, test } from 'vitest';
import { ValidationError } from 'yup';

import { i18n, setAppLanguage } from '#/localisation/i18n';
import { EndOfPrescriptionType } from '#/foundation/codes/EndOfPrescriptionType';
import { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import { ProposalFrequency } from '#/foundation/codes/ProposalFrequency';
import { anIntervention, id } from './fixtures';
import {
  defaultProposedInterventionRequest,
  mapPrescriptionProposalFormToRequest,
  proposedInterventionRequestValidation,
} from './PrescriptionProposal';

/**
 * Three times every two weeks, ending after 10 times. With these choices `period`, `periodUnit`,
 * `count` and `quantity` are validated, and `endDate` isn't.
 */
const proposal = {
  ...defaultProposedInterventionRequest(id('patient'), anIntervention().code),
  startDate: '2026-03-10',
  frequencyType: ProposalFrequency.REPEAT,
  period: 2,
  periodUnit: PeriodUnit.WEEK,
  count: 3,
  endOfPrescriptionType: EndOfPrescriptionType.TIMES,
  quantity: 10,
};

/**
 * Returns the paths of all refused fields; `abortEarly: false` keeps yup from stopping at the
 * first.
 */
const invalidFields = (changes: Record<string, unknown>): (string | undefined)[] => {
  try {
    proposedInterventionRequestValidation().validateSync({ ...proposal, ...changes }, { abortEarly: false });
    return [];
  } catch (error) {
    if (!(error instanceof ValidationError)) {
      throw error;
    }
    return error.inner.map(({ path }) => path);
  }
};

// The language is shared by all tests, so it is set back even when the test that changes it fails.
afterEach(() => setAppLanguage('nl'));

// The text "2" passes because yup converts it to a number before the checks.
test.each([0, -1, 1.5, 'abc', ''])('numbers are whole and start at 1, unlike "%s"', wrong => {
  expect(invalidFields({ period: wrong, count: wrong, quantity: wrong })).toEqual(['period', 'count', 'quantity']);
  expect(invalidFields({ period: '2' })).toEqual([]);
});

test('a field counts only while its choice is selected', () => {
  const wrong = { period: 0, periodUnit: undefined, count: 'abc', quantity: -1 };
  const { NO_REPEAT } = ProposalFrequency;
  const { DATE } = EndOfPrescriptionType;
  // All four wrong values are ignored, as neither choice asks for them. Choosing a date makes the
  // missing end date the only error.
  expect(invalidFields({ ...wrong, frequencyType: NO_REPEAT, endOfPrescriptionType: DATE })).toEqual(['endDate']);
  expect(invalidFields({ endDate: 'nonsense' })).toEqual([]);
});

test('the end date follows the start date', () => {
  const endingOn = (endDate: string) => invalidFields({ endOfPrescriptionType: EndOfPrescriptionType.DATE, endDate });
  expect(endingOn('2026-03-11')).toEqual([]);
  // The same day is refused too: the end must be at least one day later.
  expect(endingOn('2026-03-10')).toEqual(['endDate']);
});

test('the request holds the chosen fields only, also after a change of language', () => {
  const filled = { ...proposal, endDate: '2026-04-01' };
  // The language changes after the modules are loaded, so this fails if the translated texts are
  // looked up only once.
  setAppLanguage('fr');
  expect(mapPrescriptionProposalFormToRequest(filled)).toMatchObject({
    frequencyAvailable: true,
    quantitySelected: true,
    period: 2,
    periodUnit: 'WEEK',
    count: 3,
    quantity: 10,
    endDate: undefined,
    frequencyType: i18n.t('prescriptionProposalForm.frequencyType.repeat'),
    endOfPrescriptionType: i18n.t('prescriptionProposalForm.endOfPrescriptionType.times'),
  });
  expect(
    mapPrescriptionProposalFormToRequest({
      ...filled,
      frequencyType: ProposalFrequency.NO_REPEAT,
      endOfPrescriptionType: EndOfPrescriptionType.DATE,
    }),
  ).toMatchObject({
    frequencyAvailable: false,
    quantitySelected: false,
    period: undefined,
    periodUnit: undefined,
    count: undefined,
    quantity: undefined,
    endDate: '2026-04-01',
  });
});
