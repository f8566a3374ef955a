import { describeFailure } from '#/core/http/transportErrors';
import { DELIVERED, OfflineReportAPI } from './OfflineReportAPI';
import { onceAtATime } from './onceAtATime';
import { resetOfflineReport } from './syncActions';

/** Counts added while the report is being sent are kept for the next one. */
export const sendOfflineReport = onceAtATime<void, void>(() => async (dispatch, getState) => {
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
    if (statuses.every(status => status === DELIVERED)) {
      dispatch(resetOfflineReport(report));
    }
  } catch (error) {
    console.warn('[SendOfflineReport] Reporting offline execution failed', describeFailure(error));
  }
});
