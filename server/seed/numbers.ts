import { createHash } from 'node:crypto';

const pad = (number: number, length: number) => String(number).padStart(length, '0');

/** The check digits of national numbers and of care providers' numbers. */
const checkDigits = (digits: string) => pad(97 - (Number(digits) % 97), 2);

/** Returns a national number. Its sequence number is odd for a man, even for a woman; ours start at 900. */
export function nationalNumber(birthDate: string, sequence: number, { bis = false } = {}): string {
  const [year = '', month = '', day = ''] = birthDate.split('-');
  const digits = year.slice(2) + pad(Number(month) + (bis ? 40 : 0), 2) + day + pad(sequence, 3);
  return digits + checkDigits(Number(year) >= 2000 ? `2${digits}` : digits);
}

/** Checks the check digits. For people born from 2000 on, they are calculated with a 2 in front. */
export const isNationalNumber = (value: unknown): value is string =>
  typeof value === 'string' &&
  /^\d{11}$/.test(value) &&
  [value.slice(0, 9), `2${value.slice(0, 9)}`].some(digits => checkDigits(digits) === value.slice(9));

/** The number of an identity card, on the chip and on the back. */
export function eidCardNumber(sequence: number): string {
  const digits = 5_920_000_000 + sequence;
  return String(digits) + pad(digits % 97, 2);
}

/** The number of a foreigner's card. */
export const foreignerCardNumber = (sequence: number): string => `B${pad(sequence, 7)}${pad(sequence % 97, 2)}`;

/** The number under which the health insurance knows a care provider. */
export function nihii(number: number, qualification: '401' | '004'): string {
  const digits = pad(number, 6);
  return digits + checkDigits(digits) + qualification;
}

/** The same `resourceId` for the same name at every start. */
export function seedId(name: string): string {
  const hash = createHash('sha256').update(name).digest('hex');
  return [
    hash.slice(0, 8),
    hash.slice(8, 12),
    `5${hash.slice(13, 16)}`,
    `a${hash.slice(17, 20)}`,
    hash.slice(20, 32),
  ].join('-');
}
