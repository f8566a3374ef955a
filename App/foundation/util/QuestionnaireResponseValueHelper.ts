/*
 * Reads the answers in a tree of questionnaire items: as display text, as a yes or no to whether
 * there is an answer, and as the condition for showing linked questions. Links are judged against
 * a copy of the tree from which unanswered items were removed, so finding a question there already
 * means that it is answered. Which field of an answer counts depends on the type of its item, and
 * 0 and false count as answers. Functions that change something return new items and leave their
 * input as it was.
 */
import { i18n } from '#/localisation/i18n';
import { QuestionnaireSpecifyType } from '#/foundation/codes/QuestionnaireSpecifyType';
import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type {
  QuestionnaireAnswer,
  QuestionnaireAnswerOption,
  QuestionnaireItem,
  QuestionnaireItemLink,
  QuestionnaireResponse,
} from '#/foundation/records/QuestionnaireResponse';

/**
 * The code is text and the id a number, so code "3" matches id 3. The check for an empty code has
 * to come first, because `Number('')` is 0 and would match an id of 0.
 */
export const showSpecifyForChoice = ({ type, answer, specifyAnswerId }: QuestionnaireItem): boolean =>
  type === QuestionnaireType.CHOICE &&
  specifyAnswerId !== undefined &&
  !!answer?.valueCode?.code &&
  Number(answer.valueCode.code) === specifyAnswerId;

/**
 * For a yes/no question only "yes" opens the field; for a choice, only the one option named by
 * `specifyAnswerId`.
 */
export const showSpecifyField = (item: QuestionnaireItem): boolean =>
  (item.type === QuestionnaireType.BOOLEAN && item.answer?.valueBoolean === true) || showSpecifyForChoice(item);

/** Formats 0 as "0" and a missing value as an empty text. */
export const formatNumber = (value?: number): string => (Number.isFinite(value) ? String(value) : '');

const getSpecifyValue = ({ specifyType, answer }: QuestionnaireItem): string => {
  if (!specifyType) {
    return '';
  }
  return specifyType === QuestionnaireSpecifyType.INTEGER
    ? formatNumber(answer?.valueInteger)
    : (answer?.valueString ?? '');
};

const formatAnswer = (type: QuestionnaireType, answer: QuestionnaireAnswer): string => {
  switch (type) {
    case QuestionnaireType.BOOLEAN:
      return typeof answer.valueBoolean === 'boolean' ? i18n.t(answer.valueBoolean ? 'yes' : 'no') : '';
    case QuestionnaireType.CHOICE:
      return answer.valueCode?.display ?? '';
    case QuestionnaireType.TEXT:
    case QuestionnaireType.LONG_TEXT:
      return answer.valueString ?? '';
    case QuestionnaireType.DECIMAL:
      return formatNumber(answer.valueBigDecimal);
    case QuestionnaireType.INTEGER:
      return formatNumber(answer.valueInteger);
    case QuestionnaireType.QUANTITY: {
      const value = formatNumber(answer.valueQuantity?.value);
      // The value is text here, so 0 is "0", which is truthy, and gives "0kg". Without a value the
      // result is empty, even if there is a unit.
      return value && `${value}${answer.valueQuantity?.unit ?? ''}`;
    }
    // Groups end here too: they have no text of their own, whatever their children contain.
    default:
      return '';
  }
};

const getValueOfQuestionnaireItem = (item: QuestionnaireItem): string => {
  if (!item.answer) {
    return '';
  }
  const value = formatAnswer(item.type, item.answer);
  const specifyValue = getSpecifyValue(item);
  // "Other" with the detail "Left Knee" reads "Other, left knee".
  return specifyValue ? `${value}, ${specifyValue.toLowerCase()}` : value;
};

const hasValue = ({ type, items, answer }: QuestionnaireItem): boolean => {
  switch (type) {
    case QuestionnaireType.GROUP:
      // Looks through all levels, so one answer deep inside keeps each group around it. A group
      // without items has no value.
      return !!items?.some(hasValue);
    case QuestionnaireType.BOOLEAN:
      return typeof answer?.valueBoolean === 'boolean';
    case QuestionnaireType.CHOICE:
      // A code without a display text counts as a value here, although its text from
      // `formatAnswer` is empty.
      return !!answer?.valueCode;
    case QuestionnaireType.TEXT:
    case QuestionnaireType.LONG_TEXT:
      return !!answer?.valueString;
    // 0 is an answer.
    case QuestionnaireType.DECIMAL:
      return Number.isFinite(answer?.valueBigDecimal);
    case QuestionnaireType.INTEGER:
      return Number.isFinite(answer?.valueInteger);
    case QuestionnaireType.QUANTITY:
      return Number.isFinite(answer?.valueQuantity?.value);
    default:
      return false;
  }
};

/** Only checks two levels. */
export const hasChildWithValue = (group: QuestionnaireItem): boolean =>
  !!group.items?.some(child =>
    child.type === QuestionnaireType.GROUP
      ? child.items?.some(getValueOfQuestionnaireItem)
      : getValueOfQuestionnaireItem(child),
  );

/**
 * Filtering comes before descending, so a group that stays has at least one item left. Groups are
 * copied, because the response itself must keep its unanswered questions.
 */
const removeEmptyItems = (items: readonly QuestionnaireItem[]): QuestionnaireItem[] =>
  items
    .filter(hasValue)
    .map(item =>
      item.type === QuestionnaireType.GROUP ? { ...item, items: removeEmptyItems(item.items ?? []) } : item,
    );

/** When several questions have the same id, the outermost one is returned. */
const findByLinkId = (items: readonly QuestionnaireItem[], linkId: string): QuestionnaireItem | undefined => {
  // Ends the search below the deepest level. Without it an unknown id would recurse forever, since
  // an empty level gives another empty level.
  if (items.length === 0) {
    return undefined;
  }
  // Searches a whole level before going on to the children of all its items together.
  return (
    items.find(item => item.linkId === linkId) ??
    findByLinkId(
      items.flatMap(item => item.items ?? []),
      linkId,
    )
  );
};

const isLinkMet = (
  { linkQuestionId, linkedAnswerIds }: QuestionnaireItemLink,
  answeredItems: readonly QuestionnaireItem[],
): boolean => {
  // The id in a link can be a number while `linkId` is text, hence the conversion.
  const question = findByLinkId(answeredItems, String(linkQuestionId));
  // For other types any answer will do, and being found among the answered items proves that there
  // is one.
  if (question?.type !== QuestionnaireType.CHOICE) {
    return !!question;
  }
  // A choice needs one of the listed answers: ids 1 and "1" both match code "1". With a missing or
  // empty list the link is not met.
  return !!linkedAnswerIds?.some(id => String(id) === question.answer?.valueCode?.code);
};

/** `answeredItems` is the result of `removeEmptyItems` for the whole response. */
export const areLinksMet = (item: QuestionnaireItem, answeredItems: readonly QuestionnaireItem[]): boolean =>
  (item.links ?? []).every(link => isLinkMet(link, answeredItems));

/**
 * An item without links is shown at once, which saves filtering the whole response.
 */
const linkedItemsHasValues = (item: QuestionnaireItem, response: QuestionnaireResponse): boolean =>
  !item.links || areLinksMet(item, removeEmptyItems(response.item));

/**
 * Keeps the rest of the answer, such as the options to choose from, and stores the score beside
 * the chosen code. The result still has to be put into the tree by its `linkId`.
 */
const updateAnswerOnItem = (
  item: QuestionnaireItem,
  { id, description }: QuestionnaireAnswerOption,
  score: number,
): QuestionnaireItem => ({
  ...item,
  answer: {
    ...item.answer,
    valueInteger: score,
    valueCode: { code: String(id), display: description, userSelected: true },
  },
});

export const QuestionnaireResponseValueHelper = {
  hasValue,
  getValueOfQuestionnaireItem,
  hasChildWithValue,
  removeEmptyItems,
  linkedItemsHasValues,
  updateAnswerOnItem,
};
