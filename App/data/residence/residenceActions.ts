import { createAction } from '@reduxjs/toolkit';
import type { Residence } from '#/foundation/records/Residence';

/** Replaces the whole list. */
export const updateResidences = createAction<Residence[]>('residence/updateResidences');
