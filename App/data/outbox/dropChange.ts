import type { TransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { replaceKeptObservations } from '#/data/observation/changedObservations';
import { selectVisit } from '#/data/workList/workListSelectors';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { kindOf } from './changeKinds';
import { findDependants, findLaterChanges } from './laterChanges';
import type { QueueObject } from './queueObject';
import { removeFromQueue, type RecordChange } from './syncActions';

export const isExecuted = (record: RecordChange['record']): record is Visit =>
  record !== undefined && VisitUtil.isVisitExecuted(record as Visit);

/** Returns the visit as the nurse left it, with what she has corrected in its form and not saved yet. */
function findLeft(state: RootState, visitResourceId = ''): Visit | undefined {
  const visit = selectVisit(state, { visitResourceId });
  const corrected = state.visit.drafts[visitResourceId]?.form?.values;
  return isExecuted(visit) && isExecuted(corrected) ? corrected : visit;
}

/**
 * Removes an undone or refused change from the queue, with the changes that depend on it. `record` replaces the local
 * copy, unless a later change in the queue replaces or deletes the whole record. `left` is the record as the nurse left
 * it.
 */
export function dropChange(
  queueObject: QueueObject,
  record: RecordChange['record'],
  { getState, dispatch }: StoreApi,
  errorResponse?: TransportError,
  left: RecordChange['record'] = findLeft(getState(), queueObject.resourceId),
) {
  const { sync, observation } = getState();
  const { queue } = sync;
  const dependants = findDependants(queue, queueObject);
  const keepsLocalCopy = findLaterChanges(queue, queueObject)
    .filter(change => !dependants.includes(change))
    .some(change => change.request.body !== undefined || kindOf(change).deletes);
  const changed = replaceKeptObservations(observation.patientObservations, queue, [queueObject, ...dependants]);
  const entered = errorResponse && isExecuted(left) ? left : undefined;
  dispatch(removeFromQueue({ queueObject, dependants, changed, record, keepsLocalCopy, errorResponse, entered }));
}
