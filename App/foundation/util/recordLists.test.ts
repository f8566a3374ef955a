/*
 * Checks that lists of records are updated by id, and sorted and filtered by nested properties,
 * without disturbing other entries.
 */
import { expect, it } from 'vitest';

import { ArrayUtil } from './ArrayUtil';
import { remove, updateOrAdd } from './recordLists';

const record = (resourceId: string) => ({ resourceId, value: 1 });
const [a, b, c] = [record('a'), record('b'), record('c')];
const unsaved = { resourceId: '', value: 2 };

it('replaces by resourceId, adds the others and never confuses unsaved records', () => {
  const newB = { ...b, value: 3 };
  const anotherUnsaved = { resourceId: '', value: 4 };
  expect(updateOrAdd([a, b, unsaved], [newB, c, anotherUnsaved])).toEqual([a, newB, unsaved, c, anotherUnsaved]);
  // An equal copy must not replace the stored object, which `toEqual` wouldn't notice.
  expect(updateOrAdd([a], [{ ...a }])[0]).toBe(a);
  // `newB` removes `b` by id alone, although their values differ.
  expect(remove([a, b, unsaved], [newB, anotherUnsaved])).toEqual([a, unsaved]);
});

it('sorts by several nested properties without touching the list', () => {
  const list = [{ n: { x: 10 }, s: 'Zoë' }, { n: { x: 9 }, s: 'b' }, { n: { x: 10 }, s: 'élise' }, { s: 'last' }];
  const sorted = ArrayUtil.sortByNestedProperties(list, ['n.x', 's']);
  // A missing `n` sorts first, 9 comes before 10 as a number, and é before Z.
  expect(sorted.map(item => item.s)).toEqual(['last', 'b', 'élise', 'Zoë']);
  expect(list[0]?.s).toBe('Zoë');
  expect(ArrayUtil.filterUniqueByProperty(list, 'n.x').map(item => item.s)).toEqual(['Zoë', 'b', 'last']);
});
