import type { TranslationKey } from '#/localisation/i18n';

export const GenderType = {
  MALE: 'male',
  FEMALE: 'female',
  UNKNOWN: 'unknown',
  OTHER: 'other',
} as const;
export type GenderType = (typeof GenderType)[keyof typeof GenderType];

/** The choices of the gender picker, in their order. */
export const genderTranslationKeyMapping: readonly (readonly [GenderType, TranslationKey])[] = [
  [GenderType.MALE, 'genderType.male'],
  [GenderType.FEMALE, 'genderType.female'],
  [GenderType.UNKNOWN, 'genderType.unknown'],
  [GenderType.OTHER, 'genderType.other'],
];
