import { createAction } from '@reduxjs/toolkit';
import type { RootState } from './RootState';

/** These slices are back as they were: at a start, or because a change of nurse could not be stored. */
export const storeRestored = createAction<Partial<RootState>>('store/restored');
