import { isObject } from './isObject';

type Fields = Record<string, unknown>;

/** Whether a value is a plain object, not a date, file or array. */
export const isPlainRecord = (value: unknown): value is Fields =>
  isObject(value) && Object.getPrototypeOf(value) === Object.prototype;

/** Returns a deep copy without the fields for which `isOmitted` is true. */
export const withoutFields = <Value>(value: Value, isOmitted: (field: unknown) => boolean): Value => {
  if (Array.isArray(value)) {
    return value.map(item => withoutFields(item, isOmitted)) as Value;
  }
  if (!isPlainRecord(value)) {
    return value;
  }
  const kept = Object.entries(value).filter(([, field]) => !isOmitted(field));
  return Object.fromEntries(kept.map(([name, field]) => [name, withoutFields(field, isOmitted)])) as Value;
};

/** In a form, an emptied field is null: in a record it's absent. */
export const withoutNulls = <Value>(value: Value): Value => withoutFields(value, field => field === null);
