import { useCallback } from 'react';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** One care plan of a patient; nothing until it is known. */
export const useCarePlan = (patientResourceId: string, carePlanResourceId: string): CarePlan | undefined => {
  const load = useCallback(
    (signal: AbortSignal) => CarePlanAPI.findById(patientResourceId, carePlanResourceId, signal),
    [patientResourceId, carePlanResourceId],
  );
  return useFocusedLoad(load).data;
};
