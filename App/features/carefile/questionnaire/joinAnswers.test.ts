/*
 * Checks on small item trees how the answers of two nurses are joined and when two sets of answers
 * count as equal. The `answer` helper wraps its texts in one group, so the join has to descend
 * into nested items to reach them.
 */
import { expect, test } from 'vitest';
import type { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { haveSameAnswers, joinAnswers } from './joinAnswers';

/** Some servers send an empty list of items with each question. */
const answer = (...texts: string[]): QuestionnaireItem[] => {
  // The position of a text decides its type: only the fourth one is a long text, so the cases
  // below depend on the order of the arguments.
  const types: QuestionnaireType[] = ['TEXT', 'TEXT', 'TEXT', 'LONG_TEXT'];
  const items = texts.map((valueString, index) => ({
    linkId: `${index}`,
    text: '',
    type: types[index]!,
    items: [],
    answer: { valueString },
  }));
  return [{ linkId: 'sleep', text: 'Slaap', type: 'GROUP', items }];
};

test("a questionnaire gets a colleague's answers, beside long texts and except to what the nurse has answered", () => {
  // Question 0 went from 6 to 7 in her hands, so her 7 beats his 8. She left question 1 alone, so
  // his "goed" stays. Her "ja" fills question 2, and the long texts "Moe" and "Pijn" are both
  // kept.
  const [hers, before, his] = [answer('7', '', 'ja', 'Moe'), answer('6', '', '', ''), answer('8', 'goed', '', 'Pijn')];
  expect(joinAnswers(hers, before, his)).toEqual(answer('7', 'goed', 'ja', 'Moe\nPijn'));
});

test('answers are the same although the server describes their questions differently', () => {
  const describe = (valueInteger: number, ...options: number[]): QuestionnaireItem[] => {
    const answers = options.map((id, order) => ({ id, order, description: `${id}` }));
    return [{ linkId: 'falls', text: `Vraag ${options[0]}`, type: 'CHOICE', answer: { valueInteger, answers } }];
  };
  // The question text and the order of the options differ here, yet both answers are 3; in the
  // next line only the answer differs.
  expect(haveSameAnswers(describe(3, 1, 2), describe(3, 2, 1))).toBe(true);
  expect(haveSameAnswers(describe(3, 1, 2), describe(4, 1, 2))).toBe(false);
});
