import equal from 'fast-deep-equal/es6';
import { randomUUID } from '#/device/uuid';
import { doRequest, withKey, type RequestDescriptor } from './doRequest';
import { isConnectionError } from './transportErrors';

/** Writes whose outcome is unknown, with their keys. */
const unanswered = new Map<string, RequestDescriptor>();

const findKey = (request: RequestDescriptor) => [...unanswered].find(([, other]) => equal(other, request))?.[0];

/**
 * For writes that can't wait in the queue. The server may have acted although its answer was lost: the same request
 * with the same key finds that out and changes nothing twice. It is repeated once at once, and keeps its key when the
 * nurse tries again.
 */
export async function writeOnline<Answer = unknown>(request: RequestDescriptor): Promise<Answer> {
  const key = findKey(request) ?? randomUUID();
  const send = () => doRequest<Answer>(withKey(request, key));
  try {
    const answer = await send().catch((error: unknown) => {
      if (isConnectionError(error)) {
        return send();
      }
      throw error;
    });
    unanswered.delete(key);
    return answer;
  } catch (error) {
    if (isConnectionError(error)) {
      unanswered.set(key, request);
    } else {
      unanswered.delete(key);
    }
    throw error;
  }
}
