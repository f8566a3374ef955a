import { beforeEach, expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { setupPhone } from '#/test/support/setupPhone';
import { FeatureFlags } from '#/core/tenant/FeatureFlags';
import { getFlashMessage } from '#/device/flashMessages.node';
import { selectRemindersForPatient } from '#/data/reminder/reminderSelectors';
import { createPatientSelection, type RightsByPatient } from './createPatientSelection';

const { GOOSSENS, DESMET, BENHADDOU } = namedPatients(new Clock());
const [MARIA, ROGER, DRISS] = [GOOSSENS.resourceId, DESMET.resourceId, BENHADDOU.resourceId];

const { server, phone } = setupPhone({ featureFlags: [FeatureFlags.PATIENT_PERMISSIONS] });
let rights: RightsByPatient;
let select: ReturnType<typeof createPatientSelection>['select'];

beforeEach(() => {
  rights = {};
  ({ select } = createPatientSelection({ dispatch: phone.dispatch, getState: () => phone.state }, next => {
    rights = next;
  }));
});

/** The patients whose opening the server has logged, in order. */
async function getOpenedFiles() {
  const requests = await server.readRequests();
  return requests.flatMap(({ path }) => path.match(/patient\/([^/]+)\/selected/)?.[1] ?? []);
}

it('keeps the rights for each patient apart, and uses the known ones while it loads them again', async () => {
  await server.disturb({ path: `permissions.*${MARIA}`, status: 200, body: ['VISIT_READ'], hold: true });
  await server.disturb({ path: `permissions.*${ROGER}`, status: 200, body: [] });
  select(MARIA);
  select(ROGER);
  await phone.until(() => rights[ROGER] !== undefined);
  expect(rights).toEqual({ [ROGER]: [] });
  await server.endFaults();
  await phone.until(() => rights[MARIA] !== undefined);
  const known = { [MARIA]: [{ model: 'VISIT', operation: 'READ' }], [ROGER]: [] };
  expect(rights).toEqual(known);
  select(MARIA);
  expect(rights).toEqual(known);
});

it("lets the nurse's own rights apply until those for the patient can be had", async () => {
  await server.disturb({ path: 'permissions', status: 500, times: 1 });
  await server.disturb({ path: 'permissions', status: 200, body: [], hold: true });
  await expect
    .poll(async () => {
      // After a failure too.
      select(MARIA);
      return (await server.readRequests()).filter(({ fault }) => fault).length;
    })
    .toBe(2);
  expect(rights).toEqual({});
  await server.endFaults();
  await phone.until(() => rights[MARIA] !== undefined);
  phone.goOffline();
  select(ROGER);
  expect(rights).toEqual({ [MARIA]: [] });
});

it('reports an opened patient file to the server once, also when another comes in between, or offline', async () => {
  await server.disturb({ path: '/selected', acts: true, status: 504 });
  select(MARIA);
  select(MARIA);
  select(ROGER);
  select(MARIA);
  select(undefined);
  await expect.poll(getOpenedFiles).toEqual([MARIA, ROGER]);
  phone.goOffline();
  select(ROGER);
  select(ROGER);
  await phone.until(() => phone.state.sync.queue.length > 0);
  expect(phone.state.sync.queue).toHaveLength(1);
  await phone.unlock();
  await expect.poll(getOpenedFiles).toEqual([MARIA, ROGER, ROGER]);
  expect(getFlashMessage()).toBeUndefined();
});

it("asks for a patient's reminders although those of another are still on their way", async () => {
  await server.control('PUT', 'tenant', { featureFlags: [FeatureFlags.REMINDERS] });
  await phone.unlock();
  await server.disturb({ path: `reminder.*${MARIA}`, hold: true });
  await server.disturb({ path: `reminder.*${DRISS}`, status: 500 });
  select(MARIA);
  select(DRISS);
  await server.untilHit(2);
  await expect
    .poll(() => {
      // After a failure too.
      select(DRISS);
      return selectRemindersForPatient(phone.state, DRISS);
    })
    .not.toEqual([]);
});
