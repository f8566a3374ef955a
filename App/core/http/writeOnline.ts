import equal from 'fast-deep-equal/es6';
import { randomUUID } from '#/device/uuid';
import { doRequest, withKey, type RequestDescriptor } from './doRequest';
import { isConnectionError, toTransportError } from './transportErrors';

/** Writes whose outcome is unknown, with their keys. */
const unanswered = new Map<string, RequestDescriptor>();

const findKey = (request: RequestDescriptor) => [...unanswered].find(([, other]) => equal(other, request))?.[0];

const BAD_GATEWAY = 502;

/** The server may have acted: its answer was lost, or never reached the gateway. */
const isUnknown = (error: unknown) => isConnectionError(error) || toTransportError(error).status === BAD_GATEWAY;

/**
 * For writes that can't wait in the queue. The server may have acted although its answer was lost: the same request
 * with the same key finds that out and changes nothing twice. It is repeated once at once, and keeps its key when the
 * nurse tries again. `read` is `requireRecord` or `requireOutcome` where the answer must hold something.
 */
export async function writeOnline<Answer = unknown>(
  request: RequestDescriptor,
  read = (answer: unknown) => answer as Answer,
): Promise<Answer> {
  const key = findKey(request) ?? randomUUID();
  const send = async () => read(await doRequest(withKey(request, key)));
  try {
    const answer = await send().catch((error: unknown) => {
      if (isUnknown(error)) {
        return send();
      }
      throw error;
    });
    unanswered.delete(key);
    return answer;
  } catch (error) {
    if (isUnknown(error)) {
      unanswered.set(key, request);
    } else {
      unanswered.delete(key);
    }
    throw error;
  }
}
