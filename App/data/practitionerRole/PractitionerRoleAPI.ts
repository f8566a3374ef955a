/*
 * Reads practitioner roles over HTTP: the organisation's list, a single one by id, or those for
 * today. Both lists go through requireList before a caller gets them.
 */
import { getApi } from '#/core/http/clients';
import { requireList } from '#/core/http/foreignAnswers';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';

/** The people who work for the nurse's organisation. */
export const PractitionerRoleAPI = {
  async findAll(activeOnly = true, signal?: AbortSignal): Promise<PractitionerRole[]> {
    const params = { activeOnly };
    return requireList((await getApi().get<PractitionerRole[]>('/practitionerRole/tenant', { params, signal })).data);
  },

  // The id is encoded, so that a slash in it can't change the path.
  async findById(id: string, signal?: AbortSignal): Promise<PractitionerRole> {
    return (await getApi().get<PractitionerRole>(`/practitionerRole/${encodeURIComponent(id)}`, { signal })).data;
  },

  // Passes no date along.
  async findWorkingToday(signal?: AbortSignal): Promise<PractitionerRole[]> {
    return requireList((await getApi().get<PractitionerRole[]>('/practitionerRole/visitsAtDate', { signal })).data);
  },
};
