/*
 * Reads one page of the meetings of a patient for one condition. The patient is part of the path,
 * the condition and the page are query parameters.
 */
import { getApi } from '#/core/http/clients';
import type { Meeting } from '#/foundation/records/Meeting';
import type { PagedContent } from '#/foundation/records/PagedContent';

export const MeetingAPI = {
  async findAll(
    patientId: string,
    conditionResourceId: string,
    page: number,
    signal?: AbortSignal,
  ): Promise<PagedContent<Meeting>> {
    const params = { conditionResourceId, page };
    const url = `/patient/${encodeURIComponent(patientId)}/meeting`;
    return (await getApi().get<PagedContent<Meeting>>(url, { params, signal })).data;
  },
};
