/*
 * Converts between what a nurse enters and the answer stored in an item. The answer functions
 * return a new item and leave the given one as it is; the rest of the answer, such as the list of
 * options, is carried over. `getTypedAnswer` goes the other way and must read the same field that
 * `answerText` writes for a type, or typed text would be gone on blur.
 */
import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type {
  QuestionnaireAnswer,
  QuestionnaireAnswerOption,
  QuestionnaireItem,
} from '#/foundation/records/QuestionnaireResponse';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import { formatNumber } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { readDecimal } from '#/features/carefile/observations/readDecimal';

const ANSWER_SYSTEM = 'mv-nurse-questionnaire-answer';

const change = (item: QuestionnaireItem, changes: QuestionnaireAnswer): QuestionnaireItem => ({
  ...item,
  answer: { ...item.answer, ...changes },
});

/** Clears the details given with the previous answer, unless the new answer asks for the same. */
const choose = (item: QuestionnaireItem, changes: QuestionnaireAnswer, keepsSpecification: boolean) =>
  change(item, keepsSpecification ? changes : { ...changes, valueString: undefined, valueInteger: undefined });

/**
 * A yes keeps the details and a no clears them, so yes, no and yes again starts with empty
 * details.
 */
export const answerBoolean = (item: QuestionnaireItem, valueBoolean: boolean): QuestionnaireItem =>
  choose(item, { valueBoolean }, valueBoolean);

export const answerChoice = (
  item: QuestionnaireItem,
  { id, description }: QuestionnaireAnswerOption,
): QuestionnaireItem => {
  // The id is stored as text, and `QuestionnaireChoiceField` converts it back to find the selected
  // option.
  const valueCode = { code: String(id), display: description, system: ANSWER_SYSTEM, userSelected: true };
  // With `specifyAnswerId` 4, choosing option 4 keeps the details and choosing option 2 clears
  // them. Without a `specifyType` nothing is cleared.
  return choose(item, { valueCode }, !item.specifyType || item.specifyAnswerId === id);
};

/** Stores typed text in the field that fits the question's type. */
export const answerText = (item: QuestionnaireItem, text: string): QuestionnaireItem => {
  switch (item.type) {
    case QuestionnaireType.INTEGER:
      return change(item, { valueInteger: NumberUtil.parseNumber(text) });
    case QuestionnaireType.DECIMAL:
      return change(item, { valueBigDecimal: readDecimal(text) });
    case QuestionnaireType.QUANTITY:
      // Replaces just the number, because the unit is in the same object.
      return change(item, { valueQuantity: { ...item.answer?.valueQuantity, value: readDecimal(text) } });
    default:
      return change(item, { valueString: text });
  }
};

/** The text in the input of such a question. */
export const getTypedAnswer = ({ type, answer }: QuestionnaireItem): string => {
  switch (type) {
    case QuestionnaireType.INTEGER:
      return formatNumber(answer?.valueInteger);
    case QuestionnaireType.DECIMAL:
      return formatNumber(answer?.valueBigDecimal);
    case QuestionnaireType.QUANTITY:
      return formatNumber(answer?.valueQuantity?.value);
    default:
      return answer?.valueString ?? '';
  }
};
