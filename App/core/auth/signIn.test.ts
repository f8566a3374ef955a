/*
 * Drives a phone and a server, both made by `setupPhone`, through signing in, renewing tokens,
 * signing out and changing nurse. A typical test puts an unsent change in the queue, makes the
 * server fail, drop or hold certain answers with `server.disturb`, acts, and then reads the store,
 * the PIN store or the requests the server got. Several tests read `loginData` straight away, so
 * they rely on the phone starting with a nurse signed in. The order of steps matters: a fault has
 * to be in place before the action it should hit, and a held answer comes only after `endFaults`.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { requestTokens, TestClient } from '#/server/TestClient';
import { setupPhone } from '#/test/support/setupPhone';
import { getOpenDialog } from '#/device/dialogs.node';
import { pinStore } from '#/device/pinStore';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { addToQueue } from '#/data/outbox/syncActions';
import { processOfflineQueue } from '#/data/outbox/syncAsyncThunks';
import { Config } from '#/core/config/Config';
import { selectEnvironment } from '#/core/config/configSelectors';
import { setEnvironment } from '#/core/config/configSlice';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { setConnection } from '#/core/connection/connectionSlice';
import { getApi } from '#/core/http/clients';
import { showConfirmAlert } from '#/foundation/feedback/alerts';
import { lockFeedback, releaseFeedback } from '#/foundation/feedback/feedbackLock';
import type { OperationApi } from '#/core/store/OperationApi';
import { selectHasNoAccess, selectPersonId, selectUserProfile } from '#/core/user/userSelectors';
import { setIsPinCodeActive } from '#/core/user/userSlice';
import { selectVisit, selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { executeVisit } from '#/data/workList/workListAsyncThunks';
import { authRefresh, resetAuthState, setAppLock, tokensReceived } from './authActions';
import { logout, refreshAccessToken } from './authAsyncThunks';
import { changeNurse, NURSE_NOT_STORED } from './changeNurse';
import type { LoginData } from './oauthTokens';

const { server, phone } = setupPhone();
// Also undoes the spies of a test that fails before it reaches its own `mockRestore`, so that a
// changed timer or PIN store doesn't leak into the next test.
afterEach(() => void vi.restoreAllMocks());

/**
 * Expires the token for the phone only: `isExpired` compares this date with the clock, while the
 * server is told nothing. `server.control('POST', 'expire', …)` is the opposite case, where the
 * phone finds out through a 401.
 */
const expireToken = () => {
  const { loginData } = phone.state.auth;
  phone.dispatch(tokensReceived({ ...loginData!, accessTokenExpirationDate: '2020-01-01T00:00:00Z' }));
};
/**
 * Its URL contains `/patient/none`, so a test can block the sending of just this change with that
 * path.
 */
const waitingChange = {
  id: '5c4f5b1e-6a0f-4f53-9a31-0d1f8f6f2a11',
  action: QueueObjectAction.UPDATE_PATIENT,
  resourceId: 'none',
  request: { method: 'PUT', url: '/patient/none' },
  timestamp: '2026-01-01T08:00:00',
} as const;
/**
 * Compares only the end, because the recorded paths start with `/api`. The count covers earlier
 * requests too, so tests compare it with one taken before.
 */
const countRequests = async (end: string) => {
  const requests = await server.readRequests();
  return requests.filter(({ path }) => path.endsWith(end)).length;
};
/**
 * Exchanging the code at a sign-in posts to the token endpoint as well, so a difference between
 * two counts means refreshes only if nobody signs in between them.
 */
const countRefreshes = () => countRequests('/oauth/token');
const countProfiles = () => countRequests('/user/profile');

test.each([{ drop: true }, { status: 200, body: {} }, { status: 200, body: '' }])(
  'a nurse gets back to her unsent changes although the first answer with her user data is lost: %j',
  async fault => {
    phone.goOffline();
    phone.dispatch(addToQueue({ queueObject: waitingChange }));
    // Ends the sign-in but leaves the user in the store. `completeSignIn` then finds the same
    // person id, skips `changeNurse` and leaves the queue alone.
    phone.dispatch(resetAuthState());
    // The `$` keeps the fault away from longer paths such as `/user/me/permissions`.
    await server.disturb({ path: '/api/user/me$', ...fault });
    await phone.logIn('MVE');
    expect(phone.state.sync.queue).toMatchObject([{ id: waitingChange.id }]);
    // Without this check the test would also pass if the fault had never been hit.
    expect((await server.readRequests()).some(({ fault: hit }) => hit)).toBe(true);
  },
);

test('a token that ends in mid-work is renewed once for all requests, which then succeed', async () => {
  const before = await countRefreshes();
  await server.control('POST', 'expire', {});
  // Each request gets its own 401, but the calls to `renewAfterUnauthorized` find a run with the
  // same refresh token and wait for its result. Three requests thus lead to one post to the token
  // endpoint.
  const answers = await Promise.all([1, 2, 3].map(() => getApi().get('/user/me')));
  expect(answers.map(({ status }) => status)).toEqual([200, 200, 200]);
  expect(await countRefreshes()).toBe(before + 1);
  expect(phone.state.auth.locked).toBe(false);
});

// The second case needs both parts: `postForm` throws `TokenRefused` only for status 400, 401 or
// 403 together with an error code that `REFUSAL` matches.
test.each([
  ['our server', () => server.control('POST', 'expire', { refreshToken: true })],
  [
    'one that answers 403',
    () => server.disturb({ path: '/oauth/token', status: 403, body: { error: 'invalid_grant' } }),
  ],
])('the nurse is signed out when %s refuses a new token, not when it is lost; her changes stay', async (_, refuse) => {
  phone.dispatch(setAppLock(false));
  await server.control('POST', 'expire', {});
  const page = '<html>Onderhoud</html>';
  // None of these is a refusal. The pages and the empty body have no `error`, "Unauthorized" and
  // "server_error" don't match `REFUSAL`, and "invalid_response" does match but comes with a 502.
  // Both answers with status 200 lack an `access_token`, so `toLoginData` throws an ordinary
  // error.
  for (const fault of [
    { drop: true },
    { status: 200, body: page },
    { status: 400, body: page },
    { status: 401, body: '' },
    { status: 401, body: { error: 'Unauthorized' } },
    { status: 400, body: { error: 'server_error' } },
    { status: 502, body: { error: 'invalid_response' } },
    { status: 200, body: { expires_in: 300 } },
  ]) {
    await server.disturb({ path: '/oauth/token', ...fault });
    // The old token stays expired on the server, so each round gets a 401 again and makes a new
    // attempt to refresh. `renewAfterUnauthorized` passes on any failure other than `TokenRefused`
    // and keeps the tokens.
    await expect(getApi().get('/user/me')).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
    expect(phone.state.auth.loginData).toBeDefined();
  }

  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  await refuse();
  // After a refusal `renewAfterUnauthorized` ends the sign-in and returns no token, so there is
  // nothing to repeat the request with.
  await expect(getApi().get('/user/me')).rejects.toMatchObject({ reason: 'CANCELLED' });
  expect(phone.state.auth.loginData).toBeUndefined();
  expect(phone.state.auth).toMatchObject({ locked: true, error: 'homeScreen.sessionExpired' });
  expect(phone.state.sync.queue).toHaveLength(1);
});

test('offline the nurse works on with an expired token, which is renewed once she is online', async () => {
  const { lastRefreshDate } = phone.state.auth;
  expireToken();
  phone.goOffline();
  await server.disturb({ path: '/oauth/token', drop: true, times: 9 });
  phone.dispatch(authRefresh());
  // `unwrap` would throw if the thunk had been rejected, so this also checks that a lost answer is
  // no failure for the caller. The flag that stays set is what leads to the renewal later.
  await phone.dispatch(refreshAccessToken()).unwrap();
  expect(phone.state.auth).toMatchObject({ shouldRefreshAccessToken: true, lastRefreshDate });

  // The faults have to end first, or the renewal that starts once she is online would run into
  // them.
  await server.endFaults();
  phone.goOnline();
  await phone.until(() => !phone.state.auth.shouldRefreshAccessToken);
});

test('with a sign-in server that gives only an access token, the nurse signs in again when that has expired', async () => {
  // The made-up answer below needs a token that the server really accepts, so the one from the
  // earlier sign-in is used again.
  const { accessToken } = phone.state.auth.loginData!;
  phone.dispatch(resetAuthState());
  // `exchangeCode` has no earlier refresh token to fall back on, so this sign-in has none. The
  // lifetime is missing too, so 3600 seconds are assumed: a fifth of that is 12 minutes, more than
  // the maximum of 5, and the renewal date falls 55 minutes after the sign-in.
  await server.disturb({ path: '/oauth/token', status: 200, body: { access_token: accessToken } });
  await phone.signIn();
  expect(selectCanPerformOnline(phone.state)).toBe(true);

  expireToken();
  phone.goOffline();
  await server.disturb({ path: '/oauth/token', drop: true });
  phone.dispatch(authRefresh());
  await phone.dispatch(refreshAccessToken()).unwrap();
  phone.dispatch(setConnection(true));
  await phone.until(() => phone.state.auth.error === 'homeScreen.sessionExpired');
});

test('a sign-in server that sends the refresh token only once can renew her token again and again', async () => {
  const refresh = { grant_type: 'refresh_token', refresh_token: phone.state.auth.loginData!.refreshToken };
  // Gets a real new access token outside the phone, so that the answer below can contain it
  // without a refresh token.
  const { access_token } = (await requestTokens(server.url, refresh)).body;
  await server.disturb({ path: '/oauth/token', status: 200, body: { access_token } });
  phone.dispatch(authRefresh());
  await phone.until(() => phone.state.auth.loginData?.accessToken === access_token);
  // This second renewal works only if `toLoginData` kept the previous refresh token when the first
  // answer left it out.
  await server.control('POST', 'expire', {});
  expect(await getApi().get('/user/me')).toMatchObject({ status: 200 });
});

test('a change that waits for a new token is sent as soon as there is one', async () => {
  // Disables the retry after five seconds, which would send the change too.
  const { setTimeout } = globalThis;
  // The mock calls the real `setTimeout` taken just before; calling the global one would call the
  // mock itself without end. 2 ** 30 ms is about 12 days, and still below the 2 ** 31 - 1 above
  // which Node fires a timer almost at once.
  const timers = vi
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation((work, time) => setTimeout(work, time === 5000 ? 2 ** 30 : time));
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  expireToken();
  // A 503 is no refusal, so she stays signed in while the change goes on waiting for a token.
  await server.disturb({ path: '/oauth/token', status: 503, times: 4 });
  await phone.unlock();
  expect(phone.state.sync.queue).toHaveLength(1);
  phone.dispatch(authRefresh());
  await phone.until(() => phone.state.sync.queue.length === 0);
  timers.mockRestore();
});

test('another nurse finds nothing of the first one, who gets her unsent changes back', async () => {
  phone.dispatch(setIsPinCodeActive(true));
  await pinStore.storePin('1234');
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  expect(phone.state.patient.patients).not.toEqual([]);
  // If a dialog asked for now outlived the change of nurse, `releaseFeedback` could show it to the
  // next one.
  lockFeedback();
  showConfirmAlert({ onConfirm: () => undefined });

  phone.dispatch({ type: 'auth/resetAuthState' });
  // With `/sync` failing, the empty patient list expected below can't be filled with the second
  // nurse's own data.
  await server.disturb({ path: '/sync', status: 503, times: 99 });
  await phone.signIn('PNO');
  releaseFeedback();
  expect(getOpenDialog()).toBeUndefined();
  expect(phone.state.sync.queue).toEqual([]);
  expect(phone.state.patient.patients).toEqual([]);
  expect(phone.state.user.isPinCodeActive).toBe(false);
  // The PIN is kept outside the store, so resetting `isPinCodeActive` alone would leave it behind.
  expect(await pinStore.readPin()).toBeUndefined();

  // From here on the first nurse's changes have to come from the disk, not from memory.
  await phone.restart();
  phone.goOffline();
  await phone.dispatch(logout());
  // Otherwise the change could be sent as soon as she is back, and the queue would be empty for
  // the wrong reason.
  await server.disturb({ path: '/patient/none', status: 503, times: 99 });
  await phone.signIn('MVE');
  expect(phone.state.sync.queue).toMatchObject([{ id: waitingChange.id }]);
  // Her changes are moved, not copied: a queue still held here could bring the same change back a
  // second time.
  expect(phone.state.heldQueues.queues).toEqual([]);
});

test('signing out keeps her unsent changes, and nothing else of hers', async () => {
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  // Unlike `resetAuthState`, which leaves the user and the queue in place, `logout` moves the
  // queue to `heldQueues` and clears the user.
  await phone.dispatch(logout());
  expect(phone.state.heldQueues.queues).toMatchObject([{ queue: [{ id: waitingChange.id }] }]);
  expect(phone.state.user.user).toBeUndefined();
  expect(phone.state.patient.patients).toEqual([]);
});

test('unsent changes of a nurse who loses all access are kept for her return and do not count as refused', async () => {
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  await server.disturb({ path: '/user/me/permissions', status: 200, body: [] });
  await server.disturb({ path: '/patient/none', status: 403, times: 99 });
  await phone.unlock();
  expect(selectHasNoAccess(phone.state)).toBe(true);
  await phone.dispatch(logout());
  // `toMatchObject` also compares the length of arrays, so the empty list proves that the 403 was
  // not recorded as a refusal of her change.
  expect(phone.state.heldQueues.queues).toMatchObject([{ queue: [{ id: waitingChange.id }], failedQueueEntries: [] }]);
});

test('signing out ends both tokens, and a failure of one keeps neither the other nor the nurse', async () => {
  // Gives the state of the access token first, then that of the refresh token. It asks the server
  // directly, because the phone forgets its tokens at sign-out whether or not they were revoked.
  const isAlive = async ({ accessToken, refreshToken }: LoginData) => [
    (await new TestClient(server.url, accessToken).send('/api/user/me')).status === 200,
    (await requestTokens(server.url, { grant_type: 'refresh_token', refresh_token: refreshToken })).status === 200,
  ];
  const first = phone.state.auth.loginData!;
  expect(await isAlive(first)).toEqual([true, true]);
  await phone.dispatch(logout());
  expect(await isAlive(first)).toEqual([false, false]);

  await phone.signIn();
  const second = phone.state.auth.loginData!;
  await server.disturb({ path: '/oauth/revoke', status: 503 });
  await phone.dispatch(logout());
  expect(phone.state.auth.loginData).toBeUndefined();
  // `revokeTokens` sends both requests at the same time, so either of them may get the 503. It is
  // enough that one token has ended, and polling allows for a revocation that is still under way.
  await expect.poll(() => isAlive(second)).toContain(false);
});

test('a sign-out that is answered late changes nothing about the next sign-in and its unsent changes', async () => {
  await server.disturb({ path: '/oauth/revoke', hold: true });
  // Not awaited: the answer is held until `endFaults`, so waiting here would block the test.
  const leaving = phone.dispatch(logout());
  await server.untilHit();
  phone.dispatch(resetAuthState());
  await phone.signIn();
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  await server.endFaults();
  // Only now does the rest of the old sign-out run, with the next sign-in already in place.
  await leaving;
  expect(phone.state.auth.loginData).toBeDefined();
  expect(phone.state.sync.queue).toMatchObject([{ id: waitingChange.id }]);
});

test('a request of the nurse before is never sent again in the name of the next one', async () => {
  await server.disturb({ path: '/user/profile', user: 'MVE', status: 401, hold: true });
  const late = getApi().get('/user/profile');
  // Stops the runtime from reporting an unhandled rejection before the test gets to its check.
  // `late` itself still rejects.
  late.catch(() => undefined);
  await server.untilHit();
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  const before = await countProfiles();
  await server.endFaults();
  await expect(late).rejects.toMatchObject({ reason: 'CANCELLED' });
  expect(await countProfiles()).toBe(before);
});

test('a token that is renewed for the nurse before is never used by the next one', async () => {
  await server.disturb({ path: '/oauth/token', hold: true });
  phone.dispatch(authRefresh());
  const renewal = phone.dispatch(refreshAccessToken());
  await server.untilHit();
  phone.dispatch(resetAuthState());
  await phone.logIn('PNO');
  // The held answer arrives after the sign-in of the other nurse. `refreshTokensOnce` then sees
  // that the refresh token in the store is no longer the one it started with, and drops the
  // result.
  await server.endFaults();
  await renewal;
  // The server answers with the owner of the token, so the ids match only if the phone uses the
  // second nurse's token.
  const { data } = await getApi().get('/user/me');
  expect(data).toMatchObject({ danteroPersonId: selectPersonId(phone.state) });
});

test('nothing of the nurse before is sent in the name of the one who is signing in', async () => {
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  await server.disturb({ path: '/patient/none', user: 'MVE', drop: true, times: 99 });
  // Stops the sign-in inside `findNurse`: the old token is gone, but `changeNurse` has not run yet
  // and the queue is still the first nurse's. This is the moment when her change could go out
  // under the wrong name.
  await server.disturb({ path: '/user/me$', user: 'PNO', hold: true });
  const signingIn = phone.logIn('PNO');
  const readSent = async () =>
    (await server.readRequests()).filter(({ user }) => user === 'PNO').map(({ path }) => path);
  await expect.poll(readSent).toEqual(['/api/user/me']);
  await phone.dispatch(processOfflineQueue());
  await expect(getApi().post('/patient/none/selected')).rejects.toMatchObject({ status: 401 });
  expect(await readSent()).toEqual(['/api/user/me']);
  await server.endFaults();
  await signingIn;
  expect(phone.state.heldQueues.queues).toMatchObject([{ queue: [{ id: waitingChange.id }] }]);
});

test('a 401 for single requests leaves her signed in, without a new token each time', async () => {
  const before = await countRefreshes();
  // Only these paths answer 401. `judgeToken` asks for the nurse's own data, finds the token
  // accepted, and so no refresh follows.
  await server.disturb({ path: '/daypart|/tour', status: 401, body: { error: 'Unauthorized' }, times: 9 });
  const reads = await Promise.allSettled(['/daypart', '/tour'].map(path => getApi().get(path)));
  expect(reads).toMatchObject([{ reason: { status: 401 } }, { reason: { status: 401 } }]);
  expect(phone.state.auth.loginData).toBeDefined();
  expect(await countRefreshes()).toBe(before);
});

test('a nurse whose renewed token is refused too is signed out, and the phone still knows who she is', async () => {
  // The fault has to last for at least three requests: the one below, the check of the old token
  // and the check of the renewed one.
  await server.disturb({ path: '/user/me$', status: 401, times: 9 });
  await expect(getApi().get('/user/me')).rejects.toMatchObject({ reason: 'CANCELLED' });
  expect(phone.state.auth.loginData).toBeUndefined();
  expect(selectPersonId(phone.state)).toBeDefined();
});

test('unsent changes stay with a nurse whose data could not be loaded yet', async () => {
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  await phone.dispatch(logout());
  await server.disturb({ path: '/patient/none|/user/profile', status: 503, times: 99 });
  await phone.signIn('MVE');
  // The second sign-in keeps the queue only if the first one recorded who she is, although her
  // profile could not be loaded.
  phone.dispatch(resetAuthState());
  await phone.signIn('MVE');
  expect(phone.state.sync.queue).toMatchObject([{ id: waitingChange.id }]);
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  expect(phone.state.heldQueues.queues).toMatchObject([{ queue: [{ id: waitingChange.id }] }]);
});

test('a production build stays with its own servers, whatever was picked or stored', async () => {
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  phone.dispatch(setEnvironment('QA'));
  await phone.whenStored();
  // The first round checks the state in memory, the second what came back from the disk after the
  // restart at the end of the first.
  for (const _ of ['now', 'after a restart']) {
    expect(selectEnvironment(phone.state)).toBe('PRD');
    expect(phone.state).toMatchObject({ heldQueues: { queues: [] }, sync: { queue: [{ id: waitingChange.id }] } });
    await phone.restart();
  }
});

test('unsent changes are kept for the environment in which they were made', async () => {
  // A production build ignores the environment that was picked, so the build has to pass for
  // another one here.
  vi.spyOn(Config, 'ENVIRONMENT', 'get').mockReturnValue('ACC');
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  // Read before the switch, because the held queue must carry the environment the change was made
  // in.
  const environment = selectEnvironment(phone.state);
  phone.dispatch(setEnvironment('ACC'));
  expect(phone.state).toMatchObject({ auth: { locked: true }, sync: { queue: [] }, patient: { patients: [] } });
  await phone.signIn('MVE');
  expect(phone.state.sync.queue).toEqual([]);
  expect(phone.state.heldQueues.queues).toMatchObject([{ environment, queue: [{ id: waitingChange.id }] }]);
});

async function leaveChangeBehind() {
  phone.dispatch(setIsPinCodeActive(true));
  await pinStore.storePin('1234');
  phone.goOffline();
  phone.dispatch(addToQueue({ queueObject: waitingChange }));
  // The tests that use this fill the disk or kill the app, after which only what has been stored
  // survives.
  await phone.whenStored();
}

test('on a full disk no other nurse can sign in, and the previous one keeps her changes and her PIN', async () => {
  await leaveChangeBehind();
  phone.dispatch(resetAuthState());
  // The end of the sign-in has to be on the disk before it is full, or the restart below could
  // bring the old tokens back.
  await phone.whenStored();
  const nurse = selectPersonId(phone.state);
  phone.isDiskFull = true;
  // `completeSignIn` waits for `changeNurse` before it hands out the new token, so a failure there
  // leaves nobody signed in.
  await expect(phone.signIn('PNO')).rejects.toMatchObject({ code: NURSE_NOT_STORED });

  for (const _ of ['now', 'after a restart']) {
    expect(selectPersonId(phone.state)).toBe(nurse);
    expect(phone.state).toMatchObject({ sync: { queue: [{ id: waitingChange.id }] }, user: { isPinCodeActive: true } });
    expect(phone.state.auth.loginData).toBeUndefined();
    expect(await pinStore.readPin()).toBe('1234');
    await phone.restart();
  }
  phone.isDiskFull = false;
  await phone.signIn('PNO');
  expect(phone.state.heldQueues.queues).toMatchObject([{ queue: [{ id: waitingChange.id }] }]);
});

test('a nurse who was signed out gets her unsent changes back, also when a full disk delays her sign-in', async () => {
  await leaveChangeBehind();
  await phone.dispatch(logout());
  phone.isDiskFull = true;
  // After `logout` the phone knows no person id, so even the same nurse goes through `changeNurse`
  // and needs room on the disk.
  await expect(phone.logIn('MVE')).rejects.toMatchObject({ code: NURSE_NOT_STORED });
  expect(selectPersonId(phone.state)).toBeUndefined();
  phone.isDiskFull = false;
  await phone.logIn('MVE');
  expect(phone.state).toMatchObject({ sync: { queue: [{ id: waitingChange.id }] }, heldQueues: { queues: [] } });
});

test.each([
  [
    'another nurse signs in',
    () => {
      phone.dispatch(resetAuthState());
      return phone.logIn('PNO');
    },
  ],
  ['the app signs her out', () => phone.dispatch(logout())],
])('when %s, her unsent changes are set aside on the disk before her PIN is deleted', async (_, leave) => {
  await leaveChangeBehind();
  // Kills the app at the moment the PIN would be deleted, and the promise never settles, so
  // nothing after it runs. What is found after reopening must therefore have been stored before.
  const deletion = vi.spyOn(pinStore, 'deletePin').mockImplementation(() => {
    phone.kill();
    return new Promise(() => undefined);
  });
  void leave();
  await phone.until(() => deletion.mock.calls.length > 0);
  deletion.mockRestore();
  await phone.open();
  expect(phone.state.user.isPinCodeActive).toBe(false);
  expect(phone.state.heldQueues.queues).toMatchObject([{ queue: [{ id: waitingChange.id }] }]);
});

test('a nurse who signs in while the device is still loading for the former one gets her own profile', async () => {
  await server.disturb({ path: '/status', user: 'MVE', hold: true });
  phone.goOffline();
  const loading = phone.unlock();
  await server.untilHit();
  phone.dispatch(resetAuthState());
  const signingIn = phone.signIn('PNO');
  // The second nurse's start has to finish while the first one's is still held, so that the old
  // answer arrives last and could overwrite her profile.
  await phone.until(() => !phone.state.auth.locked && !phone.state.app.initializing);
  await server.endFaults();
  await Promise.all([loading, signingIn]);
  expect(selectUserProfile(phone.state)?.practitionerRole.practitioner.trigram).toBe('PNO');
});

test("a visit whose answer is lost while another nurse fails to sign in waits in the first one's queue", async () => {
  const visit = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
  await server.disturb({ path: '/execute', drop: true, hold: true });
  const saving = phone.dispatch(executeVisit({ visitToExecute: visit, originalVisit: visit }));
  await server.untilHit();
  phone.dispatch(resetAuthState());
  // Takes the place of the wait for the disk inside `changeNurse`. The visit loses its answer and
  // `saving` finishes in the middle of the change of nurse, and only then does storing fail.
  const whenStored = async () => {
    await server.endFaults();
    await saving;
    throw new Error('The disk is full');
  };
  const { dispatch } = phone;
  const api = { dispatch, getState: () => phone.state, extra: { whenStored } } as unknown as OperationApi;
  const colleague = { ...phone.state.user.user!, danteroPersonId: 'wilgenhof-pno' };
  await expect(changeNurse(colleague, api)).rejects.toMatchObject({ code: NURSE_NOT_STORED });
  expect(phone.state.sync).toMatchObject({ sending: [], queue: [{ action: 'EXECUTE_VISIT', hasLeft: true }] });
  expect(selectVisit(phone.state, { visitResourceId: visit.resourceId })).toMatchObject({ status: 'EXECUTED' });
});

test('a visit that was on its way when another nurse signed in shows as executed on return', async () => {
  const visit = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
  await server.disturb({ path: '/execute', acts: false, drop: true, hold: true });
  void phone.dispatch(executeVisit({ visitToExecute: visit, originalVisit: visit }));
  await phone.until(() => phone.state.sync.sending.length > 0);
  await server.untilHit();
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  // Neither sending the visit again nor loading fresh data can succeed now, so the status
  // "EXECUTED" has to come from what the phone kept for her.
  await server.disturb({ path: '/execute|/sync', status: 503, times: 99 });
  phone.dispatch(resetAuthState());
  await phone.signIn('MVE');
  expect(phone.state.sync.queue).toMatchObject([{ action: 'EXECUTE_VISIT' }]);
  expect(selectVisit(phone.state, { visitResourceId: visit.resourceId })).toMatchObject({ status: 'EXECUTED' });
});
