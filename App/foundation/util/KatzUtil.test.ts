/*
 * Checks that a Katz score survives reading and writing as text, that incomplete or impossible
 * scores are refused, and that questions and answers follow the app's language. Most tests share
 * one score, whose text is "12 21 31".
 */
import { expect, test } from 'vitest';

import { i18n, setAppLanguage } from '#/localisation/i18n';
import { defaultKatzScore } from '#/foundation/records/KatzScore';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import { KatzUtil } from './KatzUtil';

/**
 * Fills in just the fields that are read here, hence the cast. The default code is that of a Katz
 * score.
 */
const entry = (valueString?: string, code = '10595'): ObservationMapEntry => ({
  key: { code, description: '', order: 1 },
  value: { value: { valueString } } as Observation,
});
const score = { bathing: 1, dressing: 2, transferring: 2, toileting: 1, continence: 3, feeding: 1 };

test.each(['12 21 31', '122131', '1 2 2 1 3 1'])('"%s" reads as the six ratings', text => {
  expect(KatzUtil.getKatzScore(entry(text))).toEqual(score);
});

test('a score is written in pairs', () => {
  expect(KatzUtil.formatKatzScore(score)).toBe('12 21 31');
});

test.each(['12213', '122135', '102131', 'x22131'])('"%s" is no valid score', text => {
  // If nothing were read, the valid score would take its place and make the test fail. "12213"
  // gives feeding 0, and "x22131" gives bathing NaN.
  const read = KatzUtil.getKatzScore(entry(text)) ?? score;
  expect(KatzUtil.isValidKatzScore(read)).toBe(false);
  expect(() => KatzUtil.getKatzQuestionnaire(read)).toThrow(Error);
});

test('only a Katz observation with a text holds a score', () => {
  for (const other of [undefined, entry(), entry('12 21 31', '10594')]) {
    expect(KatzUtil.getKatzScore(other)).toBeUndefined();
  }
  expect(KatzUtil.isIncontinenceObservation(entry('', '10594'))).toBe(true);
  expect(KatzUtil.isValidKatzScore(defaultKatzScore())).toBe(false);
});

test('a score without a template is recognised by its own code', () => {
  const value = { code: [{ code: '10595' }], value: { valueString: '12 21 31' } } as Observation;
  expect(KatzUtil.getKatzScore({ value })).toEqual(score);
});

test("an evaluation carries questions and answers in the app's language", () => {
  setAppLanguage('fr');
  const { continence } = KatzUtil.getKatzQuestionnaire(score);
  expect(continence).toEqual({
    question: i18n.t('katzQuestionnaire.continence.question'),
    description: i18n.t('katzQuestionnaire.continence.description.3'),
    value: 3,
  });
  // The order matters: index 4 is continence, and answer index 2 is rating 3.
  const questions = KatzUtil.getQuestionsList();
  expect(questions.map(({ category }) => category)).toEqual(Object.keys(score));
  expect(questions[4]?.answers[2]).toEqual(continence);
});
