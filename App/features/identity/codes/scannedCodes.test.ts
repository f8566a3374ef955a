/*
 * Builds barcode and QR code texts from a few fixed numbers and runs them through
 * `ScannedCodeValidator` and `ScannedCodeMapper`. The first table holds accepted texts with the
 * data they must give, the second refused texts with the exact error. The default expiration date
 * is the current day, so the rows don't go stale.
 */
import { expect, it } from 'vitest';
import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { ScannedCodeMapper } from './ScannedCodeMapper';
import { ScannedCodeValidator } from './ScannedCodeValidator';

type Kind = 'BARCODE' | 'QR_CODE';

const SSIN = '49062190323';
/**
 * Differs from `SSIN` in the last digit only. It keeps the right length and passes the digit
 * patterns, so the refusal comes from the check of the number itself.
 */
const WRONG_SSIN = '49062190324';
/**
 * Has 12 digits. The barcode row uses only the last nine, 000000148, because that code lacks the
 * first three: 11 + 9 gives the 20 characters it must have.
 */
const EID_NUMBER = '592000000148';

const toDay = (daysFromNow: number) => {
  const date = new Date();
  // `setDate` rolls over at the ends of months: -1 on the first of March gives the last day of
  // February.
  date.setDate(date.getDate() + daysFromNow);
  // Uses the local calendar day. `toISOString` would give the day in UTC, which can differ around
  // midnight. `getMonth` counts from 0, hence the + 1, and the padding turns 5 into 05.
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(part => String(part).padStart(2, '0')).join('-');
};
/**
 * Also the limit case: a card that expires today is still accepted, while `toDay(-1)` is refused.
 */
const TODAY = toDay(0);
const bare = (day: string) => day.replaceAll('-', '');

/**
 * An eID number gives 1 + 11 + 12 + 8 + 8 characters and four semicolons, 44 in total. The
 * foreigner card's numbers of 9 or 10 characters give 41 or 42.
 */
const card = (number: string, { ssin = SSIN, day = bare(TODAY), second = '99999999' } = {}) =>
  ['1', ssin, number, day, second].join(';');
/**
 * Unlike `card`, this code keeps the dashes in its dates, so `e` takes the result of `toDay` as it
 * is.
 */
const isi = ({ ssin = SSIN, ln = 'Lemaire', g = 'M', e = TODAY, i = 'x' } = {}) =>
  `<isi c="2024-05-06T07:08:09.123Z"><identity><ssin>${ssin}</ssin><ln>${ln}</ln><gn>Achille</gn><b>1949-06-21</b>` +
  `<g>${g}</g></identity><card><n>8000000001</n><s>2024-05-06</s><e>${e}</e></card><i>${i}</i></isi>`;

it.each<[IdentityDocumentType, Kind, string, object]>([
  ['EID_CARD', 'BARCODE', `${SSIN}000000148`, { cardNumber: '000000148' }],
  ['EID_CARD', 'QR_CODE', card(EID_NUMBER), { cardNumber: EID_NUMBER, expirationDate: TODAY }],
  ['FOREIGNER_CARD', 'BARCODE', SSIN, {}],
  ['FOREIGNER_CARD', 'BARCODE', `${SSIN} and more`, {}],
  ['FOREIGNER_CARD', 'QR_CODE', card('B470000133'), { cardNumber: 'B470000133', expirationDate: TODAY }],
  ['FOREIGNER_CARD', 'QR_CODE', card('470000133'), { cardNumber: '470000133', expirationDate: TODAY }],
  ['VIGNETTE_BARCODE', 'BARCODE', SSIN, {}],
  ['ISIPLUS_CARD', 'BARCODE', `${SSIN}08000000001`, { cardNumber: '8000000001' }],
  ['ISIPLUS_CARD', 'QR_CODE', `before${isi()}after`, { cardNumber: '8000000001', expirationDate: TODAY }],
  ['ATTEST_MUTUALITY', 'BARCODE', `${SSIN}-7`, {}],
])('reads %s by %s: %s', (documentType, kind, text, data) => {
  expect(ScannedCodeValidator.validate(text, kind, documentType)).toBeUndefined();
  // `toEqual` treats a property that is undefined like one that is absent, so the rows with {}
  // also match a result with an undefined `cardNumber`.
  expect(ScannedCodeMapper.mapRawCode(text, kind, documentType)).toEqual({ ssin: SSIN, ...data });
});

const PATTERN = 'Matching result not correct';
const NUMBER = 'Invalid ssin';
const EXPIRED = 'Expiration date is in the past';
const NO_DATE = 'Date matching not correct, resulted in null';

// The messages also pin the order of the checks. 4906219032X has 11 characters, so the length
// passes, and the pattern is reported before the number is looked at. In the row with 20491301 the
// length fits but month 13 doesn't exist, so the date can't be read.
it.each<[IdentityDocumentType, Kind, string, string]>([
  ['EID_CARD', 'BARCODE', `${SSIN}00000014`, 'Expected value with 20 characters, received 19'],
  ['EID_CARD', 'BARCODE', `${SSIN}00000014X`, PATTERN],
  ['EID_CARD', 'BARCODE', `${WRONG_SSIN}000000148`, NUMBER],
  ['EID_CARD', 'QR_CODE', `${card(EID_NUMBER)} `, 'Expected value with 44 characters, received 45'],
  ['EID_CARD', 'QR_CODE', card(EID_NUMBER).replaceAll(';', ','), PATTERN],
  ['EID_CARD', 'QR_CODE', card(EID_NUMBER, { ssin: WRONG_SSIN }), NUMBER],
  ['EID_CARD', 'QR_CODE', card(EID_NUMBER, { day: bare(toDay(-1)) }), EXPIRED],
  ['EID_CARD', 'QR_CODE', card(EID_NUMBER, { day: '20491301' }), NO_DATE],
  ['FOREIGNER_CARD', 'BARCODE', SSIN.slice(1), 'Expected value with 11 characters, received 10'],
  ['FOREIGNER_CARD', 'BARCODE', `X${SSIN}`, NUMBER],
  ['FOREIGNER_CARD', 'QR_CODE', card(EID_NUMBER), 'Expected value with 41 or 42 characters, received 44'],
  ['FOREIGNER_CARD', 'QR_CODE', card('b470000133'), PATTERN],
  ['FOREIGNER_CARD', 'QR_CODE', card('470000133', { day: bare(toDay(-1)) }), EXPIRED],
  ['VIGNETTE_BARCODE', 'BARCODE', `${SSIN}1`, 'Expected value with 11 characters, received 12'],
  ['VIGNETTE_BARCODE', 'BARCODE', '4906219032X', PATTERN],
  ['VIGNETTE_BARCODE', 'BARCODE', WRONG_SSIN, NUMBER],
  ['ISIPLUS_CARD', 'BARCODE', SSIN, 'Expected value with 22 characters, received 11'],
  ['ISIPLUS_CARD', 'BARCODE', `${SSIN}18000000001`, PATTERN],
  ['ISIPLUS_CARD', 'QR_CODE', isi() + isi(), PATTERN],
  ['ISIPLUS_CARD', 'QR_CODE', isi({ ln: 'Lemaire 2' }), PATTERN],
  ['ISIPLUS_CARD', 'QR_CODE', isi({ g: 'MV' }), PATTERN],
  ['ISIPLUS_CARD', 'QR_CODE', isi({ i: 'two\nlines' }), PATTERN],
  ['ISIPLUS_CARD', 'QR_CODE', isi({ ssin: WRONG_SSIN }), NUMBER],
  ['ISIPLUS_CARD', 'QR_CODE', isi({ e: toDay(-1) }), EXPIRED],
  ['ATTEST_MUTUALITY', 'BARCODE', '', 'Expected value with 11 characters, received 0'],
  ['ATTEST_MUTUALITY', 'BARCODE', WRONG_SSIN, NUMBER],
  ['ATTEST_MUTUALITY', 'QR_CODE', SSIN, 'Unsupported document type ATTEST_MUTUALITY for QR code scanning'],
  ['VIGNETTE_BARCODE', 'QR_CODE', SSIN, 'Unsupported document type VIGNETTE_BARCODE for QR code scanning'],
  ['NONE', 'BARCODE', SSIN, 'Unsupported document type NONE for barcode scanning'],
  ['ATTEST_LOST_DOCUMENT', 'BARCODE', SSIN, 'Unsupported document type ATTEST_LOST_DOCUMENT for barcode scanning'],
])('refuses %s by %s: %s', (documentType, kind, text, codeError) => {
  expect(ScannedCodeValidator.validate(text, kind, documentType)).toBe(codeError);
});
