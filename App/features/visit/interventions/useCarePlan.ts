import { useCallback } from 'react';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** One care plan of a patient, read whenever the screen comes into view. */
export const useCarePlan = (patientResourceId: string, carePlanResourceId: string) =>
  useFocusedLoad(
    useCallback(
      (signal: AbortSignal) => CarePlanAPI.findById(patientResourceId, carePlanResourceId, signal),
      [patientResourceId, carePlanResourceId],
    ),
  );
