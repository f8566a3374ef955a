/*
 * Checks how newer visits on the phone override a server's list, with one visit for each outcome.
 */
import { expect, it } from 'vitest';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { aVisit } from '#/foundation/records/fixtures';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit } from '#/foundation/records/VisitSummary';
import { replaceOutdated } from './replaceOutdated';

it('shows visits that have changed on the phone as they are there, not as in an older list from the server', () => {
  const createVisit = (resourceId: string, changes: Partial<Visit> = {}) =>
    aVisit({ resourceId, version: 2, time: '08:00', status: VisitStatus.PLANNED, ...changes });
  // All four begin as planned, at 08:00, with version 2.
  const listed = ['executed', 'moved', 'older', 'unknown'].map(id => fromVisit(createVisit(id)));
  const stored = [
    createVisit('executed', { version: 3, status: VisitStatus.EXECUTED }),
    createVisit('moved', { version: 3, time: '09:00' }),
    createVisit('older', { version: 1, time: '07:00' }),
  ];
  const shown = replaceOutdated(listed, stored, [VisitStatus.PLANNED]);
  // Version 3 beats 2: "executed" leaves the planned list and "moved" shows 09:00. Version 1
  // loses, so "older" keeps 08:00, as does "unknown", which isn't stored.
  expect(shown.map(({ resourceId, time }) => [resourceId, time])).toEqual([
    ['moved', '09:00'],
    ['older', '08:00'],
    ['unknown', '08:00'],
  ]);
});
