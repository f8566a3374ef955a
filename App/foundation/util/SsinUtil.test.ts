/*
 * Tests the validation of Belgian national and BIS numbers, and what is read from them: gender,
 * birth date and the notation with separators. The numbers differ in one respect at a time where
 * possible, and each row says which.
 */
import { describe, expect, test } from 'vitest';

import { GenderType } from '#/foundation/codes/GenderType';
import { SsinUtil } from './SsinUtil';

const { MALE, FEMALE } = GenderType;

describe('SsinUtil', () => {
  // The last two digits are 97 minus the remainder of the first nine divided by 97: 860417902
  // leaves 63, which gives 34. For births from 2000 a 2 is put in front: 2860417902 leaves 34,
  // which gives 63. The sequence number, digits seven to nine, is odd for men and even for women.
  test.each<[string, GenderType, string, string]>([
    ['86041790234', FEMALE, '1986-04-17', 'national number'],
    ['79110390166', MALE, '1979-11-03', 'national number'],
    ['86041790263', FEMALE, '2086-04-17', 'the same nine digits, with the check digits of a birth from 2000'],
    ['03090991339', MALE, '2003-09-09', 'born after 2000'],
    ['00022990613', FEMALE, '2000-02-29', 'leap day'],
    ['01023090703', MALE, '', 'a day that the month lacks'],
    ['58000090720', MALE, '1958', 'month unknown'],
    ['58452790710', MALE, '1958-05-27', 'BIS number, month raised by 40'],
    ['58252790764', MALE, '1958-05-27', 'BIS number, month raised by 20'],
    ['58450090744', MALE, '1958-05', 'BIS number, day unknown'],
    ['58400090709', MALE, '1958', 'BIS number, month unknown'],
    ['50211500068', FEMALE, '1950-01-15', 'BIS number with sequence 000'],
  ])('%s is valid: %s, "%s" (%s)', (ssin, gender, birthDate) => {
    expect(SsinUtil.validateSsin(ssin)).toBe('');
    expect(SsinUtil.getGenderFromSsin(ssin)).toBe(gender);
    // The date is only as precise as the number. It can even be empty for a valid one, as for 30
    // February.
    expect(SsinUtil.getBirthdateFromSsin(ssin)).toBe(birthDate);
  });

  test.each([
    ['86041790235', 'changed check digit'],
    ['86041790334', 'changed sequence number'],
    ['86041970234', 'digits swapped'],
    ['50011500025', 'sequence 000 without a BIS month'],
    ['50131590676', 'month 13'],
    ['50331590622', 'month 33'],
    ['8604179023', 'ten digits'],
    ['86.04.17-902.34', 'separators'],
  ])('%s is refused (%s)', ssin => {
    expect(SsinUtil.validateSsin(ssin)).toBe('createPatientForm.SSIN.invalidError');
    // A refused number must not yield a gender or date, even where its digits could be read as
    // one.
    expect(SsinUtil.getGenderFromSsin(ssin)).toBe(GenderType.UNKNOWN);
    expect(SsinUtil.getBirthdateFromSsin(ssin)).toBe('');
  });

  test('a blank number is no error, but no valid number either', () => {
    // A field left blank shows no error, so an empty message does not prove that there is a valid
    // number.
    expect([undefined, '', '  '].map(SsinUtil.validateSsin)).toEqual(['', '', '']);
    expect(SsinUtil.isValidSSIN('')).toBe(false);
  });

  test('only texts of eleven characters get separators', () => {
    expect(SsinUtil.formatSSIN('86041790234')).toBe('86.04.17-902.34');
    expect(SsinUtil.formatSSIN('8604179023')).toBe('8604179023');
    expect(SsinUtil.formatSSIN()).toBe('');
  });
});
