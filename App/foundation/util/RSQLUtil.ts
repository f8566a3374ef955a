import { isNotBlank } from './TextUtil';

/** Without quotes, characters in the text could add terms to the search. */
const quote = (text: string): string => `"${text.replace(/["\\]/g, '\\$&')}"`;

export const RSQLUtil = {
  /** Returns a clause that finds the text in any of the fields, or undefined for a blank text. */
  format: (text: string | undefined, fields: string[]): string | undefined =>
    isNotBlank(text) && fields.length > 0
      ? fields.map(field => `${field}==${quote(`*${text}*`)}`).join(' or ')
      : undefined,
};
