import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { isChangeOf, kindOf } from '#/data/outbox/changeKinds';
import type { QueueObject } from '#/data/outbox/queueObject';

/*
 * The store holds what the server has. What waits in the queue is laid over it by the selectors, and only once the
 * server has taken a change is it stored. So an undone or refused one leaves nothing behind, and no load hides another.
 */

/** As the nurse recorded them: the ids that only this device knows stand beside the request. */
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

/** What the patients' observations are after the change. `answer` is what the server made of the recorded ones. */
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

/** As if the nurse had seen the patient's observations when she recorded these: a visit has one for each code. */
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
 * When the waiting end of a visit's execution is undone or refused, the visit keeps its observations. Gives the changes
 * that were recorded since: they now take the place of the kept ones instead of joining them.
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
