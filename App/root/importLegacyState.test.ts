import { expect, it } from 'vitest';
import { selectPincodeActive } from '#/core/user/userSelectors';
import { legacyItems } from '#/device/legacyStore.node';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';

const { server, phone } = setupPhone();
const { planned, execute, stored, readLedger } = createNurseActions(server, phone);

it('a nurse who comes from an early version signs in once, and her unsent work is still there', async () => {
  phone.goOffline();
  const visit = planned()[0]!;
  await execute(visit);
  const { auth, sync, user, workList } = phone.state;
  const slices = {
    auth,
    sync,
    user: { user: user.userProfile, isPinCodeActive: true },
    worklist: { dayparts: [], worklist: workList.workList },
  };
  const item = Object.fromEntries(Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)]));
  legacyItems.set('persist:root', JSON.stringify(item));
  phone.kill();
  await phone.install(server.url);

  expect(phone.state.auth.loginData).toBeUndefined();
  expect(selectPincodeActive(phone.state)).toBe(false);
  await phone.logIn();
  expect(stored(visit)?.status).toBe('EXECUTED');
  expect(await readLedger()).toEqual([]);
  await phone.unlock();
  expect(await readLedger()).toEqual([expect.objectContaining({ user: 'MVE' })]);
});
