/*
 * Tests the choice of acts that the app puts together from the reference data and the patient's
 * prescriptions. The cases cover the order of the choices, the period in which a prescription
 * counts, and the search text.
 */
import { expect, it } from 'vitest';

import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import { anIntervention, id } from '#/foundation/records/fixtures';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { findInterventionsOffline } from './findInterventionsOffline';

const { code } = anIntervention();
const concepts = [
  { ...code, code: 'INJECTION', description: 'INJECTIE BIJ DIABÈTE' },
  { ...code, code: 'TOILET', description: 'Toilet' },
];

/**
 * The ids are derived from the start date, so two requests in one test need different dates.
 */
const request = (startDate: string, changes: Partial<InterventionRequest> = {}): InterventionRequest => ({
  resourceId: id(startDate),
  version: 1,
  patientResourceId: id('patient'),
  code: { ...code, code: 'INJECTION' },
  status: InterventionRequestStatus.ACTIVE,
  startDate,
  prescription: { resourceId: id(`prescription${startDate}`) },
  ...changes,
});

/**
 * An act offered by itself has no request and shows up as undefined. With two concepts, each
 * result ends in two of those.
 */
const startDates = (requests: InterventionRequest[], date?: string) =>
  findInterventionsOffline(concepts, requests, date).map(({ interventionRequest }) => interventionRequest?.startDate);

it('offers each prescription first, the oldest on top, then every act by itself', () => {
  const choices = findInterventionsOffline(concepts, [request('2026-03-03'), request('2026-03-01')]);
  expect(choices.map(choice => [choice.code, choice.prescriptionResourceId])).toEqual([
    ['INJECTION', id('prescription2026-03-01')],
    ['INJECTION', id('prescription2026-03-03')],
    ['INJECTION', undefined],
    ['TOILET', undefined],
  ]);
});

it('leaves out the prescriptions that are not in force on the day', () => {
  const requests = [
    request('2026-03-01', { endDate: '2026-03-10' }),
    request('2026-03-02', { endDate: '2026-03-09' }),
    request('2026-03-03', { status: InterventionRequestStatus.COMPLETE }),
    request('2026-03-11'),
  ];
  // On 10 March the first request is in its last day, the second ended the day before, the third
  // is complete and the fourth starts a day later.
  expect(startDates(requests, '2026-03-10')).toEqual(['2026-03-01', undefined, undefined]);
  // Without a day the start date isn't looked at, and only active requests without an end date
  // remain.
  expect(startDates(requests)).toEqual(['2026-03-11', undefined, undefined]);
});

it('searches without regard to case, accents and blanks around the text', () => {
  expect(findInterventionsOffline(concepts, [], undefined, ' diabete ')).toEqual([concepts[0]]);
});
