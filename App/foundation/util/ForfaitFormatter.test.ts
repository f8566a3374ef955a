/*
 * Checks the code for each mix of palliative and other care. Equal types count once, while "B"
 * beside "NONE" gives "?", even with palliative care.
 */
import { expect, test } from 'vitest';

import { ForfaitFormatter } from './ForfaitFormatter';

test.each([
  [false, null, 'N'],
  [false, [], 'N'],
  [false, ['NONE'], 'N'],
  [true, ['NONE', 'NONE'], 'P'],
  [false, ['B'], 'B'],
  [true, ['B', 'B'], 'PB'],
  [true, ['B', 'NONE'], '?'],
])('palliative care: %s, types %s: %s', (isPalliative, types, code) => {
  // A null list is passed on as null.
  const forfait = {
    palliativeCareRequestSummary: isPalliative ? {} : undefined,
    contractualCareRequestSummaries: types && types.map(contractualType => ({ contractualType })),
  };
  expect(ForfaitFormatter.format(forfait)).toBe(code);
});
