import { useCallback } from 'react';

import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { useFocusedLoad, type FocusedLoadOptions } from '#/ui/components/useFocusedLoad';

/** A questionnaire with the patient's answers of last time; unless the options say otherwise, for a form to start from. */
export const useLatestResponse = (
  patientResourceId: string,
  questionnaire: QuestionnaireSet,
  errorKey: ErrorMessageKey,
  options: FocusedLoadOptions = { isForm: true },
) =>
  useFocusedLoad(
    useCallback(
      (signal: AbortSignal) => QuestionnaireAPI.findLatest(patientResourceId, questionnaire, signal),
      [patientResourceId, questionnaire],
    ),
    { ...options, errorKey },
  );
