import equal from 'fast-deep-equal/es6';
import { randomUUID } from '#/device/uuid';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { doRequest, withKey, type RequestDescriptor } from './doRequest';
import { isRefused } from './judgeFailure';
import { isNotFoundError } from './transportErrors';

interface Write {
  request: RequestDescriptor;
  subject?: string;
  /** When it was first tried. */
  since: number;
}

/** Writes whose outcome is unknown, with their keys; those with a subject from the moment that they leave. */
const unanswered = new Map<string, Write>();

const findWritesBelow = (url: string) =>
  [...unanswered].filter(
    ([, { request, subject }]) => !subject && (request.url === url || request.url.startsWith(`${url}/`)),
  );
const forget = (writes: [key: string, Write][]) => writes.forEach(([key]) => unanswered.delete(key));

/** For an address whose records are read again whatever becomes of a write: the next one there is a new wish. */
export const forgetWrites = (url: string): void => forget(findWritesBelow(url));

/**
 * Reads how things stand below an address. That shows what became of the writes there that had ended before: the same
 * request is a new wish from then on, which the server wouldn't carry out under the old key. `related` are other
 * addresses of which the answer tells as well.
 */
export async function readOutcome<Answer>(
  url: string,
  read: (url: string) => Promise<Answer>,
  related: string[] = [],
): Promise<Answer> {
  const ended = [url, ...related].flatMap(findWritesBelow);
  const answer = await read(url);
  forget(ended);
  return answer;
}

/** For a change of nurse: what the one before has tried is not sent again in the name of the next. */
export const forgetAllWrites = (): void => unanswered.clear();

const findAttempt = ({ request, subject }: Omit<Write, 'since'>) =>
  [...unanswered].find(([, other]) => (subject ? other.subject === subject : equal(other.request, request)));

/** Writes that have left for this address since the app started, and of which nobody knows what became. */
export const listUnanswered = (url: string): Write[] =>
  [...unanswered.values()].filter(({ request }) => request.url === url);

/** The server's clock may be behind. Earlier records with the same content are others. */
const CLOCK_DIFFERENCE_MS = 60_000;

/** Cancelled: the nurse has left, and the next one is not to send it. */
const isOver = (error: unknown): boolean => isRefused(error) || isCancelled(error);

export interface WriteOptions<Answer> {
  /** What may happen only once, however the request differs at the next try: then the first one is sent again. */
  subject?: string;
  /**
   * Looks for what an earlier attempt has stored since a time, by the server's clock. For a server that doesn't know keys
   * again: it would make a second record, or refuse a change that it has made itself.
   */
  findStored?: (sent: RequestDescriptor, since: number) => Promise<Answer | undefined>;
}

/**
 * For writes that can't wait in the queue. The server may have acted although its answer was lost: the same request
 * with the same key finds that out and changes nothing twice. It is repeated once at once, and keeps its key when the
 * nurse tries again. `read` is `requireRecord` or `requireOutcome` where the answer must hold something, and learns which
 * request was sent.
 */
export async function writeOnline<Answer = unknown>(
  request: RequestDescriptor,
  read: (answer: unknown, sent: RequestDescriptor) => Answer = answer => answer as Answer,
  { subject, findStored }: WriteOptions<Answer> = {},
): Promise<Answer> {
  const former = findAttempt({ request, subject });
  const [key, write] = former ?? [randomUUID(), { request, subject, since: Date.now() }];
  if (subject) {
    // Who leaves the form and begins anew doesn't wait for the answer.
    unanswered.set(key, write);
  }
  const send = async () => read(await doRequest(withKey(write.request, key)), write.request);
  const findOutcome = () =>
    findStored?.(write.request, write.since - CLOCK_DIFFERENCE_MS).catch((error: unknown) => {
      // Who may not read it can only send it again. Without an answer, that might make it twice.
      if (isRefused(error)) {
        return undefined;
      }
      throw error;
    });
  const repeat = async () => {
    const stored = await findOutcome();
    try {
      return stored ?? (await send());
    } catch (error) {
      if (write.request.method === RequestMethod.DELETE && isNotFoundError(error)) {
        // The first attempt has deleted it.
        return read({ success: true }, write.request);
      }
      throw error;
    }
  };
  try {
    const answer = await (former ? repeat() : send()).catch((error: unknown) => {
      if (isOver(error)) {
        throw error;
      }
      return repeat();
    });
    unanswered.delete(key);
    return answer;
  } catch (error) {
    if (isOver(error)) {
      unanswered.delete(key);
    } else {
      unanswered.set(key, write);
    }
    throw error;
  }
}
