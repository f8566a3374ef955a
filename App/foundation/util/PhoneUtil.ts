import { openLink } from '#/device/links';

/** "#31#", percent-encoded, hides the caller's number for one call. */
const ANONYMOUS = '%2331%23';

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
  openLink(`tel://${prefix}${toDialDigits(number)}`).catch(() => console.warn('[PhoneUtil] No app to call with'));
};

export const PhoneUtil = {
  callTo: (number: string): void => dial('', number),
  callAnonymousTo: (number: string): void => dial(ANONYMOUS, number),
};
