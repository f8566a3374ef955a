/*
 * Shows one required field for the details of an answer and hands back the whole answer with those
 * details in it. `specifyType` decides whether they are a number in `valueInteger` or text in
 * `valueString`.
 */
import { useTranslation } from 'react-i18next';

import { QuestionnaireSpecifyType } from '#/foundation/codes/QuestionnaireSpecifyType';
import type { QuestionnaireAnswer } from '#/foundation/records/QuestionnaireResponse';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import { formatNumber } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { TestIds } from '#/ui/testIds/TestIds';
import { QuestionnaireInputField } from './QuestionnaireInputField';

interface Props {
  specifyType: QuestionnaireSpecifyType;
  answer?: QuestionnaireAnswer;
  autoFocus: boolean;
  onChange: (answer: QuestionnaireAnswer) => void;
}

/** Asks for details after an answer such as "yes" or "other". */
export const QuestionnaireSpecify = ({ specifyType, answer, autoFocus, onChange }: Props) => {
  const { t } = useTranslation();
  const isNumber = specifyType === QuestionnaireSpecifyType.INTEGER;
  // The rest of the answer is copied, or the yes or the chosen option would be lost with the first
  // character. The field of the other kind is cleared: for a number, "12" sets `valueInteger` and
  // leaves `valueString` undefined.
  return (
    <QuestionnaireInputField
      required
      autoFocus={autoFocus}
      description={t(`questionnaire.specify.${specifyType}`)}
      labelTestID={TestIds.questionnaire.SPECIFY_LABEL}
      keyboardType={isNumber ? 'numeric' : 'default'}
      value={isNumber ? formatNumber(answer?.valueInteger) : answer?.valueString}
      onValueChange={text =>
        onChange({
          ...answer,
          valueInteger: isNumber ? NumberUtil.parseNumber(text) : undefined,
          valueString: isNumber ? undefined : text,
        })
      }
    />
  );
};
