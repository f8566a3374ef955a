import { DateUtil } from '#/foundation/util/DateUtil';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import type { ScannedIdData } from './ScannedIdData';

/** Why a text isn't the code that it should be, in English for the log; nothing when it is. */
export type Verdict = string | undefined;

const wrongLength = (text: string, expected: string) =>
  `Expected value with ${expected} characters, received ${text.length}`;

export const checkLength = (text: string, ...lengths: number[]): Verdict =>
  lengths.includes(text.length) ? undefined : wrongLength(text, lengths.join(' or '));

export const checkLeastLength = (text: string, length: number): Verdict =>
  text.length >= length ? undefined : wrongLength(text, String(length));

/** The pattern, which needs the flag "g", has to be there exactly once. */
export const checkPattern = (text: string, pattern: RegExp): Verdict =>
  text.match(pattern)?.length === 1 ? undefined : 'Matching result not correct';

export function checkData({ ssin, expirationDate }: ScannedIdData): Verdict {
  if (!SsinUtil.isValidSSIN(ssin)) {
    return 'Invalid ssin';
  }
  return expirationDate === undefined ? undefined : DateUtil.validateExpirationDate(expirationDate);
}
