type Fields = Record<string, unknown>;

/** A record written in braces: not a date, a file or a list. */
export const isPlainRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/** A copy without the fields that `isLeftOut` names, at any depth. */
export const withoutFields = <Value>(value: Value, isLeftOut: (field: unknown) => boolean): Value => {
  if (Array.isArray(value)) {
    return value.map(item => withoutFields(item, isLeftOut)) as Value;
  }
  if (!isPlainRecord(value)) {
    return value;
  }
  const kept = Object.entries(value).filter(([, field]) => !isLeftOut(field));
  return Object.fromEntries(kept.map(([name, field]) => [name, withoutFields(field, isLeftOut)])) as Value;
};
