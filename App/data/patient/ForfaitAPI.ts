/*
 * Reads the current forfait of one patient from the server; an abort signal can cancel the
 * request.
 */
import { getApi } from '#/core/http/clients';
import type { Forfait } from '#/foundation/records/Forfait';

export const ForfaitAPI = {
  async findCurrent(patientResourceId: string, signal?: AbortSignal): Promise<Forfait> {
    return (await getApi().get<Forfait>(`/patient/${encodeURIComponent(patientResourceId)}/forfait`, { signal })).data;
  },
};
