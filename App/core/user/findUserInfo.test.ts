import { expect, it } from 'vitest';
import { createSignedInStore } from '#/test/support/signedInStore';
import { setupServer } from '#/test/support/setupServer';
import { setConnection } from '#/data/connection/connectionSlice';
import { authRefresh, resetAuthState } from '#/core/auth/authActions';
import { findUserInfo } from './userAsyncThunks';
import { selectMobileAccess, selectUserPermissions } from './userSelectors';

const server = setupServer();

const fail = (path: string) => server.disturb({ path, status: 500 });

it('loads who is signed in, with rights and language', async () => {
  const { dispatch, getState } = await createSignedInStore(server.url, 'JDE');
  await dispatch(findUserInfo());
  const { user } = getState();
  expect(user.user).toMatchObject({ coordinator: true });
  expect(user.language).toBe('fr');
  expect(selectMobileAccess(getState())).toBe(true);
  expect(selectUserPermissions(getState())).toContainEqual({ model: 'CAREPLAN', operation: 'UPDATE' });
});

it('recognises a user who may not use this app', async () => {
  const { dispatch, getState } = await createSignedInStore(server.url, 'GST');
  await dispatch(findUserInfo());
  expect(selectMobileAccess(getState())).toBe(false);
});

it.each(['/user/me$', '/user/profile', '/user/me/permissions'])(
  'reports a first load without %s, and gets everything the next time',
  async path => {
    const { dispatch, getState } = await createSignedInStore(server.url);
    await fail(path);
    await dispatch(findUserInfo());
    expect(getState().user).toMatchObject({ error: { status: 500 }, language: '' });
    expect(selectUserPermissions(getState())).toBeUndefined();

    await dispatch(findUserInfo());
    expect(getState().user.error).toBeUndefined();
    expect(selectUserPermissions(getState())).not.toHaveLength(0);
  },
);

it.each(['/user/profile', '/user/me/permissions'])('keeps what is stored when %s fails later', async path => {
  const { dispatch, getState } = await createSignedInStore(server.url);
  await dispatch(findUserInfo());
  const before = getState().user;
  await fail(path);
  await dispatch(findUserInfo());
  expect(getState().user).toEqual(before);
});

it.each([
  ['offline', setConnection(false)],
  ['while a new token is due', authRefresh()],
])('asks nothing %s', async (_, action) => {
  const { dispatch, getState } = await createSignedInStore(server.url);
  const before = getState().user;
  dispatch(action);
  await dispatch(findUserInfo());
  expect(getState().user).toBe(before);
  expect(await server.readRequests()).not.toContainEqual(expect.objectContaining({ path: '/api/user/me' }));
});

it('forgets an answer that comes after the sign-in has ended', async () => {
  const { dispatch, getState } = await createSignedInStore(server.url);
  const loading = dispatch(findUserInfo());
  dispatch(resetAuthState());
  await loading;
  expect(getState().user.user).toBeUndefined();
});
