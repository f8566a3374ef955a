import equal from 'fast-deep-equal/es6';

import { isNotBlank } from './TextUtil';

interface Identified {
  resourceId?: string;
}

// Records that aren't on the server yet have a blank id and are all different, so a blank id never matches.

const indexById = <Item extends Identified>(items: readonly Item[]): Map<string, Item> =>
  new Map(items.flatMap(item => (isNotBlank(item.resourceId) ? [[item.resourceId, item] as const] : [])));

/**
 * Replaces the entries that have the `resourceId` of an item and adds the other items at the end. Entries with equal
 * fields remain the same objects, so that they aren't persisted and rendered again.
 */
export const updateOrAdd = <Item extends Identified>(list: readonly Item[], items: readonly Item[]): Item[] => {
  const stored = indexById(list);
  const given = indexById(items);
  const update = (entry: Item) => {
    const item = given.get(entry.resourceId ?? '');
    return item && !equal(item, entry) ? item : entry;
  };
  return [
    ...list.map(update),
    ...items.filter(
      item => !isNotBlank(item.resourceId) || (!stored.has(item.resourceId) && given.get(item.resourceId) === item),
    ),
  ];
};

/** Returns the entries without those that have the `resourceId` of an item. */
export const remove = <Item extends Identified>(list: readonly Item[], items: readonly Identified[]): Item[] => {
  const given = indexById(items);
  return list.filter(entry => !given.has(entry.resourceId ?? ''));
};
