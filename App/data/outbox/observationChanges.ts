import { doPagedCall } from '#/core/http/APIService';
import { isRefused } from '#/core/http/isRefused';
import { isNotFoundError } from '#/core/http/transportErrors';
import { randomUUID } from '#/device/uuid';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import { createRefusal } from '#/foundation/feedback/createRefusal';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { Observation } from '#/foundation/records/Observation';
import { containsAll } from '#/foundation/util/containsAll';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import { changeBody } from './laterChanges';
import type { QueueObject } from './queueObject';
import { sendForRecord } from './sendChange';

type ObservationChange = QueueObject<'observations'>;

/** Adds the local ids to the saved observations: open forms and later changes find them by those. */
export function addLocalIds(stored: Observation[] = [], { request, localIds = [] }: ObservationChange): Observation[] {
  const free = (request.body ?? []).map(({ code }, index) => ({ code: code[0]?.code, localId: localIds[index] }));
  return stored.map(observation => {
    const index = free.findIndex(({ code }) => code === observation.code[0]?.code);
    const localId = index < 0 ? undefined : free.splice(index, 1)[0]?.localId;
    return localId ? { ...observation, localId } : observation;
  });
}

/** Reads the latest observations, and those of the change's own visit: a later visit may have newer ones. */
export async function readObservations(change: ObservationChange): Promise<Observation[]> {
  const { visitResourceId, localIds = [], request } = change;
  const body = request.body ?? [];
  const [first] = body;
  if (!first) {
    return [];
  }
  const { patientResourceId, interventionResourceId, category } = first;
  const [latest, ofVisit] = await Promise.all([
    interventionResourceId
      ? ObservationAPI.findAllByIntervention(patientResourceId, interventionResourceId, ObservationSet.WOUND)
      : ObservationAPI.findAll(patientResourceId, ObservationSet.VITAL),
    visitResourceId
      ? doPagedCall(page => ObservationAPI.findAllByVisit(patientResourceId, visitResourceId, category, page))
      : [],
  ]);
  const stored = new Map(
    [...latest.flatMap(({ value }) => value ?? []), ...ofVisit].map(each => [each.resourceId, each]),
  );
  return [...stored.values()].map(observation => {
    const localId = localIds[body.findIndex(sent => !sent.resourceId && containsAll(observation, sent))];
    return localId ? { ...observation, localId } : observation;
  });
}

/** She may record values without the right to read them. */
const readIfAllowed = (change: ObservationChange): Promise<Observation[]> =>
  readObservations(change).catch((error: unknown) => {
    if (isRefused(error)) {
      return [];
    }
    throw error;
  });

/**
 * Returns whether somebody else has corrected a stored value since. A newer version with a value that she saw or entered
 * comes from her own earlier correction, or from a merge.
 */
async function isOutdated(change: ObservationChange): Promise<boolean> {
  const { request, originally = [] } = change;
  const corrected = (request.body ?? []).filter(({ resourceId }) => resourceId);
  const stored = corrected.length > 0 ? await readIfAllowed(change) : [];
  return stored.some(newest => {
    const known = [...corrected, ...originally].filter(({ resourceId }) => resourceId === newest.resourceId);
    return (
      known.length > 0 && known.every(own => own.version < newest.version && !ObservationUtil.areEqual([own], [newest]))
    );
  });
}

/**
 * The server takes corrections of any version, but what a colleague has corrected meanwhile must not be replaced
 * unseen.
 *
 * The server refuses all observations of a change if one of them was deleted meanwhile. That one is then added again,
 * so that the others are saved.
 */
export async function sendObservations(change: ObservationChange): Promise<unknown> {
  if (await isOutdated(change)) {
    throw createRefusal(ErrorMessageKey.CHANGED_MEANWHILE);
  }
  try {
    return await sendForRecord(change);
  } catch (error) {
    if (!isNotFoundError(error)) {
      throw error;
    }
    const stored = await readObservations(change);
    const isStored = ({ resourceId }: Observation) => stored.some(other => other.resourceId === resourceId);
    const update = (body: Observation[]) =>
      ObservationUtil.adoptSavedIdentity(
        body.map(observation => (isStored(observation) ? observation : { ...observation, resourceId: '' })),
        stored,
      );
    // A different request needs a new `Idempotency-Key`.
    return sendForRecord({ ...changeBody(change, update), id: randomUUID() });
  }
}

export function passOnObservations(later: ObservationChange, stored: Observation[]): ObservationChange {
  return changeBody(later, body =>
    body.map((observation, index) => {
      const localId = later.localIds?.[index];
      const known = stored.find(other => ObservationUtil.isSameObservation(other, { ...observation, localId }));
      return known ? { ...observation, resourceId: known.resourceId, version: known.version } : observation;
    }),
  );
}
