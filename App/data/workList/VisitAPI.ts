import { getApi } from '#/core/http/clients';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { findUpdated } from '#/core/http/findUpdated';
import { requireRecord } from '#/core/http/foreignAnswers';
import { ifFound } from '#/core/http/ifFound';
import { listUnanswered, writeOnce } from '#/core/http/writeOnce';
import { forgetWrites, writeOnline, type WriteOptions } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { SlicedContent } from '#/foundation/records/PagedContent';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { Visit, VisitCreateRequest } from '#/foundation/records/Visit';
import { VisitMapper, type ApiVisit, type MergeRequest, type SentVisit } from './VisitMapper';
import { describeVisits } from './visitSearch';

export interface InterventionValidationErrors {
  interventionResourceId?: string;
  interventionCode?: string;
  validationErrors: { level: 'WARNING' | 'ERROR'; message: string }[];
}

const PAGE_SIZE = 100;
const MERGE_URL = '/visit/merge';

const { POST, PUT, DELETE } = RequestMethod;

const pathOf = ({ resourceId }: Pick<Visit, 'resourceId'>) => `/visit/${encodeURIComponent(resourceId)}`;
const ifMatch = ({ version }: Pick<Visit, 'version'>) => ({ 'If-Match': String(version) });

/**
 * Every form requires an act, so a visit without acts means that the server left out the list. Sending an empty list
 * back would delete the acts there.
 */
const toBody = (visit: Visit): SentVisit => {
  const { interventions, ...body } = VisitMapper.mapToAPI(visit);
  return interventions?.length ? { ...body, interventions } : body;
};

const updateOffline = (visit: Visit): RequestDescriptor => ({
  method: PUT,
  url: pathOf(visit),
  headers: ifMatch(visit),
  body: toBody(visit),
});

const actOffline = (visit: Visit, action: 'execute' | 'cancel'): RequestDescriptor => ({
  method: POST,
  url: `${pathOf(visit)}/${action}`,
  headers: ifMatch(visit),
  body: toBody(visit),
});

const read = async (resourceId: string, signal?: AbortSignal): Promise<ApiVisit> =>
  requireRecord<ApiVisit>((await getApi().get<ApiVisit>(pathOf({ resourceId }), { signal })).data);

const changeOnline = async (request: RequestDescriptor, options?: WriteOptions<ApiVisit>): Promise<Visit> =>
  VisitMapper.mapApiResponseToView(await writeOnline(request, requireRecord<ApiVisit>, options));

export interface MergeOutcome {
  merged: Visit;
  /** The visit as an earlier attempt sent it, if the answer to that was lost. Later edits aren't part of the merge. */
  sentBefore?: SentVisit;
}

type SentMerge = ReturnType<typeof VisitMapper.mapMergeRequest>;

/**
 * Identifies a merge, so that repeating it with a later execution time doesn't add the acts twice. A new visit has no
 * id yet and is identified by its first act.
 */
const createMergeKey = ({ resourceId, version, interventions }: Visit, otherId: string) =>
  ['merge', resourceId || interventions[0]?.resourceId, version, otherId].join();

/**
 * The nurse's own visits are changed through the worklist thunks only, which send or queue the requests built by the
 * functions named "…Offline". The other writes are for colleagues' visits, and for changes that only work online.
 */
export const VisitAPI = {
  async findById(resourceId: string, signal?: AbortSignal): Promise<Visit> {
    return VisitMapper.mapApiResponseToView(await read(resourceId, signal));
  },

  async findAll(
    date: string,
    executorId: string,
    page: number,
    statuses?: VisitStatus[],
    signal?: AbortSignal,
  ): Promise<SlicedContent<Visit>> {
    const params = { search: describeVisits(date, executorId, statuses), size: PAGE_SIZE, page };
    const answer = await getApi().get<SlicedContent<ApiVisit>>('/visit', { params, signal });
    return VisitMapper.mapApiSlicedResponseToView(answer.data);
  },

  /**
   * Leaves the documents as they are. A colleague's photos may arrive at any time, and the server deletes those that a
   * list lacks: so each attempt sends the newest list.
   */
  update: (visit: Visit): Promise<Visit> =>
    changeOnline(updateOffline({ ...visit, documents: undefined }), {
      findStored: findUpdated,
      async complete(request) {
        const { documents } = await read(visit.resourceId);
        return { ...request, body: { ...(request.body as SentVisit), documents } };
      },
    }),

  /**
   * Returns the new visit as an earlier merge request sent it, if the answer to that was lost. One common act is enough
   * to recognise it: the nurse may have removed the others since.
   */
  findNewVisitSent({ resourceId }: Visit, visit: Visit): SentVisit | undefined {
    const acts = new Set(visit.interventions.map(act => act.resourceId));
    return listUnanswered(MERGE_URL)
      .map(([, sent]) => sent.body as SentMerge)
      .filter(sent => !visit.resourceId && sent.mergeableVisitResourceId === resourceId)
      .find(({ visitToBeMerged }) => visitToBeMerged.interventions?.some(act => acts.has(act.resourceId)))
      ?.visitToBeMerged;
  },

  /** Returns the visit with this id, if the other one has been merged into it. */
  async findMerged(resourceId: string, sent?: Partial<Pick<Visit, 'interventions'>>): Promise<ApiVisit | undefined> {
    const visit = await ifFound(read(resourceId));
    const acts = new Set(visit?.interventions.map(act => act.resourceId));
    return sent?.interventions?.some(act => acts.has(act.resourceId)) ? visit : undefined;
  },

  async merge(request: MergeRequest): Promise<MergeOutcome> {
    const body = VisitMapper.mapMergeRequest(request);
    const subject = createMergeKey(request.visitToBeMerged, request.mergeableVisitResourceId);
    const { resourceId } = request.visitToBeMerged;
    // Fails if the visit was already merged before a restart of the app: the server would take it for a new visit and
    // add its acts again.
    if (resourceId && !listUnanswered(MERGE_URL).some(([other]) => other === subject)) {
      await VisitAPI.findById(resourceId);
    }
    const toOutcome = (answer: unknown, sent: RequestDescriptor) => ({
      merged: VisitMapper.mapApiResponseToView(requireRecord<ApiVisit>(answer)),
      sent: sent.body as SentMerge,
    });
    const outcome = await writeOnce({
      subject,
      request: { method: POST, url: MERGE_URL, body },
      read: toOutcome,
      async findStored(sent) {
        const { mergeableVisitResourceId, visitToBeMerged } = sent.body as SentMerge;
        const merged = await VisitAPI.findMerged(mergeableVisitResourceId, visitToBeMerged);
        return merged && toOutcome(merged, sent);
      },
    });
    return {
      merged: outcome.merged,
      sentBefore: outcome.sent === body ? undefined : outcome.sent.visitToBeMerged,
    };
  },

  mergeAll: (visitResourceIds: string[]): Promise<Visit> =>
    changeOnline(
      { method: POST, url: '/visit/mergeAll', body: { visitResourceIds } },
      {
        // The server merges either all or none. After a merge, only one visit is left.
        async findStored() {
          const left = (await Promise.all(visitResourceIds.map(id => ifFound(read(id))))).filter(visit => visit);
          return left.length === 1 ? left[0] : undefined;
        },
      },
    ),

  /**
   * Afterwards the day is always read again. A visit may return and be transferred a second time, so the request isn't
   * remembered.
   */
  async transfer(visits: { resourceId: string; executor: PractitionerRole }[]): Promise<void> {
    const url = '/visit/transfer';
    await writeOnline<unknown>({ method: POST, url, body: visits }, undefined, {
      async findStored() {
        const stored = await Promise.all(visits.map(({ resourceId }) => read(resourceId)));
        const isMoved = stored.every(
          (visit, index) => visit.executor?.resourceId === visits[index]?.executor.resourceId,
        );
        return isMoved ? stored : undefined;
      },
    }).finally(() => forgetWrites(url));
  },

  /** Returns the visit with which this one can be merged, if any. */
  async validateMerge(visit: Visit): Promise<{ visitEligibleForMerge?: Visit }> {
    const { data } = await getApi().post<{ visitEligibleForMerge?: ApiVisit }>(
      '/visit/validate',
      VisitMapper.mapToAPI(visit),
    );
    const found = data.visitEligibleForMerge;
    return { visitEligibleForMerge: found && VisitMapper.mapApiResponseToView(found) };
  },

  async validateInterventions(
    visit: Visit | VisitCreateRequest,
    signal?: AbortSignal,
  ): Promise<{ validationErrors?: InterventionValidationErrors[] }> {
    const answer = await getApi().post<{ validationErrors?: InterventionValidationErrors[] }>(
      '/visit/validateInterventions',
      VisitMapper.mapToAPI(visit),
      { signal },
    );
    return answer.data;
  },

  createOffline: (visit: Visit): RequestDescriptor => ({
    method: POST,
    url: '/visit',
    body: VisitMapper.mapCreateRequest(visit),
  }),
  updateOffline,
  executeOffline: (visit: Visit): RequestDescriptor => actOffline(visit, 'execute'),
  cancelOffline: (visit: Visit): RequestDescriptor => actOffline(visit, 'cancel'),
  resetOffline: (visit: Visit): RequestDescriptor => ({
    method: POST,
    url: `${pathOf(visit)}/reset`,
    headers: ifMatch(visit),
  }),
  deleteOffline: (visit: Visit): RequestDescriptor => ({ method: DELETE, url: pathOf(visit) }),
};
