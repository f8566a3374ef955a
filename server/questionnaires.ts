import type { QuestionnaireSet } from '../App/foundation/codes/QuestionnaireSet.ts';
import type { QuestionnaireItem, QuestionnaireResponse } from '../App/foundation/records/QuestionnaireResponse.ts';
import type { Call } from './Call.ts';
import { careItem } from './careItem.ts';
import { QUESTIONNAIRE_RESPONSES } from './kinds.ts';
import { questionnaire } from './seed/questionnaires.ts';

/** All questions below these items, groups left out. */
export const questionsOf = (items: readonly QuestionnaireItem[]): QuestionnaireItem[] =>
  items.flatMap(item => (item.type === 'GROUP' ? questionsOf(item.items ?? []) : item));

/** Today's questions with the latest answers. */
function withAnswers(
  items: readonly QuestionnaireItem[],
  answered: ReadonlyMap<string, QuestionnaireItem>,
): QuestionnaireItem[] {
  return items.map(item => {
    if (item.items) {
      return { ...item, items: withAnswers(item.items, answered) };
    }
    const answer = { ...answered.get(item.linkId)?.answer, ...item.answer };
    const chosen = answer.answers?.find(({ id }) => String(id) === answer.valueCode?.code);
    if (chosen) {
      // The answer may have been given in another language.
      answer.valueCode = { ...answer.valueCode, display: chosen.description };
    }
    return Object.keys(answer).length > 0 ? { ...item, answer } : item;
  });
}

/** The whole questionnaire, also when it was never filled in. */
export function latestResponse(call: Call, set: QuestionnaireSet): QuestionnaireResponse {
  const patientResourceId = call.param('patient');
  const latest = call
    .all(QUESTIONNAIRE_RESPONSES)
    .filter(response => response.questionnaire === set)
    .reduce<QuestionnaireResponse | undefined>(
      (last, each) => (last && last.authored > each.authored ? last : each),
      undefined,
    );
  const answered = new Map(questionsOf(latest?.item ?? []).map(item => [item.linkId, item]));
  const blank = {
    ...careItem({}, call),
    resourceId: '',
    version: 0,
    patientResourceId,
    questionnaire: set,
    questionnaireTitle: set,
    status: 'IN_PROGRESS' as const,
    authored: call.clock.now(),
  };
  return { ...(latest ?? blank), item: withAnswers(questionnaire(set, call.language), answered) };
}
