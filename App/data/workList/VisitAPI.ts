import { getApi } from '#/core/http/clients';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { requireRecord } from '#/core/http/foreignAnswers';
import { ifFound } from '#/core/http/ifFound';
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

/**
 * Every form asks for an act, so a stored visit without any came so from the server, which may have left the list out.
 * Sent back empty, it would take the acts away there.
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
  (await getApi().get<ApiVisit>(pathOf({ resourceId }), { signal })).data;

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
    const toOutcome = (answer: unknown, sent: RequestDescriptor): MergeOutcome => ({
      merged: VisitMapper.mapApiResponseToView(requireRecord<ApiVisit>(answer)),
      sentBefore: sent.body === body ? undefined : (sent.body as SentMerge).visitToBeMerged,
    });
    return writeOnline({ method: POST, url: MERGE_URL, body }, toOutcome, {
      subject,
      async findStored(sent) {
        const { mergeableVisitResourceId, visitToBeMerged } = sent.body as SentMerge;
        const other = await read(mergeableVisitResourceId);
        const acts = new Set(other.interventions.map(act => act.resourceId));
        return visitToBeMerged.interventions?.some(act => acts.has(act.resourceId))
          ? toOutcome(other, sent)
          : undefined;
      },
    });
  },

  mergeAll: (visitResourceIds: string[]): Promise<Visit> =>
    changeOnline(
      { method: POST, url: '/visit/mergeAll', body: { visitResourceIds } },
      {
        // They merge together or not at all, and one is left.
        async findStored() {
          const left = (await Promise.all(visitResourceIds.map(id => ifFound(read(id))))).filter(visit => visit);
          return left.length === 1 ? left[0] : undefined;
        },
      },
    ),

  /** The day is read again whatever comes of it: the same visits may come back, and be handed over once more. */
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
