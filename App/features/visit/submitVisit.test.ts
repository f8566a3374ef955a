import { expect, it, vi } from 'vitest';

import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { setupPhone } from '#/test/support/setupPhone';
import { logout } from '#/core/auth/authAsyncThunks';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { selectVisit } from '#/data/workList/workListSelectors';
import { getOpenDialog, pressDialogButton } from '#/device/dialogs.node';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Visit } from '#/foundation/records/Visit';
import { submitVisit } from './submitVisit';

const { GOOSSENS } = namedPatients(new Clock());
const MORNING = seedVisitId(0, '07:00', GOOSSENS);
const EVENING = seedVisitId(0, '18:30', GOOSSENS);

const { server, phone } = setupPhone();

const executeEvening = () => {
  const stored = selectVisit(phone.state, { visitResourceId: EVENING }) as Visit;
  const interventions = stored.interventions.map(act => ({ ...act, status: InterventionStatus.EXECUTED }));
  return phone.dispatch(submitVisit({ ...stored, interventions, note: 'Rustig' }, stored));
};
const writes = async () =>
  (await server.readLedger()).map(({ path }) => path.replace(/^\/api/, '')).filter(path => path.startsWith('/visit'));

it.each([
  { answer: 'Nee', saved: EVENING, write: `/visit/${EVENING}/execute` },
  { answer: 'Ja', saved: MORNING, write: '/visit/merge' },
])('asks whether the evening joins the morning: "$answer"', async ({ answer, saved, write }) => {
  const execution = executeEvening();
  await phone.until(() => getOpenDialog() !== undefined);
  expect(getOpenDialog()?.message).toContain('07:12');
  expect(await writes()).toEqual([]);
  pressDialogButton(answer);

  expect(await execution).toMatchObject({ resourceId: saved, status: 'EXECUTED', note: 'Rustig' });
  expect(await writes()).toEqual([write]);
  const { interventions } = await VisitAPI.findById(saved);
  expect(interventions.at(-1)).toMatchObject({
    status: 'EXECUTED',
    responsibleNurse: { resourceId: phone.state.user.userProfile?.practitionerRole?.resourceId },
  });
});

it.each(['offline', 'when the server gives no answer about merging'])(
  'executes without a question %s',
  async circumstance => {
    if (circumstance === 'offline') {
      phone.goOffline();
    } else {
      await server.disturb({ path: '/visit/validate', status: 500 });
    }

    expect(await executeEvening()).toMatchObject({ resourceId: EVENING, status: 'EXECUTED', version: 2 });
    expect(getOpenDialog()).toBeUndefined();
    await phone.goOnline();
    expect(await writes()).toEqual([`/visit/${EVENING}/execute`]);
  },
);

it("doesn't execute the visit in the name of the next nurse", async () => {
  await server.disturb({ path: '/visit/validate', hold: true });
  const execution = executeEvening().catch((failure: unknown) => failure);
  await server.untilHit();
  await phone.dispatch(logout());
  await server.endFaults();
  expect(await execution).toMatchObject({ reason: 'CANCELLED' });
  expect(phone.state.sync.queue).toEqual([]);
});

it('merges once when the answer was lost and the nurse presses again later', async () => {
  const count = (visit: Visit) => visit.interventions.length;
  const [morning, evening] = [await VisitAPI.findById(MORNING), await VisitAPI.findById(EVENING)];
  const merge = async () => {
    const execution = executeEvening();
    await phone.until(() => getOpenDialog() !== undefined);
    pressDialogButton('Ja');
    return execution;
  };
  await server.disturb({ path: '/visit/merge', times: 2, acts: true, drop: true });
  await expect(merge()).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
  vi.setSystemTime(Date.now() + 60_000);
  expect(await merge()).toMatchObject({ resourceId: MORNING });
  vi.useRealTimers();
  expect(count(await VisitAPI.findById(MORNING))).toBe(count(morning) + count(evening));
});
