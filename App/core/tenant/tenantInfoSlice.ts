/*
 * Holds what is known of the tenant, starting in testing mode with two flags on. An answer of
 * `findTenantInfo` replaces the whole slice, while the setters replace one field each and leave
 * the name alone.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { FeatureFlags } from './FeatureFlags';
import { OperationMode, type TenantInfo } from './TenantInfo';
import { findTenantInfo } from './tenantInfoAsyncThunks';

export type TenantInfoState = TenantInfo;

const initialState: TenantInfoState = {
  operationMode: OperationMode.TESTING,
  featureFlags: [FeatureFlags.COVID, FeatureFlags.SCREENSHOTS_ALLOWED],
};

const tenantInfoSlice = createSlice({
  name: 'tenantInfo',
  initialState,
  reducers: {
    /** Replaces all flags. Without a list, all of them are off. */
    setFeatureFlags(state, { payload }: PayloadAction<string[] | undefined>) {
      state.featureFlags = payload;
    },
    setOperationMode(state, { payload }: PayloadAction<OperationMode | undefined>) {
      state.operationMode = payload;
    },
  },
  extraReducers: builder =>
    builder.addCase(findTenantInfo.fulfilled, (state, { payload }) => {
      if (payload) {
        const { operationMode, featureFlags, tenantName } = payload;
        // Only these three fields are taken over, so others in the answer don't reach the store. A
        // field that the answer lacks becomes undefined, not its initial value.
        return { operationMode, featureFlags, tenantName };
      }
      return state;
    }),
});

export const { setFeatureFlags, setOperationMode } = tenantInfoSlice.actions;
export const tenantInfoReducer = tenantInfoSlice.reducer;
