import { format, type FormatOptions } from 'date-fns/format';

import { getDateLocale } from '#/localisation/i18n';
import {
  INTERNATIONAL_DATE_FORMAT,
  INTERNATIONAL_YEAR_FORMAT,
  READABLE_DATE_FORMAT,
  READABLE_DATE_TIME_FORMAT,
  READABLE_DATE_WITH_DAY_FORMAT,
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

/** Of a birth date maybe only the year or the month is known; the first of January would be an invented day. */
const formatKnownPart = (date: DateInput, pattern: string, options?: FormatOptions): string => {
  const firstKnown = DateUtil.isPartialDate(date) && (date.length === INTERNATIONAL_YEAR_FORMAT.length ? 'y' : 'M');
  const start = firstKnown ? pattern.indexOf(firstKnown) : 0;
  return format(DateUtil.newDate(date), pattern.slice(start), options);
};

const formatToStandardDate = (date?: DateInput): string => (date ? formatKnownPart(date, STANDARD_DATE_FORMAT) : '');

const formatReadable = (date: DateInput, pattern: string): string =>
  formatKnownPart(date, pattern, { locale: getDateLocale() }).toLowerCase();

const formatDateTime = (date: DateInput, time: string | undefined, timePattern: string): string => {
  // A bare "today" is written while something happens now: at midnight it would rank behind all else of today.
  const instant = DateUtil.isDateOnly(date) && DateUtil.isToday(date) ? new Date() : DateUtil.newDate(date);
  return `${format(instant, INTERNATIONAL_DATE_FORMAT)}T${time || format(instant, timePattern)}`;
};

const formatIso = (date?: DateInput, time?: string): string => formatDateTime(date, time, TIME_S);

/** Writes dates. An invalid date is an error of the caller and throws. */
export const DateFormatter = {
  formatToStandardDate,

  /** The date of the wire; today when the date is missing. */
  formatToInternationalDate: (date?: DateInput): string => format(DateUtil.newDate(date), INTERNATIONAL_DATE_FORMAT),

  formatTo,

  formatToReadableDateTime: (date: Date): string => format(date, READABLE_DATE_TIME_FORMAT),

  formatToReadableDate: (date?: DateInput): string => formatReadable(date, READABLE_DATE_FORMAT),

  formatToReadableDateWithDay: (date?: DateInput): string => formatReadable(date, READABLE_DATE_WITH_DAY_FORMAT),

  formatToShortDate: DateUtil.formatToShortDate,

  formatTime: (date: Date, withSeconds = false): string => format(date, withSeconds ? TIME_S : TIME),

  formatTimeDocument: (date: Date, withSeconds = false): string => format(date, withSeconds ? TIME_DOC_S : TIME_DOC),

  /** The app's date-time, local and without zone; a given time is taken as it is. */
  formatIso,

  formatIsoNow: (): string => formatIso(new Date()),

  /** As `formatIso`, for file names. */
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
