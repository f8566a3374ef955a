import { getApi } from '#/core/http/clients';
import type { Patient } from '#/foundation/records/Patient';

/** Of whom a colleague has something to hand over. */
export interface HandoverPatients {
  patients: Pick<Patient, 'resourceId'>[];
}

export const HandoverAPI = {
  /** For a day, "yyyy-MM-dd". An empty list means that there is no handover. */
  findHandoverPatients: async (date: string, signal?: AbortSignal): Promise<HandoverPatients> =>
    (await getApi().get<HandoverPatients>('/handover/patients', { params: { date }, signal })).data,
};
