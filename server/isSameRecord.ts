import { isDeepStrictEqual } from 'node:util';

const asSent = (record: object): unknown => JSON.parse(JSON.stringify(record));

/** Whether two records look the same over the wire, where a field without a value and a missing one are the same. */
export const isSameRecord = (a: object, b: object): boolean => isDeepStrictEqual(asSent(a), asSent(b));
