/*
 * Sets a card reading's progress; undefined stands for no reading.
 */
import { createAction } from '@reduxjs/toolkit';
import type { EidProgress } from '#/foundation/codes/EidProgress';

export const setEidProgress = createAction<EidProgress | undefined>('eid/setEidProgress');
