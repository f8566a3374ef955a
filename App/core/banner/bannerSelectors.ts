import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';

/** Leaves out the banners that the nurse has closed. */
export const selectBanners = createSelector(
  [(state: RootState) => state.banner.banners, (state: RootState) => state.banner.disabledByUser],
  (banners, closedIds) => banners.filter(({ id }) => !closedIds.includes(id)),
);
export const selectLoadingBanners = (state: RootState) => state.banner.loading;
