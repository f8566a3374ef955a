/*
 * Checks how journal entries are grouped by year, how a wound's journal is picked from them, and
 * when older pages may still be loaded. The clock stands still at noon on 10 March 2026, because
 * that last answer depends on today.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { DocumentType } from '#/foundation/codes/DocumentType';
import { JournalEntryType } from '#/foundation/codes/JournalEntryType';
import { JOURNAL_END_DATE } from '#/foundation/records/JournalEntry';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import { JournalUtil } from './JournalUtil';

const entry = (id: string, changes: Partial<JournalEntry> = {}): JournalEntry => ({
  id,
  type: JournalEntryType.ENCOUNTER,
  title: id,
  actionDate: '2026-01-05T10:00:00',
  ...changes,
});

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 12) });
});
afterEach(() => {
  vi.useRealTimers();
});

test('years keep the order of the journal, the latest first', () => {
  // The third entry lies half an hour before the new year, so a time shifted by an hour would land
  // in 2026.
  const entries = [entry('a'), entry('b'), entry('c', { actionDate: '2025-12-31T23:30:00' })];
  const years = [...JournalUtil.groupByYear(entries)].map(([year, group]) => [year, group.map(({ id }) => id)]);
  expect(years).toEqual([
    ['2026', ['a', 'b']],
    ['2025', ['c']],
  ]);
});

test('a wound’s journal holds the entries with a photo of it or with observations', () => {
  const photo = entry('photo', {
    type: JournalEntryType.DOCUMENT,
    typeProperties: { documentType: DocumentType.NURSE_WOUND_EVALUATION },
  });
  const letter = entry('letter', {
    type: JournalEntryType.DOCUMENT,
    typeProperties: { documentType: DocumentType.NURSE_OTHER },
  });
  // A procedure without entries of its own doesn't count as observations, so entry 2 is dropped
  // and entry 1 stays for its photo alone.
  const bare = entry('bare', { type: JournalEntryType.PROCEDURE });
  const observed = { ...bare, journalEntries: [entry('length', { type: JournalEntryType.OBSERVATION })] };
  expect(
    JournalUtil.mapToWoundJournal([
      entry('1', { journalEntries: [bare, photo] }),
      entry('2', { journalEntries: [bare, letter] }),
      entry('3'),
      entry('4', { journalEntries: [bare, observed] }),
    ]),
  ).toEqual([
    { id: '1', photo, observations: undefined },
    { id: '4', photo: undefined, observations: observed },
  ]);
});

// 2023-09-10 is two and a half years back and still counts as 2; 2023-03-09 is just over three
// years back.
test.each([
  ['2026-03-10', true],
  ['2023-09-10', true],
  ['2023-03-09', false],
  [JOURNAL_END_DATE, false],
])('older pages can be loaded from %s: %s', (nextStartDate, more) => {
  expect(JournalUtil.canLoadMoreData(nextStartDate)).toBe(more);
});
