import { openLink } from '#/device/links';

/** "#31#", percent-encoded, hides the caller's number for one call. */
const ANONYMOUS = '%2331%23';

/**
 * Mobile numbers have ten digits, others nine. After them comes an extension or another number. A digit that follows at
 * once makes it a foreign number: "06 12 34 56 78".
 */
const BELGIAN_NUMBER = /^\D*?((?:(?:\+|00)\D*32\D*0?|0)\D*(?:4\D*[05-9]|[1-9])(?:\D*\d){7})(?!\d)/;

const toDialDigits = (number: string): string => {
  const compact = number.replace(/[^\d+()]/g, '').replace(/^\(/, '');
  // "+32 (0)475": the 0 in parentheses is only dialled without the country code.
  const digits = (/^(\+|00)/.test(compact) ? compact.replace('(0)', '') : compact).replace(/\D/g, '');
  if (!compact.startsWith('+')) {
    return digits;
  }
  return digits.startsWith('32') ? digits.replace(/^320?/, '0') : `00${digits}`;
};

const dial = (prefix: string, number: string): void => {
  const [, dialled = number] = BELGIAN_NUMBER.exec(number) ?? [];
  openLink(`tel://${prefix}${toDialDigits(dialled)}`).catch(() => console.warn('[PhoneUtil] No app to call with'));
};

export const PhoneUtil = {
  callTo: (number: string): void => dial('', number),
  callAnonymousTo: (number: string): void => dial(ANONYMOUS, number),
};
