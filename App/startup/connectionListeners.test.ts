/*
 * Tests how the app gets online and up to date after requests fail at the start. The phone begins
 * locked, so that each test can first tell the server what to disturb; the unlock then starts the
 * loading. The retries come from the listeners, and the tests wait for their effect on the state
 * or count the requests.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { resetAuthState, tokensReceived } from '#/core/auth/authActions';
import { selectWoundEvaluationTemplates } from '#/core/referenceData/observationTemplatesSelectors';
import { selectAdditionalInterventionCodes } from '#/core/referenceData/referenceDataSelectors';
import { selectTenantName } from '#/core/tenant/tenantInfoSelectors';
import { selectUserProfile } from '#/core/user/userSelectors';
import { WO_TOE_COM, WO_TOE_EEN } from '#/foundation/records/InterventionConcept';
import { selectTours, selectVisitsOfToday } from '#/data/workList/workListSelectors';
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
  // Expired since 1970, so the token has to be renewed before anything can be loaded.
  const loginData = { ...phone.state.auth.loginData!, accessTokenExpirationDate: new Date(0).toISOString() };
  phone.dispatch(tokensReceived(loginData));
  await server.disturb({ path: '/oauth/token', drop: true, times: 4 });
  await phone.unlock();
  expect(selectCanPerformOnline(phone.state)).toBe(false);
  // Retry pauses of 2 s and then 4 s still fit into these 10 s.
  await phone.until(() => selectCanPerformOnline(phone.state), 10_000);
});

it('what failed at the start is asked for again, ever later if it always fails, while the nurse works online', async () => {
  // Taken before the spy is set: otherwise the mock would call itself without end.
  const { setTimeout } = globalThis;
  // The first four pauses shrink to 1 ms. The fifth, 32 s, keeps its length, so the requests pause
  // there.
  vi.spyOn(globalThis, 'setTimeout').mockImplementation((work, ms = 0) =>
    setTimeout(work, [2000, 4000, 8000, 16_000].includes(ms) ? 1 : ms),
  );
  onTestFinished(() => void vi.restoreAllMocks());
  for (const path of ['/user/profile', '/status', '/tour', '/WOUND', `/${WO_TOE_COM}`, `/${WO_TOE_EEN}`]) {
    await server.disturb({ path, status: 500 });
  }
  await server.disturb({ path: '/daypart', status: 404, times: 99 });
  await phone.unlock();
  expect(selectCanPerformOnline(phone.state)).toBe(true);
  await phone.until(() =>
    [
      selectUserProfile(phone.state),
      selectTenantName(phone.state),
      selectTours(phone.state)[0],
      selectWoundEvaluationTemplates(phone.state)[0],
      selectAdditionalInterventionCodes(phone.state)[WO_TOE_COM],
    ].every(Boolean),
  );
  const count = async (end: string) => (await server.readRequests()).filter(({ path }) => path.endsWith(end)).length;
  // One request at the start and one after each of the four shortened pauses: 1 + 4 = 5.
  await expect.poll(() => count('/daypart')).toBe(5);
  expect(await count('/api/sync')).toBe(1);

  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  // The change of user ends the 32 s wait and sets the pause back to 2 s, so five more follow: 5 +
  // 5 = 10.
  await expect.poll(() => count('/daypart')).toBe(10);
});
