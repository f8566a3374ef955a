import { NORTON_SCORE_CODE, PAINAD_SCORE_CODE } from '#/foundation/codes/observationCodes';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { TranslationKey } from '#/localisation/i18n';

/** What differs between the scored questionnaires. */
export interface EvaluationScale {
  questionnaire: QuestionnaireSet;
  /** The code of the observation with the total score. */
  scoreCode: string;
  /** The score of the first option of each question. */
  startScore: number;
  title: TranslationKey;
  listEmpty: TranslationKey;
  loadingError: ErrorMessageKey;
  savingError: ErrorMessageKey;
}

export const NORTON: EvaluationScale = {
  questionnaire: QuestionnaireSet.NORTON,
  scoreCode: NORTON_SCORE_CODE,
  startScore: 1,
  title: 'nortonScreen.title',
  listEmpty: 'nortonScreen.listEmpty',
  loadingError: ErrorMessageKey.GET_NORTON,
  savingError: ErrorMessageKey.CREATE_NORTON,
};

export const PAINAD: EvaluationScale = {
  questionnaire: QuestionnaireSet.PAINAD,
  scoreCode: PAINAD_SCORE_CODE,
  startScore: 0,
  title: 'painadScreen.title',
  listEmpty: 'painadScreen.listEmpty',
  loadingError: ErrorMessageKey.GET_PAINAD,
  savingError: ErrorMessageKey.CREATE_PAINAD,
};
