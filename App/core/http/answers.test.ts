import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, it, onTestFinished, vi } from 'vitest';
import { LEMAIRE_WOUND } from '#/server/seed/carePlanIds';
import { eidCardNumber, seedId } from '#/server/seed/numbers';
import { ROLES } from '#/server/seed/people';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { EhealthTherapeuticLinkAPI } from '#/data/consent/therapeuticLinks';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { createPatient } from '#/data/patient/patientAsyncThunks';
import { PatientNoteAPI } from '#/data/patient/PatientNoteAPI';
import { loadReminders } from '#/data/reminder/reminderAsyncThunks';
import { WoundConditionAPI } from '#/data/condition/WoundConditionAPI';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { getFlashMessage } from '#/device/flashMessages.node';
import { bannerClient, getApi, getBaseApi } from './clients';
import { fetchBlob } from './fetchBlob';
import { writeOnline } from './writeOnline';
import { requireRecord } from './foreignAnswers';
import { isConnectionError } from './transportErrors';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';

const BENHADDOU = seedId('patient/907');
const LEMAIRE = seedId('patient/903');
const PAGE = '<html><body>Onderhoud</body></html>';

const { server, phone } = setupPhone();

it.each([
  ['signs out', () => phone.dispatch(logout(undefined))],
  [
    'leaves the phone to a colleague',
    async () => {
      phone.dispatch(resetAuthState());
      await phone.signIn('PNO');
    },
  ],
])('drops an answer that comes after the nurse %s', async (_, leave) => {
  await server.disturb({ path: '/reminder', user: 'MVE', hold: true });
  const loading = phone.dispatch(loadReminders(BENHADDOU));
  await server.untilHit();
  await leave();
  await server.endFaults();
  await loading;
  expect([...phone.state.reminder.reminders.keys()]).not.toContain(BENHADDOU);
  expect(getFlashMessage()).toBeUndefined();
});

it('asks again when the answer to a question was lost, but only once', async () => {
  await server.disturb({ path: '/daypart', acts: true, drop: true, times: 3 });
  await expect(getApi().get('/daypart')).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
  expect(await getApi().get('/daypart')).toMatchObject({ status: 200 });
});

it.each([
  ['a page in place of an answer', { status: 200, body: PAGE }, true],
  ['a page that forbids', { status: 403, body: PAGE }, true],
  ['a page that knows nothing of it', { status: 404, body: PAGE }, true],
  ["the server's own refusal", { status: 403, body: { uniqueId: '1', code: 'FORBIDDEN', message: 'Neen' } }, false],
  ['a page about a body that is too large', { status: 413, body: PAGE }, false],
])('tells a missing connection from a refusal: %s', async (_, answer, isMissing) => {
  await server.disturb({ path: '/daypart', ...answer });
  const failure: unknown = await getApi()
    .get('/daypart')
    .catch((error: unknown) => error);
  expect(isConnectionError(failure)).toBe(isMissing);
});

it("keeps all answers out of the phone's cache, which isn't encrypted", async () => {
  const asked: unknown[] = [];
  const other = createServer(({ headers }, answer) => {
    asked.push(headers['cache-control']);
    answer.end('{}');
  });
  await new Promise<void>(resolve => other.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => void other.close());
  const address = `http://127.0.0.1:${(other.address() as AddressInfo).port}/`;
  for (const read of [getApi().get, getBaseApi().get, bannerClient.get, fetchBlob]) {
    await read(address);
  }
  expect(asked).toEqual(Array(4).fill('no-store'));
});

it('takes what is null for left out', async () => {
  const plan = {
    resourceId: 'plan',
    goals: null,
    interventionRequests: [null, { status: 'ACTIVE', activities: null }],
  };
  await server.disturb({ path: '/daypart', status: 200, body: [plan] });
  expect((await getApi().get('/daypart')).data).toStrictEqual([
    { resourceId: 'plan', interventionRequests: [{ status: 'ACTIVE' }] },
  ]);
});

it.each([{}, '', { patient: {} }])('asks again when the record that is due is missing: %j', async body => {
  await server.disturb({ path: '/patient/', method: 'PUT', status: 200, body, acts: true });
  const patient = await PatientAPI.findById(BENHADDOU);
  const request = PatientAPI.updateOffline({ ...patient, notes: 'Bel twee keer' });
  expect(await writeOnline(request, requireRecord)).toMatchObject({ version: patient.version + 1 });
  expect(await server.readLedger()).toHaveLength(1);
});

it.each([
  [
    'a report',
    () => DocumentAPI.generateWoundCareReport(LEMAIRE, LEMAIRE_WOUND),
    () => DocumentAPI.findAll(LEMAIRE, 1),
  ],
  [
    'a link that was revoked',
    () => EhealthTherapeuticLinkAPI.register(BENHADDOU, eidCardNumber(1)),
    async () => {
      await EhealthTherapeuticLinkAPI.find(BENHADDOU);
      await EhealthTherapeuticLinkAPI.revoke(BENHADDOU, { supportCardNumber: '', reason: 'NO_CARD' });
    },
  ],
])(
  'after a lost answer writes %s once, and anew when the nurse has seen it and wants it again',
  async (_, write, see) => {
    const countWrites = async () => (await server.readLedger()).filter(({ path }) => !path.endsWith('/revoke')).length;
    await server.disturb({ path: '/patient/', method: 'POST', acts: true, status: 504, times: 2 });
    await expect(write()).rejects.toMatchObject({ status: 504 });
    await server.disturb({ path: '/patient/', method: 'POST', status: 503, times: 2 });
    await expect(write()).rejects.toMatchObject({ status: 503 });
    await write();
    expect(await countWrites()).toBe(1);

    await server.disturb({ path: '/patient/', method: 'POST', acts: true, status: 504, times: 2 });
    await expect(write()).rejects.toMatchObject({ status: 504 });
    await see();
    await write();
    expect(await countWrites()).toBe(3);
  },
);

it.each<[name: string, prepare: () => Promise<() => Promise<unknown>>]>([
  [
    'a note',
    async () => () =>
      PatientNoteAPI.create(BENHADDOU, { patientResourceId: BENHADDOU, content: 'Hond', confidentiality: 'C6' }),
  ],
  [
    'a patient',
    async () => {
      const { resourceId: _id, version: _version, ssin: _ssin, ...known } = await PatientAPI.findById(BENHADDOU);
      return () => PatientAPI.create({ ...known, lastName: 'Nieuwland' });
    },
  ],
  [
    "a change of a colleague's visit",
    async () => {
      const visit = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
      return () => VisitAPI.update({ ...visit, note: 'Sleutel bij de buren' });
    },
  ],
  [
    'a change of a wound',
    async () => {
      const wound = await WoundConditionAPI.findById(LEMAIRE, LEMAIRE_WOUND);
      return () => WoundConditionAPI.update(LEMAIRE, { ...wound, location: { codeText: 'Hiel' } });
    },
  ],
])('stores %s once although the answer is lost and the server does not know the key again', async (_, prepare) => {
  const write = await prepare();
  await server.control('PUT', 'keys', { forgets: true });
  await server.disturb({ method: 'POST', path: '(/api/patient|/patientNote)$', acts: true, drop: true });
  await server.disturb({ method: 'PUT', path: '.', acts: true, drop: true });
  await write();
  expect(await server.readLedger()).toHaveLength(1);
});

it('writes a report once, although the list was asked for before and comes after the answer was lost', async () => {
  const write = () => DocumentAPI.generateWoundCareReport(LEMAIRE, LEMAIRE_WOUND);
  await server.disturb({ path: '/patient/', method: 'GET', hold: true });
  const list = DocumentAPI.findAll(LEMAIRE, 1);
  await server.untilHit();
  await server.disturb({ path: '/patient/', method: 'POST', acts: true, status: 504, times: 2 });
  await expect(write()).rejects.toMatchObject({ status: 504 });
  await server.endFaults();
  await list;
  await write();
  expect(await server.readLedger()).toHaveLength(1);
});

it('hands a visit over again that came back after the answer about it was lost', async () => {
  const { resourceId } = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
  const handOver = (executor: PractitionerRole) => VisitAPI.transfer([{ resourceId, executor }]);
  await server.disturb({ path: '/visit/transfer', acts: true, drop: true, times: 2 });
  await expect(handOver(ROLES.PIETER)).rejects.toBeDefined();
  await handOver(ROLES.MARIJKE);
  await handOver(ROLES.PIETER);
  expect((await VisitAPI.findById(resourceId)).executor).toMatchObject({ resourceId: ROLES.PIETER.resourceId });
});

it.each(['before', 'after'])(
  "never sends a colleague's attempt again that failed %s she left, in the name of the nurse who tries the same",
  async moment => {
    const { resourceId: _id, version: _version, ssin: _ssin, ...known } = await PatientAPI.findById(BENHADDOU);
    const patient = { ...known, lastName: 'Nieuwland' };
    await server.disturb({ path: '/api/patient$', drop: true });
    await server.disturb({ path: '/api/patient$', status: 504, hold: moment === 'after' });
    const attempt = PatientAPI.create({ ...patient, notes: 'Van Marijke' }).catch(() => 'failed');
    await (moment === 'after' ? server.untilHit(2) : attempt);
    phone.dispatch(resetAuthState());
    await phone.signIn('PNO');
    await server.endFaults();
    expect(await attempt).toBe('failed');
    expect(await PatientAPI.create({ ...patient, notes: 'Van Pieter' })).toMatchObject({ notes: 'Van Pieter' });
  },
);

it('keeps what a refusal holds of a patient out of failures and logs', async () => {
  const logged: unknown[] = [];
  const spies = (['log', 'warn', 'error'] as const).map(level =>
    vi.spyOn(console, level).mockImplementation((...parts) => void logged.push(...parts)),
  );
  const body = { uniqueId: 'a1b2', code: 'INVALID', message: 'Jan Peeters bestaat al', ssin: '44010590471' };
  await server.disturb({ path: '/api/patient$', status: 400, body });
  const { resourceId: _id, version: _version, ...patient } = await PatientAPI.findById(BENHADDOU);
  const { payload } = await phone.dispatch(createPatient(patient));
  spies.forEach(spy => spy.mockRestore());
  expect(payload).toMatchObject({ uniqueId: 'a1b2', message: body.message, status: 400 });
  expect(JSON.stringify(payload)).not.toContain(body.ssin);
  expect(JSON.stringify(logged)).toMatch(/400 INVALID a1b2/);
  expect(JSON.stringify(logged)).not.toMatch(/44010590471|Peeters/);
});
