import { format } from 'date-fns/format';
import { expect, test } from 'vitest';

import { getCalendarCells, turnPage } from './calendarPages';

const today = new Date(2024, 2, 31, 15, 30);
const getEnabled = (...parameters: Parameters<typeof getCalendarCells>) =>
  getCalendarCells(...parameters)
    .filter(({ isEnabled }) => isEnabled)
    .map(({ start }) => format(start, 'yyyy-MM-dd'));

test('a month has all its days, the leap day and the day of summer time too', () => {
  expect(getEnabled('days', new Date(2024, 1, 10), {})).toHaveLength(29);
  expect(getEnabled('days', today, {}).at(-1)).toBe('2024-03-31');
});

test('with a first day, earlier days and pages cannot be chosen', () => {
  const range = { first: today };
  expect(getEnabled('days', today, range)).toEqual(['2024-03-31']);
  expect(getEnabled('months', today, range)[0]).toBe('2024-03-01');
  expect(turnPage('days', today, -1, range)).toBeUndefined();
  expect(turnPage('days', today, 1, range)).toEqual(new Date(2024, 3, 30, 15, 30));
});

test('with a last day, later years and pages cannot be chosen', () => {
  const range = { last: today };
  expect(getEnabled('years', today, range)).toEqual(
    ['2016', '2017', '2018', '2019', '2020', '2021', '2022', '2023', '2024'].map(year => `${year}-01-01`),
  );
  expect(turnPage('years', today, 1, range)).toBeUndefined();
});
