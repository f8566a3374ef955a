import { useCallback } from 'react';

import { DISPLAY_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { GORDON_CARE_PLAN_DETAILS_SET } from '#/foundation/codes/gordonCarePlanDetailsSet';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { useFileLoad } from './useFileLoad';

/** The answers of the latest anamnesis that care files show. Also loads while unsent changes are waiting. */
export const useGordon = (patientResourceId: string) =>
  useFileLoad(
    DISPLAY_QUESTIONNAIRE,
    useCallback(
      async (signal: AbortSignal) =>
        (
          await QuestionnaireAPI.findLatestItems(
            patientResourceId,
            QuestionnaireSet.GORDON,
            GORDON_CARE_PLAN_DETAILS_SET,
            signal,
          )
        ).filter(QuestionnaireResponseValueHelper.hasValue),
      [patientResourceId],
    ),
    { worksOffline: true },
  );
