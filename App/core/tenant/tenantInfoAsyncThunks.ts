import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createRead } from '#/core/store/createRead';
import { TenantInfoAPI } from './TenantInfoAPI';

export const findTenantInfo = createRead('tenantInfo/findTenantInfo', selectCanAskServer, async (_, getState) => {
  const before = getState().tenantInfo;
  const status = await TenantInfoAPI.find();
  const now = getState().tenantInfo;
  // The tenant's news may have overtaken this answer.
  return now === before ? status : { ...now, tenantName: status.tenantName };
});
