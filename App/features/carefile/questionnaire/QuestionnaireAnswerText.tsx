import { Text } from 'react-native';

import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** Not a group. */
  item: QuestionnaireItem;
}

/** For a nurse who may read the answers and not change them. */
export const QuestionnaireAnswerText = ({ item }: Props) => {
  const { questionnaire, text } = useStyles();
  // A yes or no stands by itself.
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
