import { useRef, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { JournalAPI } from '#/data/journal/JournalAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { ALLOWED_JOURNAL_ENTRY_TYPES } from '#/foundation/codes/JournalEntryType';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { JournalUtil } from '#/foundation/util/JournalUtil';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';

interface ReadJournal {
  journalEntries: JournalEntry[];
  /** Absent until the server has answered. */
  nextStartDate?: string;
}

/** Loads a patient's journal, newest first. Its state must be reset (by a `key`) for another patient or condition. */
export const useJournal = () => {
  const canPerformOnline = useCanPerformOnline();
  const [journal, setJournal] = useState<ReadJournal>({ journalEntries: [] });
  const [isReading, setIsReading] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const running = useRef<AbortController>(undefined);
  const { journalEntries, nextStartDate = DateFormatter.formatToInternationalDate() } = journal;

  /** Loads pages until there is something new to show. */
  const read = async (patientId: string, conditionResourceId: string | undefined, signal: AbortSignal) => {
    let startDate = nextStartDate;
    let entries = journalEntries;
    do {
      // The pages can't load in parallel: each one says where the next starts.
      const page = await JournalAPI.findAll(patientId, startDate, conditionResourceId, signal);
      if (signal.aborted) {
        return;
      }
      const knownIds = new Set(entries.map(({ id }) => id));
      const isNew = ({ id, type }: JournalEntry) => ALLOWED_JOURNAL_ENTRY_TYPES.includes(type) && !knownIds.has(id);
      const isOlderPage = page.nextStartDate < startDate;
      startDate = page.nextStartDate;
      entries = [...entries, ...page.journalEntries.filter(isNew)];
      setJournal({ journalEntries: entries, nextStartDate: startDate });
      // Without this, the same page would be requested forever. It isn't the journal's end: older entries may exist.
      if (!isOlderPage) {
        throw new Error('A journal page leads back to itself');
      }
    } while (entries.length === journalEntries.length && JournalUtil.canLoadMoreData(startDate));
  };

  /** Aborts a running request and loads the next page. Returns the controller that aborts it. */
  const fetchData = (patientId: string, conditionResourceId?: string): AbortController => {
    running.current?.abort();
    const request = new AbortController();
    running.current = request;
    const canRead = canPerformOnline && JournalUtil.canLoadMoreData(nextStartDate);
    setIsReading(canRead);
    if (canRead) {
      setHasFailed(false);
      read(patientId, conditionResourceId, request.signal)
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
    journalEntries,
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
