/*
 * Offers yes and no as two options and reports the pressed one as a boolean.
 */
import { useTranslation } from 'react-i18next';

import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireOptions } from './QuestionnaireOptions';

interface Props {
  item: QuestionnaireItem;
  onValueChanged: (value: boolean) => void;
}

export const QuestionnaireBooleanField = ({ item, onValueChanged }: Props) => {
  const { t } = useTranslation();
  // Compares strictly, so that an unanswered question selects neither: `undefined` is not the same
  // as `false`.
  const options = [true, false].map(value => ({
    id: String(value),
    description: t(value ? 'yes' : 'no'),
    selected: item.answer?.valueBoolean === value,
    onPress: () => onValueChanged(value),
  }));
  return <QuestionnaireOptions question={item.text} options={options} />;
};
