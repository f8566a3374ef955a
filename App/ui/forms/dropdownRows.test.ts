/*
 * Checks which rows a dropdown gets and which one counts as chosen, with and without a selectable
 * empty row. The values are objects, so they are matched by their code.
 */
import { expect, test } from 'vitest';

import { getDropdownRows } from './dropdownRows';

const items = [
  { label: 'Man', value: { code: 'm' } },
  { label: 'Vrouw', value: { code: 'f' } },
];
const getRows = (code?: string, showEmptyLabel = false) =>
  getDropdownRows({
    items,
    value: code ? { code } : undefined,
    placeholder: 'Kies',
    showEmptyLabel,
    // Without this key, the new `{ code }` object would never equal the one in `items`.
    transformValue: ({ code: listValue }) => listValue,
  });
const describeRows = (code?: string, showEmptyLabel = false) =>
  getRows(code, showEmptyLabel).rows.map(row => `${row.label}${row.isEnabled ? '' : ' (off)'}`);

test('the empty row can be chosen only where that is allowed, and is shown until something is chosen', () => {
  expect(describeRows('f')).toEqual(['Man', 'Vrouw']);
  expect(describeRows('f', true)).toEqual(['Kies', 'Man', 'Vrouw']);
  expect(describeRows()).toEqual(['Kies (off)', 'Man', 'Vrouw']);
  // A value that matches no item is treated like no value.
  expect(describeRows('unknown')).toEqual(['Kies (off)', 'Man', 'Vrouw']);
});

test('the item with the value is chosen, and a row gives its own item', () => {
  expect(getRows('f').chosen?.item).toBe(items[1]);
  expect(getRows('unknown').chosen).toBeUndefined();
  // The empty row has index 0, so the first item moves to 1.
  expect(getRows('f', true).rows[1]?.item).toBe(items[0]);
});
