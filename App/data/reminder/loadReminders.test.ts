/*
 * Checks how loadReminders fills the store and how that state survives being written to disk. A
 * test server answers the requests, and its faults are used to make a call fail or wait. Every
 * test starts with one old reminder stored for the same patient, so that replacing, keeping and
 * emptying can be told apart.
 */
import { beforeEach, expect, it } from 'vitest';
import { seedId } from '#/server/seed/numbers';
import { setupPhone } from '#/test/support/setupPhone';
import { findUserInfo } from '#/core/user/userAsyncThunks';
import type { Reminder } from '#/foundation/records/Reminder';
import { setConnection } from '#/core/connection/connectionSlice';
import { loadReminders } from './reminderAsyncThunks';
import { reminderPersistTransformer, type StoredReminders } from './reminderPersistTransformer';
import { initialReminderState } from './reminderSlice';

const BENHADDOU = seedId('patient/907');
const GOOSSENS = seedId('patient/902');

const OLD_REMINDER: Reminder = { resourceId: seedId('reminder/old'), priority: 'ASAP' };

const { server, phone } = setupPhone();

beforeEach(() => {
  // Dispatches the fulfilled action by hand, which stores the reminder without a request. The last
  // argument is the patient's id, as the thunk would have received it.
  phone.dispatch(loadReminders.fulfilled([OLD_REMINDER], '', BENHADDOU));
});

it('replaces the reminders of one patient by those that are open and urgent', async () => {
  await phone.dispatch(loadReminders(GOOSSENS));
  await phone.dispatch(loadReminders(BENHADDOU));
  const { reminders, loading } = phone.state.reminder;
  // BENHADDOU comes first although she was loaded last: her key exists since the setup, and a Map
  // keeps the place of a key that is set again.
  expect([...reminders.keys()]).toEqual([BENHADDOU, GOOSSENS]);
  expect(reminders.get(BENHADDOU)).toMatchObject([{ type: 'PRESCRIPTION_ORAL', priority: 'STAT' }]);
  // A patient without matching reminders gets an empty list, not a missing entry.
  expect(reminders.get(GOOSSENS)).toEqual([]);
  expect(loading).toBe(false);
});

it('keeps the stored reminders without a connection and after a failure', async () => {
  await server.disturb({ path: '/reminder', status: 500 });
  // This load meets the error 500, and the one below finds no connection. Neither may touch the
  // old reminder.
  await phone.dispatch(loadReminders(BENHADDOU));
  phone.dispatch(setConnection(false));
  await phone.dispatch(loadReminders(BENHADDOU));
  expect(phone.state.reminder).toMatchObject({ reminders: new Map([[BENHADDOU, [OLD_REMINDER]]]), loading: false });
});

it('empties the list of a nurse who may not see reminders, also without a connection', async () => {
  const { user, userProfile, userPermissions = [] } = phone.state.user;
  // Takes away only the permissions for reminders, so nothing else about the user differs.
  const permissions = userPermissions.filter(({ model }) => model !== 'REMINDER');
  phone.dispatch(findUserInfo.fulfilled({ user: user!, profile: userProfile!, permissions }, '', undefined));
  phone.dispatch(setConnection(false));
  await phone.dispatch(loadReminders(BENHADDOU));
  expect(phone.state.reminder.reminders.get(BENHADDOU)).toEqual([]);
});

it('goes on loading for the patient selected last when an earlier load ends', async () => {
  // Holds back the answer for the patient selected last, so the earlier load is sure to end first.
  await server.disturb({ path: `/reminder.*${BENHADDOU}`, hold: true });
  const earlier = phone.dispatch(loadReminders(GOOSSENS));
  const last = phone.dispatch(loadReminders(BENHADDOU));
  await earlier;
  // Would be false if the end of the earlier load were taken for the end of the last one.
  expect(phone.state.reminder.loading).toBe(true);
  await server.endFaults();
  await last;
  expect(phone.state.reminder.loading).toBe(false);
});

it('comes back from the disk in the same order, and is not loading any more', () => {
  const reminders = new Map([
    [GOOSSENS, []],
    [BENHADDOU, [OLD_REMINDER]],
  ]);
  const state = { ...initialReminderState, reminders, loading: true };
  // The trip through JSON stands for the disk. A Map would come out of it as {}, which is why the
  // entries are stored as pairs.
  const stored: unknown = JSON.parse(JSON.stringify(reminderPersistTransformer.in(state)));
  expect(stored).toEqual({
    reminders: [
      [GOOSSENS, []],
      [BENHADDOU, [OLD_REMINDER]],
    ],
    loading: true,
  });
  const restored = reminderPersistTransformer.out(stored as StoredReminders);
  // Comparing lists of pairs makes the order count too.
  expect([...restored.reminders]).toEqual([...reminders]);
  // It was stored as true, but no request is running after a restart that could set it back.
  expect(restored.loading).toBe(false);
});
