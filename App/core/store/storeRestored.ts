import { createAction } from '@reduxjs/toolkit';
import type { RootState } from './RootState';

/**
 * Replaces these slices with the persisted ones at the start, or with the former ones when a change of nurse could not
 * be stored.
 */
export const storeRestored = createAction<Partial<RootState>>('store/restored');
