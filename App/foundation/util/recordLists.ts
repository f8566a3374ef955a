import equal from 'fast-deep-equal/es6';

import { isNotBlank } from './TextUtil';

interface Identified {
  resourceId?: string;
}

// Records that aren't on the server yet have a blank id. They are all different, so a blank id matches nothing.

const indexById = <Item extends Identified>(items: readonly Item[]): Map<string, Item> =>
  new Map(items.flatMap(item => (isNotBlank(item.resourceId) ? [[item.resourceId, item] as const] : [])));

/**
 * A new list in which each item takes the place of the entry with its `resourceId`, or is added at the end. One that was
 * read again unchanged stays the same object: else it would be stored again, and its open screen drawn anew.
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

/** A new list without the entries that have the `resourceId` of one of the items. */
export const remove = <Item extends Identified>(list: readonly Item[], items: readonly Identified[]): Item[] => {
  const given = indexById(items);
  return list.filter(entry => !given.has(entry.resourceId ?? ''));
};
