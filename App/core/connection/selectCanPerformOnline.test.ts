import { subDays } from 'date-fns/subDays';
import { afterEach, expect, it, vi } from 'vitest';
import type { RootState } from '#/core/store/RootState';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { selectCanPerformOnline, selectOnlineObstacle } from './connectionSelectors';

const today = DateFormatter.formatToInternationalDate();
const yesterday = DateFormatter.formatToInternationalDate(subDays(new Date(), 1));

const ready = {
  connection: { connected: true },
  auth: { shouldRefreshAccessToken: false },
  sync: { queue: [], lastSuccessfulSync: new Date().toISOString() },
  referenceData: { countries: { lastSyncDate: today }, zipCities: { lastSyncDate: today } },
  observationTemplates: { templatesSyncDate: today },
};

const { OFFLINE, CHANGES_WAITING, DAY_LOADING } = ErrorMessageKey;

const stateWith = (changes: object) => ({ ...ready, ...changes }) as unknown as RootState;

afterEach(() => vi.useRealTimers());

it.each([
  ['all is up to date', undefined, {}],
  ['nothing is known of the connection yet', OFFLINE, { connection: {} }],
  ['the token is being renewed', DAY_LOADING, { auth: { shouldRefreshAccessToken: true } }],
  ['a change waits', CHANGES_WAITING, { sync: { ...ready.sync, queue: [{}] } }],
  [
    'the last sync was yesterday',
    DAY_LOADING,
    { sync: { queue: [], lastSuccessfulSync: `${yesterday}T12:00:00.000Z` } },
  ],
  ['a reference list was never loaded', DAY_LOADING, { referenceData: { ...ready.referenceData, zipCities: {} } }],
  [
    'a reference list is of yesterday',
    undefined,
    { referenceData: { ...ready.referenceData, zipCities: { lastSyncDate: yesterday } } },
  ],
  ['the templates were never loaded', DAY_LOADING, { observationTemplates: {} }],
  ['the templates are of yesterday', undefined, { observationTemplates: { templatesSyncDate: yesterday } }],
])('what the nurse reads when %s: %s', (_, obstacle, changes) => {
  expect(selectOnlineObstacle(stateWith(changes))).toBe(obstacle);
});

it('from midnight on changes are queued, although nothing else has changed', () => {
  expect(selectCanPerformOnline(stateWith({}))).toBe(true);
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  expect(selectCanPerformOnline(stateWith({}))).toBe(false);
});
