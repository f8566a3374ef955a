import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { i18n } from '#/localisation/i18n';
import { DateFormatter } from './DateFormatter';

process.env.TZ = 'Europe/Brussels';

beforeEach(() => {
  vi.useFakeTimers();
  vi.setSystemTime(new Date('2024-03-05T00:05:07'));
});

afterEach(async () => {
  vi.useRealTimers();
  await i18n.changeLanguage('nl');
});

it.each([
  // A record of today needs a time, even when only the date is given: otherwise it would be sorted before today's
  // others.
  ['2024-03-05', undefined, '2024-03-05T00:05:07'],
  ['2024-03-04', undefined, '2024-03-04T00:00:00'],
  ['2024-07-04', undefined, '2024-07-04T00:00:00'],
  ['2024-03-04', '08:30', '2024-03-04T08:30'],
  [new Date('2024-03-04T14:05:07'), undefined, '2024-03-04T14:05:07'],
  [undefined, undefined, '2024-03-05T00:05:07'],
])('writes %s with time %s as %s', (date, time, text) => {
  expect(DateFormatter.formatIso(date, time)).toBe(text);
});

it('writes times without colons into file names', () => {
  expect(DateFormatter.formatIsoForDocument(new Date())).toBe('2024-03-05T00.05.07');
});

it('writes the Belgian day just after midnight, when it is still yesterday in London', () => {
  expect(DateFormatter.formatToInternationalDate()).toBe('2024-03-05');
  expect(DateFormatter.formatToReadableDateTime(new Date())).toBe('05/03/2024 - 00:05');
});

it.each([
  ['nl', 'di 5 maart 2024', 'dinsdag 5 maart'],
  ['fr', 'ma 5 mars 2024', 'mardi 5 mars'],
  ['en', 'tu 5 march 2024', 'Tuesday 5 March'],
])('writes the date bar and a sentence in the language of the moment: %s', async (language, bar, sentence) => {
  await i18n.changeLanguage(language);
  expect(DateFormatter.formatToReadableDateWithDay('2024-03-05')).toBe(bar);
  expect(DateFormatter.formatToReadableDay('2024-03-05')).toBe(sentence);
});

it.each([
  [undefined, undefined, ''],
  ['2024-01-31', undefined, '31/01/2024 - ...'],
  [undefined, '2024-12-31', '... - 31/12/2024'],
  ['2024-01-31', '2024-12-31', '31/01/2024 - 31/12/2024'],
])('writes the period from %s to %s', (start, end, text) => {
  expect(DateFormatter.formatPeriod(start, end)).toBe(text);
});

it.each([
  [0, '0h 0m 0s'],
  [500, '0h 0m 0.5s'],
  [60_000, '0h 1m 0s'],
  [3_723_456, '1h 2m 3.456s'],
])('writes %i milliseconds as %s', (milliseconds, text) => {
  expect(DateFormatter.formatMsToDuration(milliseconds)).toBe(text);
});

it.each([
  ['1950-05-12', '12/05/1950', '12 mei 1950'],
  ['1950-05', '05/1950', 'mei 1950'],
  ['1950', '1950', '1950'],
])('writes of the birth date %s only what is known', (birthDate, standard, readable) => {
  expect(DateFormatter.formatToStandardDate(birthDate)).toBe(standard);
  expect(DateFormatter.formatToReadableDate(birthDate)).toBe(readable);
});

it('gives an empty text for a missing date and refuses an unreadable one', () => {
  expect(DateFormatter.formatToStandardDate()).toBe('');
  expect(DateFormatter.formatToShortDate('')).toBe('');
  expect(() => DateFormatter.formatToStandardDate('soon')).toThrow(RangeError);
});
