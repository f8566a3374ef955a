/*
 * Maps a questionnaire response to the sections of the accordion and turns chosen answers into
 * edits of that response. Each top-level item becomes one section, in which the questions of a
 * group appear together. The response stays with the caller: a new score or selection appears once
 * the changed response is passed in again.
 */
import { ScrollView } from 'react-native';

import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { useStyles } from '#/ui/styles/useStyles';
import { EvaluationAccordion, type ScoredQuestion } from './EvaluationAccordion';

interface Props {
  /** The score of the first option of each question. */
  startScore: number;
  response: QuestionnaireResponse;
  /**
   * Hands over a function instead of a finished response, so the caller can apply the answer to
   * its latest state and keep edits made since this render.
   */
  onChange: (edit: (present: QuestionnaireResponse) => QuestionnaireResponse) => void;
}

/** A questionnaire in which each answer has a score. */
export const EvaluationForm = ({ startScore, response, onChange }: Props) => {
  const { container } = useStyles();

  const toQuestions = (item: QuestionnaireItem): ScoredQuestion[] => {
    // The recursion flattens groups at any depth; a group without items gives no questions.
    if (item.type === QuestionnaireType.GROUP) {
      return (item.items ?? []).flatMap(toQuestions);
    }
    const { linkId, text, answer } = item;
    // An option of order 1 gets `startScore` itself. Orders 1, 2 and 3 score 0, 1 and 2 when it is
    // 0, and 1, 2 and 3 when it is 1.
    const options = (answer?.answers ?? []).map(option => ({ option, score: startScore + option.order - 1 }));
    // The stored code is compared with the option's ID as a number. Without a stored code this is
    // `Number(undefined)`, which is NaN and equals no ID, so nothing is selected.
    const question: ScoredQuestion = {
      id: linkId,
      label: text,
      score: answer?.valueInteger,
      options: options.map(({ option, score }) => ({
        score,
        description: option.description,
        isSelected: Number(answer?.valueCode?.code) === option.id,
      })),
      onChoose: index => {
        // The index refers to the same `options` array from which the question's options were
        // made, so the entry exists.
        const { option, score } = options[index]!;
        const answered = QuestionnaireResponseValueHelper.updateAnswerOnItem(item, option, score);
        onChange(present => ({ ...present, item: QuestionnaireUtil.updateResponseItem(present.item, answered) }));
      },
    };
    return [question];
  };

  return (
    <ScrollView contentContainerStyle={container.column}>
      <EvaluationAccordion sections={response.item.map(toQuestions)} />
    </ScrollView>
  );
};
