/*
 * Tests how questionnaire answers are read, validated, cleared and replaced, on small trees built
 * by the helpers at the top. `ask` makes an item, `choose` a choice question with three options,
 * `dependingOn` a link to another question, and `respond` wraps the items in a response. Several
 * expectations compare identity or use frozen input, because the code under test must copy what it
 * changes and return the same object when nothing changes.
 */
import { beforeAll, expect, test } from 'vitest';

import { setAppLanguage } from '#/localisation/i18n';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { createQuestionnaireObject, mapQuestionnaire } from '#/foundation/records/QuestionnaireResponse';
import type {
  QuestionnaireAnswer,
  QuestionnaireItem,
  QuestionnaireResponse,
} from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireResponseValueHelper } from './QuestionnaireResponseValueHelper';
import { QuestionnaireUtil } from './QuestionnaireUtil';

const nurse: PractitionerRole = { resourceId: 'role', version: 1, practitioner: { resourceId: 'nurse', version: 1 } };
const answers = [1, 2, 3].map(id => ({ id, order: id, description: `Option ${id}` }));

const ask = (
  linkId: string,
  type: QuestionnaireItem['type'],
  answer?: QuestionnaireAnswer,
  more: Partial<QuestionnaireItem> = {},
): QuestionnaireItem => ({ linkId, text: `Question ${linkId}`, type, answer, ...more });
/**
 * Without a code, `valueCode` is left out altogether: spreading undefined adds no key. The options
 * are there either way, as in a question that nobody has answered yet.
 */
const choose = (linkId: string, code?: string, more?: Partial<QuestionnaireItem>) =>
  ask(linkId, 'CHOICE', { answers, ...(code && { valueCode: { code, display: `Option ${code}` } }) }, more);
/**
 * Without answer ids the list is empty, not missing. That is enough for a link to a text question,
 * but a link to a choice is then never met.
 */
const dependingOn = (linkQuestionId: string, ...linkedAnswerIds: string[]) => ({
  links: [{ linkQuestionId, linkedAnswerIds }],
});

const respond = (...items: QuestionnaireItem[]): QuestionnaireResponse =>
  createQuestionnaireObject({
    items,
    patientResourceId: 'patient',
    questionnaire: 'GORDON',
    author: nurse,
    language: 'nl',
  });

// The texts for yes and no are translated, and a case below expects the English "No".
beforeAll(() => setAppLanguage('en'));

/**
 * Modules run in strict mode, so writing to a frozen object throws, and a test fails if the code
 * changes its input. Null needs its own check because its type is also 'object'.
 */
const deepFreeze = <Value>(value: Value): Value => {
  if (typeof value === 'object' && value !== null) {
    Object.values(value).forEach(deepFreeze);
    Object.freeze(value);
  }
  return value;
};

test('a new response remembers the one it started from, if there was one', () => {
  const first = respond(choose('1', '2'));
  const next = mapQuestionnaire({ ...first, resourceId: 'previous', version: 4 }, 'GORDON', 'patient', nurse, 'fr');
  expect(next).toMatchObject({ resourceId: '', version: 0, prefilledBy: 'previous', item: first.item, language: 'fr' });
  // The server answers a questionnaire that was never filled in with a blank id.
  expect(mapQuestionnaire(first, 'GORDON', 'patient', nurse, 'nl').prefilledBy).toBeUndefined();
});

test.each([
  ['INTEGER', { valueInteger: 0 }, '0'],
  ['DECIMAL', { valueBigDecimal: 0 }, '0'],
  ['QUANTITY', { valueQuantity: { value: 0, unit: 'kg' } }, '0kg'],
  ['BOOLEAN', { valueBoolean: false }, 'No'],
  ['LONG_TEXT', { valueString: 'Text' }, 'Text'],
  ['INTEGER', {}, ''],
  ['QUANTITY', { valueQuantity: { unit: 'kg' } }, ''],
  ['TEXT', { valueString: '' }, ''],
  ['BOOLEAN', {}, ''],
  ['CHOICE', { answers }, ''],
] as const)('%s with %j reads "%s"', (type, answer, text) => {
  const item = ask('1', type, answer as QuestionnaireAnswer);
  expect(QuestionnaireResponseValueHelper.getValueOfQuestionnaireItem(item)).toBe(text);
  // In these cases a value exists exactly when its text is not empty, so 0 and false must pass
  // while '' must not.
  expect(QuestionnaireResponseValueHelper.hasValue(item)).toBe(text !== '');
});

test('a specify field is asked for only where the answer opens it', () => {
  // Option 3 opens the field. Option 2 is therefore valid without details, while option 3 lacks
  // its `valueString`.
  const other = { specifyType: 'OTHER', specifyAnswerId: 3 } as const;
  const times = (valueInteger?: number) =>
    ask('1', 'BOOLEAN', { valueBoolean: true, valueInteger }, { specifyType: 'INTEGER' });
  expect(QuestionnaireUtil.isValid([choose('1', '2', other)])).toBe(true);
  expect(QuestionnaireUtil.isValid([choose('1', '3', other)])).toBe(false);
  expect(QuestionnaireUtil.isValid([times()])).toBe(false);
  // 0 times is a filled-in number, unlike the undefined before it.
  expect(QuestionnaireUtil.isValid([times(0)])).toBe(true);
});

test('the answers to hidden questions are cleared, at any depth and in any order, but their options stay', () => {
  const filled = { valueString: 'filled in' };
  // The first pass clears 2, 3 and 6: 12 has answer 2 where 3 and group 4 need 1, and 2 links to a
  // choice without naming an answer. Question 1 still saw 2 as answered and is cleared in the
  // second pass. The third changes nothing and ends the work. 6 has no links itself, but is hidden
  // through the groups around it.
  const response = deepFreeze(
    respond(
      // Each depends on a question after it, so one pass can't clear them all.
      ask('1', 'TEXT', filled, dependingOn('2')),
      ask('2', 'TEXT', filled, dependingOn('3')),
      choose('3', '1', dependingOn('12', '1')),
      ask('4', 'GROUP', undefined, {
        ...dependingOn('12', '1'),
        items: [ask('5', 'GROUP', undefined, { items: [ask('6', 'INTEGER', { valueInteger: 0 })] })],
      }),
      choose('12', '2'),
      ask('13', 'TEXT', filled, dependingOn('12', '2')),
    ),
  );
  const cleared = QuestionnaireUtil.clearHiddenValues(response);
  expect(QuestionnaireUtil.getValuesOfQuestionnaire(cleared.item).map(({ linkId }) => linkId)).toEqual(['12', '13']);
  // The options have to survive, or the question could not be answered again once it is shown.
  expect(cleared.item[2]?.answer).toEqual({ answers });
  // Identity, not equality: an unchanged response comes back as the same object.
  expect(QuestionnaireUtil.clearHiddenValues(cleared)).toBe(cleared);
});

test('a question shows once every question that it depends on is answered as required', () => {
  // Covers both forms of id, number and text. The second link names no answers, because any answer
  // to question 2 will do.
  const item = ask('9', 'TEXT', undefined, {
    links: [{ linkQuestionId: 1, linkedAnswerIds: [1] }, { linkQuestionId: '2' }],
  });
  const isShown = (...items: QuestionnaireItem[]) =>
    QuestionnaireResponseValueHelper.linkedItemsHasValues(item, respond(...items));
  // Question 2 sits inside a group and is answered with 0, so both the search through levels and
  // the value 0 are tested.
  const zero = ask('8', 'GROUP', undefined, { items: [ask('2', 'INTEGER', { valueInteger: 0 })] });
  expect(isShown(choose('1', '1'), zero)).toBe(true);
  expect(isShown(choose('1', '2'), zero)).toBe(false);
  // A question that is absent from the response counts as unanswered.
  expect(isShown(choose('1', '1'))).toBe(false);
});

test('an evaluation is complete once each question has its own answer, also inside groups', () => {
  // Two questions may read the same.
  const same = { text: 'Left or right?' };
  // With equal texts only the `linkId` can tell the two questions apart.
  const questions = [
    ask('1', 'GROUP', undefined, { items: [choose('2', undefined, same), choose('3', undefined, same)] }),
  ];
  // The changed item is built anew with the same `linkId`, and replaces the one in the tree as a
  // whole.
  const pick = (items: QuestionnaireItem[], linkId: string) =>
    QuestionnaireUtil.updateResponseItem(
      items,
      QuestionnaireResponseValueHelper.updateAnswerOnItem(choose(linkId, undefined, same), answers[0]!, 0),
    );
  const half = pick(questions, '2');
  expect(QuestionnaireUtil.getValuesOfQuestionnaire(half).map(({ linkId }) => linkId)).toEqual(['2']);
  // Question 3 is still open, and one unanswered question makes the evaluation incomplete.
  expect(QuestionnaireUtil.isValidEvaluation(respond(...half))).toBe(false);
  const complete = pick(half, '3');
  expect(QuestionnaireUtil.isValidEvaluation(respond(...complete))).toBe(true);
  // The score 0 is stored as a number beside the code, and the options are still there.
  expect(complete[0]?.items?.[1]?.answer).toEqual({
    answers,
    valueInteger: 0,
    valueCode: { code: '1', display: 'Option 1', userSelected: true },
  });
});
