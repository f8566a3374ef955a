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
