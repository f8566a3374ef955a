import { cancelOnNurseChange, createNurseLeftError } from '#/core/http/cancelOnNurseChange';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { hasBrokenOff, isNotFoundError } from '#/core/http/transportErrors';
import type { OperationApi } from '#/core/store/OperationApi';
import { selectCanAskServer, selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { randomUUID } from '#/device/uuid';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showWarningMessage } from '#/foundation/feedback/messages';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectVisit } from '#/data/workList/workListSelectors';
import { acceptAttempt } from './acceptChange';
import { attemptChange } from './attemptChange';
import { isChangeOf, type RecordOf } from './changeKinds';
import { dropChange, isExecuted } from './dropChange';
import { keepFile, keepFiles } from './filesOfChange';
import { passOnDocuments } from './laterChanges';
import type { ChangedRecords, QueueObject, QueueObjectAction, RecordName } from './queueObject';
import { addToQueue, sendingFailed, sendingStarted, type RecordChange } from './syncActions';
import { selectUnsentFiles } from './syncSelectors';

/*
 * Every change that can be queued goes through `carryOutChange`. A thunk passes it the changed record and the request
 * from its API object's offline builder. It doesn't check the connection, queue anything or store the result itself:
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
 * It resolves once the server has accepted the change, or once the change and its local copy are on the disk. If the
 * server refuses, it rejects with a `TransportError`, which `createOperation` passes on. The local copy is then the
 * server's newest. If she can't save the record any more, because somebody else has deleted it, or has cancelled or
 * invoiced the visit, the change is listed with those refused from the queue, the nurse is told, and it resolves too.
 * Slices get the record from `changesRecord(…)` of syncActions.ts, whether it is accepted now or days later.
 */

export interface Change<Action extends QueueObjectAction> extends Omit<
  QueueObject<RecordOf<Action>>,
  'action' | 'id' | 'localIds' | 'request' | 'timestamp'
> {
  action: Action;
  request: RequestDescriptor;
  /**
   * The local copy while the change is queued: the record with `version` raised by one. Absent if the change deletes
   * it. The `documents` of a visit are replaced by those of the change, with the files on this device.
   */
  record?: ChangedRecords[RecordOf<Action>];
}

interface ChangeResult<Action extends QueueObjectAction> {
  /** The server's record, or the local copy if the change is queued. */
  record?: ChangedRecords[RecordOf<Action>];
  isQueued: boolean;
}

export async function carryOutChange<Action extends QueueObjectAction>(
  change: Change<Action>,
  api: OperationApi,
  /** Sends the change from the queue even when there is a connection, for changes that no screen waits for. */
  inBackground = false,
): Promise<ChangeResult<Action>> {
  const queueObject = await cancelOnNurseChange(createQueueObject(change, api));
  if (!api.getState().auth.loginData) {
    // Her sign-in has ended since she pressed. The draft keeps what she entered, and nobody owns the queue.
    throw createNurseLeftError();
  }
  const { documents } = queueObject;
  const record = change.record && documents ? { ...change.record, documents } : change.record;
  const isOnline = () => !inBackground && selectCanAskServer(api.getState()) && selectCanPerformOnline(api.getState());
  let isPersisted = false;
  if (isOnline()) {
    api.dispatch(sendingStarted({ queueObject, record }));
    isPersisted = !(await persist(api));
  }
  if (!isOnline()) {
    await queueChange(queueObject, record, isPersisted, api);
    return { record, isQueued: true };
  }
  const sent = { ...queueObject, hasLeft: true };
  let attempt = await cancelOnNurseChange(attemptChange(queueObject, true));
  // Tried again at once, because a queued change keeps the app offline until it is sent.
  if (attempt.outcome !== 'done' && hasBrokenOff(attempt.error) && isOnline()) {
    attempt = await cancelOnNurseChange(attemptChange(sent));
  }
  if (attempt.outcome === 'done') {
    const accepted = acceptAttempt(queueObject, attempt, api, record);
    // The photos still to be uploaded are known to this device only, and the change must show after an offline restart.
    await storeFiles(queueObject, isPersisted, api);
    return { record: accepted, isQueued: false };
  }
  if (attempt.outcome === 'refused') {
    const { copy, isRead, error } = attempt;
    const isKnown = Boolean(isRead && queueObject.originally);
    const isLost =
      isKnown && (isNotFoundError(error) || isExecuted(record)) && !VisitUtil.canSaveAgain(copy as Visit | undefined);
    // Her form gets the server's record, and the next press saves her changes to it.
    api.dispatch(sendingFailed({ queueObject, record: copy, keepsLocalCopy: !isKnown || !copy || isLost }));
    if (isLost) {
      dropChange(queueObject, copy, api, error, record);
    }
    // Before the nurse is told: otherwise a restart would send it again.
    await persist(api);
    if (isLost) {
      return { record, isQueued: false };
    }
    throw error;
  }
  console.log(`[CarryOutChange] ${change.action} is ${attempt.outcome} and waits in the queue`);
  await queueChange(sent, record, isPersisted, api);
  return { record, isQueued: true };
}

/** Waits until the state is on the disk. Returns the error if that fails. */
const persist = ({ extra }: OperationApi): Promise<unknown> =>
  cancelOnNurseChange(
    extra.whenStored().then(
      () => undefined,
      (error: unknown) => {
        console.error('[CarryOutChange] The change could not be stored');
        return error ?? true;
      },
    ),
  );

/**
 * Warns if the photos of an accepted visit can't be persisted. With `isPersisted`, the change itself is on the disk: a
 * restart would send it again with its photos.
 */
export async function storeFiles(
  { resourceId }: Pick<QueueObject, 'resourceId'>,
  isPersisted: boolean,
  api: OperationApi,
) {
  const isUnsafe = Boolean(await persist(api)) && !isPersisted;
  if (isUnsafe && selectUnsentFiles(api.getState()).some(({ visitResourceId }) => visitResourceId === resourceId)) {
    showWarningMessage({ errorKey: ErrorMessageKey.PHOTO_NOT_STORED });
  }
}

/** Copies the files first, because Android may empty the picker's folder at any time. */
export async function createQueueObject<Action extends QueueObjectAction>(
  { record: _record, ...change }: Change<Action>,
  { getState }: OperationApi,
): Promise<QueueObject<RecordOf<Action>>> {
  const findVisit = () => selectVisit(getState(), { visitResourceId: change.resourceId });
  const before = findVisit();
  const earlier = change.request.headers?.['If-Match']
    ? getState().sync.queue.filter(({ resourceId }) => resourceId === change.resourceId)
    : [];
  const filePath = change.filePath && (await keepFile(change.filePath));
  const documents = change.documents && (await keepFiles(change.documents));
  const refusal = getState().sync.failedQueueEntries.find(({ queueObject }) =>
    earlier.some(({ id }) => id === queueObject.id),
  );
  if (refusal) {
    // The server never had the record that she has changed, but may have a colleague's with the same version.
    throw refusal.errorResponse;
  }
  const queueObject: QueueObject<RecordOf<Action>> = {
    ...change,
    ...separateLocalIds(change.request),
    filePath,
    documents,
    id: randomUUID(),
    timestamp: DateFormatter.formatIsoNow(),
  };
  // Meanwhile, the server may have accepted an earlier change and created ids for its documents.
  const visit = findVisit();
  return visit && visit !== before && isChangeOf('visit', queueObject)
    ? passOnDocuments(queueObject, visit.documents)
    : queueObject;
}

/** Moves the ids that only this device knows from the request's body to `localIds`. */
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
    request: { ...request, body: (Array.isArray(body) ? bodies : bodies[0]) as ChangedRecords[Name] },
    ...(localIds.some(Boolean) && { localIds }),
  };
}

async function queueChange(
  queueObject: QueueObject,
  record: RecordChange['record'],
  isPersisted: boolean,
  api: OperationApi,
) {
  api.dispatch(addToQueue({ queueObject, record }));
  const failure = await persist(api);
  // `replayQueue` may have sent it meanwhile: an accepted change doesn't need to be on the disk.
  const waiting = api.getState().sync.queue.find(({ id }) => id === queueObject.id);
  if (!failure || isPersisted || !waiting) {
    return;
  }
  if (waiting.hasLeft) {
    // The server may have it already: if the nurse made the change again, it would be there twice.
    showWarningMessage({ errorKey: ErrorMessageKey.CHANGE_NOT_STORED });
    return;
  }
  dropChange(queueObject, queueObject.originally, api);
  throw failure;
}
