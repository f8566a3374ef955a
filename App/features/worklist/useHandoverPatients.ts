/*
 * Loads the handover patients of one day through `useFocusedLoad`, but only while the feature flag
 * is on; otherwise no load function is passed.
 */
import { useCallback } from 'react';
import { ErrorReportLogger } from '#/core/analytics/ErrorReportLogger';
import { describeFailure } from '#/core/http/transportErrors';
import { useAppSelector } from '#/core/store/hooks';
import { selectHandoverSummaryFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { HandoverAPI, type HandoverPatients } from '#/data/handover/HandoverAPI';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** The patients with a handover on a day ("yyyy-MM-dd"); nothing until they are loaded. */
export function useHandoverPatients(date: string): HandoverPatients | undefined {
  const isAsked = useAppSelector(selectHandoverSummaryFeatureFlag);
  // The function stays the same object until the date changes.
  const load = useCallback(
    (signal: AbortSignal) =>
      HandoverAPI.findHandoverPatients(date, signal).catch((failure: unknown) => {
        // A cancelled request is no error worth logging, but it is still thrown on.
        if (!isCancelled(failure)) {
          ErrorReportLogger.logError('Error retrieving handover patients', describeFailure(failure));
        }
        // Without this, the failure would turn into a successful load of undefined.
        throw failure;
      }),
    [date],
  );
  return useFocusedLoad(isAsked ? load : undefined).data;
}
