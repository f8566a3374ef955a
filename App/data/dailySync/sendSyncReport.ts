import { describeFailure } from '#/core/http/transportErrors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import { DELIVERED, OfflineReportAPI } from '#/data/outbox/OfflineReportAPI';
import { onceAtATime } from '#/data/outbox/onceAtATime';
import { resetSyncReport } from '#/data/outbox/syncActions';

/** What is added to the report while it is on its way stays for the next one. */
export const sendSyncReport = onceAtATime<void, void>(() => async (dispatch, getState) => {
  const isHere = rememberNurse(getState);
  const report = getState().sync.syncReport;
  if (!report) {
    return;
  }
  const { syncedCount, addedCount, updatedCount, noUpdateNeededCount } = report;
  const failedCount = NumberUtil.subtract(syncedCount, [addedCount, updatedCount, noUpdateNeededCount]);
  try {
    const status = await OfflineReportAPI.sendSyncReport({ ...report, failedCount });
    if (status === DELIVERED && isHere()) {
      dispatch(resetSyncReport(report));
    }
  } catch (error) {
    console.warn('[SendSyncReport] Reporting sync failed', describeFailure(error));
  }
});
