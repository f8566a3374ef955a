import { useCallback } from 'react';

import { DISPLAY_JOURNAL } from '#/core/accessRights/accessRightLists';
import { JournalAPI } from '#/data/journal/JournalAPI';
import type { WoundJournalEntry } from '#/foundation/records/JournalEntry';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { JournalUtil } from '#/foundation/util/JournalUtil';
import { useFileLoad } from '#/features/carefile/useFileLoad';

/** The latest page that has evaluations: newer pages may have none. */
async function findLatest(patientResourceId: string, woundConditionId: string, signal: AbortSignal) {
  let startDate = DateFormatter.formatToInternationalDate();
  let evaluations: WoundJournalEntry[] = [];
  let shouldLoadMore = true;
  while (shouldLoadMore) {
    // The pages can't load in parallel: each one says where the next starts.
    const page = await JournalAPI.findAll(patientResourceId, startDate, woundConditionId, signal);
    evaluations = JournalUtil.mapToWoundJournal(page.journalEntries);
    shouldLoadMore =
      evaluations.length === 0 && page.nextStartDate !== startDate && JournalUtil.canLoadMoreData(page.nextStartDate);
    startDate = page.nextStartDate;
  }
  return evaluations;
}

/** The last evaluations of a wound, newest first. */
export const useWoundJournal = (patientResourceId: string, woundConditionId = '') =>
  useFileLoad(
    DISPLAY_JOURNAL,
    useCallback(
      (signal: AbortSignal) => findLatest(patientResourceId, woundConditionId, signal),
      [patientResourceId, woundConditionId],
    ),
    { errorKey: ErrorMessageKey.GET_JOURNAL },
  );
