import { describeFailure } from '#/core/http/transportErrors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { DELIVERED, OfflineReportAPI } from './OfflineReportAPI';
import { onceAtATime } from './onceAtATime';
import { resetOfflineReport } from './syncActions';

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
    console.warn('[SendOfflineReport] Reporting offline execution failed', describeFailure(error));
  }
});
