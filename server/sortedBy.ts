import { Refusal } from './Refusal.ts';
import type { SearchFields } from './search.ts';

const collator = new Intl.Collator('nl');

/** Sorts by a list such as "-executionDateTime,patient.lastName"; records without a value come last. */
export function sortedBy<T>(order: string, records: readonly T[], fields: SearchFields<T>): T[] {
  const keys = order.split(',').map(key => {
    const name = key.replace(/^-/, '');
    const read = Object.hasOwn(fields, name) ? fields[name] : undefined;
    if (!read) {
      throw new Refusal('INVALID', `Nothing can be sorted by "${name}".`);
    }
    return { read, direction: name === key ? 1 : -1 };
  });
  const rows = records.map(record => ({ record, values: keys.map(({ read }) => [read(record)].flat()[0]) }));
  rows.sort((a, b) => {
    for (const [index, { direction }] of keys.entries()) {
      const [first, second] = [a.values[index], b.values[index]];
      if (first === undefined || second === undefined) {
        if (first !== second) {
          return first === undefined ? 1 : -1;
        }
      } else {
        const difference = collator.compare(String(first), String(second)) * direction;
        if (difference !== 0) {
          return difference;
        }
      }
    }
    return 0;
  });
  return rows.map(({ record }) => record);
}
