/*
 * Checks both directions of `DateParser`: composing a date from parts, and splitting a stored date
 * into parts.
 */
import { expect, it } from 'vitest';
import { DateParser } from './DateParser';

// Months count from 0, so `3` is April. A day without a month is dropped, and `85` gets its
// century only with a month.
it.each([
  ['1985', '3', '31', '1985-04-31'],
  ['1985', '0', '', '1985-01'],
  ['1985', '', '12', '1985'],
  ['85', '0', '7', '1985-01-07'],
  ['85', '', '', '0085'],
  ['', '3', '4', undefined],
  ['0', '3', '4', undefined],
])('year %j, month %j and day %j make %j', (year, month, day, expected) => {
  expect(DateParser.parseToInternationalFormat(year, month, day)).toBe(expected);
});

it.each([
  ['1985-04-31', { year: '1985', month: '3', day: '31' }],
  ['1985-01', { year: '1985', month: '0', day: '' }],
  ['', { year: '', month: '', day: '' }],
])('shows %j as it was chosen', (date, parts) => {
  expect(DateParser.split(date)).toEqual(parts);
});
