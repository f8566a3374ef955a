import { translator } from './inLanguage.ts';
import type { Refusal } from './Refusal.ts';
import type { Language } from './Texts.ts';

/** An answer as it is sent; stored, so that a repeated request gets the same. */
export interface Answer {
  status: number;
  type?: string;
  payload?: string | Buffer;
}

/** What a handler returns to send a file instead of JSON. */
export class FileAnswer {
  readonly bytes: Buffer;
  readonly type: string;

  constructor(bytes: Buffer, type: string) {
    this.bytes = bytes;
    this.type = type;
  }
}

const JSON_TYPE = 'application/json; charset=utf-8';

/** `undefined` becomes 204, all else 200. */
export function answerOf(result: unknown, language: Language): Answer {
  if (result === undefined) {
    return { status: 204 };
  }
  return result instanceof FileAnswer
    ? { status: 200, type: result.type, payload: result.bytes }
    : { status: 200, type: JSON_TYPE, payload: JSON.stringify(result, translator(language)) };
}

export const refusalAnswer = (refusal: Refusal, language: Language): Answer => ({
  status: refusal.status,
  type: JSON_TYPE,
  payload: JSON.stringify(refusal.body(language)),
});
