import equal from 'fast-deep-equal/es6';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import type { RequestDescriptor } from './doRequest';
import { isRefused } from './isRefused';
import { getStart, startNewWrites, writeOnline, type WriteOptions } from './writeOnline';

interface Attempt {
  request: RequestDescriptor;
  /** When it was first sent. */
  since: number;
}

/** The latest attempt for each subject, until the server has answered it. */
const unanswered = new Map<string, Attempt>();

/** The latest write for each subject, while it is running. */
const running = new Map<string, Promise<unknown>>();

/** For a change of nurse: the former nurse's writes must not be repeated in the next one's name. */
export function forgetAllWrites(): void {
  startNewWrites();
  unanswered.clear();
  running.clear();
}

/** By subject: the requests to this address that the server hasn't answered since the app started. */
export const listUnanswered = (url: string): [subject: string, sent: RequestDescriptor][] =>
  [...unanswered].flatMap(([subject, { request }]) => (request.url === url ? [[subject, request]] : []));

interface SingleWrite<Answer> extends Required<Pick<WriteOptions<Answer>, 'findStored'>> {
  /** Identifies what may happen only once. */
  subject: string;
  request: RequestDescriptor;
  read: (answer: unknown, sent: RequestDescriptor) => Answer;
}

/**
 * Like `writeOnline`, for what may happen only once although the nurse changes the request before she tries again. The
 * answer may then be about the earlier request. If that has stored nothing, the changed one replaces it.
 */
export function writeOnce<Answer>(write: SingleWrite<Answer>): Promise<Answer> {
  const { subject } = write;
  // The nurse may leave the form before the answer comes, and start again: the first write may still succeed.
  const first = running.get(subject) as Promise<Answer> | undefined;
  const outcome = first
    ? first.catch((error: unknown) => {
        if (isCancelled(error)) {
          throw error;
        }
        return send(write);
      })
    : send(write);
  running.set(subject, outcome);
  const end = () => running.get(subject) === outcome && running.delete(subject);
  outcome.then(end, end);
  return outcome;
}

async function send<Answer>({ subject, request, read, findStored }: SingleWrite<Answer>): Promise<Answer> {
  let attempt = unanswered.get(subject);
  if (attempt && !equal(attempt.request, request)) {
    try {
      const stored = await findStored(attempt.request, attempt.since);
      if (stored) {
        unanswered.delete(subject);
        return stored;
      }
      attempt = undefined;
    } catch (error) {
      // Without the right to read the record, only the earlier request can be sent again.
      if (!isRefused(error)) {
        throw error;
      }
    }
  }
  const { request: sent } = (attempt ??= { request, since: getStart() });
  unanswered.set(subject, attempt);
  try {
    const answer = await writeOnline(sent, each => read(each, sent), { findStored });
    unanswered.delete(subject);
    return answer;
  } catch (error) {
    if (isRefused(error)) {
      unanswered.delete(subject);
    }
    throw error;
  }
}
