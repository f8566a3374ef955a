import { isDeepStrictEqual } from 'node:util';

const asSent = (record: object): unknown => JSON.parse(JSON.stringify(record));

/** Compares two records as JSON, where an undefined field equals a missing one. */
export const isSameRecord = (a: object, b: object): boolean => isDeepStrictEqual(asSent(a), asSent(b));
