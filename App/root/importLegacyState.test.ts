import { expect, it } from 'vitest';
import { selectPincodeActive } from '#/core/user/userSelectors';
import { kindOf } from '#/data/outbox/changeKinds';
import { selectFailedQueueEntries } from '#/data/outbox/syncSelectors';
import { legacyItems } from '#/device/legacyStore.node';
import type { Visit } from '#/foundation/records/Visit';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';

const { server, phone } = setupPhone();
const { planned, executeWithPhotos, addNote, stored, readLedger, readRequests } = createNurseActions(server, phone);

it('a nurse who comes from an early version signs in once, and her unsent work is still there', async () => {
  phone.goOffline();
  const [visit, other] = planned() as [Visit, Visit];
  await addNote(await executeWithPhotos(visit, 'wonde.jpg'), 'Rustig');
  await addNote(other, 'Slaapt');
  const { auth, sync, user, workList } = phone.state;
  const [execution, correction, refusal] = sync.queue.map(({ id: _id, documents, originally, ...change }, index) => ({
    ...change,
    // Only the first change of a visit had its files.
    originally: { ...originally, ...change.request.body, ...(index === 0 && { documents }) },
  }));
  const slices = {
    auth,
    sync: {
      queue: [execution, correction],
      failedQueueEntries: [{ queueObject: refusal, errorResponse: { message: 'Geweigerd' } }],
    },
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
  // The early version may have sent them, so they can't be undone.
  expect(phone.state.sync.queue).toMatchObject([{ hasLeft: true }, { hasLeft: true }]);
  expect(await readLedger()).toEqual([]);
  await phone.unlock();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  expect(await readLedger()).toHaveLength(3);
  // Another server may take a missing list for an empty one.
  const corrected = (await readRequests()).find(({ path }) => path.endsWith(visit.resourceId));
  expect(corrected?.body).toMatchObject({ documents: [{}] });
  expect(stored(visit)).toMatchObject({ note: 'Rustig', documents: [{ attachment: [{ fileName: 'wonde.jpg' }] }] });
  const [refused] = selectFailedQueueEntries(phone.state);
  expect(kindOf(refused!.queueObject).describeInput(refused!.queueObject, phone.state)).toEqual([
    'Observatie bij bezoek: Slaapt',
  ]);
});
