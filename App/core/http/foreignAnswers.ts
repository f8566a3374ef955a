import type { AxiosResponse } from 'axios';
import { createNoAnswerError } from './transportErrors';

/*
 * Between the phone and our server stand firewalls, sign-in pages of wireless networks and maintenance pages. What they
 * answer, often with status 200, says nothing about the request: it counts as having no connection.
 */

const isPage = ({ headers, data }: AxiosResponse<unknown>): boolean =>
  /^text\/html/i.test(String(headers['content-type'] ?? '')) ||
  (typeof data === 'string' && /<(!doctype )?html/i.test(data));

/** Text that could be read as JSON isn't text any more here. */
const isText = ({ data }: AxiosResponse<unknown>): boolean => typeof data === 'string' && data.trim() !== '';

/**
 * Ours is JSON, a file that was asked for, or empty. A change may also be answered with a word such as "OK": who needs
 * a record asks `requireRecord` for it.
 */
export const isForeignAnswer = (answer: AxiosResponse<unknown>): boolean =>
  isText(answer) && (isPage(answer) || !answer.config.headers.has('Idempotency-Key'));

/** With these a server's own front door may speak of the very request: too large, say. Sending it again is in vain. */
const MEANT_FOR_REQUEST = [400, 401, 413, 414, 431, 500];

/** A refusal that our server never gave. */
export const isForeignRefusal = (answer: AxiosResponse<unknown>): boolean =>
  (isPage(answer) || isText(answer)) && !MEANT_FOR_REQUEST.includes(answer.status);

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

const isRecord = (value: unknown): boolean => isObject(value) && 'resourceId' in value && Boolean(value.resourceId);

/**
 * For writes that are answered with the stored record, or with a list of them. Gives the answer, or fails as without a
 * connection when there is no record in it: then nobody knows whether our server has the change.
 */
export function requireRecord<Answer>(answer: unknown): Answer {
  const records: unknown[] = Array.isArray(answer) ? answer : [answer];
  if (records.length === 0 || !records.every(isRecord)) {
    throw createNoAnswerError();
  }
  return answer as Answer;
}

/** For reads: without its list an answer tells nothing, least of all that there is nothing. */
export function requireList<Item>(list: Item[] | null | undefined): Item[] {
  if (!Array.isArray(list)) {
    throw createNoAnswerError();
  }
  return list;
}

/** The same for deletions, which are answered with an `ActionResponse`. */
export function requireOutcome<Answer>(answer: unknown): Answer {
  if (!isObject(answer) || !('success' in answer)) {
    throw createNoAnswerError();
  }
  return answer as Answer;
}

/** For changes that may be answered with a record, or with nothing that says more than that they succeeded. */
export const readIfAny = <Answer extends object>(answer: unknown): Answer | undefined =>
  isObject(answer) ? (answer as Answer) : undefined;
