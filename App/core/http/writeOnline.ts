import equal from 'fast-deep-equal/es6';
import { randomUUID } from '../../device/uuid';
import { doRequest, withKey, type RequestDescriptor } from './doRequest';
import { isConnectionError } from './transportErrors';

/** The last write whose outcome is unknown. */
let unanswered: { request: RequestDescriptor; key: string } | undefined;

/**
 * For writes that can't wait in the queue. The server may have acted although its answer was lost: the same request
 * with the same key finds that out and changes nothing twice. It is repeated once at once, and keeps its key when the
 * nurse tries again.
 */
export async function writeOnline<Answer = unknown>(request: RequestDescriptor): Promise<Answer> {
  const key = unanswered && equal(unanswered.request, request) ? unanswered.key : randomUUID();
  const send = () => doRequest<Answer>(withKey(request, key));
  try {
    const answer = await send().catch((error: unknown) => {
      if (isConnectionError(error)) {
        return send();
      }
      throw error;
    });
    unanswered = undefined;
    return answer;
  } catch (error) {
    unanswered = isConnectionError(error) ? { request, key } : undefined;
    throw error;
  }
}
