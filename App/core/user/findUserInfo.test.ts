/*
 * Checks `findUserInfo` through the phone's store: a full load, a first load that fails in part,
 * later loads that fail, and times when it may not ask. The cases are separate because what is
 * already stored decides whether a failure is reported or passed over.
 */
import { expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { setConnection } from '#/core/connection/connectionSlice';
import { authRefresh } from '#/core/auth/authActions';
import { UserAPI } from './UserAPI';
import { findUserInfo } from './userAsyncThunks';
import { selectMobileAccess, selectUserPermissions } from './userSelectors';

const { server, phone } = setupPhone({ isLocked: true });

const fail = (path: string) => server.disturb({ path, status: 500 });

it('loads who is signed in, with rights and language', async () => {
  await phone.logIn('JDE');
  await phone.dispatch(findUserInfo());
  const { user } = phone.state;
  expect(user.user).toMatchObject({ coordinator: true });
  expect(user.language).toBe('fr');
  expect(selectMobileAccess(phone.state)).toBe(true);
  expect(selectUserPermissions(phone.state)).toContainEqual({ model: 'CAREPLAN', operation: 'UPDATE' });
});

it('recognises a user who may not use this app, by the list of those that she may use', async () => {
  await phone.logIn('GST');
  // An object isn't a list, so `selectMobileAccess` treats it like an absent one and allows the
  // app. The undisturbed profile of the second load has a list without this app.
  const body = { ...(await UserAPI.findMyProfile()), clientApplicationAccess: { web: true } };
  await server.disturb({ path: '/user/profile', status: 200, body });
  await phone.dispatch(findUserInfo());
  expect(selectMobileAccess(phone.state)).toBe(true);

  await phone.dispatch(findUserInfo());
  expect(selectMobileAccess(phone.state)).toBe(false);
});

it.each(['/user/me$', '/user/profile', '/user/me/permissions'])(
  'reports an error when %s fails at the first load, and loads everything the next time',
  async path => {
    await fail(path);
    await phone.dispatch(findUserInfo());
    // The language is still empty because only a load that brings data sets it. The other two
    // answers are dropped along with the failed one.
    expect(phone.state.user).toMatchObject({ error: { status: 500 }, language: '' });
    expect(selectUserPermissions(phone.state)).toBeUndefined();

    // Nothing ends the fault before this load, so it must have been used up by the first one.
    await phone.dispatch(findUserInfo());
    expect(phone.state.user.error).toBeUndefined();
    expect(selectUserPermissions(phone.state)).not.toHaveLength(0);
  },
);

it.each(['/user/profile', '/user/me/permissions'])('keeps what is stored when %s fails later', async path => {
  await phone.dispatch(findUserInfo());
  const before = phone.state.user;
  // The second fault answers with 200, but its body has no `practitionerRole` and isn't a list, so
  // it has to count as a failure like the 500.
  for (const fault of [{ status: 500 }, { status: 200, body: { message: 'maintenance' } }]) {
    await server.disturb({ path, ...fault });
    await phone.dispatch(findUserInfo());
    expect(phone.state.user).toEqual(before);
  }
});

it.each([
  ['offline', setConnection(false)],
  ['while a new token is due', authRefresh()],
])('asks nothing %s', async (_, action) => {
  const before = phone.state.user;
  phone.dispatch(action);
  await phone.dispatch(findUserInfo());
  expect(phone.state.user).toBe(before);
  // An unchanged state alone wouldn't prove this, since a failed load can leave it unchanged too.
  expect(await server.readRequests()).not.toContainEqual(expect.objectContaining({ path: '/api/user/profile' }));
});
