import { expect, it, onTestFinished, vi } from 'vitest';
import { Clock } from '#/server/Clock';
import type { FaultRequest } from '#/server/Faults';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { TestClient } from '#/server/TestClient';
import { Phone } from '#/test/support/phone';
import { setupPhone } from '#/test/support/setupPhone';
import { getFlashMessage } from '#/device/flashMessages.node';
import { i18n } from '#/localisation/i18n';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { logout } from '#/core/auth/authAsyncThunks';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { processOfflineQueue } from '#/data/outbox/syncAsyncThunks';
import { selectProcessingSync, selectSyncCoversApp } from '#/data/outbox/syncSelectors';
import { setSelectedDate } from '#/data/workList/workListActions';
import { selectAllVisits, selectVisit, selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { updatePatients } from '#/data/patient/patientActions';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { createVisit, deleteVisit, findVisitById, resetVisit } from '#/data/workList/workListAsyncThunks';
import { processOnlineSync } from './dailySyncAsyncThunks';

const { server, phone } = setupPhone();

it('loads visits with their documents, patients and their records, after which the nurse works online', () => {
  const { state } = phone;
  expect(selectVisitsOfToday(state).length).toBeGreaterThan(10);
  expect(selectAllVisits(state).flatMap(({ documents = [] }) => documents)).toEqual(
    expect.arrayContaining([expect.objectContaining({ visitResourceId: expect.any(String) })]),
  );
  expect(state.patient.patients.length).toBeGreaterThan(5);
  expect(state.observation.patientObservations).not.toEqual([]);
  expect(state.contactPerson.contactPersonMap).not.toEqual([]);
  expect(state.interventionRequest.interventionRequests).not.toEqual([]);
  expect(state.residence.residences).not.toEqual([]);
  expect(selectCanPerformOnline(state)).toBe(true);
});

it('costs one request when nothing has changed', async () => {
  const last = (await server.readRequests()).at(-1)!.number;
  await phone.dispatch(processOnlineSync(true));
  const paths = (await server.readRequests(last)).map(({ path }) => path);
  expect(paths.filter(path => path.startsWith('/api'))).toEqual(['/api/sync']);
});

it.each([
  ['no record', { method: 'POST', status: 200, body: { page: null } }],
  ['not even their list', { method: 'GET', status: 500 }],
])('on a new phone for which %s can be read, the nurse works online, and soon has her day', async (_, fault) => {
  await server.disturb({ ...fault, path: '/api/sync', times: 999 });
  const other = await Phone.start(server.url);
  const before = (await server.readRequests()).length;
  await other.signIn();
  expect(selectCanPerformOnline(other.state)).toBe(true);
  expect(getFlashMessage()?.message).toBe(i18n.t('errorMessages.syncError.message'));
  // Not one for each record.
  expect((await server.readRequests(before)).filter(({ fault }) => fault).length).toBeLessThan(150);
  await server.endFaults();
  await other.until(() => selectAllVisits(other.state).length === selectAllVisits(phone.state).length);
  other.dispose();
});

it.each<[event: string, fault: Partial<FaultRequest>, cause: (other: Phone) => Promise<unknown>]>([
  ['the connection is lost', { drop: true }, () => server.disturb({ path: '/user/me$', times: 99, drop: true })],
  ['the nurse leaves', { hold: true }, other => server.untilHit(6).then(() => other.dispatch(logout()))],
])('asks for six pages at a time, and for no more when %s', async (_, fault, cause) => {
  const other = await Phone.start(server.url);
  await other.logIn();
  const before = (await server.readRequests()).length;
  await server.disturb({ ...fault, method: 'POST', path: '/api/sync', times: 99 });
  await Promise.all([cause(other), other.dispatch(processOnlineSync(true))]);
  const paths = (await server.readRequests(before)).map(({ method, path }) => `${method} ${path}`);
  expect(paths.filter(path => path.startsWith('POST /api/sync'))).toHaveLength(6);
  other.dispose();
});

it('stores all records but the two that make the server fail, and reports why', async () => {
  const visits = selectVisitsOfToday(phone.state).filter(({ status }) => status === VisitStatus.PLANNED);
  const colleague = await TestClient.signIn(server.url, 'JDE');
  for (const { resourceId } of visits) {
    await colleague.change(`/api/visit/${resourceId}`, { note: 'Bel eerst aan' });
  }
  const sick = [visits[0]!, visits[5]!];
  for (const { resourceId } of sick) {
    await server.disturb({ method: 'POST', path: '/api/sync', contains: resourceId, times: 99, status: 500 });
  }
  await phone.dispatch(processOnlineSync(true));
  expect(selectCanPerformOnline(phone.state)).toBe(true);
  expect(visits.map(visit => selectVisit(phone.state, { visitResourceId: visit.resourceId })?.note)).toEqual(
    visits.map(visit => (sick.includes(visit) ? visit.note : 'Bel eerst aan')),
  );
  const findReport = async () => (await server.readRequests()).findLast(({ path }) => path === '/offlineReport/sync');
  await expect.poll(findReport).toMatchObject({ body: { updatedCount: visits.length - 2, error: [{ status: 500 }] } });
});

it('takes over what colleagues have changed and removed', async () => {
  const [changed, removed, untouched] = selectVisitsOfToday(phone.state).filter(
    ({ status }) => status === VisitStatus.PLANNED,
  );
  const colleague = await TestClient.signIn(server.url, 'JDE');
  await colleague.change(`/api/visit/${changed!.resourceId}`, { note: 'Bel eerst aan' });
  await colleague.send(`/api/visit/${removed!.resourceId}`, { method: 'DELETE' });
  await phone.dispatch(processOnlineSync(true));
  const find = ({ resourceId }: { resourceId: string }) => selectVisit(phone.state, { visitResourceId: resourceId });
  expect(find(changed!)).toMatchObject({ note: 'Bel eerst aan' });
  expect(find(removed!)).toBeUndefined();
  expect(find(untouched!)).toBe(untouched);
});

it('shows a changed prescription in all visits that are still planned, and in the executed ones what was given', async () => {
  const { GOOSSENS } = namedPatients(new Clock());
  const { resourceId: patientId } = GOOSSENS;
  const request = phone.state.interventionRequest.interventionRequests.find(
    ({ patientResourceId, code }) => patientResourceId === patientId && code.code === 'INSUL_1',
  )!;
  const office = await TestClient.signIn(server.url, 'JDE');
  const change = async (duration: number, version: number) => {
    const path = `/api/patient/${patientId}/interventionRequest/${request.resourceId}`;
    await office.change(path, { duration }, { record: { ...request, version } });
  };
  /** The evening visit is today's, the others are tomorrow's. */
  const expectDuration = (duration: number) => {
    const shown = selectAllVisits(phone.state)
      .filter(({ patient, date }) => patient.resourceId === patientId && date >= new Clock().today())
      .map(({ status, interventions }) => `${status} ${interventions[0]?.interventionRequest?.duration}`);
    expect(shown).toEqual(['EXECUTED undefined', ...Array<string>(3).fill(`PLANNED ${duration}`)]);
  };
  await change(20, request.version);
  await phone.dispatch(processOnlineSync(true));
  expectDuration(20);

  // The visit's answer comes after the patient's newer record.
  await change(30, request.version + 1);
  const visitResourceId = seedVisitId(0, '18:30', GOOSSENS);
  await server.disturb({ path: `/visit/${visitResourceId}`, hold: true });
  const reading = phone.dispatch(findVisitById({ visitResourceId }));
  await server.untilHit();
  phone.dispatch(updatePatients([{ ...selectPatientById(phone.state, patientId)!, version: 9 }]));
  await server.endFaults();
  await reading;
  expectDuration(30);
});

it('keeps a new visit that the server gets during the sync, with its patient', async () => {
  const patient = await PatientAPI.findById(namedPatients(new Clock()).CLAES.resourceId);
  expect(selectPatientById(phone.state, patient.resourceId)).toBeUndefined();
  phone.dispatch(updatePatients([patient]));
  await server.disturb({ method: 'POST', path: '/api/visit$', status: 500 });
  const [twin] = selectVisitsOfToday(phone.state);
  const visit = await phone.dispatch(createVisit({ ...twin!, resourceId: '', patient })).unwrap();
  const expectAll = () => {
    expect(selectVisit(phone.state, { visitResourceId: visit.resourceId })).toBeDefined();
    expect(selectPatientById(phone.state, patient.resourceId)).toEqual(patient);
  };
  await phone.dispatch(processOnlineSync(true));
  expectAll();

  await server.disturb({ path: '/api/sync', hold: true });
  const sync = phone.dispatch(processOnlineSync(true));
  await server.untilHit(2);
  await phone.dispatch(processOfflineQueue());
  expect(phone.state.sync.queue).toEqual([]);
  await server.endFaults();
  await sync;
  expectAll();
});

it('keeps the patient of a visit whose reset waits, days after the last visit to her', async () => {
  const { LEMAIRE } = namedPatients(new Clock());
  const executed = selectAllVisits(phone.state).find(({ patient }) => patient.resourceId === LEMAIRE.resourceId)!;
  await server.disturb({ path: '/reset', times: 99, status: 500 });
  await phone.dispatch(resetVisit(executed)).unwrap();
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 5 * 24 * 3_600_000 });
  onTestFinished(() => void vi.useRealTimers());
  await phone.dispatch(processOnlineSync(true));
  expect(selectVisitsOfToday(phone.state)).toEqual([]);
  expect(selectPatientById(phone.state, LEMAIRE.resourceId)).toBeDefined();
});

it('a deleted visit does not come back when the server gets the deletion during the sync', async () => {
  const [visit] = selectVisitsOfToday(phone.state).filter(({ status }) => status === VisitStatus.PLANNED);
  await server.disturb({ method: 'DELETE', path: '/api/visit/', status: 500 });
  await phone.dispatch(deleteVisit(visit!)).unwrap();
  await server.disturb({ method: 'POST', path: '/api/sync', hold: true });
  const sync = phone.dispatch(processOnlineSync(true));
  await Promise.race([sync, server.untilHit(2)]);
  await phone.dispatch(processOfflineQueue());
  expect(phone.state.sync.queue).toEqual([]);
  await server.endFaults();
  await sync;
  expect(selectVisit(phone.state, { visitResourceId: visit!.resourceId })).toBeUndefined();
});

it('after a sync that got no answer the nurse works offline until a repetition in the background succeeds', async () => {
  await server.control('POST', 'reset');
  const other = await Phone.start(server.url);
  await other.logIn();
  // The start reads her own data first.
  await server.disturb({ path: '/user/me$', skip: 1, times: 2, drop: true });
  await server.disturb({ path: '/api/sync', times: 2, drop: true });
  await other.unlock();
  expect(selectCanPerformOnline(other.state)).toBe(false);
  // The retry runs in the background while the nurse works.
  await server.disturb({ method: 'POST', path: '/api/sync', hold: true });
  const repetition = other.dispatch(processOnlineSync(false));
  await server.untilHit(2);
  expect([selectProcessingSync(other.state), selectSyncCoversApp(other.state)]).toEqual([true, false]);
  await server.endFaults();
  await repetition;
  expect(selectCanPerformOnline(other.state)).toBe(true);
  other.dispose();
});

it('syncs again after midnight for a nurse who is still at work, without covering her screen', async () => {
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  onTestFinished(() => void vi.useRealTimers());
  expect(selectCanPerformOnline(phone.state)).toBe(false);
  phone.dispatch(setSelectedDate(selectAllVisits(phone.state)[0]!.date));
  await phone.until(() => Boolean(selectProcessingSync(phone.state)));
  expect(selectSyncCoversApp(phone.state)).toBe(false);
  await phone.until(() => selectCanPerformOnline(phone.state));
});
