/** Parses the number at the start of a text. Accepts a decimal comma. */
export const readDecimal = (text: string): number | undefined => {
  const [number] = /^[+-]?(\d+\.?\d*|\.\d+)/.exec(text.replaceAll(',', '.').trim()) ?? [];
  return number === undefined ? undefined : Number(number);
};
