/*
 * Checks how the flags in the store follow from the initial state, from the status that
 * `findTenantInfo` reads, and from the action that a channel message dispatches. The tests delay,
 * replace or fail the server's answer and mostly look at the result through the selectors, in some
 * cases after a restart.
 */
import { expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { setConnection } from '#/core/connection/connectionSlice';
import { FeatureFlags } from './FeatureFlags';
import { findTenantInfo } from './tenantInfoAsyncThunks';
import {
  selectCovidFeatureFlag,
  selectReminderFeatureFlag,
  selectScreenshotFeatureFlag,
  selectTenantName,
} from './tenantInfoSelectors';
import { setFeatureFlags } from './tenantInfoSlice';

const { server, phone } = setupPhone({ isLocked: true });

it("takes the tenant's name and flags from its status, and later flags from its messages", async () => {
  // No answer has come yet, so this is the flag of the initial state.
  expect(selectCovidFeatureFlag(phone.state)).toBe(true);

  await phone.dispatch(findTenantInfo());
  expect(selectTenantName(phone.state)).toBe('Thuisverpleging Wilgenhof');
  expect(selectCovidFeatureFlag(phone.state)).toBe(false);

  phone.dispatch(setFeatureFlags([FeatureFlags.REMINDERS]));
  expect(selectReminderFeatureFlag(phone.state)).toBe(true);
  phone.dispatch(setFeatureFlags(undefined));
  expect(selectReminderFeatureFlag(phone.state)).toBe(false);
  await phone.whenStored();
  await phone.restart();
  // A fallback to the initial state would give true here, so the stored slice was restored
  // although it has no list.
  expect(selectCovidFeatureFlag(phone.state)).toBe(false);
});

it('keeps the flags from a message that came while an older status was on its way', async () => {
  // Holding the answer makes the message land between the thunk's two looks at the state. The
  // thunk then takes only the name from the status.
  await server.disturb({ path: '/status', hold: true });
  const reading = phone.dispatch(findTenantInfo());
  await server.untilHit();
  phone.dispatch(setFeatureFlags([FeatureFlags.REMINDERS]));
  await server.endFaults();
  await reading;
  expect(selectReminderFeatureFlag(phone.state)).toBe(true);
  expect(selectTenantName(phone.state)).toBe('Thuisverpleging Wilgenhof');
});

it('has no flags while the status has no list of them, also after a restart', async () => {
  // The flags come as an object here. The selectors check with `Array.isArray`, so this counts as
  // no flags, where calling `includes` on it would throw.
  await server.disturb({ path: '/status', status: 200, body: { featureFlags: { covid: true } } });
  await phone.dispatch(findTenantInfo());
  await phone.whenStored();
  await phone.restart();
  expect(selectCovidFeatureFlag(phone.state)).toBe(false);
  // `findTenantInfo` depends on `selectCanAskServer`, so the connection is reported before the
  // next read.
  phone.dispatch(setConnection(true));
  await phone.dispatch(findTenantInfo());
  expect(selectScreenshotFeatureFlag(phone.state)).toBe(true);
});

it('keeps the stored status when the server fails', async () => {
  await phone.dispatch(findTenantInfo());
  const before = phone.state.tenantInfo;
  await server.disturb({ path: '/status', status: 503 });
  await phone.dispatch(findTenantInfo());
  // `toBe` compares identity: a failed read must leave the slice untouched, not rebuild it with
  // equal values.
  expect(phone.state.tenantInfo).toBe(before);
});
