import { getApi } from '#/core/http/clients';
import { requireList } from '#/core/http/foreignAnswers';
import { JOURNAL_END_DATE, type JournalPage } from '#/foundation/records/JournalEntry';
import { completeJournalEntries } from '#/foundation/util/completeRecords';

const headers = { 'X-API-Version': '2' };

export const JournalAPI = {
  /** Reads backwards in time: start with today, then pass the `nextStartDate` of each answer. */
  async findAll(
    patientId: string,
    startDate: string,
    conditionResourceId?: string,
    signal?: AbortSignal,
  ): Promise<JournalPage> {
    const params = { startDate, conditionResourceId };
    const url = `/patient/${encodeURIComponent(patientId)}/record`;
    const { data } = await getApi().get<JournalPage>(url, { params, headers, signal });
    return {
      journalEntries: completeJournalEntries(
        data.nextStartDate ? data.journalEntries : requireList(data.journalEntries),
      ),
      // Without a date, the next request would return the first page again.
      nextStartDate: data.nextStartDate ?? JOURNAL_END_DATE,
    };
  },
};
