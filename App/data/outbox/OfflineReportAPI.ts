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

/** `originally` may contain local ids too. */
const removeLocalIds = <Value>(value: Value): Value =>
  JSON.parse(JSON.stringify(value, (name, part: unknown) => (name === 'localId' ? undefined : part))) as Value;

/** Any other status means that the report has to be sent again. */
export const DELIVERED = 204;

/** These endpoints are outside the REST interface. Each call returns the HTTP status. */
export const OfflineReportAPI = {
  sendReport: async (counts: OfflineCounts): Promise<number> =>
    (await getBaseApi().post('/offlineReport', counts)).status,

  /** Leaves out the fields that only this device needs. */
  sendFailedEntries: async (entries: FailedQueueEntry[]): Promise<number> => {
    const body = entries.map(({ queueObject, errorResponse }) => {
      const {
        id: _id,
        documents: _documents,
        localIds: _localIds,
        file: _file,
        hasLeft: _hasLeft,
        isUndone: _isUndone,
        failures: _failures,
        replaces: _replaces,
        ...sent
      } = queueObject;
      return { ...sent, errorResponse };
    });
    return (await getBaseApi().post('/offlineReport/failed', removeLocalIds(body))).status;
  },

  sendSyncReport: async (report: SyncReport & { failedCount: number }): Promise<number> =>
    (await getBaseApi().post('/offlineReport/sync', report)).status,
};
