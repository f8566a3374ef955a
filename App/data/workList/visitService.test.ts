/*
 * Runs the visit list queries against a test server and checks which summaries end up in the
 * cache. Tests that need a cache build a store with just the `visitService` reducer and
 * middleware, so no cached list passes from one test to the next. Answers come from the server's
 * seeded people, or from `server.disturb` where a test needs fixed pages or a delayed answer. The
 * API settings are shared by these stores, so address and token are set before the first read.
 */
import { beforeEach, expect, it } from 'vitest';
import { configureStore } from '@reduxjs/toolkit';
import { ROLES } from '#/server/seed/people';
import { signInTokens } from '#/server/TestClient';
import { setupServer } from '#/test/support/setupServer';
import { setApiAuthToken, setApiUrlAndAgent } from '#/core/http/ApiSettings';
import { SortingOrder } from '#/foundation/codes/SortingOrder';
import { EXECUTED_STATUS_LIST, VisitStatus } from '#/foundation/codes/VisitStatus';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { dropVisitSummaries, removeVisitSummaries, visitService, type VisitSummariesQuery } from './visitService';

const TODAY = DateFormatter.formatToInternationalDate();
const PLANNED: VisitSummariesQuery = {
  date: TODAY,
  executorId: ROLES.MARIJKE.resourceId,
  statusList: [VisitStatus.PLANNED],
  page: 1,
};

const server = setupServer();

beforeEach(async () => {
  setApiUrlAndAgent(server.url);
  setApiAuthToken((await signInTokens(server.url, { user: 'MVE' })).body.access_token);
});

function createCache() {
  const { dispatch } = configureStore({
    reducer: { [visitService.reducerPath]: visitService.reducer },
    middleware: getDefault => getDefault().concat(visitService.middleware),
  });
  // The page isn't part of the cache key, so without `forceRefetch` a read of page 2 would just
  // return the cached page 1.
  const read = (query: Partial<VisitSummariesQuery> = {}) =>
    dispatch(visitService.endpoints.findVisitSummaries.initiate({ ...PLANNED, ...query }, { forceRefetch: true }));
  return { dispatch, read };
}

const namesOf = (summaries: VisitSummary[] = []) => summaries.map(({ patient }) => patient.lastName);
const countReads = async () => (await server.readRequests()).filter(({ path }) => path.includes('/summary')).length;

// Each word has to match the first or last name, so "Peeters Roger" finds nobody although "Peeters
// Godelieve" does. Blank input adds no name condition. Quotes, backslashes and brackets count as
// part of the name.
it.each([
  { search: 'desmet', names: ['Desmet'] },
  { search: 'Peeters Godelieve', names: ['Peeters'] },
  { search: 'Peeters Roger', names: [] },
  { search: '  ', names: expect.arrayContaining(['Desmet', 'Lemaire']) },
  { search: '" or patient.lastName=="*', names: [] },
  { search: 'Desmet\\', names: [] },
  { search: 'x*") or (date!=x', names: [] },
])('finds $names for "$search"', async ({ search, names }) => {
  const { data } = await createCache().read({ search });
  expect(namesOf(data)).toEqual(names);
});

it('shows the latest executed visit first', async () => {
  const { data } = await createCache().read({ statusList: EXECUTED_STATUS_LIST, sortingOrder: SortingOrder.DESC });
  expect(namesOf(data)).toEqual(['Peeters', 'Goossens']);
});

it('adds the new visits of a later page, and starts anew with the first page', async () => {
  const { read } = createCache();
  const answer = (...ids: string[]) => ({
    path: '/summary',
    status: 200,
    body: { page: { content: ids.map(resourceId => ({ resourceId, patient: { resourceId: 'jan' } })), hasMore: true } },
  });
  const ids = async (page: number) => (await read({ page })).data?.map(({ resourceId }) => resourceId);
  // Page 2 brings b and c: b is already listed, so only c is appended. The second read of page 1
  // replaces all three with d.
  for (const fault of [answer('a', 'b'), answer('b', 'c'), answer('d')]) {
    await server.disturb(fault);
  }
  expect(await ids(1)).toEqual(['a', 'b']);
  expect(await ids(2)).toEqual(['a', 'b', 'c']);
  expect(await ids(1)).toEqual(['d']);
});

it('loads the list of a day again when that day has changed, not when another one has', async () => {
  const { dispatch, read } = createCache();
  // The subscription has to last until the end: invalidating a tag refetches only entries that are
  // in use.
  const list = read();
  await list;
  dispatch(dropVisitSummaries('2026-01-01'));
  expect(await countReads()).toBe(1);
  dispatch(dropVisitSummaries(TODAY));
  await expect.poll(countReads).toBe(2);
  list.unsubscribe();
});

it("a visit that has gone from a colleague's list doesn't come back with an older answer", async () => {
  const { dispatch, read } = createCache();
  const { data = [] } = await read();
  await server.disturb({ path: '/summary', hold: true });
  const older = read();
  // The older request must be under way before the removal, or it wouldn't test a late answer.
  await server.untilHit();
  dispatch(removeVisitSummaries(PLANNED, data.slice(0, 1)));
  await server.endFaults();
  await older;
  // Without `forceRefetch` this reads what the removal left in the cache.
  const left = await dispatch(visitService.endpoints.findVisitSummaries.initiate(PLANNED));
  expect(namesOf(left.data)).toEqual(namesOf(data.slice(1)));
});
