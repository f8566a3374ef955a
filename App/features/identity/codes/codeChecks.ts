import { DateUtil } from '#/foundation/util/DateUtil';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import type { ScannedIdData } from './ScannedIdData';

/** Why a code is invalid, in English for the log. Undefined if it is valid. */
export type CodeError = string | undefined;

const wrongLength = (text: string, expected: string) =>
  `Expected value with ${expected} characters, received ${text.length}`;

export const checkLength = (text: string, ...lengths: number[]): CodeError =>
  lengths.includes(text.length) ? undefined : wrongLength(text, lengths.join(' or '));

export const checkLeastLength = (text: string, length: number): CodeError =>
  text.length >= length ? undefined : wrongLength(text, String(length));

/** Accepts exactly one match. The pattern needs the flag "g". */
export const checkPattern = (text: string, pattern: RegExp): CodeError =>
  text.match(pattern)?.length === 1 ? undefined : 'Matching result not correct';

export function checkData({ ssin, expirationDate }: ScannedIdData): CodeError {
  if (!SsinUtil.isValidSSIN(ssin)) {
    return 'Invalid ssin';
  }
  return expirationDate === undefined ? undefined : DateUtil.validateExpirationDate(expirationDate);
}
