import { readDecimal } from '#/features/carefile/observations/readDecimal';

/** What stands behind the comma doesn't count. */
export const readInteger = (text: string): number | undefined => {
  const number = readDecimal(text);
  return number === undefined ? undefined : Math.trunc(number);
};

/** 0 is an answer; only a missing one leaves the field empty. */
export const formatNumber = (value?: number): string => (Number.isFinite(value) ? String(value) : '');
