import equal from 'fast-deep-equal/es6';
import { randomUUID } from '#/device/uuid';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { doRequest, withKey, type RequestDescriptor } from './doRequest';
import { isRefused } from './isRefused';
import { isNotFoundError } from './transportErrors';

interface Write {
  request: RequestDescriptor;
  subject?: string;
  /** When it was first tried. */
  since: number;
}

/**
 * The writes that the server may or may not have carried out, by their keys. Those with a `subject` are added as soon as
 * they are sent.
 */
const unanswered = new Map<string, Write>();

/** The latest write for each `subject`, while it is running. */
const running = new Map<string, Promise<unknown>>();

const findWritesBelow = (url: string) =>
  [...unanswered].filter(
    ([, { request, subject }]) => !subject && (request.url === url || request.url.startsWith(`${url}/`)),
  );
const forget = (writes: [key: string, Write][]) => writes.forEach(([key]) => unanswered.delete(key));

/**
 * For an address whose records are reloaded after every write: the nurse sees whether it succeeded, so the next write
 * there is a new one, even with the same content.
 */
export const forgetWrites = (url: string): void => forget(findWritesBelow(url));

/**
 * Reads the records at an address. The nurse then sees whether her earlier writes there succeeded. If she sends the same
 * again, it is a new write and needs a new key: with the old one, the server wouldn't carry it out. `related` are other
 * addresses whose records are in the answer too.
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

/** For a change of nurse: the former nurse's writes must not be repeated in the next one's name. */
export function forgetAllWrites(): void {
  unanswered.clear();
  running.clear();
}

const findAttempt = ({ request, subject }: Omit<Write, 'since'>) =>
  [...unanswered].find(([, other]) => (subject ? other.subject === subject : equal(other.request, request)));

/** Writes sent to this address since the app started whose outcome is unknown. */
export const listUnanswered = (url: string): Write[] =>
  [...unanswered.values()].filter(({ request }) => request.url === url);

/** A record older than the write isn't its result, even with the same content. The server's clock may be behind. */
const CLOCK_DIFFERENCE_MS = 60_000;

/** Whether the write must not be repeated: the server has refused it, or its nurse has signed out. */
const isOver = (error: unknown): boolean => isRefused(error) || isCancelled(error);

export interface WriteOptions<Answer> {
  /**
   * Identifies a write that may happen only once, even if the nurse changes the request before she tries again. The
   * answer may then be about the earlier request.
   */
  subject?: string;
  /**
   * Finds what an earlier attempt has stored since that time. Servers that ignore the key would create a second record,
   * or refuse a change that they have already made. If there is nothing, a changed request replaces the earlier one.
   */
  findStored?: (sent: RequestDescriptor, since: number) => Promise<Answer | undefined>;
}

/**
 * For writes that can't wait in the queue. When an answer is lost, the server may have carried out the write. It is then
 * sent once more, and again when the nurse tries again, always with the same key, so that it isn't carried out twice.
 * `read` is `requireRecord` or `requireOutcome` where the answer must have content; it also gets the request that was
 * sent.
 */
export function writeOnline<Answer = unknown>(
  request: RequestDescriptor,
  read: (answer: unknown, sent: RequestDescriptor) => Answer = answer => answer as Answer,
  options: WriteOptions<Answer> = {},
): Promise<Answer> {
  const { subject } = options;
  const write = () => sendWrite(request, read, options);
  if (!subject) {
    return write();
  }
  // The nurse may leave the form before the answer comes, and start again: the first write may still succeed.
  const first = running.get(subject) as Promise<Answer> | undefined;
  const outcome = first
    ? first.catch((error: unknown) => {
        if (isCancelled(error)) {
          throw error;
        }
        return write();
      })
    : write();
  running.set(subject, outcome);
  const end = () => running.get(subject) === outcome && running.delete(subject);
  outcome.then(end, end);
  return outcome;
}

async function sendWrite<Answer>(
  request: RequestDescriptor,
  read: (answer: unknown, sent: RequestDescriptor) => Answer,
  { subject, findStored }: WriteOptions<Answer>,
): Promise<Answer> {
  const begin = (): [key: string, Write] => {
    const attempt: [string, Write] = [randomUUID(), { request, subject, since: Date.now() }];
    if (subject) {
      unanswered.set(...attempt);
    }
    return attempt;
  };
  const former = findAttempt({ request, subject });
  let [key, write] = former ?? begin();
  const send = async () => read(await doRequest(withKey(write.request, key)), write.request);
  const findOutcome = async () => {
    try {
      const stored = await findStored?.(write.request, write.since - CLOCK_DIFFERENCE_MS);
      if (findStored && !stored && !equal(write.request, request)) {
        unanswered.delete(key);
        [key, write] = begin();
      }
      return stored;
    } catch (error) {
      // Without the right to read the record, it can only be sent again. After any other failure, that could create it
      // twice.
      if (isRefused(error)) {
        return undefined;
      }
      throw error;
    }
  };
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
