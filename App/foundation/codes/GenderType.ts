import type { TranslationKey } from '#/localisation/i18n';

export const GenderType = {
  MALE: 'male',
  FEMALE: 'female',
  UNKNOWN: 'unknown',
  OTHER: 'other',
} as const;
export type GenderType = (typeof GenderType)[keyof typeof GenderType];

/** In the order of the gender picker. */
export const genderTranslationKeyMapping: readonly (readonly [GenderType, TranslationKey])[] = [
  [GenderType.MALE, 'genderType.male'],
  [GenderType.FEMALE, 'genderType.female'],
  [GenderType.UNKNOWN, 'genderType.unknown'],
  [GenderType.OTHER, 'genderType.other'],
];
