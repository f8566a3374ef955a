/*
 * Sends nurse condition requests, whose updates carry the version as `If-Match`.
 */
import type { NurseCondition } from '#/foundation/records/NurseCondition';
import { createRecordAPI } from './createRecordAPI';

export const NurseConditionAPI = createRecordAPI<NurseCondition>('nurseCondition', { checksVersion: true });
