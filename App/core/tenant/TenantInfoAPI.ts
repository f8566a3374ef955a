/*
 * Fetches the tenant's name, mode and flags; a failed request rejects.
 */
import { getApi } from '#/core/http/clients';
import type { TenantInfo } from './TenantInfo';

export const TenantInfoAPI = {
  find: async () => (await getApi().get<TenantInfo>('/status')).data,
};
