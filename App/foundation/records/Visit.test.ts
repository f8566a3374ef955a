/*
 * Compares the general schema of a visit with those for planning and executing. The tests vary a
 * valid visit from the fixtures and compare the complete map of messages by path, so an unexpected
 * extra error fails them too. The clock stands still on the date of that visit, and the expected
 * texts are looked up in the same language as the schemas.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ValidationError } from 'yup';
import type { Schema } from 'yup';

import { i18n, setAppLanguage } from '#/localisation/i18n';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { aPatient, anIntervention, aVisit } from './fixtures';
import { createVisitValidation, defaultVisit, executeVisitValidation, visitValidation } from './Visit';
import type { Visit } from './Visit';

/**
 * Gives the messages by path, or an empty object for a valid value. Without `abortEarly: false`,
 * yup would stop at the first error.
 */
const errorsOf = async (schema: Schema, value: unknown): Promise<Record<string, string>> => {
  try {
    await schema.validate(value, { abortEarly: false });
    return {};
  } catch (error) {
    // Any other error is a failure of the code, not a refused value, and has to fail the test.
    if (!(error instanceof ValidationError)) {
      throw error;
    }
    return Object.fromEntries(error.inner.map(({ path, message }) => [path, message]));
  }
};

beforeEach(() => {
  setAppLanguage('nl');
  // Months count from zero, so this is 10 March, the date of `aVisit`. With a running clock, the
  // date rules would give another result on another day.
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 12) });
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The planned care act of the fixture would be refused here. The visit itself stays planned, which
 * keeps the identity check active.
 */
const executed = (changes: Partial<Visit> = {}) =>
  aVisit({ interventions: [anIntervention({ status: InterventionStatus.EXECUTED })], ...changes });

test('a visit is planned from today on and executed up to today', async () => {
  const past = { date: i18n.t('form.validation.date.pastDate') };
  const future = { date: i18n.t('visitTabScreen.futureVisit') };
  expect(await errorsOf(createVisitValidation(), aVisit())).toEqual({});
  expect(await errorsOf(createVisitValidation(), aVisit({ date: '2026-03-09' }))).toEqual(past);
  expect(await errorsOf(executeVisitValidation(), executed())).toEqual({});
  expect(await errorsOf(executeVisitValidation(), executed({ date: '2026-03-11' }))).toEqual(future);
});

// The schema for executing replaces the rule for interventions by one without a minimum, and its
// `required` accepts an empty array.
test('a visit needs an intervention to be planned, not to be executed', async () => {
  const none = { interventions: i18n.t('visitTabScreen.noInterventions') };
  const visit = aVisit({ interventions: [] });
  expect(await errorsOf(visitValidation(), visit)).toEqual(none);
  expect(await errorsOf(createVisitValidation(), visit)).toEqual(none);
  expect(await errorsOf(executeVisitValidation(), visit)).toEqual({});
});

test.each(Object.values(InterventionStatus))('the act status %s suits either planning or executing', async status => {
  // The server sets the statuses of invoicing, and such a visit can still be changed.
  const refused = { 'interventions[0].status': i18n.t('visitForm.interventionStatusInvalid') };
  const visit = aVisit({ interventions: [anIntervention({ status })] });
  // The two schemas divide the statuses: PLANNED suits planning alone, and the others suit
  // executing alone.
  const planned = status === InterventionStatus.PLANNED;
  expect(await errorsOf(executeVisitValidation(), visit)).toEqual(planned ? refused : {});
  expect(await errorsOf(createVisitValidation(), visit)).toEqual(planned ? {} : refused);
});

// A missing number equals an empty one, so two blanks match, but a blank card doesn't match a
// patient who has a number.
test.each([
  { patient: '85073003328', card: '85073003328', right: true },
  { patient: '85073003328', card: '00012556777', right: false },
  { patient: '85073003328', card: '', right: false },
  { patient: undefined, card: '', right: true },
  { patient: '', card: undefined, right: true },
])('the card of the identity validation is the patient’s: $patient, $card', async ({ patient, card, right }) => {
  const visit = executed({
    patient: aPatient({ ssin: patient }),
    identityValidation: {
      type: IdentityValidationType.MANUAL,
      documentType: IdentityDocumentType.NONE,
      ssin: card,
    },
  });
  expect(await errorsOf(executeVisitValidation(), visit)).toEqual(
    right ? {} : { identityValidation: getErrorMessage(ErrorMessageKey.WRONG_IDENTITY_VALIDATION) },
  );
  // Once it is executed, it can be corrected although she has got another number since.
  expect(await errorsOf(executeVisitValidation(), { ...visit, status: VisitStatus.EXECUTED })).toEqual({});
});

test('a visit without patient, location and id names each of them', async () => {
  // The default visit has an empty id, no location and no interventions, of which the last is no
  // error when executing. Yup builds a missing location from the defaults of its fields, so the
  // errors name those fields.
  const visit = { ...defaultVisit(aPatient(), 'nl', '2026-03-10'), patient: undefined };
  expect(await errorsOf(executeVisitValidation(), visit)).toEqual({
    resourceId: i18n.t('form.validation.required'),
    patient: i18n.t('form.validation.required'),
    'location.description': i18n.t('form.validation.required'),
    'location.automaticLocation': i18n.t('form.validation.required'),
  });
});
