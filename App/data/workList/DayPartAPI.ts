import { getApi } from '#/core/http/clients';
import type { DayPart } from '#/foundation/records/DayPart';

export const DayPartAPI = {
  findAll: async (signal?: AbortSignal): Promise<DayPart[]> =>
    (await getApi().get<DayPart[]>('/daypart', { signal })).data,
};
