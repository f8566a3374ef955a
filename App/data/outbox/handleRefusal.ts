import { describeFailure, type TransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { rememberNurse } from '#/core/user/rememberNurse';
import { acceptChange } from './acceptChange';
import { kindOf } from './changeKinds';
import { dropChange } from './dropChange';
import { mustWait } from './mustWait';
import type { QueueObject } from './queueObject';

/**
 * Puts the server's copy in place of the refused change and lists the change, with those built on it, as failed. When
 * that copy shows that the change was carried out before, only its answer had been lost: then it has succeeded. While
 * the server can't be asked, the change stays in the queue.
 */
export async function handleRefusal(
  queueObject: QueueObject,
  errorResponse: TransportError,
  api: StoreApi,
): Promise<'succeeded' | 'failed' | 'stopped'> {
  const { getState } = api;
  const kind = kindOf(queueObject);
  const isHere = rememberNurse(getState);
  let record = queueObject.originally;
  let isDone = false;
  try {
    record = await kind.readServerCopy(queueObject);
    isDone = kind.isHeldBy(record, queueObject);
  } catch (error) {
    if (mustWait(error)) {
      return 'stopped';
    }
    console.error(
      `[HandleRefusal] The server's copy could not be read after ${queueObject.action}`,
      describeFailure(error),
    );
  }
  if (!isHere()) {
    return 'stopped';
  }
  if (isDone) {
    acceptChange(queueObject, record, api);
    return 'succeeded';
  }
  const shown = record && (kind.addFiles?.(record, getState().sync.unsentFiles) ?? record);
  dropChange(queueObject, shown, api, errorResponse);
  return 'failed';
}
