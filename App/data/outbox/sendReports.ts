import { mapTransportError } from '#/core/http/transportErrors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import { OfflineReportAPI } from './OfflineReportAPI';
import { onceAtATime } from './onceAtATime';
import { resetOfflineReport, resetSyncReport } from './syncActions';

/** Any other answer means that the report has to be sent again. */
const DELIVERED = 204;

/** What is added to a report while it is on its way stays for the next one. */
export const sendOfflineReport = onceAtATime<void, void>(() => async (dispatch, getState) => {
  const isHere = rememberNurse(getState);
  const report = getState().sync.offlineReport;
  if (!report) {
    return;
  }
  const { succeededCount, invalidCount, retries, failedQueueEntries } = report;
  const failedCount = failedQueueEntries.length;
  const processedCount = succeededCount + failedCount + invalidCount;
  try {
    const statuses = [
      await OfflineReportAPI.sendReport({ retries, succeededCount, invalidCount, failedCount, processedCount }),
    ];
    if (failedCount > 0) {
      statuses.push(await OfflineReportAPI.sendFailedEntries(failedQueueEntries));
    }
    if (statuses.every(status => status === DELIVERED) && isHere()) {
      dispatch(resetOfflineReport(report));
    }
  } catch (error) {
    console.warn('[SendReports] Reporting offline execution failed', mapTransportError(error).message);
  }
});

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
    console.warn('[SendReports] Reporting sync failed', mapTransportError(error).message);
  }
});
