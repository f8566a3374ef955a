/*
 * Walks the item tree of a questionnaire to list its answers, find missing details, replace an
 * item and clear the answers to hidden questions. Groups only give structure: answers are read
 * from the questions inside them. Clearing relies on identity: each level returns its own input
 * when nothing changed, and this tells `clearHiddenValues` when to stop.
 */
import { QuestionnaireSpecifyType } from '#/foundation/codes/QuestionnaireSpecifyType';
import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { areLinksMet, QuestionnaireResponseValueHelper, showSpecifyField } from './QuestionnaireResponseValueHelper';

/** Looks into groups only: some servers send an empty list of items with each question. */
const getQuestions = (items: readonly QuestionnaireItem[] = []): QuestionnaireItem[] =>
  items.flatMap(item => (item.type === QuestionnaireType.GROUP ? getQuestions(item.items) : item));

/**
 * Goes by the text, so 0 and "no" are answers, but a choice whose display text is missing is not.
 */
const isAnswered = (item: QuestionnaireItem): boolean =>
  QuestionnaireResponseValueHelper.getValueOfQuestionnaireItem(item) !== '';

const getValuesOfQuestionnaire = (items?: readonly QuestionnaireItem[]): QuestionnaireItem[] =>
  getQuestions(items).filter(isAnswered);

/**
 * Details are required only while their field is shown. A number may be 0, but a text may not be
 * empty.
 */
const lacksSpecifyValue = (item: QuestionnaireItem): boolean => {
  if (!item.specifyType || !showSpecifyField(item)) {
    return false;
  }
  return item.specifyType === QuestionnaireSpecifyType.INTEGER
    ? !Number.isFinite(item.answer?.valueInteger)
    : !item.answer?.valueString;
};

/** The first answer that lacks its details, after the groups that contain it. Empty if there is none. */
const findGap = (items: readonly QuestionnaireItem[] = []): QuestionnaireItem[] => {
  for (const item of items) {
    const inner = item.type === QuestionnaireType.GROUP ? findGap(item.items) : [];
    // A group has no text and so is never a gap itself; it is returned only for a gap inside it. A
    // gap in question 2 within group 1 gives [1, 2].
    if (inner.length > 0 || (isAnswered(item) && lacksSpecifyValue(item))) {
      return [item, ...inner];
    }
  }
  return [];
};

const isValid = (items: readonly QuestionnaireItem[]): boolean => findGap(items).length === 0;

/** Removes the answer, but keeps the options. */
const clearAnswer = (item: QuestionnaireItem): QuestionnaireItem => {
  const { answers, ...values } = item.answer ?? {};
  // An item with nothing to clear must be returned as it is. A fresh copy would look like a change
  // on each pass, and the repetition would never end.
  return Object.values(values).some(value => value !== undefined) ? { ...item, answer: { answers } } : item;
};

/** Returns the same array when nothing was cleared. */
const clearHiddenItems = (
  items: QuestionnaireItem[],
  answeredItems: readonly QuestionnaireItem[],
  isParentHidden = false,
): QuestionnaireItem[] => {
  const cleared = items.map(item => {
    // A hidden group hides all that is in it, even questions whose own links are met.
    const isHidden = isParentHidden || !areLinksMet(item, answeredItems);
    if (item.type !== QuestionnaireType.GROUP) {
      return isHidden ? clearAnswer(item) : item;
    }
    const children = item.items ?? [];
    const clearedChildren = clearHiddenItems(children, answeredItems, isHidden);
    // A group without a list of items also stays the same object, because the empty array made for
    // it comes back unchanged.
    return clearedChildren === children ? item : { ...item, items: clearedChildren };
  });
  return cleared.some((item, index) => item !== items[index]) ? cleared : items;
};

/** Repeats until nothing changes, because a cleared answer can hide more questions, before or after it. */
const clearHiddenValues = (response: QuestionnaireResponse): QuestionnaireResponse => {
  // Links are judged by the answers at the start of the pass. Each repeated pass has removed at
  // least one answer, so the repetition ends.
  const item = clearHiddenItems(response.item, QuestionnaireResponseValueHelper.removeEmptyItems(response.item));
  return item === response.item ? response : clearHiddenValues({ ...response, item });
};

/**
 * Goes into groups without comparing their own id, and replaces each question with the id of
 * `changed`. If there is none, the result is a copy with the same content.
 */
const updateResponseItem = (items: readonly QuestionnaireItem[], changed: QuestionnaireItem): QuestionnaireItem[] =>
  items.map(item => {
    if (item.type === QuestionnaireType.GROUP) {
      return { ...item, items: updateResponseItem(item.items ?? [], changed) };
    }
    return item.linkId === changed.linkId ? changed : item;
  });

/**
 * Hidden questions count too, as links are not looked at. A response without questions is
 * complete.
 */
const isValidEvaluation = (response: QuestionnaireResponse): boolean => getQuestions(response.item).every(isAnswered);

export const QuestionnaireUtil = {
  getQuestions,
  getValuesOfQuestionnaire,
  findGap,
  isValid,
  clearHiddenValues,
  updateResponseItem,
  isValidEvaluation,
};
