import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createRead } from '#/core/store/createRead';
import { TenantInfoAPI } from './TenantInfoAPI';

export const findTenantInfo = createRead('tenantInfo/findTenantInfo', selectCanAskServer, () => TenantInfoAPI.find());
