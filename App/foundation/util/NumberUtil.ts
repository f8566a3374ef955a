/** Returns the whole number at the start of a text. */
const parseNumber = (text?: string): number | undefined => {
  const number = Number.parseInt(text ?? '');
  return Number.isNaN(number) ? undefined : number;
};

/** Missing numbers count as 0. */
const add = (a?: number, b?: number): number => (a ?? 0) + (b ?? 0);

export const NumberUtil = {
  parseNumber,

  isValidNumber: (text: string): boolean => parseNumber(text) !== undefined,

  add,

  subtract: (a?: number, others: (number | undefined)[] = []): number => add(a) - others.reduce<number>(add, 0),
};
