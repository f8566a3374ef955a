import { selectEnvironmentConfig } from '#/core/config/configSelectors';
import { bannerClient } from '#/core/http/clients';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { selectTenantName } from '#/core/tenant/tenantInfoSelectors';
import { isValidBanner, type Banner } from './Banner';
import { currentVersionMatches } from './currentVersionMatches';

export const loadBanners = createAppAsyncThunk<Banner[], void>(
  'banner/loadBanners',
  async (_, { getState, rejectWithValue }) => {
    const { bannerUrl } = selectEnvironmentConfig(getState());
    const tenantName = selectTenantName(getState());
    try {
      const { data } = await bannerClient.get<unknown>('/banner.json', { baseURL: bannerUrl });
      if (!Array.isArray(data)) {
        return rejectWithValue({ message: 'The banner file holds no list' });
      }
      return data
        .filter(isValidBanner)
        .filter(
          ({ disabled, version, tenants }) =>
            !disabled && currentVersionMatches(version) && (!tenantName || !tenants || tenants.includes(tenantName)),
        );
    } catch (error) {
      return rejectWithValue(error);
    }
  },
);
