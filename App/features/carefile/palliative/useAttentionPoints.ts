import { useCallback } from 'react';

import { DISPLAY_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { useFileLoad } from '#/features/carefile/useFileLoad';

/** What nurses must pay attention to with this patient. Also loads while unsent changes are waiting. */
export const useAttentionPoints = (patientResourceId: string) =>
  useFileLoad(
    DISPLAY_QUESTIONNAIRE,
    useCallback(
      (signal: AbortSignal) =>
        QuestionnaireAPI.findLatest(patientResourceId, QuestionnaireSet.ATTENTION_POINTS, signal),
      [patientResourceId],
    ),
    { worksOffline: true, errorKey: ErrorMessageKey.GET_ATTENTION_POINTS },
  );
