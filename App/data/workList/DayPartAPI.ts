/*
 * Reads the parts of the day with one abortable GET and passes the answer through requireList.
 */
import { getApi } from '#/core/http/clients';
import { requireList } from '#/core/http/foreignAnswers';
import type { DayPart } from '#/foundation/records/DayPart';

export const DayPartAPI = {
  findAll: async (signal?: AbortSignal): Promise<DayPart[]> =>
    requireList((await getApi().get<DayPart[]>('/daypart', { signal })).data),
};
