import { useCallback } from 'react';

import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** What a form starts from: a questionnaire with the patient's answers of last time. */
export const useLatestResponse = (
  patientResourceId: string,
  questionnaire: QuestionnaireSet,
  errorKey: ErrorMessageKey,
) => {
  const load = useCallback(
    async (signal: AbortSignal) => {
      try {
        return await QuestionnaireAPI.findLatest(patientResourceId, questionnaire, signal);
      } catch (failure) {
        if (!signal.aborted) {
          showErrorResponseMessage(errorKey, failure);
        }
        throw failure;
      }
    },
    [patientResourceId, questionnaire, errorKey],
  );
  return useFocusedLoad(load, { isForm: true });
};
