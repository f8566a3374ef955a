/*
 * Reads the tours with one GET and passes the answer through requireList.
 */
import { getApi } from '#/core/http/clients';
import { requireList } from '#/core/http/foreignAnswers';
import type { Tour } from '#/foundation/records/Tour';

export const TourAPI = {
  findAll: async (): Promise<Tour[]> => requireList((await getApi().get<Tour[]>('/tour')).data),
};
