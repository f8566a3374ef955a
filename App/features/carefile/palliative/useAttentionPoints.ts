import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { useLatestResponse } from '#/features/carefile/useLatestResponse';

/** What nurses have to watch with this patient. It is asked for even while changes wait. */
export const useAttentionPoints = (patientResourceId: string) =>
  useLatestResponse(patientResourceId, QuestionnaireSet.ATTENTION_POINTS, ErrorMessageKey.GET_ATTENTION_POINTS, {
    worksOffline: true,
  });
