import type { Locale } from 'date-fns';
// Imported one by one, because `date-fns/locale` would bundle every language.
import { enGB } from 'date-fns/locale/en-GB';
import { fr as frenchDates } from 'date-fns/locale/fr';
import { nlBE } from 'date-fns/locale/nl-BE';
import { createInstance, type I18nFormatModule } from 'i18next';
import { initReactI18next } from 'react-i18next';

import { deviceLanguage } from '#/device/deviceLanguage';
import { en } from './en/en';
import { fr } from './fr/fr';
import { nl } from './nl/nl';

type KeyPath<Group> = {
  [Name in keyof Group & string]: Group[Name] extends string ? Name : `${Name}.${KeyPath<Group[Name]>}`;
}[keyof Group & string];

export type TranslationKey = KeyPath<typeof nl>;

declare module 'i18next' {
  interface CustomTypeOptions {
    // `t` only accepts existing keys. Cast to `TranslationKey` when a part of the key comes from outside.
    resources: { translation: typeof nl };
    nsSeparator: false;
  }
}

export const LANGUAGES = ['nl', 'fr', 'en'] as const;
export type Language = (typeof LANGUAGES)[number];

export const DEFAULT_LANGUAGE: Language = 'nl';

const DATE_LOCALES: Record<Language, Locale> = { nl: nlBE, fr: frenchDates, en: enGB };

const isSupported = (language: string): language is Language => LANGUAGES.some(supported => supported === language);

/** Returns two letters, which can be a language that the app doesn't support. */
export const getDeviceLanguage = (): string => deviceLanguage().slice(0, 2);

export const i18n = createInstance();

i18n.on('initialized', () => console.log('[Language] i18n initiated'));

/** The translations use "key" and "key_plural". i18next's own rules need Intl.PluralRules, which Hermes may lack. */
const pluralFormat: I18nFormatModule = {
  type: 'i18nFormat',
  handleAsObject: true,
  addLookupKeys: (keys, key, language, _namespace, { count }: { count?: unknown }) => {
    if (typeof count === 'number' && (language.startsWith('fr') ? count >= 2 : count !== 1)) {
      keys.push(`${key}_plural`);
    }
  },
};

/** The server may send a code that this version has no text for. Any other key without a text is a text itself. */
const describeMissing = (key: string): string => {
  const group = /^(.+)\./.exec(key)?.[1];
  const texts: unknown = group && i18n.getResource(DEFAULT_LANGUAGE, 'translation', group);
  return typeof texts === 'object' ? i18n.t('unknown') : key;
};

void i18n
  .use(pluralFormat)
  .use(initReactI18next)
  .init({
    // `supportedLngs` is missing on purpose: it would change the language of a German phone from "de" to "en".
    resources: { nl: { translation: nl }, fr: { translation: fr }, en: { translation: en } },
    lng: getDeviceLanguage(),
    fallbackLng: 'en',
    parseMissingKeyHandler: describeMissing,
    initAsync: false,
    nsSeparator: false,
    // React Native doesn't interpret markup, so escaping would show "&amp;" on the screen.
    interpolation: { escapeValue: false },
    react: { useSuspense: false },
  });

/** Takes effect immediately. An unknown or blank language means Dutch. */
export const setAppLanguage = (language: string = DEFAULT_LANGUAGE): void => {
  i18n.changeLanguage(isSupported(language) ? language : DEFAULT_LANGUAGE).then(
    () => console.log(`Changed language to ${language}`),
    () => console.warn('[Language] Failed to change language'),
  );
};

/** Call it for each render, not once, because the language can change. */
export const getDateLocale = (): Locale =>
  isSupported(i18n.language) ? DATE_LOCALES[i18n.language] : DATE_LOCALES[DEFAULT_LANGUAGE];
