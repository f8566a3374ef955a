import { getLocales } from 'expo-localization';

/** The locale identifier that the phone or browser is set to, such as "nl-BE". */
export const deviceLanguage = (): string => getLocales()[0].languageTag;
