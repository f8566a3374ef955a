import { subDays } from 'date-fns/subDays';
import { afterEach, expect, it, vi } from 'vitest';
import type { RootState } from '#/core/store/RootState';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { selectCanPerformOnline } from './connectionSelectors';

const today = DateFormatter.formatToInternationalDate();
const yesterday = DateFormatter.formatToInternationalDate(subDays(new Date(), 1));

const ready = {
  connection: { connected: true },
  auth: { shouldRefreshAccessToken: false },
  sync: { queue: [], lastSuccessfulSync: new Date().toISOString() },
  referenceData: { countries: { lastSyncDate: today }, zipCities: { lastSyncDate: today } },
  observationTemplates: { templatesSyncDate: today },
};

const isOpen = (changes: object) => selectCanPerformOnline({ ...ready, ...changes } as unknown as RootState);

afterEach(() => vi.useRealTimers());

it.each([
  ['all is up to date', true, {}],
  ['nothing is known of the connection yet', false, { connection: {} }],
  ['the token is being renewed', false, { auth: { shouldRefreshAccessToken: true } }],
  ['a change waits', false, { sync: { ...ready.sync, queue: [{}] } }],
  ['the last sync was yesterday', false, { sync: { queue: [], lastSuccessfulSync: `${yesterday}T12:00:00.000Z` } }],
  ['a reference list came back empty', false, { referenceData: { ...ready.referenceData, zipCities: {} } }],
  ['the templates are of yesterday', false, { observationTemplates: { templatesSyncDate: yesterday } }],
])('changes are sent at once when %s: %s', (_, expected, changes) => {
  expect(isOpen(changes)).toBe(expected);
});

it('from midnight on changes are queued, although nothing else has changed', () => {
  expect(isOpen({})).toBe(true);
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  expect(isOpen({})).toBe(false);
});
