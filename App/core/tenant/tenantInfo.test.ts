import { expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { FeatureFlags } from './FeatureFlags';
import { findTenantInfo } from './tenantInfoAsyncThunks';
import { selectCovidFeatureFlag, selectReminderFeatureFlag, selectTenantName } from './tenantInfoSelectors';
import { setFeatureFlags } from './tenantInfoSlice';

const { server, phone } = setupPhone({ isLocked: true });

it('follows the tenant: its status, then its news', async () => {
  expect(selectCovidFeatureFlag(phone.state)).toBe(true);

  await phone.dispatch(findTenantInfo());
  expect(selectTenantName(phone.state)).toBe('Thuisverpleging Wilgenhof');
  expect(selectCovidFeatureFlag(phone.state)).toBe(false);

  phone.dispatch(setFeatureFlags([FeatureFlags.REMINDERS]));
  expect(selectReminderFeatureFlag(phone.state)).toBe(true);
  phone.dispatch(setFeatureFlags(undefined));
  expect(selectReminderFeatureFlag(phone.state)).toBe(false);
});

it('keeps the stored status when the server fails', async () => {
  await phone.dispatch(findTenantInfo());
  const before = phone.state.tenantInfo;
  await server.disturb({ path: '/status', status: 503 });
  await phone.dispatch(findTenantInfo());
  expect(phone.state.tenantInfo).toBe(before);
});
