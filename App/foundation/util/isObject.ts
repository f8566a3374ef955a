/** Also true of a list. `isPlainRecord` tells a record from anything else. */
export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
