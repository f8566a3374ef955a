import { useCallback } from 'react';

import { doPagedCall } from '#/core/http/APIService';
import { MedicalConditionAPI } from '#/data/condition/MedicalConditionAPI';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** What physicians and others recorded of a patient's health. It is asked for even while changes wait. */
export const useMedicalConditions = (patientResourceId: string, excludePalliative = false) =>
  useFocusedLoad(
    useCallback(
      (signal: AbortSignal) =>
        doPagedCall(page => MedicalConditionAPI.findAll(patientResourceId, excludePalliative, page, signal)),
      [patientResourceId, excludePalliative],
    ),
    { worksOffline: true },
  );
