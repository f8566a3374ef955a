import { expect, it } from 'vitest';
import { selectAccessToken } from '#/core/auth/authSelectors';
import { selectPincodeActive } from '#/core/user/userSelectors';
import { setIsPinCodeActive } from '#/core/user/userSlice';
import { keepDraft, setActiveVisitResourceId } from '#/data/workList/visitSlice';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import type { Visit } from '#/foundation/records/Visit';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';

const { server, phone } = setupPhone();
const { planned, execute, addNote, readLedger } = createNurseActions(server, phone);

it('the stored day opens although visits lack required fields, and only one without patient is left out', async () => {
  const before = selectVisitsOfToday(phone.state);
  const [withoutActs, withoutPatient, withoutCode, ...others] = before.map(({ resourceId }) => resourceId);
  const damages: Record<string, (visit: Visit) => object> = {
    [withoutActs!]: visit => ({ ...visit, interventions: null }),
    [withoutPatient!]: visit => ({ ...visit, patient: undefined }),
    [withoutCode!]: visit => ({ ...visit, interventions: [{ resourceId: 'act', code: null }, ...visit.interventions] }),
  };
  await phone.whenStored();
  phone.kill();
  await phone.rewriteDisk(({ id, value }) => {
    const record = JSON.parse(value) as Visit;
    const damage = id.startsWith('workList/') ? damages[record.resourceId] : undefined;
    return damage ? JSON.stringify(damage(record)) : value;
  });
  await phone.open();

  const after = selectVisitsOfToday(phone.state);
  expect(after.map(({ resourceId }) => resourceId)).toEqual([withoutActs, withoutCode, ...others]);
  expect(after[0]!.interventions).toEqual([]);
  expect(after[1]!.interventions).toEqual(before[2]!.interventions);
  expect(after.slice(2)).toEqual(before.slice(3));
});

it.each([
  ['the worklist', 'slice/workList', [0, 1, 2]],
  ['a visit', 'workList/', [0, 1, 2]],
  ['the nurse', 'slice/user', [0, 1, 2]],
  ['the version', 'slice/_persist', [0, 1, 2]],
  ['the list of waiting changes', 'slice/sync', [0, 1, 2]],
  ['a waiting change', 'sync/', [1, 2]],
])('loses nothing but what a damaged row held: %s', async (_, damaged, remaining) => {
  const [first, second, third] = planned() as [Visit, Visit, Visit];
  const readDay = () => new Set(selectVisitsOfToday(phone.state).map(({ resourceId }) => resourceId));
  const day = readDay();
  phone.dispatch(setIsPinCodeActive(true));
  phone.goOffline();
  await execute(first);
  await addNote(await execute(second), 'Sleutel bij de buren');
  phone.dispatch(setActiveVisitResourceId(third.resourceId));
  phone.dispatch(keepDraft({ visitResourceId: third.resourceId, draft: { vitalSigns: [] } }));
  const keys = phone.state.sync.queue.map(({ id }) => id);
  await phone.whenStored();
  phone.kill();
  let isDamaged = false;
  await phone.rewriteDisk(({ id, value }) => {
    if (isDamaged || !id.startsWith(damaged)) {
      return value;
    }
    isDamaged = true;
    return value.slice(0, -9);
  });
  await phone.open();

  expect(phone.state.sync.queue.map(({ id }) => id)).toEqual(remaining.map(place => keys[place]));
  expect(phone.state.visit.drafts).toHaveProperty(third.resourceId);
  expect(selectAccessToken(phone.state)).toBeDefined();
  expect(selectPincodeActive(phone.state)).toBe(true);

  await phone.unlock();
  await phone.goOnline();
  expect(await readLedger()).toHaveLength(remaining.length);
  expect(readDay()).toEqual(day);
});

it('keeps unsent changes for the nurse who made them, though who she is and her sign-in were damaged', async () => {
  phone.goOffline();
  await execute(planned()[0]!);
  await phone.whenStored();
  phone.kill();
  await phone.rewriteDisk(({ id, value }) => (['slice/user', 'slice/auth'].includes(id) ? value.slice(0, -9) : value));
  await phone.open();
  await phone.signIn('NDE');
  expect(phone.state.sync.queue).toEqual([]);
  await phone.signIn('MVE');
  expect(await readLedger()).toEqual([expect.objectContaining({ user: 'MVE' })]);
});
