/*
 * Tests what happens between an unlock and the moment the day may be shown: which requests go out,
 * in what order, and how long a sync covers the app. A simulated server holds chosen requests, so
 * that the state in between can be read through the phone's selectors. Each test locks the app,
 * moves the clock on, unlocks, checks while a request hangs, and then lets the work go on.
 */
import { addDays } from 'date-fns';
import { afterEach, expect, it, vi } from 'vitest';
import { selectCanShowDay } from '#/core/app/appSelectors';
import { setAppLock } from '#/core/auth/authActions';
import { setConnection } from '#/core/connection/connectionSlice';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { addToQueue } from '#/data/outbox/syncActions';
import { selectProcessingSync, selectSyncCoversApp } from '#/data/outbox/syncSelectors';
import { updateVisits } from '#/data/workList/workListActions';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { setupPhone } from '#/test/support/setupPhone';
import { initialize } from './startupAsyncThunks';

const { server, phone } = setupPhone();
// Gives back the real clock and the real `setTimeout`, both of which the tests below replace.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Locks before the clock moves, so that the next unlock falls on a later date: `days` 3 means 72
 * hours on.
 */
const beginDay = (days = 1) => {
  phone.dispatch(setAppLock(true));
  vi.setSystemTime(Date.now() + days * 24 * 3_600_000);
};

const unsentChange = {
  id: '5c4f5b1e-6a0f-4f53-9a31-0d1f8f6f2a11',
  action: QueueObjectAction.PATIENT_SELECTED,
  request: { method: 'POST', url: '/patient/none/selected' },
  timestamp: '2026-01-01T08:00:00',
} as const;

it.each([
  { sent: 'no change waits', held: '/api/', isSyncAsked: true },
  { sent: 'one change waits', held: '/selected', isSyncAsked: false },
])('the day is loaded in parallel, but its records only once no change waits to be sent: $sent', async test => {
  beginDay();
  if (!test.isSyncAsked) {
    phone.dispatch(addToQueue({ queueObject: unsentChange }));
  }
  // Taken before the unlock, so that `readPaths` leaves out earlier requests.
  const last = (await server.readRequests()).at(-1)!.number;
  const readPaths = async () => (await server.readRequests(last)).map(({ path }) => path).join();
  // `/selected` ends the URL of the unsent change. While that request hangs the queue can't empty,
  // so `/api/sync` must not be asked for.
  await server.disturb({ path: test.held, hold: true, times: 99 });
  const start = phone.unlock();
  for (const path of ['/user/me/permissions', '/status', '/interventions', '/tour']) {
    await expect.poll(readPaths).toContain(path);
  }
  await server.untilHit();
  expect(selectCanShowDay(phone.state)).toBe(false);
  // The server's records would overwrite her unsent changes.
  await expect.poll(async () => (await readPaths()).includes('/api/sync')).toBe(test.isSyncAsked);
  await server.endFaults();
  await start;
  expect(selectCanShowDay(phone.state)).toBe(true);
  expect(await readPaths()).toContain('/api/sync');
});

it.each([
  { day: 'the stored day for ten seconds at most', days: 1, isConnected: true },
  { day: 'the stored day for ten seconds at most, also one that begins later', days: 1, isConnected: false },
  { day: 'a day of which only what the nurse has planned herself is stored', days: 3, isConnected: true },
])('a sync covers $day', async ({ days, isConnected }) => {
  // Worked out before `beginDay` moves the clock, so it is the date of the unlock: from 1 January,
  // `days` 3 gives 4 January.
  const date = DateFormatter.formatToInternationalDate(addDays(new Date(), days));
  phone.dispatch(updateVisits([{ ...selectVisitsOfToday(phone.state)[0]!, date }]));
  beginDay(days);
  // The mock needs the real function, because calling the replaced one would call the mock again
  // without end.
  const { setTimeout } = globalThis;
  let endLongestWait = () => {};
  vi.spyOn(globalThis, 'setTimeout').mockImplementation((work, ms) => {
    // Keeps the work of the ten-second timer, so that the test can run it at once instead of
    // waiting.
    endLongestWait = ms === 10_000 ? work : endLongestWait;
    return setTimeout(work, ms);
  });
  await server.disturb({ path: '/api/sync', hold: true });
  phone.dispatch(setConnection(isConnected));
  const start = phone.dispatch(initialize());
  phone.dispatch(setAppLock(false));
  // Offline there is no sync request to wait for, so the end of `initialize` takes its place.
  await (isConnected ? server.untilHit() : start);
  expect(selectSyncCoversApp(phone.state)).toBe(isConnected);

  endLongestWait();
  await phone.until(() => selectCanShowDay(phone.state));
  phone.dispatch(setConnection(true));
  await server.untilHit();
  // The sync is still held, so it is running in each case. It covers the app only with `days` 3,
  // where ending the wait makes no difference.
  expect([selectProcessingSync(phone.state), selectSyncCoversApp(phone.state)]).toEqual([true, days > 1]);
});
