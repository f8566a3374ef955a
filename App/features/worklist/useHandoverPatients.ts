import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useAppSelector } from '#/core/store/hooks';
import { selectHandoverSummaryFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { HandoverAPI, type HandoverPatients } from '#/data/handover/HandoverAPI';
import { isCancelled } from '#/foundation/records/ErrorResponse';

/** Whose handover there is to read for a day, "yyyy-MM-dd"; nothing until that is known. */
export function useHandoverPatients(date: string): HandoverPatients | undefined {
  const isAsked = useAppSelector(selectHandoverSummaryFeatureFlag);
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const [answer, setAnswer] = useState<{ date: string; handover: HandoverPatients }>();

  useFocusEffect(
    useCallback(() => {
      if (!isAsked || !canPerformOnline) {
        return undefined;
      }
      const request = new AbortController();
      HandoverAPI.findHandoverPatients(date, request.signal).then(
        handover => setAnswer({ date, handover }),
        (error: unknown) => {
          if (!isCancelled(error)) {
            console.error('[useHandoverPatients] Error retrieving handover patients', error);
          }
        },
      );
      return () => request.abort();
    }, [isAsked, canPerformOnline, date]),
  );
  return answer?.date === date ? answer.handover : undefined;
}
