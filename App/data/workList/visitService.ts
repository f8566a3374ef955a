import type { Dispatch } from '@reduxjs/toolkit';
import { createApi } from '@reduxjs/toolkit/query/react';
import { httpBaseQuery } from '#/core/http/httpBaseQuery';
import type { AppDispatch } from '#/core/store/RootState';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { SortingOrder } from '#/foundation/codes/SortingOrder';
import { EXECUTED_STATUS_LIST, VisitStatus } from '#/foundation/codes/VisitStatus';
import type { PagedContent } from '#/foundation/records/PagedContent';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { completeVisits } from '#/foundation/util/completeRecords';
import { remove } from '#/foundation/util/recordLists';
import { RSQLUtil } from '#/foundation/util/RSQLUtil';
import { splitWords } from '#/foundation/util/TextUtil';
import { describeVisits } from './visitSearch';

export interface VisitSummariesQuery {
  /** "yyyy-MM-dd" */
  date: string;
  executorId: string;
  statusList: VisitStatus[];
  search?: string;
  sortingOrder?: SortingOrder;
  /** Starts at 1. */
  page: number;
}

interface VisitCountsQuery {
  /** "yyyy-MM-dd" */
  date: string;
  executorId: string;
}

/** The number of visits for each status; a status without visits may be missing. */
type VisitCounts = Partial<Record<VisitStatus, number>>;

export const SUMMARIES_PAGE_SIZE = 100;

const VISIT_SUMMARIES = 'VisitSummaries';
const UNUSED_LIFETIME_SECONDS = 600;
const COUNTED_STATUSES = [VisitStatus.PLANNED, ...EXECUTED_STATUS_LIST, VisitStatus.CANCELLED];
const LATEST_FIRST = '-executionDateTime,patient.lastName,patient.firstName';

function describeSearch({ date, executorId, statusList, search }: VisitSummariesQuery): string {
  const names = splitWords(search).map(word => `(${RSQLUtil.format(word, ['patient.firstName', 'patient.lastName'])})`);
  return [describeVisits(date, executorId, statusList), ...names].join(' and ');
}

/** The day's lists while the app is online; offline they come from the stored worklist. */
export const visitService = createApi({
  reducerPath: 'visitService',
  baseQuery: httpBaseQuery(),
  tagTypes: [VISIT_SUMMARIES],
  keepUnusedDataFor: UNUSED_LIFETIME_SECONDS,
  endpoints: build => ({
    findVisitSummaries: build.query<VisitSummary[], VisitSummariesQuery>({
      query: query => ({
        url: '/visit/summary/paged',
        method: RequestMethod.GET,
        params: {
          search: describeSearch(query),
          page: query.page,
          size: SUMMARIES_PAGE_SIZE,
          sort: query.sortingOrder === SortingOrder.DESC ? LATEST_FIRST : undefined,
        },
      }),
      transformResponse: ({ page }: PagedContent<VisitSummary>) => completeVisits(page.content),
      // All pages of a list share one cache entry: to load the next page, a screen calls `refetch`.
      serializeQueryArgs: ({ queryArgs: { date, executorId, statusList, search } }) => ({
        date,
        executorId,
        statusList,
        search,
      }),
      merge(summaries, received, { arg: { page } }) {
        if (page === 1) {
          return received;
        }
        const known = new Set(summaries.map(({ resourceId }) => resourceId));
        summaries.push(...received.filter(({ resourceId }) => !known.has(resourceId)));
      },
      providesTags: (_summaries, _error, { date }) => [{ type: VISIT_SUMMARIES, id: date }],
    }),

    findCounts: build.query<VisitCounts, VisitCountsQuery>({
      query: ({ date, executorId }) => ({
        url: '/visit/summary/statusCount',
        method: RequestMethod.POST,
        params: { search: describeVisits(date, executorId) },
        data: COUNTED_STATUSES,
      }),
      providesTags: (_counts, _error, { date }) => [{ type: VISIT_SUMMARIES, id: date }],
    }),
  }),
});

export const { useFindVisitSummariesQuery, useFindCountsQuery } = visitService;

/** Refetches the lists and counts of a day if a screen shows them. They stay in use until the answer comes. */
export const dropVisitSummaries = (date: string) =>
  visitService.util.invalidateTags([{ type: VISIT_SUMMARIES, id: date }]);

/**
 * For a change of the nurse's: what is cached lacks it, and so may answers that are under way. Until there are new ones,
 * her own lists show the stored day.
 */
export const forgetVisitSummaries = visitService.util.resetApiState;

type CachedState = Parameters<typeof visitService.util.selectInvalidatedBy>[0];

/**
 * The same after visits have gone from a colleague's list. Her day isn't stored, so the rest of it stays until there is
 * an answer: otherwise the nurse would wait after each change.
 */
export const removeVisitSummaries =
  (query: VisitSummariesQuery, gone: VisitSummary[]) => (dispatch: Dispatch, getState: () => unknown) => {
    const { date, executorId } = query;
    const { findVisitSummaries, findCounts } = visitService.endpoints;
    const state = getState() as CachedState;
    const { data: listed } = findVisitSummaries.select(query)(state);
    const { data: counted } = findCounts.select({ date, executorId })(state);
    const counts = { ...counted };
    for (const { status } of gone) {
      counts[status] = (counts[status] ?? 1) - 1;
    }
    const left = [
      listed && { endpointName: 'findVisitSummaries' as const, arg: query, value: remove(listed, gone) },
      counted && { endpointName: 'findCounts' as const, arg: { date, executorId }, value: counts },
    ].filter(entry => entry !== undefined);
    dispatch(forgetVisitSummaries());
    dispatch(visitService.util.upsertQueryEntries(left));
  };

const JUST_READ_MS = 5_000;

/** For a screen that regains focus. Skips lists that were fetched a moment ago, after a change. */
export const refreshVisitSummaries = (date: string) => (dispatch: AppDispatch, getState: () => unknown) => {
  const state = getState() as CachedState;
  const answers = visitService.util
    .selectInvalidatedBy(state, [{ type: VISIT_SUMMARIES, id: date }])
    .map(({ queryCacheKey }) => state.visitService.queries[queryCacheKey]);
  if (answers.some(answer => Math.abs(Date.now() - (answer?.startedTimeStamp ?? 0)) > JUST_READ_MS)) {
    dispatch(dropVisitSummaries(date));
  }
};
