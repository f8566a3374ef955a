import { format, type FormatOptions } from 'date-fns/format';

import { getDateLocale } from '#/localisation/i18n';
import {
  INTERNATIONAL_DATE_FORMAT,
  INTERNATIONAL_YEAR_FORMAT,
  READABLE_DATE_FORMAT,
  READABLE_DATE_TIME_FORMAT,
  READABLE_DATE_WITH_DAY_FORMAT,
  READABLE_DAY_FORMAT,
  STANDARD_DATE_FORMAT,
  TIME,
  TIME_DOC,
  TIME_DOC_S,
  TIME_S,
} from './dateFormats';
import { DateUtil, type DateInput } from './DateUtil';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

const formatTo = (date?: Date, pattern: string = STANDARD_DATE_FORMAT): string => (date ? format(date, pattern) : '');

/** Formats only the known part of a date, because the day or the month of a birth date can be unknown. */
const formatKnownPart = (date: DateInput, pattern: string, options?: FormatOptions): string => {
  const firstKnown = DateUtil.isPartialDate(date) && (date.length === INTERNATIONAL_YEAR_FORMAT.length ? 'y' : 'M');
  const start = firstKnown ? pattern.indexOf(firstKnown) : 0;
  return format(DateUtil.newDate(date), pattern.slice(start), options);
};

const formatToStandardDate = (date?: DateInput): string => (date ? formatKnownPart(date, STANDARD_DATE_FORMAT) : '');

const formatReadable = (date: DateInput, pattern: string): string =>
  formatKnownPart(date, pattern, { locale: getDateLocale() });

const formatDateTime = (date: DateInput, time: string | undefined, timePattern: string): string => {
  // Today's date without a time gets the current time, not midnight, so that new records are sorted last.
  const instant = DateUtil.isDateOnly(date) && DateUtil.isToday(date) ? new Date() : DateUtil.newDate(date);
  return `${format(instant, INTERNATIONAL_DATE_FORMAT)}T${time || format(instant, timePattern)}`;
};

const formatIso = (date?: DateInput, time?: string): string => formatDateTime(date, time, TIME_S);

/** All functions throw for an invalid date. */
export const DateFormatter = {
  formatToStandardDate,

  /** The format that the server expects. Default: today. */
  formatToInternationalDate: (date?: DateInput): string => format(DateUtil.newDate(date), INTERNATIONAL_DATE_FORMAT),

  formatTo,

  formatToReadableDateTime: (date: Date): string => format(date, READABLE_DATE_TIME_FORMAT),

  formatToReadableDate: (date?: DateInput): string => formatReadable(date, READABLE_DATE_FORMAT).toLowerCase(),

  formatToReadableDateWithDay: (date?: DateInput): string =>
    formatReadable(date, READABLE_DATE_WITH_DAY_FORMAT).toLowerCase(),

  /** For a sentence about a day that is near: without the year, and with English capitals. */
  formatToReadableDay: (date?: DateInput): string => formatReadable(date, READABLE_DAY_FORMAT),

  formatToShortDate: DateUtil.formatToShortDate,

  formatTime: (date: Date, withSeconds = false): string => format(date, withSeconds ? TIME_S : TIME),

  formatTimeDocument: (date: Date, withSeconds = false): string => format(date, withSeconds ? TIME_DOC_S : TIME_DOC),

  /** Returns a local date and time without a time zone. */
  formatIso,

  formatIsoNow: (): string => formatIso(new Date()),

  /** Like `formatIso`, without the colons that file names can't contain. */
  formatIsoForDocument: (date?: DateInput, time?: string): string => formatDateTime(date, time, TIME_DOC_S),

  formatPeriod: (start?: DateInput, end?: DateInput): string =>
    start || end ? `${formatToStandardDate(start) || '...'} - ${formatToStandardDate(end) || '...'}` : '',

  formatMsToDuration: (milliseconds: number): string => {
    const total = Math.round(milliseconds);
    const hours = Math.floor(total / HOUR);
    const minutes = Math.floor((total % HOUR) / MINUTE);
    return `${hours}h ${minutes}m ${(total % MINUTE) / SECOND}s`;
  },
};
