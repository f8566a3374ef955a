/*
 * Reads a patient's allergies one page at a time; the caller picks the page and can cancel through
 * `signal`. Encoding keeps a slash in the id from changing the path.
 */
import { getApi } from '#/core/http/clients';
import type { AllergyIntolerance } from '#/foundation/records/AllergyIntolerance';
import type { PagedContent } from '#/foundation/records/PagedContent';

export const AllergyIntoleranceAPI = {
  async findAll(
    patientResourceId: string,
    page: number,
    signal?: AbortSignal,
  ): Promise<PagedContent<AllergyIntolerance>> {
    const url = `/patient/${encodeURIComponent(patientResourceId)}/allergyIntolerance`;
    return (await getApi().get<PagedContent<AllergyIntolerance>>(url, { params: { page }, signal })).data;
  },
};
