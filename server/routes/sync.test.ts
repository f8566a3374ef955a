/*
 * Tests the two sync routes against a back end in memory, by calling their handlers directly. It
 * creates records on both sides of each selection rule, then checks which ones the GET lists and
 * how the POST answers a batch. The nurse has no seeded visits, so the expected list holds only
 * what the test creates and the patient it belongs to.
 */
import { expect, it } from 'vitest';

import { BackEnd } from '../BackEnd.ts';
import { Call } from '../Call.ts';
import { INTERVENTION_REQUESTS, OBSERVATIONS, PATIENTS, RELATED_PERSONS, VISITS } from '../kinds.ts';
import { seedConcept } from '../seed/interventions.ts';
import { plainPatientId } from '../seed/patients.ts';
import { PEOPLE, ROLES } from '../seed/people.ts';
import { syncRoutes } from './sync.ts';

// The seed has no visits for her or for the patients in this test.
const GREET = PEOPLE.find(({ user }) => user === 'GST');

/**
 * Both routes share one path, so the method is enough to tell them apart.
 */
const answer = (backEnd: BackEnd, method: string, body?: unknown) =>
  syncRoutes
    .find(route => route.method === method)
    ?.answer(new Call({ backEnd, person: GREET, language: 'nl', origin: '', params: {}, query: {}, body }));

it('lists what the nurse needs around today, and sends it in the order asked', () => {
  const backEnd = new BackEnd();
  const { store, clock } = backEnd;
  const [alma, cyriel] = [plainPatientId(0), plainPatientId(1)].map(id => store.find(PATIENTS, id)!);
  const plan = (resourceId: string, day: number, patient = alma!, executor = ROLES.GREET) =>
    store.create(VISITS, {
      resourceId,
      patient,
      executor,
      date: clock.day(day),
      status: 'PLANNED',
      interventions: [],
      exceptionalEventType: 'NONE',
    });
  // The device keeps visits from three days back to one day ahead, so -3 and 1 are the outermost
  // days that count and -4 and 2 fall just outside.
  plan('visit-first', -3);
  plan('visit-last', 1);
  plan('visit-too-old', -4);
  plan('visit-too-late', 2);
  // This visit is today but belongs to another nurse, so neither it nor Cyriel's records may be
  // listed.
  plan('visit-of-pieter', 0, cyriel, ROLES.PIETER);

  const measure = (resourceId: string, code: string, startDate: string, visitResourceId?: string) =>
    store.create(OBSERVATIONS, {
      resourceId,
      patientResourceId: alma!.resourceId,
      visitResourceId,
      code: [{ code }],
      codeText: '',
      category: 'vital-signs',
      startDate,
      language: 'nl',
      author: ROLES.MARIJKE,
      owner: ROLES.MARIJKE,
      confidentiality: 'C6',
    });
  measure('weight-old', '1', '2026-01-01T08:00:00');
  measure('weight-new', '1', '2026-02-01T08:00:00');
  // Older than weight-new, yet expected in the list because its visit is on the device. Without a
  // visit, weight-old drops out.
  measure('weight-of-visit', '1', '2026-01-15T08:00:00', 'visit-first');
  for (const status of ['ACTIVE', 'COMPLETED'] as const) {
    const patientResourceId = alma!.resourceId;
    store.create(INTERVENTION_REQUESTS, {
      resourceId: status,
      patientResourceId,
      status,
      code: seedConcept('INSUL_1'),
    });
  }
  for (const patient of [alma!, cyriel!]) {
    store.create(RELATED_PERSONS, {
      resourceId: `child of ${patient.firstName}`,
      patientResourceId: patient.resourceId,
      resourceType: 'RELATEDPERSON',
      type: 'family',
      relationship: 'DAUGHTER',
      firstName: 'An',
      lastName: 'Ost',
    });
  }

  const entries = answer(backEnd, 'GET') as { resourceType: string; resourceId: string; version: number }[];
  // The order is that of the synced kinds, and within a kind that of creation.
  expect(entries.map(({ resourceId }) => resourceId)).toEqual([
    alma!.resourceId,
    'visit-first',
    'visit-last',
    'child of Alma',
    'weight-new',
    'weight-of-visit',
    'ACTIVE',
  ]);

  // The unknown id sits in the middle to show that its error takes its own place and the rest
  // still follow.
  const wanted = ['visit-last', 'gone', 'visit-first'].map(resourceId => ({ resourceType: 'VISIT', resourceId }));
  expect(answer(backEnd, 'POST', wanted)).toMatchObject({
    page: { content: [{ resourceId: 'visit-last' }, { resourceId: 'gone', errorType: 'NOT_FOUND' }, { version: 1 }] },
  });
});
