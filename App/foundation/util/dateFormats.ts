/**
 * Holds the patterns that turn dates and times into text; case matters in them, since `MM` is the
 * month and `mm` the minutes.
 */
export const STANDARD_DATE_FORMAT = 'dd/MM/yyyy';
/**
 * Goes from year to day, so texts in this form sort by date.
 */
export const INTERNATIONAL_DATE_FORMAT = 'yyyy-MM-dd';
export const INTERNATIONAL_MONTH_YEAR_FORMAT = 'yyyy-MM';
export const INTERNATIONAL_YEAR_FORMAT = 'yyyy';
export const SHORT_DATE_FORMAT = 'dd/MM';
export const READABLE_DATE_FORMAT = 'd MMMM yyyy';
export const READABLE_DATE_TIME_FORMAT = 'dd/MM/yyyy - HH:mm';
export const READABLE_DAY_FORMAT = 'iiii d MMMM';
export const READABLE_DATE_WITH_DAY_FORMAT = 'iiiiii d MMMM yyyy';
export const TIME = 'HH:mm';
export const TIME_S = 'HH:mm:ss';
/** File names can't contain colons. */
export const TIME_DOC = 'HH.mm';
export const TIME_DOC_S = 'HH.mm.ss';
