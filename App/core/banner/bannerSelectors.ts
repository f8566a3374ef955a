import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';

/** The banners to show. */
export const selectBanners = createSelector(
  [(state: RootState) => state.banner.banners, (state: RootState) => state.banner.disabledByUser],
  (banners, closedIds) => banners.filter(({ id }) => !closedIds.includes(id)),
);
export const selectLoadingBanners = (state: RootState) => state.banner.loading;
