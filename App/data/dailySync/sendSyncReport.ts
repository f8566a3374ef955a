/*
 * Sends the counts of the last sync to the server and clears them from the store once they are
 * delivered. A failure is only logged, so the report stays for a later call.
 */
import { describeFailure } from '#/core/http/transportErrors';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import { DELIVERED, OfflineReportAPI } from '#/data/outbox/OfflineReportAPI';
import { onceAtATime } from '#/data/outbox/onceAtATime';
import { resetSyncReport } from '#/data/outbox/syncActions';

/** Counts added while the report is being sent are kept for the next one. */
export const sendSyncReport = onceAtATime<void, void>(() => async (dispatch, getState) => {
  const report = getState().sync.syncReport;
  if (!report) {
    return;
  }
  const { syncedCount, addedCount, updatedCount, noUpdateNeededCount } = report;
  // Synced records that no other count covers: 10 synced less 2, 3 and 4 leaves 1.
  const failedCount = NumberUtil.subtract(syncedCount, [addedCount, updatedCount, noUpdateNeededCount]);
  try {
    const status = await OfflineReportAPI.sendSyncReport({ ...report, failedCount });
    if (status === DELIVERED) {
      dispatch(resetSyncReport(report));
    }
  } catch (error) {
    console.warn('[SendSyncReport] Reporting sync failed', describeFailure(error));
  }
});
