import type { AppDispatch, RootState } from '../../core/store/RootState';
import type { StoreServices } from '../../core/store/StoreServices';
import { selectPersonId } from '../../core/user/userSelectors';
import { isConnectionError, isUnauthorizedError, mapTransportError } from '../../core/http/transportErrors';
import { randomUUID } from '../../device/uuid';
import type { Document } from '../../foundation/records/Document';
import type { Visit } from '../../foundation/records/Visit';
import { DateFormatter } from '../../foundation/util/DateFormatter';
import { selectCanPerformOnline } from '../connection/connectionSelectors';
import { selectVisit } from '../workList/workListSelectors';
import { canSend } from './canSend';
import { findFilesToSend, keepFile, keepFiles } from './filesOfChange';
import { findDependants, findLaterChanges, isVisitChange, passOnDocuments } from './laterChanges';
import { QueueObjectAction, type ChangedRecords, type QueueObject, type UnsentFile } from './queueObject';
import { readAnswer, sendChange } from './sendChange';
import { addToQueue, changeAccepted, removeFromQueue, sendingFailed, sendingStarted } from './syncActions';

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
  QueueObject<Action>,
  'id' | 'localIds' | 'timestamp'
> {
  /**
   * What the nurse goes on with when the change has to wait: the record with `version` raised by one. Absent when the
   * change deletes it. A visit gets its `documents` from below, with the files on this device.
   */
  record?: ChangedRecords[Action];
}

export interface ChangeResult<Action extends QueueObjectAction> {
  /** The server's record, or the one of the change when it waits. */
  record?: ChangedRecords[Action];
  isQueued: boolean;
}

/** The last argument of an operation's body will do. */
export interface ChangeApi {
  getState: () => RootState;
  dispatch: AppDispatch;
  extra: StoreServices;
}

/** Answers that come after the sign-out aren't for whoever signs in next. */
export const getNurse = selectPersonId;

export async function carryOutChange<Action extends QueueObjectAction>(
  change: Change<Action>,
  api: ChangeApi,
): Promise<ChangeResult<Action>> {
  const nurse = getNurse(api.getState());
  const { record, ...prepared } = await keepFilesOf(change, api);
  const queueObject = writeDown(prepared);
  const isHere = () => getNurse(api.getState()) === nurse;
  const isOnline = () => canSend(api.getState()) && selectCanPerformOnline(api.getState());
  if (isOnline() && isHere()) {
    api.dispatch(sendingStarted({ queueObject, record }));
    await api.extra.whenStored().catch(() => console.error('[CarryOutChange] The change could not be written down'));
  }
  if (!isHere()) {
    throw mapTransportError('The nurse has left');
  }
  if (isOnline()) {
    try {
      const answer = await sendChange(queueObject);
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
async function keepFilesOf<Action extends QueueObjectAction>(
  change: Change<Action>,
  { getState }: ChangeApi,
): Promise<Change<Action>> {
  const findVisit = () => selectVisit(getState(), { visitResourceId: change.resourceId });
  const before = findVisit();
  const filePath = change.filePath && (await keepFile(change.filePath));
  const documents = change.documents && (await keepFiles(change.documents));
  const kept = { ...change, filePath, documents };
  // While the files were copied, the server may have taken the last change and given ids to its documents.
  const visit = findVisit();
  const named = visit && visit !== before ? passOnDocuments(kept, visit) : kept;
  return { ...named, record: withDocuments(change.record, named.documents) };
}

function withDocuments<Item>(record: Item, documents?: Document[]): Item {
  return record && documents ? { ...record, documents } : record;
}

/** Ids that only this device knows leave the body and are kept beside it. */
function writeDown<Action extends QueueObjectAction>(change: Omit<Change<Action>, 'record'>): QueueObject<Action> {
  const { body } = change.request;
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
    ...change,
    request: { ...change.request, body: Array.isArray(body) ? bodies : bodies[0] },
    ...(localIds.some(Boolean) && { localIds }),
    id: randomUUID(),
    timestamp: DateFormatter.formatIsoNow(),
  };
}

async function queueChange(
  queueObject: QueueObject,
  record: ChangedRecords[QueueObjectAction] | undefined,
  api: ChangeApi,
) {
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

/** Once the server has taken a change it has succeeded, whatever goes wrong with the answer on this device. */
export function acceptAnswer<Action extends QueueObjectAction>(
  queueObject: QueueObject<Action>,
  answer: unknown,
  api: Pick<ChangeApi, 'getState' | 'dispatch'>,
  record?: ChangedRecords[Action],
): ChangedRecords[Action] | undefined {
  try {
    const accepted = (readAnswer(queueObject, answer) as ChangedRecords[Action] | undefined) ?? record;
    acceptChange(queueObject, accepted, api);
    return accepted;
  } catch (error) {
    console.error(
      `[CarryOutChange] The answer to ${queueObject.action} could not be applied`,
      mapTransportError(error).message,
    );
    api.dispatch(changeAccepted({ queueObject, keepsLocalCopy: true }));
    return record;
  }
}

/** The server's record takes the place of the local copy, unless the nurse has changed the record again since. */
export function acceptChange(
  queueObject: QueueObject,
  record: ChangedRecords[QueueObjectAction] | undefined,
  { getState, dispatch }: Pick<ChangeApi, 'getState' | 'dispatch'>,
) {
  const { queue } = getState().sync;
  const isDeleted = queueObject.action === QueueObjectAction.DELETE_VISIT;
  const keepsLocalCopy = (!record && !isDeleted) || findLaterChanges(queue, queueObject).length > 0;
  const files = isDeleted ? [] : findFiles(queueObject, record);
  dispatch(changeAccepted({ queueObject, record, files, keepsLocalCopy }));
}

function findFiles(change: QueueObject, record?: ChangedRecords[QueueObjectAction]): UnsentFile[] | undefined {
  return isVisitChange(change) && record && change.documents
    ? findFilesToSend(change.documents, record as Visit)
    : undefined;
}

/** Takes a change back and shows the record as it was before. Gives false when the change isn't waiting any more. */
export function undoChange(
  queueObject: QueueObject,
  { getState, dispatch }: Pick<ChangeApi, 'getState' | 'dispatch'>,
): boolean {
  const { queue } = getState().sync;
  if (!queue.some(({ id }) => id === queueObject.id)) {
    return false;
  }
  const dependants = findDependants(queue, queueObject);
  dispatch(removeFromQueue({ queueObject, dependants, record: queueObject.originally }));
  return true;
}
