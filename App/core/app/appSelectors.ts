/*
 * Reads start-up flags from the app slice; only `canShowDay` turns an absent flag into false.
 */
import type { RootState } from '#/core/store/RootState';

export const selectApiConfigured = (state: RootState) => state.app.apiConfigured;
export const selectInitializingOnline = (state: RootState) => state.app.initializingOnline;
export const selectCanShowDay = (state: RootState) => Boolean(state.app.canShowDay);
