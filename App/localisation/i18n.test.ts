/*
 * Checks language choice, plural forms and the lookup of absent texts against the real
 * translations. Most cases share the `i18n` instance imported here, so its language and any added
 * texts carry over from one test to the next; the language is therefore reset before each test.
 * The start-up case needs a different device language at import time and loads its own copy of the
 * module instead.
 */
import { enGB, fr, nlBE } from 'date-fns/locale';
import { beforeEach, describe, expect, test, vi } from 'vitest';

import { getDateLocale, i18n, setAppLanguage } from './i18n';

// The lookup tests below expect Dutch without choosing it themselves. Without this reset they
// would run in whatever language the previous test left behind.
beforeEach(() => setAppLanguage('nl'));

test('a German phone reads English until the app chooses Dutch for it', async () => {
  // `i18n.ts` reads the device language while it is being loaded, and the import at the top has
  // already done that. Clearing the module cache makes the import below run the module again, with
  // a new instance.
  vi.resetModules();
  // `doMock` isn't hoisted, so it affects imports that come after it. That is why the module is
  // imported dynamically below.
  vi.doMock('#/device/deviceLanguage', () => ({ deviceLanguage: () => 'de-BE' }));
  const german = await import('./i18n');

  // "de-BE" is cut to its first two letters, and `init` keeps "de" although there are no German
  // texts. The next text therefore comes from the fallback language, English.
  expect(german.i18n.language).toBe('de');
  expect(german.i18n.t('yes')).toBe('Yes');
  // Dates don't follow the English fallback: `getDateLocale` finds "de" unsupported and takes the
  // locale of the default language, Dutch.
  expect(german.getDateLocale()).toBe(nlBE);

  // `getDeviceLanguage` still returns "de" here. It is `setAppLanguage` that turns the unsupported
  // code into "nl", after which texts and dates agree.
  german.setAppLanguage(german.getDeviceLanguage());
  expect(german.i18n.language).toBe('nl');
  expect(german.i18n.t('yes')).toBe('Ja');
  // Lets later imports of the device module get the real one again. The copy held in `german`
  // keeps the mock it was loaded with.
  vi.doUnmock('#/device/deviceLanguage');
});

// The first column is what is asked for, the second what should become active. `undefined` reaches
// Dutch through the default parameter, "de" through the check against `LANGUAGES`.
test.each([
  ['nl', 'nl', 'Ja', nlBE],
  ['fr', 'fr', 'Oui', fr],
  ['en', 'en', 'Yes', enGB],
  ['', 'nl', 'Ja', nlBE],
  [undefined, 'nl', 'Ja', nlBE],
  ['de', 'nl', 'Ja', nlBE],
])('setAppLanguage(%j) switches texts and dates to %s at once', (asked, language, yes, dateLocale) => {
  // Starts from French so that the rows ending in Dutch prove a real switch. From the Dutch set in
  // `beforeEach` they would pass even if the call below did nothing.
  setAppLanguage('fr');
  setAppLanguage(asked);
  // Nothing is awaited on purpose: the new language has to be active as soon as `setAppLanguage`
  // returns, because it gives callers no promise to wait for.
  expect(i18n.language).toBe(language);
  expect(i18n.t('yes')).toBe(yes);
  expect(getDateLocale()).toBe(dateLocale);
});

// Zero is the telling case. French takes the plural from 2 upwards, so 0 gives "minute", while
// Dutch and English take it for every number except 1, so 0 gives "minuten" and "minutes".
test.each([
  ['nl', ['0 minuten', '1 minuut', '2 minuten']],
  ['fr', ['0 minute', '1 minute', '2 minutes']],
  ['en', ['0 minutes', '1 minute', '2 minutes']],
])('%s counts minutes', (language, texts) => {
  setAppLanguage(language);
  // The same `count` selects the form and supplies the number in the text.
  expect([0, 1, 2].map(count => i18n.t('minutesWithNumber', { count }))).toEqual(texts);
});

describe('a text that a language lacks', () => {
  // The two flags merge the texts deeply and overwrite existing ones. Earlier entries under
  // `lookupTest` therefore stay, and a key that is added again gets its new text.
  const addTexts = (language: string, texts: Record<string, string>) =>
    i18n.addResourceBundle(language, 'translation', { lookupTest: texts }, true, true);
  // These keys aren't part of the translations, so they aren't typed.
  const lookUp = (key: string, options = {}) => i18n.t(`lookupTest.${key}` as 'yes', options);

  test('comes from its own singular, then from English; an unknown code reads as such, anything else as it is', () => {
    addTexts('en', { counted: 'thing', counted_plural: 'things', onlyEnglish: 'only English' });
    addTexts('nl', { counted: 'ding' });
    // For a count of 2 the plural key is tried first, then the singular, and both in Dutch before
    // English is considered. Dutch has no `counted_plural`, so "ding" wins over the English
    // "things".
    expect(lookUp('counted', { count: 2 })).toBe('ding');
    expect(lookUp('onlyEnglish')).toBe('only English');
    // The part before the last dot, `privacy.status`, is a group in the Dutch tree, so the key
    // counts as a code without a text and gives the Dutch text for `unknown`.
    expect(i18n.t('privacy.status.NEW' as 'yes')).toBe('Onbekend');
    // A dot alone doesn't make a text a code: "Reiniging. Verband" has "Reiniging" before its last
    // dot, which is no group in Dutch, so the whole text is returned unchanged.
    for (const text of ['Reiniging. Verband', '']) {
      expect(i18n.t(text as 'yes')).toBe(text);
    }
    // `exists` also searches the fallback language, so a text found just in English counts while
    // Dutch is active. The handler for missing keys plays no part in it, so an absent key gives
    // false instead of a substitute.
    expect(i18n.exists('lookupTest.onlyEnglish')).toBe(true);
    expect(i18n.exists('lookupTest.nowhere')).toBe(false);
  });

  // In i18next the dash asks for an unescaped value. With `escapeValue` off, both notations have
  // to give the same result.
  test.each(['{{name}}', '{{- name}}'])('%s shows a value as it was written', placeholder => {
    addTexts('nl', { greeting: `Dag ${placeholder}` });
    // The name contains characters that HTML escaping would change, and a `{{x}}` of its own. That
    // part must stay literal and not be treated as another placeholder to fill.
    expect(lookUp('greeting', { name: `Avond & nacht <3 d'Hondt/{{x}}` })).toBe(`Dag Avond & nacht <3 d'Hondt/{{x}}`);
  });
});
