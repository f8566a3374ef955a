import { isObject } from './isObject';

const readPath = (record: unknown, path: string): unknown =>
  path.split('.').reduce<unknown>((value, name) => (isObject(value) ? value[name] : undefined), record);

// Shared, because creating a collator is slow.
const collator = new Intl.Collator('nl-BE');

const compareValues = (a: unknown, b: unknown): number => {
  // Missing values come first, because lists with the newest first are reversed afterwards.
  if (a === undefined || b === undefined) {
    return Number(a !== undefined) - Number(b !== undefined);
  }
  return typeof a === 'number' && typeof b === 'number' ? a - b : collator.compare(String(a), String(b));
};

const isEmpty = (list?: readonly unknown[]): list is readonly [] | undefined => !list?.length;

export const ArrayUtil = {
  isNonEmptyArray: <Item>(value?: readonly Item[]): value is readonly [Item, ...Item[]] =>
    Array.isArray(value) && value.length > 0,

  isEmptyArray: (list?: readonly unknown[]): boolean => list?.length === 0,

  isEmpty,
  isEmptyArrayOrUndefined: isEmpty,

  isUndefinedOrIncludes: <Item>(list: readonly Item[] | undefined, value: Item): boolean =>
    list === undefined || list.includes(value),

  merge: <Item>(first: readonly Item[] = [], second: readonly Item[] = []): Item[] => [...first, ...second],

  /** Sorts in ascending order by the values at dotted paths, the first path first. */
  sortByNestedProperties: <Item>(list: readonly Item[], paths: readonly string[]): Item[] =>
    list
      .map(item => ({ item, values: paths.map(path => readPath(item, path)) }))
      .sort((a, b) => {
        for (const [index, value] of a.values.entries()) {
          const order = compareValues(value, b.values[index]);
          if (order !== 0) {
            return order;
          }
        }
        return 0;
      })
      .map(({ item }) => item),

  /** Keeps the first item of those with the same value at the dotted path. */
  filterUniqueByProperty: <Item>(list: readonly Item[], path: string): Item[] => {
    const seen = new Set<unknown>();
    return list.filter(item => {
      const value = readPath(item, path);
      return !seen.has(value) && seen.add(value);
    });
  },
};
