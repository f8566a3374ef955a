import { getApi } from '#/core/http/clients';
import type { JournalPage } from '#/foundation/records/JournalEntry';

const headers = { 'X-API-Version': '2' };

export const JournalAPI = {
  /** Reads backwards in time: first from today, then from each answer's `nextStartDate`. */
  async findAll(
    patientId: string,
    startDate: string,
    conditionResourceId?: string,
    signal?: AbortSignal,
  ): Promise<JournalPage> {
    const params = { startDate, conditionResourceId };
    const url = `/patient/${encodeURIComponent(patientId)}/record`;
    return (await getApi().get<JournalPage>(url, { params, headers, signal })).data;
  },
};
