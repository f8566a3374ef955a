import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import type { TenantInfo } from './TenantInfo';
import { TenantInfoAPI } from './TenantInfoAPI';

/** Fulfilled without a value when what is stored stays in use. */
export const findTenantInfo = createAppAsyncThunk<TenantInfo | undefined, void>(
  'tenantInfo/findTenantInfo',
  async (_, { getState }) => {
    if (!selectCanAskServer(getState())) {
      return undefined;
    }
    try {
      return await TenantInfoAPI.find();
    } catch (error) {
      console.error('[TenantInfoAsyncThunks] Error retrieving tenant info', error);
      return undefined;
    }
  },
);
