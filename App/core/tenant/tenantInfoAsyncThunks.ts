import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createRead } from '#/core/store/createRead';
import { TenantInfoAPI } from './TenantInfoAPI';

export const findTenantInfo = createRead('tenantInfo/findTenantInfo', selectCanAskServer, async (_, getState) => {
  const before = getState().tenantInfo;
  const status = await TenantInfoAPI.find();
  const now = getState().tenantInfo;
  // If a message of the tenant channel has arrived meanwhile, it is newer than this answer.
  return now === before ? status : { ...now, tenantName: status.tenantName };
});
