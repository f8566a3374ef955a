import { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { Observation } from '#/foundation/records/Observation';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import { changeBody } from './laterChanges';
import type { QueueObject } from './queueObject';

type ObservationChange = QueueObject<'observations'>;

/** The stored observations keep their local ids, by which forms that are still open and later changes know them. */
export function addLocalIds(stored: Observation[] = [], { request, localIds = [] }: ObservationChange): Observation[] {
  const free = (request.body ?? []).map(({ code }, index) => ({ code: code[0]?.code, localId: localIds[index] }));
  return stored.map(observation => {
    const index = free.findIndex(({ code }) => code === observation.code[0]?.code);
    const localId = index < 0 ? undefined : free.splice(index, 1)[0]?.localId;
    return localId ? { ...observation, localId } : observation;
  });
}

/** The refused ones may have been the patient's first, so the patient is taken from them. */
export async function readObservations({ request: { body = [] } }: ObservationChange): Promise<Observation[]> {
  const [first] = body;
  if (!first) {
    return [];
  }
  const { patientResourceId, interventionResourceId } = first;
  const latest = interventionResourceId
    ? await ObservationAPI.findAllByIntervention(patientResourceId, interventionResourceId, ObservationSet.WOUND)
    : await ObservationAPI.findAll(patientResourceId, ObservationSet.VITAL);
  return latest.flatMap(({ value }) => (value ? [value] : []));
}

export function passOnObservations(later: ObservationChange, stored: Observation[]): ObservationChange {
  const byLocalId = new Map(stored.map(observation => [observation.localId, observation]));
  return changeBody(later, body =>
    body.map((observation, index) => {
      const localId = later.localIds?.[index];
      const known = localId ? byLocalId.get(localId) : undefined;
      return known ? { ...observation, resourceId: known.resourceId, version: known.version } : observation;
    }),
  );
}
