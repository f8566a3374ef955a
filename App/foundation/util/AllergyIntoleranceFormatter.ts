/*
 * Turns an allergy's first category and its asserter into text for display; without a category the
 * key ends in `undefined`, and without an asserter the text says that there is no source.
 */
import { i18n, type TranslationKey } from '#/localisation/i18n';
import type { AllergyIntolerance } from '#/foundation/records/AllergyIntolerance';
import { PractitionerFormatter } from './PractitionerFormatter';

export const AllergyIntoleranceFormatter = {
  /** Only the first category is shown. */
  formatCategory: ({ categories }: AllergyIntolerance): string =>
    i18n.t(`allergyIntolerance.categories.${categories?.[0]?.toLowerCase() ?? 'undefined'}` as TranslationKey),

  formatSource: ({ asserter }: AllergyIntolerance): string =>
    asserter ? PractitionerFormatter.formatNameAndNihii(asserter) : i18n.t('allergyIntolerance.NoSource'),
};
