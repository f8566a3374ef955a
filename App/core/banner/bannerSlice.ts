import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { setAppLock } from '#/core/auth/authActions';
import type { Banner } from './Banner';
import { loadBanners } from './bannerAsyncThunks';

export interface BannerState {
  banners: Banner[];
  /** Ids of the banners that the nurse closed. */
  disabledByUser: string[];
  loading?: boolean;
}

const initialState: BannerState = { banners: [], disabledByUser: [] };

const bannerSlice = createSlice({
  name: 'banner',
  initialState,
  reducers: {
    disableBanner(state, { payload }: PayloadAction<string>) {
      state.disabledByUser.push(payload);
    },
  },
  extraReducers: builder =>
    builder
      .addCase(loadBanners.pending, state => {
        state.loading = true;
      })
      .addCase(loadBanners.fulfilled, (state, { payload }) => {
        state.banners = payload;
        state.loading = false;
        state.disabledByUser = state.disabledByUser.filter(id => payload.some(banner => banner.id === id));
      })
      .addCase(loadBanners.rejected, state => {
        state.loading = false;
      })
      .addCase(setAppLock, (state, { payload }) => {
        // Without this, a load that was interrupted by the lock would block all later ones.
        if (payload) {
          state.loading = false;
        }
      }),
});

export const { disableBanner } = bannerSlice.actions;
export const bannerReducer = bannerSlice.reducer;
