import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isChangeOf, kindOf } from '#/data/outbox/changeKinds';
import type { QueueObject } from '#/data/outbox/queueObject';

/*
 * The store contains only what the server has; the selectors add the observations that wait in the queue. So nothing
 * remains of a change that is undone or refused, and a read from the server can't hide one that waits.
 */

/** Returns the observations of a change with their `localId`, which isn't sent to the server. */
export const getRecorded = ({ request, localIds = [] }: QueueObject<'observations'>): Observation[] =>
  (request.body ?? []).map((observation, index) => {
    const localId = localIds[index];
    return localId ? { ...observation, localId } : observation;
  });

function dropVisit(lists: PatientObservations[], visitResourceId?: string): PatientObservations[] {
  const gone = lists.flatMap(({ observations }) =>
    observations.filter(observation => visitResourceId && observation.visitResourceId === visitResourceId),
  );
  return gone.length > 0 ? ObservationUtil.deleteObservations(lists, gone) : lists;
}

/** Returns the observations as they are after the change. `answer` is the server's copy of the recorded ones. */
export function applyChange(
  lists: PatientObservations[],
  change: QueueObject,
  answer?: Observation[],
): PatientObservations[] {
  if (kindOf(change).endsExecution) {
    return dropVisit(lists, change.resourceId);
  }
  if (!isChangeOf('observations', change)) {
    return lists;
  }
  const observations = answer ?? getRecorded(change);
  const patientId = observations[0]?.patientResourceId;
  return patientId ? ObservationUtil.updateObservations(lists, observations, patientId) : lists;
}

/** Records the change again on top of the visit's observations, so that the visit has one observation for each code. */
function recordAgain(change: QueueObject<'observations'>, ofVisit: Observation[]): QueueObject<'observations'> {
  const entered = ObservationUtil.adoptSavedIdentity(getRecorded(change), ofVisit);
  const after = ObservationUtil.mergeStoredAndCurrentVisitObservations(entered, ofVisit);
  const bmi = ObservationUtil.findChangedBmi(after, ofVisit);
  const recorded = bmi ? ObservationUtil.putObservation(entered, bmi) : entered;
  return {
    ...change,
    originally: ofVisit.filter(stored => recorded.some(other => ObservationUtil.isSameObservation(stored, other))),
    request: { ...change.request, body: recorded.map(({ localId: _ownId, ...sent }) => sent) },
    localIds: recorded.map(({ localId = '' }) => localId),
  };
}

/**
 * Cancelling or resetting a visit deletes its observations. When such a change is undone or refused, they are back, and
 * those recorded since must replace them instead of being added. Returns the queued changes that this affects.
 */
export function replaceKeptObservations(
  lists: PatientObservations[],
  queue: QueueObject[],
  gone: QueueObject[],
): QueueObject[] {
  const end = gone.find(change => kindOf(change).endsExecution);
  if (!end) {
    return [];
  }
  const isOfVisit = ({ visitResourceId }: Observation) => visitResourceId === end.resourceId;
  const goneIds = new Set(gone.map(({ id }) => id));
  const later = queue.slice(queue.findIndex(({ id }) => id === end.id));
  let shown = lists;
  return queue.flatMap(waiting => {
    if (goneIds.has(waiting.id)) {
      return [];
    }
    const isReplacing =
      isChangeOf('observations', waiting) && later.includes(waiting) && waiting.request.body?.some(isOfVisit);
    const change = isReplacing
      ? recordAgain(waiting, shown.flatMap(({ observations }) => observations).filter(isOfVisit))
      : waiting;
    shown = applyChange(shown, change);
    return isReplacing ? change : [];
  });
}
