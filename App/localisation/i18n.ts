import type { Locale } from 'date-fns';
// One by one: the list of all locales would bring every language into the app.
import { enGB } from 'date-fns/locale/en-GB';
import { fr as frenchDates } from 'date-fns/locale/fr';
import { nlBE } from 'date-fns/locale/nl-BE';
import { createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';

import { deviceLanguage } from '#/device/deviceLanguage';
import { en } from './en/en';
import { fr } from './fr/fr';
import { nl } from './nl/nl';

type KeyPath<Group> = {
  [Name in keyof Group & string]: Group[Name] extends string ? Name : `${Name}.${KeyPath<Group[Name]>}`;
}[keyof Group & string];

/** The dotted path of every text. */
export type TranslationKey = KeyPath<typeof nl>;

declare module 'i18next' {
  interface CustomTypeOptions {
    // `t` takes only keys that exist. Cast a key to TranslationKey where part of it comes from outside.
    resources: { translation: typeof nl };
    nsSeparator: false;
  }
}

export const LANGUAGES = ['nl', 'fr', 'en'] as const;
export type Language = (typeof LANGUAGES)[number];

export const DEFAULT_LANGUAGE: Language = 'nl';

const DATE_LOCALES: Record<Language, Locale> = { nl: nlBE, fr: frenchDates, en: enGB };

const isSupported = (language: string): language is Language => LANGUAGES.some(supported => supported === language);

/** Two letters, not necessarily of a language that the app speaks. */
export const getDeviceLanguage = (): string => deviceLanguage().slice(0, 2);

export const i18n = createInstance();

i18n.on('initialized', () => console.log('[Language] i18n initiated'));

void i18n.use(initReactI18next).init({
  // `supportedLngs` is left out on purpose: it would turn a German phone's "de" into "en" before anyone could read it.
  resources: { nl: { translation: nl }, fr: { translation: fr }, en: { translation: en } },
  lng: getDeviceLanguage(),
  fallbackLng: 'en',
  initAsync: false,
  nsSeparator: false,
  // Texts are shown as plain text, never as markup.
  interpolation: { escapeValue: false },
  react: { useSuspense: false },
});

// The tables hold "key" and "key_plural". The rule is written out because Hermes may lack Intl.PluralRules.
const plurals = i18n.services.pluralResolver;
plurals.getSuffix = (language: string, count: number) =>
  (language.startsWith('fr') ? count >= 2 : count !== 1) ? '_plural' : '';
plurals.getSuffixes = () => ['', '_plural'];
plurals.needsPlural = () => true;

/** Switches at once: the tables are in memory. An unknown or blank language gives Dutch. */
export const setAppLanguage = (language: string = DEFAULT_LANGUAGE): void => {
  i18n.changeLanguage(isSupported(language) ? language : DEFAULT_LANGUAGE).then(
    () => console.log(`Changed language to ${language}`),
    () => console.warn('[Language] Failed to change language'),
  );
};

/** Names of months and days; calendars and formatted dates read it anew each time they are drawn. */
export const getDateLocale = (): Locale =>
  isSupported(i18n.language) ? DATE_LOCALES[i18n.language] : DATE_LOCALES[DEFAULT_LANGUAGE];
