import { mapTransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import type { Visit } from '#/foundation/records/Visit';
import { findFilesToSend } from './filesOfChange';
import { findLaterChanges, isVisitChange } from './laterChanges';
import { QueueObjectAction, type ChangedRecords, type QueueObject, type UnsentFile } from './queueObject';
import { readAnswer } from './sendChange';
import { changeAccepted } from './syncActions';

/** Once the server has taken a change it has succeeded, whatever goes wrong with the answer on this device. */
export function acceptAnswer<Action extends QueueObjectAction>(
  queueObject: QueueObject<Action>,
  answer: unknown,
  api: StoreApi,
  record?: ChangedRecords[Action],
): ChangedRecords[Action] | undefined {
  try {
    const accepted = (readAnswer(queueObject, answer) as ChangedRecords[Action] | undefined) ?? record;
    acceptChange(queueObject, accepted, api);
    return accepted;
  } catch (error) {
    console.error(
      `[AcceptChange] The answer to ${queueObject.action} could not be applied`,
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
  { getState, dispatch }: StoreApi,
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
