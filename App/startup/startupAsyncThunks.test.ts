import { expect, it, onTestFinished, vi } from 'vitest';
import { selectCanShowDay } from '#/core/app/appSelectors';
import { setAppLock } from '#/core/auth/authActions';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { addToQueue } from '#/data/outbox/syncActions';
import { setupPhone } from '#/test/support/setupPhone';

const { server, phone } = setupPhone();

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
  phone.dispatch(setAppLock(true));
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  onTestFinished(() => void vi.useRealTimers());
  if (!test.isSyncAsked) {
    phone.dispatch(addToQueue({ queueObject: unsentChange }));
  }
  const last = (await server.readRequests()).at(-1)!.number;
  const readPaths = async () => (await server.readRequests(last)).map(({ path }) => path).join();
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
