import { isNotBlank } from './TextUtil';

/** Quoted, so that no character of the text can end the argument or add terms to the search. */
const quote = (text: string): string => `"${text.replace(/["\\]/g, '\\$&')}"`;

export const RSQLUtil = {
  /** A clause that finds the text in any of the fields; none for a blank text. */
  format: (text: string | undefined, fields: string[]): string | undefined =>
    isNotBlank(text) && fields.length > 0
      ? fields.map(field => `${field}==${quote(`*${text}*`)}`).join(' or ')
      : undefined,
};
