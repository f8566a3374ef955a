import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { DateUtil } from './DateUtil';

// The app uses the phone's time zone, and nurses work in Belgium.
process.env.TZ = 'Europe/Brussels';

/** Sets the clock to a time in Belgium. */
const setNow = (localTime: string) => vi.setSystemTime(new Date(localTime));

beforeEach(() => {
  vi.useFakeTimers();
  setNow('2024-05-12T12:00:00');
});

afterEach(() => {
  vi.useRealTimers();
});

describe('reading', () => {
  it.each([
    ['2024-03-05', '2024-03-04T23:00:00.000Z'],
    ['2024-07-05', '2024-07-04T22:00:00.000Z'],
    ['2024-07', '2024-06-30T22:00:00.000Z'],
    ['2024', '2023-12-31T23:00:00.000Z'],
    ['2024-03-05T08:30', '2024-03-05T07:30:00.000Z'],
    ['2024-03-05T08:30:15.250Z', '2024-03-05T08:30:15.250Z'],
    ['2024-07-05T08:30:00+02:00', '2024-07-05T06:30:00.000Z'],
  ])('reads %s by the Belgian clock', (text, instant) => {
    expect(DateUtil.newDate(text).toISOString()).toBe(instant);
  });

  it('keeps a date-only text on its own day west of London too', () => {
    vi.stubEnv('TZ', 'America/New_York');
    expect(DateUtil.newDate('2024-03-05').getDate()).toBe(5);
    vi.unstubAllEnvs();
  });
});

describe('comparing days', () => {
  it.each([
    // local time, day, days from today
    ['2024-05-12T00:00:01', '2024-05-11', 1],
    ['2024-05-12T23:59:59', '2024-05-13T00:00:00', -1],
    ['2024-05-12T23:59:59', '2024-05-12T00:00:01', 0],
    ['2024-04-01T00:30:00', '2024-03-30', 2], // a day of 23 hours lies between
    ['2024-10-28T00:30:00', '2024-10-26', 2], // a day of 25 hours lies between
    ['2024-03-01T08:00:00', '2024-02-28', 2],
    ['2025-03-01T08:00:00', '2025-02-28', 1],
  ])('at %s, %s is %i days ago', (now, day, days) => {
    setNow(now);
    expect(DateUtil.daysFromToday(day)).toBe(days);
    expect(DateUtil.isToday(day)).toBe(days === 0);
    expect(DateUtil.isYesterday(day)).toBe(days === 1);
    expect(DateUtil.isDateInPast(day)).toBe(days > 0);
    expect(DateUtil.isDateInFuture(day)).toBe(days < 0);
  });

  it('places an instant on the Belgian day, not the one of London', () => {
    setNow('2024-07-02T00:30:00');
    expect(DateUtil.isToday('2024-07-01T22:10:00Z')).toBe(true);
  });

  it('says whether the second date is later', () => {
    expect(DateUtil.isDateAfter('2024-03-01', '2024-03-02')).toBe(true);
    expect(DateUtil.isDateAfter('2024-03-02', '2024-03-01')).toBe(false);
    expect(DateUtil.isDateAfter('2024-03-01T08:00', '2024-03-01T09:00')).toBe(false);
    expect(DateUtil.isDateAfterOrEqual('2024-03-01T09:00', '2024-03-01T08:00')).toBe(true);
  });

  it('sorts missing dates and times first', () => {
    expect(['2024-03-02', '', '2024-03-01'].sort(DateUtil.compare)).toEqual(['', '2024-03-01', '2024-03-02']);
    expect(['10:00', '', '09:30'].sort(DateUtil.compareTimes)).toEqual(['', '09:30', '10:00']);
  });

  it('a missing or unreadable date is neither past nor future, and gives no age', () => {
    expect(DateUtil.isToday()).toBe(false);
    expect(DateUtil.isDateInFuture()).toBe(false);
    expect(DateUtil.isDateInPast()).toBe(false);
    expect(DateUtil.isDateInPast('soon')).toBe(false);
    expect(DateUtil.compare('soon', '2024-03-01')).toBe(0);
    expect(DateUtil.calculateAge('soon')).toBeNaN();
  });

  it('moves by days, not by 24 hours', () => {
    const beforeSummerTime = new Date('2024-03-30T08:00:00');
    expect(DateUtil.getNextDay(beforeSummerTime)).toEqual(new Date('2024-03-31T08:00:00'));
    expect(DateUtil.getPreviousDay(DateUtil.getNextDay(beforeSummerTime))).toEqual(beforeSummerTime);
  });
});

describe('birthdays', () => {
  it.each([
    ['2000-02-29', '2001-02-28', 0],
    ['2000-02-29', '2001-03-01', 1],
    ['1980-05-12', '2024-05-11', 43],
    ['1980-05-12', '2024-05-12', 44],
  ])('someone born on %s is on %s aged %i', (birthDate, today, age) => {
    setNow(`${today}T00:00:00`);
    expect(DateUtil.calculateAge(birthDate)).toBe(age);
  });

  it.each([
    ['2024-04-10', true],
    ['2024-05-09', true],
    ['2024-05-10', false],
  ])('counts a child of 10 January as a baby on %s: %s', (today, expected) => {
    setNow(`${today}T12:00:00`);
    expect(DateUtil.youngerThanThreeMonths('2024-01-10')).toBe(expected);
  });

  it.each([
    ['1950-01-02', '2023-12-29', false, false],
    ['1950-01-02', '2023-12-30', false, true],
    ['1950-01-02', '2024-01-02', true, true],
    ['1950-01-02', '2024-01-03', false, false],
    ['1952-02-29', '2023-03-01', false, true],
    ['', '2024-01-02', false, false],
    ['1950', '2024-01-01', false, false],
    ['1950-01', '2024-01-01', false, false],
  ])('birthday of %s seen on %s: today %s, soon %s', (birthDate, reference, today, soon) => {
    expect(DateUtil.isBirthday(birthDate, reference)).toBe(today);
    expect(DateUtil.hasBirthdayWithinThreeDays(birthDate, reference)).toBe(soon);
  });

  it.each([
    ['1849-12-31', 'createPatientForm.birthDate.invalidError'],
    ['1850-01-01', ''],
    ['1950-13-01', 'createPatientForm.birthDate.invalidError'],
    ['1950-02-30', 'createPatientForm.birthDate.invalidError'],
    ['1950-02', ''],
    ['2024', ''],
    ['50', 'createPatientForm.birthDate.invalidError'],
    ['2024-05-12', ''],
    ['2024-05-13', 'createPatientForm.birthDate.futureError'],
    ['   ', 'form.validation.required'],
  ])('validates the birth date "%s": "%s"', (text, key) => {
    expect(DateUtil.validateBirthDate(text)).toBe(key);
  });

  it('reads the known parts of a partial date', () => {
    const parts = (text?: string) => [
      DateUtil.getYearFromDate(text),
      DateUtil.getMonthFromDate(text),
      DateUtil.getDayFromDate(text),
    ];
    expect(parts('1950-05-12')).toEqual([1950, 4, 12]);
    expect(parts('1950-05')).toEqual([1950, 4, undefined]);
    expect(parts('1950')).toEqual([1950, undefined, undefined]);
    expect(parts()).toEqual([undefined, undefined, undefined]);
  });
});

it.each([
  ['2024-05-12', undefined],
  ['2024-05-11', 'Expiration date is in the past'],
  ['2024-02-31', 'Expiration date is in the past'],
  ['2025-01-01 2026-01-01', 'Date matching not correct, resulted in 2025-01-01,2026-01-01'],
  ['BE123', 'Date matching not correct, resulted in null'],
])('checks the expiry date in "%s"', (text, problem) => {
  expect(DateUtil.validateExpirationDate(text)).toBe(problem);
});

it('takes the time out of a date-time', () => {
  expect(DateUtil.getTimeFromDateTimeString('2024-03-05T08:30:00')).toBe('08:30');
  expect(DateUtil.getTimeFromDateTimeString('08:30:00')).toBe('08:30');
});
