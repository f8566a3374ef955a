import { getApi } from '#/core/http/clients';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { requireRecord } from '#/core/http/foreignAnswers';
import { forgetWrites, listUnanswered, writeOnline, type WriteOptions } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { SlicedContent } from '#/foundation/records/PagedContent';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { Visit, VisitCreateRequest } from '#/foundation/records/Visit';
import { VisitMapper, type ApiVisit, type MergeRequest, type SentVisit } from './VisitMapper';
import { findUpdated } from '#/data/outbox/findUpdated';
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

const updateOffline = (visit: Visit): RequestDescriptor => ({
  method: PUT,
  url: pathOf(visit),
  headers: ifMatch(visit),
  body: VisitMapper.mapToAPI(visit),
});

const actOffline = (visit: Visit, action: 'execute' | 'cancel'): RequestDescriptor => ({
  method: POST,
  url: `${pathOf(visit)}/${action}`,
  headers: ifMatch(visit),
  body: VisitMapper.mapToAPI(visit),
});

const changeOnline = async (request: RequestDescriptor, options?: WriteOptions<ApiVisit>): Promise<Visit> =>
  VisitMapper.mapApiResponseToView(await writeOnline(request, requireRecord<ApiVisit>, options));

export interface MergeOutcome {
  merged: Visit;
  /** The visit as it went in at an earlier try, whose answer was lost. What was changed since isn't merged. */
  sentBefore?: SentVisit;
}

type SentMerge = ReturnType<typeof VisitMapper.mapMergeRequest>;

/**
 * A visit goes into another one once. A second time, with a later time of execution, would double its acts. A new visit
 * has no id yet: it is known by its first act.
 */
const nameMerge = ({ resourceId, version, interventions }: Visit, otherId: string) => {
  const id = resourceId || interventions[0]?.resourceId;
  return id ? ['merge', id, version, otherId].join() : undefined;
};

/**
 * The nurse's own visits change through the operations of the worklist only: those send the requests made by the
 * builders named "…Offline", or let them wait. The other writes are for a colleague's visits, and for what needs the
 * server.
 */
export const VisitAPI = {
  async findById(resourceId: string, signal?: AbortSignal): Promise<Visit> {
    const answer = await getApi().get<ApiVisit>(pathOf({ resourceId }), { signal });
    return VisitMapper.mapApiResponseToView(answer.data);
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

  update: (visit: Visit): Promise<Visit> => changeOnline(updateOffline(visit), { findStored: findUpdated }),

  /**
   * A visit that isn't stored yet, as it was sent to go into this one, when nobody knows whether it did. Any of its acts
   * tells which it is: the nurse may have taken out the others since.
   */
  findNewVisitSent({ resourceId }: Visit, visit: Visit): SentVisit | undefined {
    const acts = new Set(visit.interventions.map(act => act.resourceId));
    return listUnanswered(MERGE_URL)
      .map(({ request }) => request.body as SentMerge)
      .filter(sent => !visit.resourceId && sent.mergeableVisitResourceId === resourceId)
      .find(({ visitToBeMerged }) => visitToBeMerged.interventions?.some(act => acts.has(act.resourceId)))
      ?.visitToBeMerged;
  },

  async merge(request: MergeRequest): Promise<MergeOutcome> {
    const body = VisitMapper.mapMergeRequest(request);
    const subject = nameMerge(request.visitToBeMerged, request.mergeableVisitResourceId);
    const { resourceId } = request.visitToBeMerged;
    // One that went in before the app was ended is gone. The server would take it for a new one and double its acts.
    if (resourceId && !listUnanswered(MERGE_URL).some(write => write.subject === subject)) {
      await VisitAPI.findById(resourceId);
    }
    const read = (answer: unknown, sent: RequestDescriptor): MergeOutcome => ({
      merged: VisitMapper.mapApiResponseToView(requireRecord<ApiVisit>(answer)),
      sentBefore: sent.body === body ? undefined : (sent.body as SentMerge).visitToBeMerged,
    });
    return writeOnline({ method: POST, url: MERGE_URL, body }, read, { subject });
  },

  mergeAll: (visitResourceIds: string[]): Promise<Visit> =>
    changeOnline({ method: POST, url: '/visit/mergeAll', body: { visitResourceIds } }),

  /** The day is read again whatever comes of it: the same visits may come back, and be handed over once more. */
  async transfer(visits: { resourceId: string; executor: PractitionerRole }[]): Promise<void> {
    const url = '/visit/transfer';
    await writeOnline({ method: POST, url, body: visits }).finally(() => forgetWrites(url));
  },

  /** Names a visit with which this one can be merged, when there is one. */
  async validateMerge(visit: Visit): Promise<{ visitEligibleForMerge?: Visit }> {
    const answer = await getApi().post<{ visitEligibleForMerge?: Visit }>(
      '/visit/validate',
      VisitMapper.mapToAPI(visit),
    );
    return answer.data;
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
