import { isDeepStrictEqual } from 'node:util';

import { inLanguage } from './inLanguage.ts';

/** Compares two records as JSON, where an undefined field equals a missing one, in whatever language they were sent. */
export const isSameRecord = (a: object, b: object): boolean =>
  isDeepStrictEqual(inLanguage(a, 'nl'), inLanguage(b, 'nl'));
