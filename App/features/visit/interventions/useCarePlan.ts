import { useCallback } from 'react';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** Refetches the care plan on focus. */
export const useCarePlan = (patientResourceId: string, carePlanResourceId: string) =>
  useFocusedLoad(
    useCallback(
      (signal: AbortSignal) => CarePlanAPI.findById(patientResourceId, carePlanResourceId, signal),
      [patientResourceId, carePlanResourceId],
    ),
  );
