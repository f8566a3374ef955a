export const splitWords = (text?: string | null): string[] => text?.match(/\S+/g) ?? [];

/** Phone keyboards add a blank after each word that they complete. */
export const withoutNeedlessBlanks = (text?: string | null): string => splitWords(text).join(' ');

/** Removes case, accents, hyphens and needless blanks, to compare texts in a search. */
const toSearchForm = (text: string): string =>
  withoutNeedlessBlanks(text.replaceAll('-', ' '))
    .toUpperCase()
    .replaceAll('Œ', 'OE')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '');

export const isBlank = (text?: string): boolean => !text?.trim();

export const isNotBlank = (text?: string): text is string => !isBlank(text);

/** Whether the text contains the query. An empty query always matches. */
export const matches = (text: string | undefined, query?: string): boolean =>
  !query || (text !== undefined && toSearchForm(text).includes(toSearchForm(query)));

export const hasMinLength = (minimum: number, text = ''): boolean => toSearchForm(text).length >= minimum;

export const splitAndGetFirstPart = (text: string | undefined, separator: string): string =>
  text?.split(separator, 1)[0] ?? '';

export const capitalize = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

export const removeTrailingPadding = (text: string): string => text.replace(/=+$/, '');

const listLines = (text: string): string[] => text.split('\n').map(line => line.trim());

/**
 * Merges what two people wrote in the same field. `former` is the text that both started from. If both changed it, the
 * lines that the other one has added follow her own text. Only whole lines count as the same: "geen pijn" isn't "pijn".
 */
export function joinTexts(own: string, former: string, other: string): string {
  if (own === former) {
    return other;
  }
  const known = [own, former].flatMap(listLines);
  const added = listLines(other).filter(line => !known.includes(line));
  return [own, ...added].filter(isNotBlank).join('\n');
}

/** Returns the value as JSON in base64, as in the parts of a JWT. */
export const encode64 = (value: unknown): string => {
  const json = JSON.stringify(value)
    .replaceAll('/', '\\/')
    // `btoa` only accepts Latin-1, so other characters are escaped.
    .replace(/[^\0-\x7f]/g, character => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`);
  return removeTrailingPadding(btoa(json));
};
