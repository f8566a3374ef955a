import { expect, it } from 'vitest';
import { createSignedInStore } from '#/test/support/signedInStore';
import { setupServer } from '#/test/support/setupServer';
import { FeatureFlags } from './FeatureFlags';
import { findTenantInfo } from './tenantInfoAsyncThunks';
import { selectCovidFeatureFlag, selectReminderFeatureFlag, selectTenantName } from './tenantInfoSelectors';
import { setFeatureFlags } from './tenantInfoSlice';

const server = setupServer();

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
  const { dispatch, getState } = await createSignedInStore(server.url);
  await dispatch(findTenantInfo());
  const before = getState().tenantInfo;
  await server.disturb({ path: '/status', status: 503 });
  await dispatch(findTenantInfo());
  expect(getState().tenantInfo).toBe(before);
});
