/*
 * Checks the order of stored planned visits when one has no time and others fall outside the given
 * parts of the day.
 */
import { expect, it } from 'vitest';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { defaultDayPart } from '#/foundation/records/DayPart';
import { aVisit } from '#/foundation/records/fixtures';
import { summarizeStoredVisits } from './summarizeStoredVisits';

it('keeps a visit without a time in the part of the day of its tour, as the server does', () => {
  // Evening comes first on purpose of the sorting, and 08:00 and 23:00 lie in neither part.
  const dayParts = [
    { ...defaultDayPart(), resourceId: 'evening', startTime: '18:00', endTime: '22:00' },
    { ...defaultDayPart(), resourceId: 'afternoon', startTime: '12:00', endTime: '18:00' },
  ];
  const visits = [
    aVisit({ resourceId: '20:15', time: '20:15' }),
    aVisit({ resourceId: 'any time', time: '', tourResourceId: 'tour' }),
    aVisit({ resourceId: '23:00', time: '23:00' }),
    aVisit({ resourceId: '08:00', time: '08:00' }),
  ];
  const tours = [{ resourceId: 'tour', daypartResourceId: 'afternoon' }];
  const summaries = summarizeStoredVisits({ visits, dayParts, tours }, VisitStatus.PLANNED);
  // The tour names the afternoon, 12:00 to 18:00, which puts "any time" after 08:00 and before
  // 20:15.
  expect(summaries.map(({ resourceId }) => resourceId)).toEqual(['08:00', 'any time', '20:15', '23:00']);
});
