import { addDays } from 'date-fns/addDays';
import { differenceInMonths } from 'date-fns/differenceInMonths';
import { differenceInYears } from 'date-fns/differenceInYears';
import { format } from 'date-fns/format';
import { isSameDay } from 'date-fns/isSameDay';
import { isValid } from 'date-fns/isValid';
import { parse } from 'date-fns/parse';
import { parseISO } from 'date-fns/parseISO';
import { startOfDay } from 'date-fns/startOfDay';

import type { TranslationKey } from '#/localisation/i18n';
import {
  INTERNATIONAL_DATE_FORMAT,
  INTERNATIONAL_MONTH_YEAR_FORMAT,
  INTERNATIONAL_YEAR_FORMAT,
  SHORT_DATE_FORMAT,
  STANDARD_DATE_FORMAT,
} from './dateFormats';
import { isBlank } from './TextUtil';

/** A missing or empty date means now, unless a function says otherwise. */
export type DateInput = Date | string | undefined;

const ISO_DATE_TIME = /\d{4}-[01]\d-[0-3]\dT[0-2]\d:[0-5]\d/;
const DATE_ONLY = /^\d{4}(-\d{2}){0,2}$/;
const EXPIRATION_DATE = /[12]\d{3}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01])/g;

const PARTIAL_DATE_FORMATS = [INTERNATIONAL_DATE_FORMAT, INTERNATIONAL_MONTH_YEAR_FORMAT, INTERNATIONAL_YEAR_FORMAT];
const OLDEST_BIRTH_YEAR = 1850;
const BIRTHDAY_NOTICE_DAYS = 3;
const DAY_MS = 86_400_000;

const isDateOnly = (date: DateInput): date is string => typeof date === 'string' && DATE_ONLY.test(date);

/** Matches "yyyy" and "yyyy-MM". */
const isPartialDate = (date: DateInput): date is string =>
  isDateOnly(date) && date.length < INTERNATIONAL_DATE_FORMAT.length;

const newDate = (date?: DateInput): Date => {
  if (!date) {
    return new Date();
  }
  if (date instanceof Date) {
    return date;
  }
  // `new Date` reads "2024-03-05" as midnight in UTC instead of local time.
  return ISO_DATE_TIME.test(date) || isDateOnly(date) ? parseISO(date) : new Date(date);
};

/** Also accepts a fraction of a second and a time zone. */
const isDateTime = (text: string): boolean => ISO_DATE_TIME.test(text) && isValid(newDate(text));

/** Calculated in UTC, where every day has 24 hours: calculations with local time zones are slow. */
const toDayNumber = (date: Date): number => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS;

/** Returns the number of calendar days from a to b, ignoring the time. */
const daysBetween = (a: DateInput, b: DateInput): number => toDayNumber(newDate(b)) - toDayNumber(newDate(a));

/** Sorts missing values first. Returns undefined when both are present. */
const compareMissing = (a: unknown, b: unknown): number | undefined => {
  if (a && b) {
    return undefined;
  }
  return Number(Boolean(a)) - Number(Boolean(b));
};

const formatToDate = (text: string, pattern: string): Date => parse(text, pattern, new Date());

const findFormat = (text: string): string | undefined =>
  PARTIAL_DATE_FORMATS.find(pattern => isValid(formatToDate(text, pattern)));

/** Returns undefined when the date doesn't include this part. */
const readPart = (text: string | undefined, formats: string[], read: (date: Date) => number): number | undefined => {
  const pattern = text ? findFormat(text) : undefined;
  return text && pattern && formats.includes(pattern) ? read(formatToDate(text, pattern)) : undefined;
};

export const DateUtil = {
  SHORT_DATE_FORMAT,

  newDate,

  /** True for "yyyy", "yyyy-MM" and "yyyy-MM-dd". */
  isDateOnly,

  isPartialDate,

  isDateTime,

  isToday: (date?: DateInput): boolean => Boolean(date) && isSameDay(newDate(date), new Date()),

  isYesterday: (date?: DateInput): boolean => Boolean(date) && daysBetween(date, undefined) === 1,

  isDateInFuture: (date?: DateInput): boolean => daysBetween(undefined, date) > 0,

  isDateInPast: (date?: DateInput): boolean => daysBetween(undefined, date) < 0,

  /** True when the day of b is later than that of a. */
  isDateAfter: (a: DateInput, b: DateInput): boolean => daysBetween(a, b) > 0,

  /** True when the day of b is that of a or later. */
  isDateAfterOrEqual: (a: DateInput, b: DateInput): boolean => daysBetween(a, b) >= 0,

  compare: (a?: DateInput, b?: DateInput): number => compareMissing(a, b) ?? (Math.sign(daysBetween(b, a)) || 0),

  /** Compares times such as "08:30". */
  compareTimes: (a?: string, b?: string): number => {
    const missing = compareMissing(a, b);
    if (missing !== undefined || !a || !b) {
      return missing ?? 0;
    }
    return Math.sign(Number(a.replace(':', '')) - Number(b.replace(':', '')));
  },

  calculateAge: (birthDate: DateInput): number =>
    differenceInYears(startOfDay(new Date()), startOfDay(newDate(birthDate))),

  /** True until the child is four months old. */
  youngerThanThreeMonths: (birthDate: DateInput): boolean =>
    differenceInMonths(startOfDay(new Date()), startOfDay(newDate(birthDate))) <= 3,

  isBirthday: (birthDate?: DateInput, reference?: DateInput): boolean => {
    if (!birthDate || isPartialDate(birthDate)) {
      return false;
    }
    const birth = newDate(birthDate);
    const day = newDate(reference);
    return birth.getMonth() === day.getMonth() && birth.getDate() === day.getDate();
  },

  /** Also true on the birthday itself. */
  hasBirthdayWithinThreeDays: (birthDate?: DateInput, reference?: DateInput): boolean => {
    if (!birthDate || isPartialDate(birthDate)) {
      return false;
    }
    const birth = newDate(birthDate);
    const day = newDate(reference);
    // At the end of December, the next birthday can be next year.
    return [day.getFullYear(), day.getFullYear() + 1].some(year => {
      const days = daysBetween(day, new Date(year, birth.getMonth(), birth.getDate()));
      return days >= 0 && days <= BIRTHDAY_NOTICE_DAYS;
    });
  },

  /** Returns 1 for yesterday, and a negative number for the future. */
  daysFromToday: (date: DateInput): number => daysBetween(date, undefined),

  yearsFromToday: (date: Date): number => Math.abs(differenceInYears(new Date(), date)),

  getNextDay: (date: Date): Date => addDays(date, 1),

  getPreviousDay: (date: Date): Date => addDays(date, -1),

  getTimeFromDateTimeString: (dateTime: string): string => {
    const start = dateTime.indexOf('T') + 1;
    return dateTime.slice(start, start + 'HH:mm'.length);
  },

  findFormat,

  formatToDate,

  formatStandardDateToDate: (text: string): Date => formatToDate(text, STANDARD_DATE_FORMAT),

  formatToShortDate: (date?: DateInput): string => (date ? format(newDate(date), SHORT_DATE_FORMAT) : ''),

  getDayFromDate: (text?: string): number | undefined =>
    readPart(text, [INTERNATIONAL_DATE_FORMAT], date => date.getDate()),

  /** 0 for January. */
  getMonthFromDate: (text?: string): number | undefined =>
    readPart(text, [INTERNATIONAL_DATE_FORMAT, INTERNATIONAL_MONTH_YEAR_FORMAT], date => date.getMonth()),

  getYearFromDate: (text?: string): number | undefined =>
    readPart(text, PARTIAL_DATE_FORMATS, date => date.getFullYear()),

  /** Returns the translation key of the error, or an empty text. A partial date counts as its first day. */
  validateBirthDate: (text?: string): TranslationKey | '' => {
    if (!text || isBlank(text)) {
      return 'form.validation.required';
    }
    const pattern = findFormat(text);
    const date = pattern && formatToDate(text, pattern);
    if (!date || date.getFullYear() < OLDEST_BIRTH_YEAR) {
      return 'createPatientForm.birthDate.invalidError';
    }
    return date > new Date() ? 'createPatientForm.birthDate.futureError' : '';
  },

  /**
   * Returns an error for the log if a scanned document has expired, or if its text doesn't contain exactly one date.
   */
  validateExpirationDate: (text: string): string | undefined => {
    const dates = text.match(EXPIRATION_DATE);
    const [date] = dates ?? [];
    if (!date || dates?.length !== 1) {
      return `Date matching not correct, resulted in ${dates?.join(',') ?? 'null'}`;
    }
    // Compared as text, because documents can contain dates that don't exist, such as 31 February.
    return date < format(new Date(), INTERNATIONAL_DATE_FORMAT) ? 'Expiration date is in the past' : undefined;
  },

  convertMinutesToMilliSeconds: (minutes: number): number => Math.floor(minutes * 60_000),

  /** Returns the milliseconds since `start`. */
  getElapsed: (start: number): number => Date.now() - start,
};
