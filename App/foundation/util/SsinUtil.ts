import { isValid } from 'date-fns/isValid';

import type { TranslationKey } from '#/localisation/i18n';
import { GenderType } from '#/foundation/codes/GenderType';
import { DateUtil } from './DateUtil';
import { INTERNATIONAL_DATE_FORMAT, INTERNATIONAL_MONTH_YEAR_FORMAT, INTERNATIONAL_YEAR_FORMAT } from './dateFormats';
import { isBlank } from './TextUtil';

const UNKNOWN_PART = '00';

const between = (value: number, lowest: number, highest: number) => value >= lowest && value <= highest;

const checkDigits = (digits: string) => 97 - (Number(digits) % 97);

const isBornFrom2000 = (ssin: string) => checkDigits(`2${ssin.slice(0, 9)}`) === Number(ssin.slice(9));

/** People outside the national register have a BIS number, whose month is raised by 20 or by 40. */
const bisOffset = (month: number) => [20, 40].find(offset => between(month, offset, offset + 12));

export const SsinValidator = {
  isValidSsin: (ssin?: string): ssin is string => {
    if (!ssin || !/^\d{11}$/.test(ssin)) {
      return false;
    }

    const month = Number(ssin.slice(2, 4));
    const sequence = Number(ssin.slice(6, 9));
    const isRegular = between(month, 0, 12) && between(sequence, 1, 998);
    if (!isRegular && bisOffset(month) === undefined) {
      return false;
    }

    return checkDigits(ssin.slice(0, 9)) === Number(ssin.slice(9)) || isBornFrom2000(ssin);
  },
};

export const SsinFormatter = {
  format: (ssin: string): string =>
    ssin.length === 11 ? ssin.replace(/^(..)(..)(..)(...)(..)$/s, '$1.$2.$3-$4.$5') : ssin,
};

/** National numbers have 11 digits: the birth date, a sequence number (odd for men) and two check digits. */
export const SsinUtil = {
  isValidSSIN: SsinValidator.isValidSsin,

  formatSSIN: (ssin: string = ''): string => SsinFormatter.format(ssin),

  /** Returns the translation key of the error, or an empty text. */
  validateSsin: (ssin?: string): TranslationKey | '' =>
    isBlank(ssin) || SsinValidator.isValidSsin(ssin) ? '' : 'createPatientForm.SSIN.invalidError',

  getGenderFromSsin: (ssin?: string): GenderType => {
    if (!SsinValidator.isValidSsin(ssin)) {
      return GenderType.UNKNOWN;
    }
    return Number(ssin.slice(6, 9)) % 2 === 0 ? GenderType.FEMALE : GenderType.MALE;
  },

  /** Returns the known part of the date: "yyyy-MM-dd", "yyyy-MM", "yyyy" or an empty text. */
  getBirthdateFromSsin: (ssin?: string): string => {
    if (!SsinValidator.isValidSsin(ssin)) {
      return '';
    }

    const year = `${isBornFrom2000(ssin) ? '20' : '19'}${ssin.slice(0, 2)}`;
    const writtenMonth = Number(ssin.slice(2, 4));
    const month = String(writtenMonth - (bisOffset(writtenMonth) ?? 0)).padStart(2, '0');
    const day = ssin.slice(4, 6);

    if (month === UNKNOWN_PART) {
      return existingDate(year, INTERNATIONAL_YEAR_FORMAT);
    }
    if (day === UNKNOWN_PART) {
      return existingDate(`${year}-${month}`, INTERNATIONAL_MONTH_YEAR_FORMAT);
    }
    return existingDate(`${year}-${month}-${day}`, INTERNATIONAL_DATE_FORMAT);
  },
};

/** Returns an empty text for a date that doesn't exist. */
const existingDate = (date: string, format: string) => (isValid(DateUtil.formatToDate(date, format)) ? date : '');
