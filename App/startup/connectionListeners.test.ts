import { expect, it } from 'vitest';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { tokensReceived } from '#/core/auth/authActions';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { setupPhone } from '#/test/support/setupPhone';

const { server, phone } = setupPhone({ isLocked: true });

it.each(['/api/sync', '/codeSystems/country/'])(
  'an answer to %s that was lost at the start keeps the nurse neither offline nor without her day',
  async path => {
    await server.disturb({ path, drop: true, times: 2 });
    await phone.unlock();
    expect(selectCanPerformOnline(phone.state)).toBe(false);
    await phone.until(() => selectCanPerformOnline(phone.state));
    expect(selectVisitsOfToday(phone.state)).not.toEqual([]);
  },
);

it('a token that a short gap in the connection kept from being renewed does not keep the nurse offline', async () => {
  const loginData = { ...phone.state.auth.loginData!, accessTokenExpirationDate: new Date(0).toISOString() };
  phone.dispatch(tokensReceived(loginData));
  await server.disturb({ path: '/oauth/token', drop: true, times: 4 });
  await phone.unlock();
  expect(selectCanPerformOnline(phone.state)).toBe(false);
  await phone.until(() => selectCanPerformOnline(phone.state), 10_000);
});
