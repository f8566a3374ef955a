/*
 * Types a patient's score and the questionnaire behind it, both with one entry per category.
 */
import type { KatzCategory } from '#/foundation/codes/KatzCategory';

/** Each category from 1 (independent) to 4 (fully dependent). */
export type KatzScore = { [Category in KatzCategory]: number | undefined };

export interface KatzQuestionnaireItem {
  question: string;
  description: string;
  value: number;
}

export type KatzQuestionnaire = Record<KatzCategory, KatzQuestionnaireItem>;

/**
 * `undefined` means not scored yet. Each category must be listed, or the type check fails.
 */
export const defaultKatzScore = (): KatzScore => ({
  bathing: undefined,
  dressing: undefined,
  transferring: undefined,
  toileting: undefined,
  continence: undefined,
  feeding: undefined,
});
