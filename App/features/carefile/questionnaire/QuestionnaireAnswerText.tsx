import { Text } from 'react-native';

import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** A question, not a group. */
  item: QuestionnaireItem;
}

/** Read-only, for a nurse who may not change the answers. */
export const QuestionnaireAnswerText = ({ item }: Props) => {
  const { questionnaire, text } = useStyles();
  // Shows a yes or no without its details.
  const shown = item.type === QuestionnaireType.BOOLEAN ? { ...item, specifyType: undefined } : item;
  return (
    <>
      <Text style={[questionnaire.text, text.label]}>{item.text}</Text>
      <Text style={text.value}>
        {QuestionnaireResponseValueHelper.getValueOfQuestionnaireItem(shown) || LayoutConstants.EMPTY_VALUE}
      </Text>
    </>
  );
};
