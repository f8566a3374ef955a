/*
 * Reads, writes and checks Katz scores, which rate six categories from 1 to 4, and puts them into
 * words. Reading is lenient: `getKatzScore` returns whatever digits it finds, even bad ones. A
 * caller should therefore ask `isValidKatzScore` before `getKatzQuestionnaire`, which throws on a
 * rating out of range.
 */
import { i18n } from '#/localisation/i18n';
import { KatzCategory } from '#/foundation/codes/KatzCategory';
import { KATZ_SCORE_CODE, URINE_INCONTINENCE_CODE } from '#/foundation/codes/observationCodes';
import type { KatzQuestionnaire, KatzQuestionnaireItem, KatzScore } from '#/foundation/records/KatzScore';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';

const RATINGS = [1, 2, 3, 4] as const;
type Rating = (typeof RATINGS)[number];

/**
 * Rejects undefined, 0 and NaN too, so missing or unreadable digits need no check of their own.
 */
const isRating = (value?: number): value is Rating => RATINGS.some(rating => rating === value);

/** Falls back to the observation's own code when no template contains it. */
const getCode = (entry?: ObservationMapEntry): string | undefined => entry?.key?.code ?? entry?.value.code[0]?.code;

const isKatzObservation = (entry?: ObservationMapEntry): boolean => getCode(entry) === KATZ_SCORE_CODE;

const isIncontinenceObservation = (entry?: ObservationMapEntry): boolean => getCode(entry) === URINE_INCONTINENCE_CODE;

/** Reads a missing digit as 0, which is invalid. */
const getKatzScore = (entry?: ObservationMapEntry): KatzScore | undefined => {
  // Spaces are dropped first, so that positions count digits: "12 21 31" becomes "122131", with
  // continence 3 at position 4.
  const digits = isKatzObservation(entry) ? entry?.value.value?.valueString?.replace(/\s/g, '') : undefined;
  // Covers another kind of observation as well as a text that is missing or blank.
  if (!digits) {
    return undefined;
  }
  const ratingAt = (position: number) => Number(digits[position] ?? 0);
  return {
    bathing: ratingAt(0),
    dressing: ratingAt(1),
    transferring: ratingAt(2),
    toileting: ratingAt(3),
    continence: ratingAt(4),
    feeding: ratingAt(5),
  };
};

/** Returns a text such as "12 21 31", which `getKatzScore` can read. */
const formatKatzScore = ({
  bathing = 0,
  dressing = 0,
  transferring = 0,
  toileting = 0,
  continence = 0,
  feeding = 0,
}: KatzScore): string => `${bathing}${dressing} ${transferring}${toileting} ${continence}${feeding}`;

/**
 * Goes through the categories rather than the score's own keys, so a category left out makes the
 * score invalid.
 */
const isValidKatzScore = (score: KatzScore): boolean =>
  Object.values(KatzCategory).every(category => isRating(score[category]));

/**
 * The check also narrows `value` to a rating from 1 to 4, the range that `getQuestionsList` offers
 * as answers.
 */
const questionnaireItem = (category: KatzCategory, value?: number): KatzQuestionnaireItem => {
  if (!isRating(value)) {
    throw new Error();
  }
  return {
    question: i18n.t(`katzQuestionnaire.${category}.question`),
    description: i18n.t(`katzQuestionnaire.${category}.description.${value}`),
    value,
  };
};

/** Returns the questions and answers in words, as the server stores them. Throws for an incomplete score. */
const getKatzQuestionnaire = (score: KatzScore): KatzQuestionnaire => ({
  bathing: questionnaireItem(KatzCategory.BATHING, score.bathing),
  continence: questionnaireItem(KatzCategory.CONTINENCE, score.continence),
  dressing: questionnaireItem(KatzCategory.DRESSING, score.dressing),
  transferring: questionnaireItem(KatzCategory.TRANSFERRING, score.transferring),
  feeding: questionnaireItem(KatzCategory.FEEDING, score.feeding),
  toileting: questionnaireItem(KatzCategory.TOILETING, score.toileting),
});

/**
 * Texts are looked up on each call, so the list must be fetched again after a change of language.
 * Its order is that of `KatzCategory`.
 */
const getQuestionsList = () =>
  Object.values(KatzCategory).map(category => ({
    title: i18n.t(`katzQuestionnaire.${category}.question`),
    category,
    answers: RATINGS.map(rating => questionnaireItem(category, rating)),
  }));

export const KatzUtil = {
  getCode,
  isKatzObservation,
  isIncontinenceObservation,
  getKatzScore,
  formatKatzScore,
  isValidKatzScore,
  getKatzQuestionnaire,
  getQuestionsList,
};
