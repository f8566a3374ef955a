/** Checks a received value. Returns the path of the first part that is wrong, such as "interventions.0.status". */
export type Shape = (value: unknown, path?: string) => string | undefined;
/** Fields without a check may have any value. */
export type Fields<T> = { readonly [Field in keyof T]?: Shape };

const when =
  (fits: (value: unknown) => boolean): Shape =>
  (value, path = 'the body') =>
    fits(value) ? undefined : path;

const LONGEST = 255;
const isText = (value: unknown): value is string => typeof value === 'string';

export const present = when(value => value !== undefined);
export const flag = when(value => typeof value === 'boolean');
/** A text of any length, also an empty one. */
export const freeText = when(isText);
export const text = when(value => isText(value) && value.trim() !== '' && value.length <= LONGEST);
export const count = when(value => Number.isInteger(value) && Number(value) >= 0);

export const isDate = (value: unknown): value is string => {
  const time = isText(value) && /^\d{4}-\d\d-\d\d$/.test(value) ? Date.parse(value) : NaN;
  return !Number.isNaN(time) && new Date(time).toISOString().startsWith(String(value));
};
export const date = when(isDate);
/** A birth date, whose month and day may be unknown. */
export const partialDate = when(value => isText(value) && isDate(`${value}-01-01`.slice(0, 10)));
export const time = when(value => isText(value) && /^([01]\d|2[0-3]):[0-5]\d$/.test(value));
export const dateTime = when(
  value => isText(value) && isDate(value.slice(0, 10)) && value[10] === 'T' && !Number.isNaN(Date.parse(value)),
);

export const oneOf = <Code extends string>(...codes: Code[]) => when(value => codes.some(code => code === value));

/** Also accepts an empty text, which forms send for an empty field. */
export const optional =
  (shape: Shape): Shape =>
  (value, path) =>
    value === undefined || value === '' ? undefined : shape(value, path);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const record =
  <T>(fields: Fields<T>): Shape =>
  (value, path = '') => {
    if (!isRecord(value)) {
      return path || 'the body';
    }
    for (const [name, shape] of Object.entries<Shape | undefined>(fields)) {
      const misfit = shape?.(value[name], path ? `${path}.${name}` : name);
      if (misfit) {
        return misfit;
      }
    }
    return undefined;
  };

export const listOf =
  (shape: Shape, least = 0): Shape =>
  (value, path = '') => {
    if (!Array.isArray(value) || value.length < least) {
      return path || 'the body';
    }
    for (const [index, item] of value.entries()) {
      const misfit = shape(item, path ? `${path}.${index}` : String(index));
      if (misfit) {
        return misfit;
      }
    }
    return undefined;
  };
