import { expect, it } from 'vitest';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { tokensReceived } from '#/core/auth/authActions';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { setupPhone } from '#/test/support/setupPhone';

const { server, phone } = setupPhone({ isLocked: true });

it('when the answer to a list for the forms is lost at the start, the nurse is soon online and has her day', async () => {
  await server.disturb({ path: '/codeSystems/country/', drop: true, times: 2 });
  await phone.unlock();
  expect(selectCanPerformOnline(phone.state)).toBe(false);
  await phone.until(() => selectCanPerformOnline(phone.state));
  expect(selectVisitsOfToday(phone.state)).not.toEqual([]);
});

it('the nurse is soon online again when a short gap in the connection kept her token from being renewed', async () => {
  const loginData = { ...phone.state.auth.loginData!, accessTokenExpirationDate: new Date(0).toISOString() };
  phone.dispatch(tokensReceived(loginData));
  await server.disturb({ path: '/oauth/token', drop: true, times: 4 });
  await phone.unlock();
  expect(selectCanPerformOnline(phone.state)).toBe(false);
  await phone.until(() => selectCanPerformOnline(phone.state), 10_000);
});
