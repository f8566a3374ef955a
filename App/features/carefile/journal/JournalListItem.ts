import type { JournalEntry } from '#/foundation/records/JournalEntry';
import { JournalUtil } from '#/foundation/util/JournalUtil';

export const JOURNAL_LIST_ITEM_TYPE = { HEADER: 'HEADER', DATA: 'DATA' } as const;

export type JournalListItem =
  | { type: typeof JOURNAL_LIST_ITEM_TYPE.HEADER; key: string; year: string }
  | { type: typeof JOURNAL_LIST_ITEM_TYPE.DATA; key: string; data: JournalEntry };

/**
 * Groups the entries by year, each with a header. The first row always has the same key: the list then stays at its top
 * when a new year begins there.
 */
export const toJournalListItems = (entries: JournalEntry[]): JournalListItem[] =>
  [...JournalUtil.groupByYear(entries)].flatMap(([year, group], index) => [
    { type: JOURNAL_LIST_ITEM_TYPE.HEADER, key: String(index), year },
    ...group.map(data => ({ type: JOURNAL_LIST_ITEM_TYPE.DATA, key: data.id, data })),
  ]);
