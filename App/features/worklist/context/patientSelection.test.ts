import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { Clock } from '../../../../server/Clock';
import { namedPatients } from '../../../../server/seed/patients';
import { startServer } from '../../../../server/server';
import { Phone } from '../../../../test/support/phone';
import { control } from '../../../../test/support/signedInStore';
import { FeatureFlags } from '../../../core/tenant/FeatureFlags';
import { selectPatientPermissionsFeatureFlag } from '../../../core/tenant/tenantInfoSelectors';
import { selectCanPerformOnline } from '../../../data/connection/connectionSelectors';
import { selectRemindersForPatient } from '../../../data/reminder/reminderSelectors';
import { createPatientSelection, type PatientSelection } from './createPatientSelection';

const { GOOSSENS, DESMET, BENHADDOU } = namedPatients(new Clock());
const [MARIA, ROGER, DRISS] = [GOOSSENS.resourceId, DESMET.resourceId, BENHADDOU.resourceId];

let server: Awaited<ReturnType<typeof startServer>>;
let phone: Phone;
let selection: PatientSelection;
let select: ReturnType<typeof createPatientSelection>;

beforeAll(async () => {
  server = await startServer({ port: 0 });
});
afterAll(() => server.close());
beforeEach(async () => {
  await control(server.url, 'POST', 'reset', {});
  await control(server.url, 'PUT', 'tenant', { featureFlags: [FeatureFlags.PATIENT_PERMISSIONS] });
  phone = await Phone.start(server.url);
  await phone.signIn();
  await phone.until(() => selectCanPerformOnline(phone.state) && selectPatientPermissionsFeatureFlag(phone.state));
  select = createPatientSelection({ dispatch: phone.dispatch, getState: () => phone.state }, next => {
    selection = next;
  });
});
afterEach(() => {
  phone.dispose();
  vi.restoreAllMocks();
});

const disturb = (path: string, fault: object) => control(server.url, 'POST', 'faults', { path, ...fault });
const settled = () => phone.until(() => !selection.loadingAccessRights);

/** Whose files the server knows to have been opened, in that order. */
async function getOpenedFiles() {
  const requests = await control<{ method: string; path: string }[]>(server.url, 'GET', 'requests');
  return requests.flatMap(({ path }) => path.match(/patient\/([^/]+)\/selected/)?.[1] ?? []);
}

it('keeps the rights of the patient who is selected now, however late those of another arrive', async () => {
  await disturb(`permissions.*${MARIA}`, { status: 200, body: ['VISIT_READ'], delay: 300 });
  await disturb(`permissions.*${ROGER}`, { status: 200, body: [] });
  select(MARIA);
  expect(selection).toEqual({ patientResourceId: MARIA, loadingAccessRights: true });
  select(ROGER);
  await settled();
  await new Promise(resolve => setTimeout(resolve, 500));
  const known = { patientResourceId: ROGER, accessRights: [], loadingAccessRights: false };
  expect(selection).toEqual(known);
  // Coming back from the check of her identity selects her once more, with her visit still open.
  select(ROGER);
  expect(selection).toEqual(known);
});

it("lets the nurse's own rights apply when those for the patient can't be had", async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  await disturb('permissions', { status: 500, times: 1 });
  select(MARIA);
  await settled();
  expect(selection.accessRights).toBeUndefined();
  phone.goOffline();
  select(ROGER);
  expect(selection).toEqual({ patientResourceId: ROGER, loadingAccessRights: false });
});

it('tells the server of every opened file once, also when another one or no connection comes between', async () => {
  select(MARIA);
  select(MARIA);
  select(ROGER);
  select(undefined);
  await vi.waitFor(async () => expect(await getOpenedFiles()).toEqual([MARIA, ROGER]));
  phone.goOffline();
  select(ROGER);
  select(ROGER);
  await phone.until(() => phone.state.sync.queue.length > 0);
  expect(phone.state.sync.queue).toHaveLength(1);
  await phone.unlock();
  await vi.waitFor(async () => expect(await getOpenedFiles()).toEqual([MARIA, ROGER, ROGER]));
});

it("asks for a patient's reminders although those of another are still on their way", async () => {
  await control(server.url, 'PUT', 'tenant', { featureFlags: [FeatureFlags.REMINDERS] });
  await phone.unlock();
  await disturb(`reminder.*${MARIA}`, { delay: 300 });
  select(MARIA);
  select(DRISS);
  await vi.waitFor(() => expect(selectRemindersForPatient(phone.state, DRISS)).not.toEqual([]));
});
