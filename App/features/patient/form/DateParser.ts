import { NumberUtil } from '#/foundation/util/NumberUtil';

/** A birth date as the nurse enters it; the month counts from 0. */
export interface DateParts {
  year: string;
  month: string;
  day: string;
}

const STORED_DATE = /^(\d{4})(?:-(\d{2})(?:-(\d{2}))?)?$/;
const FIRST_FULL_YEAR = 100;

const pad = (number: number, length = 2) => String(number).padStart(length, '0');
const toText = (digits: string | undefined, offset = 0) => (digits ? String(Number(digits) + offset) : '');

export const DateParser = {
  /** Returns the known part of "yyyy-MM-dd". Keeps an impossible day, which the form's schema then rejects. */
  parseToInternationalFormat(year?: string, month?: string, day?: string): string | undefined {
    const [yearNumber, monthNumber, dayNumber] = [year, month, day].map(NumberUtil.parseNumber);
    if (!yearNumber) {
      return undefined;
    }
    if (monthNumber === undefined) {
      return pad(yearNumber, 4);
    }
    const fullYear = yearNumber < FIRST_FULL_YEAR ? 1900 + yearNumber : yearNumber;
    const date = `${pad(fullYear, 4)}-${pad(monthNumber + 1)}`;
    return dayNumber === undefined ? date : `${date}-${pad(dayNumber)}`;
  },

  split(date = ''): DateParts {
    const [, year, month, day] = STORED_DATE.exec(date) ?? [];
    return { year: toText(year), month: toText(month, -1), day: toText(day) };
  },
};
