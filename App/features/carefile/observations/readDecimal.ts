/** The number that a typed text begins with; the comma counts as a point. */
export const readDecimal = (text: string): number | undefined => {
  const [number] = /^[+-]?(\d+\.?\d*|\.\d+)/.exec(text.replaceAll(',', '.').trim()) ?? [];
  return number === undefined ? undefined : Number(number);
};
