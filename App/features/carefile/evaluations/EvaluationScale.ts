import { NORTON_SCORE_CODE, PAINAD_SCORE_CODE } from '#/foundation/codes/observationCodes';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { TranslationKey } from '#/localisation/i18n';

/** What tells one scored questionnaire from another. */
export interface EvaluationScale {
  questionnaire: QuestionnaireSet;
  /** The observation that holds the total. */
  scoreCode: string;
  /** What the first option of each question scores. */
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
