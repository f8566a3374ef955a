/*
 * Sends goal requests, whose updates carry the version as `If-Match`.
 */
import type { Goal } from '#/foundation/records/Goal';
import { createRecordAPI } from './createRecordAPI';

export const GoalAPI = createRecordAPI<Goal>('goal', { checksVersion: true });
