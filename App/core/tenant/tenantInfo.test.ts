import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { startServer } from '../../../server/server';
import { control, createSignedInStore } from '../../../test/support/signedInStore';
import { FeatureFlags } from './FeatureFlags';
import { findTenantInfo } from './tenantInfoAsyncThunks';
import { selectCovidFeatureFlag, selectReminderFeatureFlag, selectTenantName } from './tenantInfoSelectors';
import { setFeatureFlags } from './tenantInfoSlice';

let server: Awaited<ReturnType<typeof startServer>>;

beforeAll(async () => {
  server = await startServer({ port: 0 });
});
afterAll(() => server.close());

it('follows the tenant: its status, then its news', async () => {
  const { dispatch, getState } = await createSignedInStore(server.url);
  expect(selectCovidFeatureFlag(getState())).toBe(true);

  await dispatch(findTenantInfo());
  expect(selectTenantName(getState())).toBe('Thuisverpleging Wilgenhof');
  expect(selectCovidFeatureFlag(getState())).toBe(false);

  dispatch(setFeatureFlags([FeatureFlags.REMINDERS]));
  expect(selectReminderFeatureFlag(getState())).toBe(true);
  dispatch(setFeatureFlags(undefined));
  expect(selectReminderFeatureFlag(getState())).toBe(false);
});

it('keeps the stored status when the server fails', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { dispatch, getState } = await createSignedInStore(server.url);
  await dispatch(findTenantInfo());
  const before = getState().tenantInfo;
  await control(server.url, 'POST', 'faults', { path: '/status', status: 503 });
  await dispatch(findTenantInfo());
  expect(getState().tenantInfo).toBe(before);
});
