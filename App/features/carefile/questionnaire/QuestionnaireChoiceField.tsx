/*
 * Offers the options listed in a question's answer and reports the pressed one as a whole.
 */
import type { QuestionnaireAnswerOption, QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireOptions } from './QuestionnaireOptions';

interface Props {
  item: QuestionnaireItem;
  onSelect: (option: QuestionnaireAnswerOption) => void;
}

export const QuestionnaireChoiceField = ({ item: { text, answer }, onSelect }: Props) => {
  // The stored code is text, so "3" is converted to select the option with id 3. Without a code
  // the result is `NaN`, which matches no option.
  const options = (answer?.answers ?? []).map(option => ({
    id: option.id,
    description: option.description,
    selected: Number(answer?.valueCode?.code) === option.id,
    onPress: () => onSelect(option),
  }));
  return <QuestionnaireOptions question={text} options={options} />;
};
