import type { AxiosResponse } from 'axios';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import { isErrorResponse } from '#/foundation/records/ErrorResponse';
import { isObject } from '#/foundation/util/isObject';
import { createNoAnswerError } from './transportErrors';

/*
 * Firewalls, sign-in pages of wireless networks and maintenance pages may answer in place of our server, often with
 * status 200. That says nothing about the request, so it counts as having no connection.
 */

const isPage = ({ headers, data }: AxiosResponse<unknown>): boolean =>
  /^text\/html/i.test(String(headers['content-type'] ?? '')) ||
  (typeof data === 'string' && /<(!doctype )?html/i.test(data));

/** Axios has already parsed JSON, so what is still a string isn't JSON. */
const isText = ({ data }: AxiosResponse<unknown>): boolean => typeof data === 'string' && data.trim() !== '';

/**
 * Our server answers with JSON, a requested file, or nothing. It may answer a change with a word such as "OK": use
 * `requireRecord` where a record is needed.
 */
export const isForeignAnswer = (answer: AxiosResponse<unknown>): boolean =>
  isText(answer) && (isPage(answer) || !answer.config.headers.has('Idempotency-Key'));

/**
 * Returns whether an error isn't from our server, which sends each refusal in the same form. A 401 without that form
 * counts as ours too: whoever sends it, the request needs a newer token.
 */
export const isForeignError = (answer: AxiosResponse<unknown>): boolean => {
  const { status, data, config } = answer;
  const isRefusal = status < 500 && status !== 401 && !config.responseType;
  return isRefusal ? !isErrorResponse(data) : isPage(answer) || isText(answer);
};

const isRecord = (value: unknown): boolean => isObject(value) && Boolean(value.resourceId);

/**
 * For answers that are the stored record, or a list of them. Returns the answer. Fails as without a connection when a
 * record is missing: then it is unknown whether our server has the change.
 */
export function requireRecord<Answer>(answer: unknown): Answer {
  const records: unknown[] = Array.isArray(answer) ? answer : [answer];
  if (records.length === 0 || !records.every(isRecord)) {
    throw createNoAnswerError();
  }
  return answer as Answer;
}

/** For reads: an answer without its list doesn't mean that the list is empty. */
export function requireList<Item>(list: Item[] | null | undefined): Item[] {
  if (!Array.isArray(list)) {
    throw createNoAnswerError();
  }
  return list;
}

/** For lists that are empty for many patients: some servers then answer without a body. */
export const requireListIfAny = <Item>(answer: Item[] | ''): Item[] => (answer === '' ? [] : requireList(answer));

/** Like `requireRecord`, for an answer without a `resourceId`, which always has this field. */
export function requireField<Answer>(answer: unknown, field: keyof Answer): Answer {
  if (!isObject(answer) || !(field in answer)) {
    throw createNoAnswerError();
  }
  return answer as Answer;
}

/** For deletions. */
export const requireOutcome = (answer: unknown): ActionResponse => requireField<ActionResponse>(answer, 'success');

/** For changes that are answered with a record, or only with a confirmation. */
export const readIfAny = <Answer extends object>(answer: unknown): Answer | undefined =>
  isObject(answer) ? (answer as Answer) : undefined;
