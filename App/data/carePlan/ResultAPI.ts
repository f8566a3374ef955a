/*
 * Sends result requests, whose updates go out without `If-Match`.
 */
import type { Result } from '#/foundation/records/Result';
import { createRecordAPI } from './createRecordAPI';

export const ResultAPI = createRecordAPI<Result>('result', { checksVersion: false });
