import equal from 'fast-deep-equal/es6';
import { randomUUID } from '#/device/uuid';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { doRequest, withKey, type RequestDescriptor } from './doRequest';
import { isRefused } from './isRefused';
import { isNotFoundError, toTransportError } from './transportErrors';

interface Write {
  key: string;
  request: RequestDescriptor;
  /** When it was first tried. */
  since: number;
  /** When its last answer was missing. */
  lostAt?: number;
}

/** The nurse's writes that the server may or may not have carried out. */
let unanswered = new Set<Write>();

const findWritesBelow = (url: string) =>
  [...unanswered].filter(({ request }) => request.url === url || request.url.startsWith(`${url}/`));
const forget = (writes: Write[]) => writes.forEach(write => unanswered.delete(write));

/**
 * For an address whose records are reloaded after every write: the nurse sees whether it succeeded, so the next write
 * there is a new one, even with the same content.
 */
export const forgetWrites = (url: string): void => forget(findWritesBelow(url));

/** For a change of nurse. The former one's running writes, which are being cancelled, keep the former list. */
export const startNewWrites = (): void => {
  unanswered = new Set();
};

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

export interface WriteOptions<Answer> {
  /**
   * Finds what an earlier attempt has stored since that time. Servers that ignore the key would create a second record,
   * or refuse a change that they have already made.
   */
  findStored?: (sent: RequestDescriptor, since: number) => Promise<Answer | undefined>;
  /** Adds what must be the newest at each attempt. The write is recognised without it. */
  complete?: (request: RequestDescriptor) => Promise<RequestDescriptor>;
}

/**
 * The time for `findStored`: a record older than the write isn't its result, even with the same content. The server's
 * clock may be a minute behind.
 */
export const getStart = () => Date.now() - 60_000;

/** Whether an answer has been lost since then, so that the server may have carried out the write. */
export const hasLostAnswer = (since: number): boolean => [...unanswered].some(({ lostAt = 0 }) => lostAt >= since);

/**
 * For writes that can't wait in the queue. When an answer is lost, the server may have carried out the write. It is then
 * sent once more, and again when the nurse tries again, always with the same key, so that it isn't carried out twice.
 * `read` is `requireRecord` or `requireOutcome` where the answer must have content.
 */
export async function writeOnline<Answer = unknown>(
  request: RequestDescriptor,
  read: (answer: unknown) => Answer = answer => answer as Answer,
  { findStored, complete = async sent => sent }: WriteOptions<Answer> = {},
): Promise<Answer> {
  const writes = unanswered;
  const former = [...writes].find(other => equal(other.request, request));
  const write = former ?? { key: randomUUID(), request, since: getStart() };
  const send = async () => read(await doRequest(withKey(await complete(request), write.key)));
  const findOutcome = async () => {
    try {
      return await findStored?.(request, write.since);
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
      if (request.method === RequestMethod.DELETE && isNotFoundError(error)) {
        // The first attempt has deleted it.
        return read({ success: true });
      }
      throw error;
    }
  };
  try {
    const answer = await (former ? repeat() : send()).catch((error: unknown) => {
      if (isRefused(error) || isCancelled(error)) {
        throw error;
      }
      return repeat();
    });
    writes.delete(write);
    return answer;
  } catch (error) {
    if (isRefused(error)) {
      writes.delete(write);
      throw error;
    }
    // Also when her sign-in has ended: the server may have carried it out before.
    write.lostAt = Date.now();
    writes.add(write);
    throw { ...toTransportError(error), isOutcomeUnknown: true };
  }
}
