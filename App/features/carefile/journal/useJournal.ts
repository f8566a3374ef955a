import { useRef, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { JournalAPI } from '#/data/journal/JournalAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { ALLOWED_JOURNAL_ENTRY_TYPES } from '#/foundation/codes/JournalEntryType';
import type { JournalEntry, JournalPage } from '#/foundation/records/JournalEntry';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { JournalUtil } from '#/foundation/util/JournalUtil';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';

interface ReadJournal {
  journalEntries: JournalEntry[];
  /** Absent until the server has answered. */
  nextStartDate?: string;
}

const isShown = ({ type }: JournalEntry) => ALLOWED_JOURNAL_ENTRY_TYPES.includes(type);

/**
 * Puts the first page before the older entries that were loaded. What it lacks, although it reaches further back, has been
 * deleted.
 */
const renew = ({ journalEntries, nextStartDate }: ReadJournal, page: JournalPage): ReadJournal => {
  const ids = new Set(page.journalEntries.map(({ id }) => id));
  const isCovered = ({ id, actionDate }: JournalEntry) => ids.has(id) || actionDate?.slice(0, 10) > page.nextStartDate;
  return {
    journalEntries: [...page.journalEntries.filter(isShown), ...journalEntries.filter(entry => !isCovered(entry))],
    nextStartDate: nextStartDate && nextStartDate < page.nextStartDate ? nextStartDate : page.nextStartDate,
  };
};

/** Adds the next page. It may begin with what the last one ended with. */
const append = ({ journalEntries }: ReadJournal, page: JournalPage): ReadJournal => {
  const ids = new Set(journalEntries.map(({ id }) => id));
  const added = page.journalEntries.filter(entry => isShown(entry) && !ids.has(entry.id));
  return { journalEntries: [...journalEntries, ...added], nextStartDate: page.nextStartDate };
};

/** Loads a patient's journal, newest first. Its state must be reset (by a `key`) for another patient or condition. */
export const useJournal = () => {
  const canPerformOnline = useCanPerformOnline();
  const [journal, setJournal] = useState<ReadJournal>({ journalEntries: [] });
  const [isReading, setIsReading] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  /** Whether the first page must be read, perhaps again. */
  const [isOutdated, setIsOutdated] = useState(true);
  const running = useRef<AbortController>(undefined);
  const today = DateFormatter.formatToInternationalDate();
  const { journalEntries, nextStartDate = today } = journal;

  /** Loads pages until there is something new to show, or after a refresh, anything. */
  const read = async (patientId: string, isRefresh: boolean, signal: AbortSignal, conditionResourceId?: string) => {
    const shownCount = isRefresh ? 0 : journalEntries.length;
    let loaded = journal;
    let startDate = isRefresh ? today : nextStartDate;
    do {
      // The pages can't load in parallel: each one says where the next starts.
      const page = await JournalAPI.findAll(patientId, startDate, conditionResourceId, signal);
      if (signal.aborted) {
        return;
      }
      loaded = startDate === today ? renew(loaded, page) : append(loaded, page);
      setIsOutdated(false);
      setJournal(loaded);
      // Without this, the same page would be requested forever. It isn't the journal's end: older entries may exist.
      if (page.nextStartDate >= startDate) {
        throw new Error('A journal page leads back to itself');
      }
      startDate = loaded.nextStartDate ?? today;
    } while (loaded.journalEntries.length === shownCount && JournalUtil.canLoadMoreData(startDate));
  };

  /** Aborts a running request and loads the next page. Returns the controller that aborts it. */
  const fetchData = (patientId: string, conditionResourceId?: string, isRefresh = isOutdated): AbortController => {
    running.current?.abort();
    const request = new AbortController();
    running.current = request;
    const canRead = canPerformOnline && (isRefresh || JournalUtil.canLoadMoreData(nextStartDate));
    setIsReading(canRead);
    if (canRead) {
      setHasFailed(false);
      read(patientId, isRefresh, request.signal, conditionResourceId)
        .catch((failure: unknown) => {
          if (!request.signal.aborted) {
            console.error('[useJournal] Error fetching journal', describeFailure(failure));
            showErrorResponseMessage(ErrorMessageKey.GET_JOURNAL, failure);
            setHasFailed(true);
          }
        })
        .finally(() => running.current === request && setIsReading(false));
    }
    return request;
  };

  return {
    fetchData,
    /** Reads the first page again, and leaves the older ones. */
    refresh: (patientId: string): AbortController => {
      setIsOutdated(true);
      return fetchData(patientId, undefined, true);
    },
    journalEntries,
    /** Whether they may lack what was given since. */
    isOutdated,
    /** Where the next page starts: today at first. */
    nextStartDate,
    /** Whether the first page is loading. */
    loading: isReading && journal.nextStartDate === undefined,
    /** Whether any page is loading. */
    loadingNextPage: isReading,
    /** Whether the last page failed to load. */
    hasFailed,
  };
};
