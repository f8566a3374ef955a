import type { RequestDescriptor } from '#/core/http/doRequest';
import { hasBrokenOff, mapTransportError } from '#/core/http/transportErrors';
import type { OperationApi } from '#/core/store/OperationApi';
import { selectCanAskServer, selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { rememberNurse } from '#/core/user/rememberNurse';
import { randomUUID } from '#/device/uuid';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showWarningMessage } from '#/foundation/feedback/messages';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { selectVisit } from '#/data/workList/workListSelectors';
import { acceptAttempt } from './acceptChange';
import { attemptChange } from './attemptChange';
import { isChangeOf, type RecordOf } from './changeKinds';
import { dropChange } from './dropChange';
import { keepFile, keepFiles } from './filesOfChange';
import { passOnDocuments } from './laterChanges';
import type { ChangedRecords, QueueObject, QueueObjectAction, RecordName } from './queueObject';
import { addToQueue, sendingFailed, sendingStarted, type RecordChange } from './syncActions';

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
  let isWrittenDown = false;
  if (isOnline() && isHere()) {
    api.dispatch(sendingStarted({ queueObject, record }));
    isWrittenDown = !(await store(api));
  }
  if (!isHere()) {
    throw mapTransportError('The nurse has left');
  }
  if (!isOnline()) {
    await queueChange(queueObject, record, isWrittenDown, api);
    return { record, isQueued: true };
  }
  const sent = { ...queueObject, hasLeft: true };
  let attempt = await attemptChange(queueObject, true);
  // A change that waits closes the online gate for all that follows.
  if (attempt.outcome === 'unheard' && hasBrokenOff(attempt.error) && isOnline() && isHere()) {
    attempt = await attemptChange(sent);
  }
  if (attempt.outcome === 'done') {
    // What another nurse sees is not to be changed by it.
    if (!isHere()) {
      return { record, isQueued: false };
    }
    const accepted = acceptAttempt(queueObject, attempt, api, record);
    // Photos that follow are known to this device only, and a restart without a connection must show the change.
    await storeFiles(queueObject, isWrittenDown, api);
    return { record: accepted, isQueued: false };
  }
  // Another nurse's queue is no place for it, and the one who made it wasn't told that it is saved.
  if (attempt.outcome === 'refused' || !isHere()) {
    api.dispatch(sendingFailed(queueObject));
    // Before the nurse hears of it: a restart would send it again.
    await store(api);
    throw attempt.error;
  }
  console.log(`[CarryOutChange] ${change.action} is ${attempt.outcome} and waits in the queue`);
  await queueChange(sent, record, isWrittenDown, api);
  return { record, isQueued: true };
}

/** Gives the failure when the disk can't take what has changed. */
const store = ({ extra }: OperationApi): Promise<unknown> =>
  extra.whenStored().then(
    () => undefined,
    (error: unknown) => {
      console.error('[CarryOutChange] The change could not be stored');
      return error ?? true;
    },
  );

/** For an accepted visit. What was written down before it was sent is sent again after a restart, its files included. */
export async function storeFiles(
  { resourceId }: Pick<QueueObject, 'resourceId'>,
  isWrittenDown: boolean,
  api: OperationApi,
) {
  const isUnsafe = Boolean(await store(api)) && !isWrittenDown;
  const { unsentFiles } = api.getState().sync;
  if (isUnsafe && unsentFiles.some(file => file.visitResourceId === resourceId && !file.isSent && !file.isRefused)) {
    showWarningMessage({ errorKey: ErrorMessageKey.PHOTO_NOT_STORED });
  }
}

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

async function queueChange(
  queueObject: QueueObject,
  record: RecordChange['record'],
  isWrittenDown: boolean,
  api: OperationApi,
) {
  api.dispatch(addToQueue({ queueObject, record }));
  const failure = await store(api);
  // A replay may be sending it by now. What has been accepted meanwhile needs no place on this device any more.
  const waiting = api.getState().sync.queue.find(({ id }) => id === queueObject.id);
  if (!failure || isWrittenDown || !waiting) {
    return;
  }
  if (waiting.hasLeft) {
    // The server may have it. Made anew by the nurse it would be there twice: only this one has its key.
    showWarningMessage({ errorKey: ErrorMessageKey.CHANGE_NOT_STORED });
    return;
  }
  dropChange(queueObject, queueObject.originally, api);
  throw failure;
}
