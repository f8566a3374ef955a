import type { TransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { replaceKeptObservations } from '#/data/observation/changedObservations';
import { kindOf } from './changeKinds';
import { findDependants, findLaterChanges } from './laterChanges';
import type { QueueObject } from './queueObject';
import { removeFromQueue, type RecordChange } from './syncActions';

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
  const { sync, observation } = getState();
  const { queue } = sync;
  const dependants = findDependants(queue, queueObject);
  const keepsLocalCopy = findLaterChanges(queue, queueObject)
    .filter(change => !dependants.includes(change))
    .some(change => change.request.body !== undefined || kindOf(change).deletes);
  const changed = replaceKeptObservations(observation.patientObservations, queue, [queueObject, ...dependants]);
  dispatch(removeFromQueue({ queueObject, dependants, changed, record, keepsLocalCopy, errorResponse }));
}
