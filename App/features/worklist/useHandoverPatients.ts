import { useCallback } from 'react';
import { useAppSelector } from '#/core/store/hooks';
import { selectHandoverSummaryFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { HandoverAPI, type HandoverPatients } from '#/data/handover/HandoverAPI';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** The patients with a handover on a day ("yyyy-MM-dd"); nothing until they are loaded. */
export function useHandoverPatients(date: string): HandoverPatients | undefined {
  const isAsked = useAppSelector(selectHandoverSummaryFeatureFlag);
  const load = useCallback((signal: AbortSignal) => HandoverAPI.findHandoverPatients(date, signal), [date]);
  return useFocusedLoad(isAsked ? load : undefined).data;
}
