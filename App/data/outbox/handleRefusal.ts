import type { TransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { rememberNurse } from '#/core/user/rememberNurse';
import type { Visit } from '#/foundation/records/Visit';
import { addUnsentFiles } from '#/data/workList/addUnsentFiles';
import { acceptChange } from './acceptChange';
import { findDependants, isVisitChange } from './laterChanges';
import { mustWait } from './mustWait';
import { QueueObjectAction, type ChangedRecords, type QueueObject } from './queueObject';
import { readServerCopy } from './readServerCopy';
import { removeFromQueue } from './syncActions';

/**
 * Puts the server's copy in place of the refused change and lists the change, with those built on it, as failed. When
 * that copy shows that the change was carried out before, only its answer had been lost: then it has succeeded. While
 * the server can't be asked, the change stays in the queue.
 */
export async function handleRefusal(
  queueObject: QueueObject,
  errorResponse: TransportError,
  { getState, dispatch }: StoreApi,
): Promise<'succeeded' | 'failed' | 'stopped'> {
  const isHere = rememberNurse(getState);
  let record: ChangedRecords[QueueObjectAction] | undefined;
  try {
    record = await readServerCopy(queueObject);
  } catch (error) {
    if (mustWait(error)) {
      return 'stopped';
    }
    console.error(`[HandleRefusal] The server's copy could not be read after ${queueObject.action}`);
    record = queueObject.originally;
  }
  if (!isHere()) {
    return 'stopped';
  }
  if (record && showsChange(queueObject, record as Visit)) {
    acceptChange(queueObject, record, { getState, dispatch });
    return 'succeeded';
  }
  const { queue, unsentFiles } = getState().sync;
  if (record && isVisitChange(queueObject)) {
    record = addUnsentFiles(record as Visit, unsentFiles);
  }
  const dependants = findDependants(queue, queueObject);
  dispatch(removeFromQueue({ queueObject, dependants, record, errorResponse }));
  return 'failed';
}

function showsChange({ action, request }: QueueObject, visit: Visit): boolean {
  const sent = request.body as Visit;
  switch (action) {
    case QueueObjectAction.CREATE_VISIT:
      return true;
    case QueueObjectAction.EXECUTE_VISIT:
      return (
        visit.status === sent.status &&
        visit.executor?.resourceId === sent.executor?.resourceId &&
        visit.executionDateTime === sent.executionDateTime
      );
    default:
      return false;
  }
}
