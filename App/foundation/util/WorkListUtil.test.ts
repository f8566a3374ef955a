/*
 * Checks how visits are placed under parts of the day, sorted within a day, and replaced or
 * removed in a worklist. The placing tests go through `rows`, which turns the list items into
 * plain strings: a header becomes its key in brackets, a visit its id. Expected lists can
 * therefore be read from top to bottom as on screen. The shared parts leave 12:00 to 13:00
 * uncovered on purpose, so that gaps are exercised as well.
 */
import { expect, test } from 'vitest';

import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { defaultDayPart } from '#/foundation/records/DayPart';
import type { DayPart } from '#/foundation/records/DayPart';
import { aPatient, aVisit } from '#/foundation/records/fixtures';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit } from '#/foundation/records/VisitSummary';
import { WORKLIST_ITEM_TYPES, WorkListUtil } from './WorkListUtil';

const dayPart = (resourceId: string, startTime: string, endTime: string): DayPart => ({
  ...defaultDayPart(),
  resourceId,
  description: resourceId,
  startTime,
  endTime,
});
const morning = dayPart('morning', '08:00', '12:00');
const afternoon = dayPart('afternoon', '13:00', '18:00');
const tours = [{ resourceId: 'tour', daypartResourceId: 'afternoon' }];

const intervals = (dayParts: DayPart[]) =>
  WorkListUtil.fillInGapsBetweenDayParts(dayParts).map(({ startTime, endTime }) => `${startTime}-${endTime}`);

/**
 * A visit's id defaults to its time, so that the expected rows show which visit stands where.
 */
const rows = (dayParts: DayPart[], visits: Partial<Visit>[]) =>
  WorkListUtil.mapVisitSummariesToFlatListDataWithSections(
    dayParts,
    tours,
    visits.map(visit => fromVisit(aVisit({ resourceId: visit.time ?? visit.executionDateTime ?? 'none', ...visit }))),
  ).map(item => (item.type === WORKLIST_ITEM_TYPES.SECTIONHEADER ? `[${item.key}]` : item.key));

test('day parts are completed to cover the whole day', () => {
  expect(intervals([])).toEqual(['00:00-00:00']);
  // The parts are given in the wrong order, because sorting has to come before the gaps are
  // filled. The last "00:00" is the end of the day.
  expect(intervals([afternoon, morning])).toEqual([
    '00:00-08:00',
    '08:00-12:00',
    '12:00-13:00',
    '13:00-18:00',
    '18:00-00:00',
  ]);
});

test('an outdated part that overlaps the start of the day hides no later part', () => {
  const dayParts = [
    dayPart('old', '00:00', '12:00'),
    dayPart('early', '00:00', '08:00'),
    dayPart('late', '12:00', '00:00'),
  ];
  // After sorting, "old" ends at 12:00 and "early" starts at 00:00. A filler between them would
  // run from 12:00 to midnight and catch 14:00 before "late" is reached.
  expect(rows(dayParts, [{ time: '14:00' }])).toEqual(['[late_1]', '14:00']);
});

test('a header stands wherever the day part changes', () => {
  // Visits keep their given order, so morning occurs twice. The counter keeps the two header keys
  // distinct.
  expect(rows([morning, afternoon], [{ time: '08:30' }, { time: '13:30' }, { time: '09:00' }])).toEqual([
    '[morning_1]',
    '08:30',
    '[afternoon_1]',
    '13:30',
    '[morning_2]',
    '09:00',
  ]);
});

// An end time is exclusive, so 12:00 falls in the gap. An assigned part or tour outranks the time,
// an id that matches no part falls back to it, and the execution time of 09:15 outranks the
// planned 15:00.
test.each<{ visit: Partial<Visit>; part: string }>([
  { visit: { time: '12:00' }, part: '' },
  { visit: { time: '23:59' }, part: '' },
  { visit: { time: '09:00', tourResourceId: 'tour' }, part: 'afternoon' },
  { visit: { time: '09:00', dayPartResourceId: 'afternoon' }, part: 'afternoon' },
  { visit: { time: '09:00', dayPartResourceId: 'removed' }, part: 'morning' },
  { visit: { time: '15:00', executionDateTime: '2026-03-10T09:15:00' }, part: 'morning' },
])('$visit falls in "$part"', ({ visit, part }) => {
  expect(rows([morning, afternoon], [visit])[0]).toBe(`[${part}_1]`);
});

test('a visit that fits in no part of the day is still listed, after the others', () => {
  expect(rows([morning], [{ time: undefined }, { time: '09:00' }])).toEqual(['[morning_1]', '09:00', '[_1]', 'none']);
});

test('a day is sorted by time, then by name, visits without a time last', () => {
  const visit = (lastName: string, time?: string) =>
    aVisit({ resourceId: `${time} ${lastName}`, time, patient: aPatient({ lastName }) });
  const visits = [visit('Adams'), visit('Wouters', '09:00'), visit('Janssens', '09:00'), visit('Peeters', '08:00')];
  const expected = ['08:00 Peeters', '09:00 Janssens', '09:00 Wouters', 'undefined Adams'];
  // Both input orders must give the same result, so the outcome can't come from the order in which
  // the visits arrived.
  for (const order of [visits, [...visits].reverse()]) {
    const sorted = WorkListUtil.getSortedWorkList({ list: [{ date: '2026-03-10', visits: order }] });
    expect(sorted.list[0]?.visits.map(({ resourceId }) => resourceId)).toEqual(expected);
  }
});

test('changes leave the given worklist as it was', () => {
  const first = aVisit({ resourceId: 'first' });
  const second = aVisit({ resourceId: 'second' });
  const workList = { list: [{ date: '2026-03-10', visits: [first] }] };
  const changed = { ...first, note: 'Bel eerst' };

  const updated = WorkListUtil.update(workList, '2026-03-10', [changed, second]);
  expect(updated.list).toEqual([{ date: '2026-03-10', visits: [changed, second] }]);
  // A date that the worklist doesn't have yet is added as a new day.
  expect(WorkListUtil.set(updated, '2026-03-11', [first]).list).toHaveLength(2);
  expect(WorkListUtil.delete(updated, [first]).list).toEqual([{ date: '2026-03-10', visits: [second] }]);
  expect(WorkListUtil.delete(updated, [first, second]).list).toEqual([]);
  // Checked last, after every operation has run, so that a change in place by `update` would show
  // up here.
  expect(workList).toEqual({ list: [{ date: '2026-03-10', visits: [first] }] });
});

test('a card can prove the identity at visits that have no card reading yet and are not invoiced', () => {
  const chip = { type: IdentityValidationType.CHIP, documentType: IdentityDocumentType.EID_CARD };
  // A manual validation leaves the visit open, even with the same document type as a card reading.
  const open = [
    aVisit({ status: VisitStatus.EXECUTED, identityValidation: { ...chip, type: IdentityValidationType.MANUAL } }),
    aVisit(),
  ];
  const visits = [
    ...open,
    aVisit({ identityValidation: chip }),
    aVisit({ status: VisitStatus.INVOICED }),
    aVisit({ patient: aPatient({ resourceId: 'other' }) }),
  ];
  expect(WorkListUtil.getVisitsWithOpenIdentityValidation(visits, aPatient().resourceId)).toEqual(open);
});
