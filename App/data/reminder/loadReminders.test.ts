import { expect, it } from 'vitest';
import { seedId } from '#/server/seed/numbers';
import { createSignedInStore } from '#/test/support/signedInStore';
import { setupServer } from '#/test/support/setupServer';
import { findUserInfo } from '#/core/user/userAsyncThunks';
import type { Reminder } from '#/foundation/records/Reminder';
import { setConnection } from '#/data/connection/connectionSlice';
import { loadReminders } from './reminderAsyncThunks';
import { reminderPersistTransformer } from './reminderPersistTransformer';
import { initialReminderState } from './reminderSlice';

const BENHADDOU = seedId('patient/907');
const GOOSSENS = seedId('patient/902');

const OLD_REMINDER: Reminder = { resourceId: seedId('reminder/old'), priority: 'ASAP' };

const server = setupServer();

async function createStoreWithOldReminder(user = 'MVE') {
  const store = await createSignedInStore(server.url, user, {
    reminder: { reminders: new Map([[BENHADDOU, [OLD_REMINDER]]]) },
  });
  await store.dispatch(findUserInfo());
  return store;
}

it('replaces the reminders of one patient by those that are open and urgent', async () => {
  const { dispatch, getState } = await createStoreWithOldReminder();
  await dispatch(loadReminders(GOOSSENS));
  await dispatch(loadReminders(BENHADDOU));
  const { reminders, loading } = getState().reminder;
  expect([...reminders.keys()]).toEqual([BENHADDOU, GOOSSENS]);
  expect(reminders.get(BENHADDOU)).toMatchObject([{ type: 'PRESCRIPTION_ORAL', priority: 'STAT' }]);
  expect(reminders.get(GOOSSENS)).toEqual([]);
  expect(loading).toBe(false);
});

it('keeps the stored reminders without a connection and after a failure', async () => {
  const { dispatch, getState } = await createStoreWithOldReminder();
  await server.disturb({ path: '/reminder', status: 500 });
  await dispatch(loadReminders(BENHADDOU));
  dispatch(setConnection(false));
  await dispatch(loadReminders(BENHADDOU));
  expect(getState().reminder).toMatchObject({ reminders: new Map([[BENHADDOU, [OLD_REMINDER]]]), loading: false });
});

it('empties the list of a nurse who may not see reminders, also without a connection', async () => {
  const store = await createStoreWithOldReminder();
  const { user } = store.getState();
  const permissions = user.userPermissions?.filter(({ model }) => model !== 'REMINDER');
  const { dispatch, getState } = await createSignedInStore(server.url, 'MVE', {
    reminder: store.getState().reminder,
    user: { ...user, userPermissions: permissions },
  });
  dispatch(setConnection(false));
  await dispatch(loadReminders(BENHADDOU));
  expect(getState().reminder.reminders.get(BENHADDOU)).toEqual([]);
});

it('goes on loading for the patient selected last when an earlier load ends', async () => {
  const { dispatch, getState } = await createStoreWithOldReminder();
  await server.disturb({ path: `/reminder.*${BENHADDOU}`, hold: true });
  const earlier = dispatch(loadReminders(GOOSSENS));
  const last = dispatch(loadReminders(BENHADDOU));
  await earlier;
  expect(getState().reminder.loading).toBe(true);
  await server.endFaults();
  await last;
  expect(getState().reminder.loading).toBe(false);
});

it('comes back from the disk in the same order, and is not loading any more', () => {
  const reminders = new Map([
    [GOOSSENS, []],
    [BENHADDOU, [OLD_REMINDER]],
  ]);
  const state = { ...initialReminderState, reminders, loading: true };
  const stored: unknown = JSON.parse(JSON.stringify(reminderPersistTransformer.in(state, 'reminder', {})));
  expect(stored).toEqual({
    reminders: [
      [GOOSSENS, []],
      [BENHADDOU, [OLD_REMINDER]],
    ],
    loading: true,
  });
  const restored = reminderPersistTransformer.out(stored as never, 'reminder', {});
  expect([...restored.reminders]).toEqual([...reminders]);
  expect(restored.loading).toBe(false);
});
