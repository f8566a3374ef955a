import { getApi } from '#/core/http/clients';
import type { Tour } from '#/foundation/records/Tour';

export const TourAPI = {
  findAll: async (): Promise<Tour[]> => (await getApi().get<Tour[]>('/tour')).data,
};
