import { useCallback } from 'react';

import { DISPLAY_JOURNAL } from '#/core/accessRights/accessRightLists';
import { JournalAPI } from '#/data/journal/JournalAPI';
import type { WoundJournalEntry } from '#/foundation/records/JournalEntry';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { JournalUtil } from '#/foundation/util/JournalUtil';
import { useFileLoad } from '#/features/carefile/useFileLoad';

/** The latest page with evaluations: a page may hold none although older ones do. */
async function findLatest(patientId: string, woundConditionId: string, signal: AbortSignal) {
  let startDate = DateFormatter.formatToInternationalDate();
  let evaluations: WoundJournalEntry[] = [];
  let canGoOn = true;
  while (canGoOn) {
    // Each page tells where the next one starts.
    // oxlint-disable-next-line no-await-in-loop
    const page = await JournalAPI.findAll(patientId, startDate, woundConditionId, signal);
    evaluations = JournalUtil.mapToWoundJournal(page.journalEntries);
    canGoOn =
      evaluations.length === 0 && page.nextStartDate !== startDate && JournalUtil.canLoadMoreData(page.nextStartDate);
    startDate = page.nextStartDate;
  }
  return evaluations;
}

/** The last evaluations of a wound, newest first. */
export const useWoundJournal = (patientId: string, woundConditionId = '') =>
  useFileLoad(
    DISPLAY_JOURNAL,
    useCallback(
      (signal: AbortSignal) => findLatest(patientId, woundConditionId, signal),
      [patientId, woundConditionId],
    ),
    { errorKey: ErrorMessageKey.GET_JOURNAL },
  );
