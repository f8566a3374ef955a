import type { RequestDescriptor } from '#/core/http/doRequest';
import { isConnectionError, isUnauthorizedError, mapTransportError } from '#/core/http/transportErrors';
import type { OperationApi, StoreApi } from '#/core/store/OperationApi';
import { selectCanAskServer, selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { randomUUID } from '#/device/uuid';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { selectVisit } from '#/data/workList/workListSelectors';
import { acceptAnswer } from './acceptChange';
import { isChangeOf, kindOf, type RecordOf } from './changeKinds';
import { keepFile, keepFiles } from './filesOfChange';
import { findDependants, passOnDocuments } from './laterChanges';
import type { ChangedRecords, QueueObject, QueueObjectAction, RecordName } from './queueObject';
import { addToQueue, removeFromQueue, sendingFailed, sendingStarted, type RecordChange } from './syncActions';

/*
 * Every change that may have to wait goes through `carryOutChange`. An operation prepares the record, takes the request
 * from its API object's offline builder and hands both over; it doesn't ask the online gate, queue anything or store a
 * result itself:
 *
 *     const { record, isQueued } = await carryOutChange(
 *       {
 *         action: QueueObjectAction.EXECUTE_VISIT,
 *         resourceId: visit.resourceId,
 *         request: VisitAPI.executeOffline(prepared),
 *         record: { ...prepared, version: visit.version + 1 },
 *         originally: originalVisit,
 *         documents: visitToExecute.documents,
 *       },
 *       api,
 *     );
 *
 * It resolves once the server has taken the change, or once the change and its local copy lie safely on the disk.
 * It fails with a `TransportError` when the server refuses, and then nothing has changed: pass it to `rejectWithValue`.
 * Slices take the record from `changesRecord(…)` of syncActions.ts, for every outcome, now or days later.
 */

export interface Change<Action extends QueueObjectAction> extends Omit<
  QueueObject<RecordOf<Action>>,
  'action' | 'id' | 'localIds' | 'request' | 'timestamp'
> {
  action: Action;
  request: RequestDescriptor;
  /**
   * What the nurse goes on with when the change has to wait: the record with `version` raised by one. Absent when the
   * change deletes it. A visit gets its `documents` from below, with the files on this device.
   */
  record?: ChangedRecords[RecordOf<Action>];
}

export interface ChangeResult<Action extends QueueObjectAction> {
  /** The server's record, or the one of the change when it waits. */
  record?: ChangedRecords[RecordOf<Action>];
  isQueued: boolean;
}

export async function carryOutChange<Action extends QueueObjectAction>(
  change: Change<Action>,
  api: OperationApi,
): Promise<ChangeResult<Action>> {
  const isHere = rememberNurse(api.getState);
  const queueObject = await writeDown(change, api);
  const { documents } = queueObject;
  const record = change.record && documents ? { ...change.record, documents } : change.record;
  const isOnline = () => selectCanAskServer(api.getState()) && selectCanPerformOnline(api.getState());
  if (isOnline() && isHere()) {
    api.dispatch(sendingStarted({ queueObject, record }));
    await api.extra.whenStored().catch(() => console.error('[CarryOutChange] The change could not be written down'));
  }
  if (!isHere()) {
    throw mapTransportError('The nurse has left');
  }
  if (isOnline()) {
    try {
      const answer = await kindOf(queueObject).send(queueObject);
      // What another nurse sees is not to be changed by it.
      if (!isHere()) {
        return { record, isQueued: false };
      }
      const accepted = acceptAnswer(queueObject, answer, api, record);
      // Photos that follow are known to this device only, and a restart without a connection must show the change.
      await api.extra.whenStored().catch(() => console.error('[CarryOutChange] The answer could not be stored'));
      return { record: accepted, isQueued: false };
    } catch (error) {
      // Another nurse's queue is no place for it, and the one who made it wasn't told that it is saved.
      if (!canWait(error) || !isHere()) {
        api.dispatch(sendingFailed(queueObject));
        throw error;
      }
      console.log(`[CarryOutChange] Not sent, ${change.action} waits in the queue`);
    }
  }
  await queueChange(queueObject, record, api);
  return { record, isQueued: true };
}

/** After a 401 the sign-in is over and the nurse's screens are gone: her change is sent once she is back. */
const canWait = (error: unknown) => isConnectionError(error) || isUnauthorizedError(error);

/** Files are copied before anything else: the folder of a picker may be emptied at any time. */
async function writeDown<Action extends QueueObjectAction>(
  { record: _record, ...change }: Change<Action>,
  { getState }: OperationApi,
): Promise<QueueObject<RecordOf<Action>>> {
  const findVisit = () => selectVisit(getState(), { visitResourceId: change.resourceId });
  const before = findVisit();
  const filePath = change.filePath && (await keepFile(change.filePath));
  const documents = change.documents && (await keepFiles(change.documents));
  const queueObject: QueueObject<RecordOf<Action>> = {
    ...change,
    ...separateLocalIds(change.request),
    filePath,
    documents,
    id: randomUUID(),
    timestamp: DateFormatter.formatIsoNow(),
  };
  // While the files were copied, the server may have taken the last change and given ids to its documents.
  const visit = findVisit();
  return visit && visit !== before && isChangeOf('visit', queueObject)
    ? passOnDocuments(queueObject, visit.documents)
    : queueObject;
}

/** Ids that only this device knows leave the body and are kept beside it. */
function separateLocalIds<Name extends RecordName>(
  request: RequestDescriptor,
): Pick<QueueObject<Name>, 'request' | 'localIds'> {
  const { body } = request;
  const records = (Array.isArray(body) ? body : [body]) as ({ localId?: string } | undefined)[];
  const localIds = records.map(record => record?.localId ?? '');
  const bodies = records.map(record => {
    if (!record?.localId) {
      return record;
    }
    const { localId: _ownId, ...sent } = record;
    return sent;
  });
  return {
    // The API objects build what the kind of change is about.
    request: { ...request, body: (Array.isArray(body) ? bodies : bodies[0]) as ChangedRecords[Name] },
    ...(localIds.some(Boolean) && { localIds }),
  };
}

async function queueChange(queueObject: QueueObject, record: RecordChange['record'], api: OperationApi) {
  api.dispatch(addToQueue({ queueObject, record }));
  try {
    await api.extra.whenStored();
  } catch (error) {
    console.error('[CarryOutChange] The change could not be stored');
    // One that has meanwhile been sent needs no place on this device any more.
    if (undoChange(queueObject, api)) {
      throw error;
    }
  }
}

/** Takes a change back and shows the record as it was before. Gives false when the change isn't waiting any more. */
export function undoChange(queueObject: QueueObject, { getState, dispatch }: StoreApi): boolean {
  const { queue } = getState().sync;
  if (!queue.some(({ id }) => id === queueObject.id)) {
    return false;
  }
  const dependants = findDependants(queue, queueObject);
  dispatch(removeFromQueue({ queueObject, dependants, record: queueObject.originally }));
  return true;
}
