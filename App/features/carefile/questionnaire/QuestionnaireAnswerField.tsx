/*
 * Picks the input for one question by its type: a text input, or options with a field for details
 * where the answer calls for them. The inputs report what was typed or pressed, and the functions
 * of `answerQuestion` turn that into a copy of the item with the new answer. The copy goes up
 * through `onValueChange`; no answer is kept here.
 */
import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { showSpecifyField } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { answerBoolean, answerChoice, answerText, getTypedAnswer } from './answerQuestion';
import { QuestionnaireBooleanField } from './QuestionnaireBooleanField';
import { QuestionnaireChoiceField } from './QuestionnaireChoiceField';
import { QuestionnaireInputField } from './QuestionnaireInputField';
import { QuestionnaireSpecify } from './QuestionnaireSpecify';

const NUMBERS: readonly QuestionnaireType[] = [
  QuestionnaireType.INTEGER,
  QuestionnaireType.DECIMAL,
  QuestionnaireType.QUANTITY,
];

interface Props {
  /** A question, not a group. */
  item: QuestionnaireItem;
  /** Puts the focus into the field for the details. */
  isGap: boolean;
  onValueChange: (item: QuestionnaireItem) => void;
}

export const QuestionnaireAnswerField = ({ item, isGap, onValueChange }: Props) => {
  const { type, text, answer, specifyType } = item;
  // Types other than these two are answered by typing, so a type that isn't named here gets a
  // plain text input.
  if (type !== QuestionnaireType.BOOLEAN && type !== QuestionnaireType.CHOICE) {
    // The unit is shown in the label, because the input holds just the number: "Weight" with the
    // unit "kg" becomes "Weight (kg)".
    const unit = type === QuestionnaireType.QUANTITY ? answer?.valueQuantity?.unit : undefined;
    return (
      <QuestionnaireInputField
        description={unit ? `${text} (${unit})` : text}
        value={getTypedAnswer(item)}
        keyboardType={NUMBERS.includes(type) ? 'numeric' : 'default'}
        multiline={type === QuestionnaireType.LONG_TEXT}
        onValueChange={typed => onValueChange(answerText(item, typed))}
      />
    );
  }
  // The details field hands back a complete answer that replaces the old one, so it has to carry
  // the yes or the chosen option along.
  return (
    <>
      {type === QuestionnaireType.BOOLEAN ? (
        <QuestionnaireBooleanField item={item} onValueChanged={value => onValueChange(answerBoolean(item, value))} />
      ) : (
        <QuestionnaireChoiceField item={item} onSelect={option => onValueChange(answerChoice(item, option))} />
      )}
      {specifyType && showSpecifyField(item) && (
        <QuestionnaireSpecify
          specifyType={specifyType}
          answer={answer}
          autoFocus={isGap}
          onChange={specified => onValueChange({ ...item, answer: specified })}
        />
      )}
    </>
  );
};
