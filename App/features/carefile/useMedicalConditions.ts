import { useCallback } from 'react';

import { DISPLAY_MEDICAL_CONDITION } from '#/core/accessRights/accessRightLists';
import { doPagedCall } from '#/core/http/APIService';
import { MedicalConditionAPI } from '#/data/condition/MedicalConditionAPI';
import { useFileLoad } from './useFileLoad';

/** The patient's medical conditions. Also loads while unsent changes are waiting. */
export const useMedicalConditions = (patientResourceId: string, excludePalliative = false) =>
  useFileLoad(
    DISPLAY_MEDICAL_CONDITION,
    useCallback(
      (signal: AbortSignal) =>
        doPagedCall(page => MedicalConditionAPI.findAll(patientResourceId, excludePalliative, page, signal)),
      [patientResourceId, excludePalliative],
    ),
    { worksOffline: true },
  );
