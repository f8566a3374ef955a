/*
 * Reads one page of a patient's medical conditions, with or without the palliative ones.
 */
import { getApi } from '#/core/http/clients';
import type { Condition } from '#/foundation/records/Condition';
import type { PagedContent } from '#/foundation/records/PagedContent';
import { ConditionUtil } from '#/foundation/util/ConditionUtil';

export const MedicalConditionAPI = {
  async findAll(
    patientResourceId: string,
    excludePalliative: boolean,
    page: number,
    signal?: AbortSignal,
  ): Promise<PagedContent<Condition>> {
    // `=out=` means "not in": the codes X and Y give `code=out=(X,Y)`. Without the exclusion,
    // `search` is undefined and nothing is filtered.
    const search = excludePalliative ? `code=out=(${ConditionUtil.PALLIATIVE_CODES.join(',')})` : undefined;
    const url = `/patient/${encodeURIComponent(patientResourceId)}/medicalCondition`;
    return (await getApi().get<PagedContent<Condition>>(url, { params: { page, search }, signal })).data;
  },
};
