import { getBaseApi } from '#/core/http/clients';
import type { FailedQueueEntry } from './queueObject';
import type { SyncReport } from './syncReports';

interface OfflineCounts {
  retries?: number;
  succeededCount: number;
  invalidCount: number;
  failedCount: number;
  processedCount: number;
}

/** The other fields of a change are of use on this device only. */
const REPORTED_FIELDS = [
  'resourceId',
  'visitResourceId',
  'request',
  'action',
  'originally',
  'errorMessage',
  'filePath',
  'timestamp',
] as const;

/** `originally` may contain local ids too. */
const removeLocalIds = <Value>(value: Value): Value =>
  JSON.parse(JSON.stringify(value, (name, part: unknown) => (name === 'localId' ? undefined : part))) as Value;

/** Any other status means that the report has to be sent again. */
export const DELIVERED = 204;

/** These endpoints are outside the REST interface. Each call returns the HTTP status. */
export const OfflineReportAPI = {
  sendReport: async (counts: OfflineCounts): Promise<number> =>
    (await getBaseApi().post('/offlineReport', counts)).status,

  sendFailedEntries: async (entries: FailedQueueEntry[]): Promise<number> => {
    const body = entries.map(({ queueObject, errorResponse }) => ({
      ...Object.fromEntries(REPORTED_FIELDS.map(name => [name, queueObject[name]])),
      errorResponse,
    }));
    return (await getBaseApi().post('/offlineReport/failed', removeLocalIds(body))).status;
  },

  sendSyncReport: async (report: SyncReport & { failedCount: number }): Promise<number> =>
    (await getBaseApi().post('/offlineReport/sync', report)).status,
};
