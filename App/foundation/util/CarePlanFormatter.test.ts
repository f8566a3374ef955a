/*
 * Checks the texts for the period and frequency of a care plan and for the end of a prescription.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { i18n } from '#/localisation/i18n';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { CarePlanFormatter } from './CarePlanFormatter';
import { PrescriptionFormatter } from './PrescriptionFormatter';

// The expected texts are English; the returned promise makes the tests wait for the language.
beforeAll(() => i18n.changeLanguage('en'));

/**
 * The count of 2 doesn't show up in the expected texts, because a plan's frequency leaves out the
 * "per day" part.
 */
const daily = { period: 1, periodUnit: 'DAY', count: 2 } as InterventionRequest;
/**
 * The cast lets a case give only the fields that its text depends on.
 */
const plan = (fields: Partial<CarePlan>) => fields as CarePlan;

describe('a care plan', () => {
  it.each([
    [{ startDate: '2024-01-05' }, '05/01/2024'],
    [{ startDate: '2024-01-05', endDate: '2024-03-01' }, '05/01/2024 > 01/03/2024'],
  ])('shows the period of %o', (fields, text) => {
    expect(CarePlanFormatter.formatDate(plan(fields))).toBe(text);
  });

  // Without prescriptions the text is empty. Without a number of days, the number of interventions
  // is shown instead, and without either it reads "0 times".
  it.each([
    [{}, ''],
    [{ interventionRequests: [daily] }, '0 times / Repeat every day'],
    [{ numberOfDaysWithInterventions: 1, interventionRequests: [daily] }, '1 day / Repeat every day'],
    [{ numberOfDaysWithInterventions: 3, interventionRequests: [daily] }, '3 days / Repeat every day'],
    [{ numberOfInterventions: 7, interventionRequests: [{ ...daily, period: 2 }] }, '7 times / Repeat every 2 days'],
  ])('shows the frequency of %o', (fields, text) => {
    expect(CarePlanFormatter.formatFrequency(plan(fields))).toBe(text);
  });
});

// An end date wins over a quantity, and a quantity of 0 counts as no end.
it.each([
  [{ quantity: 10 }, 'After 10 times'],
  [{ quantity: 10, endDate: '2024-03-01' }, '01/03/2024'],
  [{ quantity: 0 }, '/'],
])('a prescription with %o ends %s', (fields, text) => {
  expect(PrescriptionFormatter.formatEndDate(fields as InterventionRequest)).toBe(text);
});
