export type Language = 'nl' | 'fr' | 'en';
export type Texts = Readonly<Record<Language, string>>;

/** The first of our languages in an `Accept-Language` header; Dutch when it names none. */
export function languageOf(header: string | undefined): Language {
  for (const entry of (header ?? '').toLowerCase().split(',')) {
    const language = entry.trim().slice(0, 2);
    if (language === 'nl' || language === 'fr' || language === 'en') {
      return language;
    }
  }
  return 'nl';
}

/** Removes case and accents, to compare names and search texts. */
export const fold = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/\p{Diacritic}/gu, '')
    .toLowerCase()
    .trim();
