/** How texts are compared in a search: without case, accents and blanks around them. */
const toSearchForm = (text: string): string =>
  text
    .trim()
    .toUpperCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '');

export const isBlank = (text?: string): boolean => !text?.trim();

export const isNotBlank = (text?: string): text is string => !isBlank(text);

/** True when the text contains the query; without a query everything matches. */
export const matches = (text: string | undefined, query?: string): boolean =>
  !query || (text !== undefined && toSearchForm(text).includes(toSearchForm(query)));

export const hasMinLength = (minimum: number, text = ''): boolean => toSearchForm(text).length >= minimum;

export const splitAndGetFirstPart = (text: string | undefined, separator: string): string =>
  text?.split(separator, 1)[0] ?? '';

export const capitalize = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

export const removeTrailingPadding = (text: string): string => text.replace(/=+$/, '');

/** A value as JSON in base64, the form of a token's parts. */
export const encode64 = (value: unknown): string => {
  const json = JSON.stringify(value)
    .replaceAll('/', '\\/')
    // base64 takes bytes: a name like "Renée" has to be plain ASCII before.
    .replace(/[^\0-\x7f]/g, character => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`);
  return removeTrailingPadding(btoa(json));
};
