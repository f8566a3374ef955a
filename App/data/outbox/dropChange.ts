import type { TransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { replaceKeptObservations } from '#/data/observation/changedObservations';
import { selectVisit } from '#/data/workList/workListSelectors';
import type { Visit } from '#/foundation/records/Visit';
import { ActionResourceUtil } from '#/foundation/util/ActionResourceUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { kindOf } from './changeKinds';
import { findDependants, findLaterChanges } from './laterChanges';
import type { QueueObject } from './queueObject';
import { removeFromQueue, type RecordChange } from './syncActions';

export const isExecuted = (record: RecordChange['record']): record is Visit =>
  record !== undefined && VisitUtil.isVisitExecuted(record as Visit);

/**
 * Returns whether the nurse can save a record again after a refusal: nobody has deleted it, or cancelled or invoiced the
 * visit. `copy` is the server's.
 */
export function canSaveAgain(copy: RecordChange['record']): boolean {
  const visit = copy as Visit;
  return (
    copy !== undefined &&
    !VisitUtil.isVisitCancelled(visit) &&
    !ActionResourceUtil.isActionDisallowed(visit, 'VISIT_UPDATE')
  );
}

/** Returns an executed visit as the nurse had left it, when its changes are refused and she can save it again. */
function findEntered(refused: QueueObject[], copy: RecordChange['record'], state: RootState): Visit | undefined {
  const last = refused.at(-1);
  const visit = selectVisit(state, { visitResourceId: last?.resourceId });
  return isExecuted(visit) && canSaveAgain(copy)
    ? { ...visit, documents: last?.documents ?? visit.documents }
    : undefined;
}

/**
 * Removes an undone or refused change from the queue, with the changes that depend on it. `record` replaces the local
 * copy, unless a later change in the queue replaces or deletes the whole record.
 */
export function dropChange(
  queueObject: QueueObject,
  record: RecordChange['record'],
  { getState, dispatch }: StoreApi,
  errorResponse?: TransportError,
) {
  const state = getState();
  const { sync, observation } = state;
  const { queue } = sync;
  const dependants = findDependants(queue, queueObject);
  const keepsLocalCopy = findLaterChanges(queue, queueObject)
    .filter(change => !dependants.includes(change))
    .some(change => change.request.body !== undefined || kindOf(change).deletes);
  const changed = replaceKeptObservations(observation.patientObservations, queue, [queueObject, ...dependants]);
  const entered = errorResponse && findEntered([queueObject, ...dependants], record, state);
  dispatch(removeFromQueue({ queueObject, dependants, changed, record, keepsLocalCopy, errorResponse, entered }));
}
