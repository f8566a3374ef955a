/*
 * Reads, saves and deletes a patient's observations on the server. The readers return either the
 * latest observation for the entries of a template or a page of observations. `update` and
 * `delete` go through `writeOnline`, while `createOffline` sends nothing and returns a request for
 * others to carry out. `update` relies on the history search to find out whether an earlier
 * attempt has already been stored.
 */
import { getApi } from '#/core/http/clients';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { requireOutcome, requireRecord } from '#/core/http/foreignAnswers';
import { isConflictError } from '#/core/http/transportErrors';
import { writeOnline } from '#/core/http/writeOnline';
import type { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import type { ObservationSet } from '#/foundation/codes/ObservationSet';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import type { PagedContent } from '#/foundation/records/PagedContent';
import { hasExactly } from '#/foundation/util/containsAll';

/** One entry of a template with the patient's latest observation of it. */
export interface LatestObservation {
  key: ObservationSetEntry;
  /**
   * Missing when there is no observation for this entry.
   */
  value?: Observation;
}

const patientPath = (patientId: string) => `/patient/${encodeURIComponent(patientId)}`;

const observationPath = (patientId: string, { resourceId }: Pick<Observation, 'resourceId'>) =>
  `${patientPath(patientId)}/observation/${encodeURIComponent(resourceId)}`;

/** The path of these two requests differs from the others: it has no "/observation". */
async function findLatest(
  patientId: string,
  set: ObservationSet,
  search: string,
  signal?: AbortSignal,
): Promise<LatestObservation[]> {
  const url = `${patientPath(patientId)}/observationSet/${set}/latest`;
  return (await getApi().get<LatestObservation[]>(url, { params: { search }, signal })).data;
}

export const ObservationAPI = {
  async findAll(patientId: string, set: ObservationSet, signal?: AbortSignal): Promise<LatestObservation[]> {
    const url = `${patientPath(patientId)}/observation/observationSet/${set}/latest`;
    return (await getApi().get<LatestObservation[]>(url, { signal })).data;
  },

  async findAllByVisit(
    patientId: string,
    visitResourceId: string,
    category: ObservationCategoryCode,
    page = 1,
    signal?: AbortSignal,
  ): Promise<PagedContent<Observation>> {
    const params = { visitResourceId, category, page };
    const url = `${patientPath(patientId)}/observation`;
    return (await getApi().get<PagedContent<Observation>>(url, { params, signal })).data;
  },

  findAllByIntervention: (
    patientId: string,
    interventionResourceId: string,
    set: ObservationSet,
    signal?: AbortSignal,
  ): Promise<LatestObservation[]> =>
    findLatest(patientId, set, `interventionResourceId==${interventionResourceId}`, signal),

  findLatestByWoundCondition: (
    patientId: string,
    woundConditionResourceId: string,
    set: ObservationSet,
    signal?: AbortSignal,
  ): Promise<LatestObservation[]> =>
    findLatest(patientId, set, `woundConditionResourceId==${woundConditionResourceId}`, signal),

  /** Newest first. */
  async findObservationDetail(
    patientId: string,
    codes: readonly string[],
    page = 1,
    signal?: AbortSignal,
  ): Promise<PagedContent<Observation>> {
    // The codes become one filter: A and B give `code=in=(A,B)`.
    const params = { page, search: `code=in=(${codes.join(',')})` };
    const url = `${patientPath(patientId)}/observation/observationSetCodes`;
    return (await getApi().get<PagedContent<Observation>>(url, { params, signal })).data;
  },

  /** Returns the newest that `isWanted` accepts. */
  async findInHistory(
    patientId: string,
    codes: readonly string[],
    isWanted: (observation: Observation) => boolean,
    page = 1,
  ): Promise<Observation | undefined> {
    const { content, hasMore } = (await ObservationAPI.findObservationDetail(patientId, codes, page)).page;
    const found = content.find(isWanted);
    // Goes on to the next page only when this one has no match and more follow. If the match is on
    // page 3, pages 1, 2 and 3 are read one after the other and page 4 isn't. Without a match, the
    // rest of the history is read and the result is undefined.
    return found ?? (hasMore ? ObservationAPI.findInHistory(patientId, codes, isWanted, page + 1) : undefined);
  },

  /** Searches its history, as the server has no address to read a single observation. */
  findAgain: (patientId: string, { code, resourceId }: Observation): Promise<Observation | undefined> =>
    ObservationAPI.findInHistory(
      patientId,
      code.flatMap(each => each.code ?? []),
      other => other.resourceId === resourceId,
    ),

  // Only describes the request, so the same description can be sent at once or wait in the queue.
  createOffline: (patientId: string, observations: Observation[]): RequestDescriptor => ({
    method: RequestMethod.POST,
    url: `${patientPath(patientId)}/observation/createObservationValues`,
    body: observations,
  }),

  async update(patientId: string, observation: Observation, set: ObservationSet): Promise<Observation> {
    // `localId` belongs to this device and must stay out of the body, also because `findStored`
    // compares that body with the server's copy.
    const { localId: _ownId, ...body } = observation;
    // Names the version that was edited, so the server can refuse the update when its copy has
    // changed since.
    const headers = { 'If-Match': String(observation.version) };
    const request = {
      method: RequestMethod.PUT,
      url: `${observationPath(patientId, observation)}/${set}`,
      headers,
      body,
    };
    // Looks the observation up again and accepts it only if it matches the body that was sent. A
    // different value that somebody else saved meanwhile therefore doesn't pass for this one.
    const findStored = async () => {
      const stored = await ObservationAPI.findAgain(patientId, observation);
      return hasExactly(stored, body) ? stored : undefined;
    };
    try {
      return await writeOnline<Observation>(request, requireRecord, { findStored });
    } catch (error) {
      // It may have been saved before, if the app ended without an answer.
      const stored = isConflictError(error) ? await findStored().catch(() => undefined) : undefined;
      // A conflict while the server already has the same content means that the update was done
      // before, so the stored copy is the answer.
      if (stored) {
        return stored;
      }
      // Without a matching copy the first error goes on. A failed lookup ends here too, so the
      // caller sees the conflict and not the failure of the lookup.
      throw error;
    }
  },

  delete: (patientId: string, observation: Pick<Observation, 'resourceId'>): Promise<ActionResponse> =>
    writeOnline<ActionResponse>(
      { method: RequestMethod.DELETE, url: observationPath(patientId, observation) },
      requireOutcome,
    ),
};
