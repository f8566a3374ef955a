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

/** A patient's journal, read backwards in time. For another patient or condition, begin with a new one. */
export const useJournal = () => {
  const canPerformOnline = useCanPerformOnline();
  const [journal, setJournal] = useState<ReadJournal>({ journalEntries: [] });
  const [isReading, setIsReading] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const running = useRef<AbortController>(undefined);
  const { journalEntries, nextStartDate = DateFormatter.formatToInternationalDate() } = journal;

  /** Reads on until there is something new to show. */
  const read = async (patientId: string, conditionResourceId: string | undefined, signal: AbortSignal) => {
    let startDate = nextStartDate;
    let entries = journalEntries;
    do {
      // Each page tells where the next one starts.
      // oxlint-disable-next-line no-await-in-loop
      const page = await JournalAPI.findAll(patientId, startDate, conditionResourceId, signal);
      if (signal.aborted) {
        return;
      }
      const held = new Set(entries.map(({ id }) => id));
      const isNew = ({ id, type }: JournalEntry) => ALLOWED_JOURNAL_ENTRY_TYPES.includes(type) && !held.has(id);
      const leadsOn = page.nextStartDate < startDate;
      startDate = page.nextStartDate;
      entries = [...entries, ...page.journalEntries.filter(isNew)];
      setJournal({ journalEntries: entries, nextStartDate: startDate });
      // Else it would be asked for again and again. Older entries may exist, so this isn't the journal's end either.
      if (!leadsOn) {
        throw new Error('A journal page leads back to itself');
      }
    } while (entries.length === journalEntries.length && JournalUtil.canLoadMoreData(startDate));
  };

  /** Reads the next page, instead of one that is on its way. What is given back cancels that. */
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
    /** The first page is being read. */
    loading: isReading && journal.nextStartDate === undefined,
    /** Any page is being read. */
    loadingNextPage: isReading,
    /** The last page asked for didn't come. */
    hasFailed,
  };
};
