import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

import { toTransportError } from '#/core/http/transportErrors';
import { useAppSelector } from '#/core/store/hooks';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import type { CarePlan } from '#/foundation/records/CarePlan';

/** One care plan of a patient, read anew whenever the screen comes into view. Offline, the one read before stays. */
export const useCarePlan = (patientResourceId?: string, carePlanResourceId?: string) => {
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const [carePlan, setCarePlan] = useState<CarePlan>();
  const [loading, setLoading] = useState(false);

  useFocusEffect(
    useCallback(() => {
      if (!patientResourceId || !carePlanResourceId || !canPerformOnline) {
        return;
      }
      const controller = new AbortController();
      const { signal } = controller;
      const load = async () => {
        setLoading(true);
        try {
          const found = await CarePlanAPI.findById(patientResourceId, carePlanResourceId, signal);
          if (!signal.aborted) {
            setCarePlan(found);
          }
        } catch (failure) {
          if (!signal.aborted) {
            console.error('[useCarePlan] Error fetching carePlan', toTransportError(failure).message);
          }
        }
        if (!signal.aborted) {
          setLoading(false);
        }
      };
      void load();
      return () => {
        controller.abort();
        setLoading(false);
      };
    }, [patientResourceId, carePlanResourceId, canPerformOnline]),
  );

  // Another plan's treatments must never show under this one's name.
  return { carePlan: carePlan?.resourceId === carePlanResourceId ? carePlan : undefined, loading };
};
