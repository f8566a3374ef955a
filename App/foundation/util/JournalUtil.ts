/*
 * Prepares journal entries for display: grouped by year, or reduced to what concerns a wound,
 * where the first matching photo and the first procedure with entries of its own are taken from
 * each entry. It also decides whether an older page may be loaded.
 */
import { DocumentType } from '#/foundation/codes/DocumentType';
import { JournalEntryType } from '#/foundation/codes/JournalEntryType';
import { JOURNAL_END_DATE } from '#/foundation/records/JournalEntry';
import type { JournalEntry, WoundJournalEntry } from '#/foundation/records/JournalEntry';
import { DateUtil } from './DateUtil';
import { MapUtil } from './MapUtil';

/**
 * Counts whole years and is itself allowed, so pages can start almost three years back.
 */
const MAX_YEARS_BACK = 2;

export const JournalUtil = {
  /** Returns a map, because an object would sort the years. */
  groupByYear: (entries: JournalEntry[]): Map<string, JournalEntry[]> =>
    MapUtil.groupBy(entries, ({ actionDate }) => String(DateUtil.newDate(actionDate).getFullYear())),

  /** Returns the entries with a photo or observations of a wound. */
  mapToWoundJournal: (entries: JournalEntry[]): WoundJournalEntry[] =>
    entries
      .map(({ id, journalEntries = [] }) => ({
        id,
        photo: journalEntries.find(
          ({ type, typeProperties }) =>
            type === JournalEntryType.DOCUMENT && typeProperties?.documentType === DocumentType.NURSE_WOUND_EVALUATION,
        ),
        observations: journalEntries.find(
          child => child.type === JournalEntryType.PROCEDURE && child.journalEntries?.length,
        ),
      }))
      .filter(({ photo, observations }) => photo || observations),

  // The end marker is tested first, so it never reaches the date calculation.
  canLoadMoreData: (nextStartDate: string): boolean =>
    nextStartDate !== JOURNAL_END_DATE && DateUtil.yearsFromToday(DateUtil.newDate(nextStartDate)) <= MAX_YEARS_BACK,
};
