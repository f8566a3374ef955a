import { afterEach, describe, expect, it, vi } from 'vitest';
import { TestClient } from '#/server/TestClient';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { selectHasSyncedToday } from '#/core/connection/connectionSelectors';
import type { Visit } from '#/foundation/records/Visit';
import { selectPatient } from '#/data/patient/patientAsyncThunks';
import { loadReminders } from '#/data/reminder/reminderAsyncThunks';
import { sendFiles } from './sendFiles';
import { continueOfflineExecution } from './syncActions';
import { processOfflineQueue } from './syncAsyncThunks';
import { selectFailedQueueEntries } from './syncSelectors';

afterEach(() => void vi.useRealTimers());

const { server, phone } = setupPhone();
const { stored, planned, execute, addNote, executeWithPhotos, readLedger, expectAgreement } = createNurseActions(
  server,
  phone,
);

const PAGE = '<html>Onderhoud</html>';

const replay = () => {
  phone.dispatch(continueOfflineExecution());
  return phone.dispatch(processOfflineQueue());
};

const untilNextDay = async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 24 * 3_600_000 });
  await phone.unlock();
};

const FAULTS = [
  { name: 'an error', status: 500 },
  { name: "a gateway's page", status: 502, body: PAGE },
  { name: 'a page in place of the answer', status: 200, body: PAGE },
  { name: "a firewall's refusal", status: 403, body: { error: 'Forbidden' } },
  { name: 'a gateway that knows no such address', status: 404, body: '' },
  { name: 'a 401 that is no answer of the server', status: 401, body: '' },
  { name: 'a broken connection', drop: true },
];
const CORNERS = [
  { where: 'at every execution', find: () => '/execute$' },
  { where: 'at one visit', find: ({ resourceId }: Visit) => `/visit/${resourceId}` },
  { where: 'at a reference list and the reminders', find: () => '/codeSystems/relationship|/reminder' },
  { where: 'everywhere', find: () => '/api/' },
];

describe.each(FAULTS.flatMap(({ name, ...fault }) => [false, true].map(acts => ({ name, fault, acts }))))(
  '$name (the server has made the change: $acts)',
  ({ fault, acts }) => {
    // A 401 for her own data ends her sign-in.
    const corners = CORNERS.filter(({ where }) => fault.status !== 401 || where !== 'everywhere');
    it.each(
      corners.flatMap(corner => ['for seconds', 'for an hour', 'overnight'].map(duration => ({ ...corner, duration }))),
    )('$where $duration costs the nurse no work', async ({ find, duration }) => {
      const [first, second, third, fourth] = planned() as [Visit, Visit, Visit, Visit];
      phone.goOffline();
      await addNote(await execute(first), 'Sleutel bij de buren');
      await execute(second);
      await server.disturb({ path: find(first), times: 9999, acts, ...fault });
      await phone.unlock();
      await phone.dispatch(loadReminders(first.patient.resourceId));
      if (duration !== 'for seconds') {
        await replay();
        await execute(third);
        await replay();
        await replay();
      }
      if (duration === 'overnight') {
        await untilNextDay();
      }
      expect(phone.state.auth.loginData).toBeDefined();
      await server.endFaults();
      await execute(fourth);
      await phone.unlock();
      await replay();
      await phone.goOnline();

      expect(phone.state.sync.failedQueueEntries).toEqual([]);
      const done = duration === 'for seconds' ? [first, second, fourth] : [first, second, third, fourth];
      const ledger = (await readLedger()).map(({ path }) => path.replace('/api/visit/', ''));
      expect(ledger.toSorted()).toEqual(
        [first.resourceId, ...done.map(({ resourceId }) => `${resourceId}/execute`)].toSorted(),
      );
      expect(ledger.indexOf(`${first.resourceId}/execute`)).toBeLessThan(ledger.indexOf(first.resourceId));
      await expectAgreement(...done);
    });
  },
);

describe('a fault in what the app reads', () => {
  const READS = [
    {
      where: 'at one record of the daily sync',
      find: ({ resourceId }: Visit) => ({ method: 'POST', path: '/api/sync', contains: resourceId }),
    },
    { where: 'at a reference list', find: () => ({ path: '/codeSystems/relationship' }) },
    { where: 'at a list that comes back empty', find: () => ({ path: '/codeSystems/', status: 200, body: [] }) },
    { where: 'at the fields of the forms', find: () => ({ path: '/observationSetTemplate/' }) },
  ];

  it.each(READS)('$where, overnight, costs the nurse neither the new day nor work', async ({ find }) => {
    const [first, second, third] = planned() as [Visit, Visit, Visit];
    const colleague = await TestClient.signIn(server.url, 'JDE');
    for (const { resourceId } of [first, second]) {
      await colleague.change(`/api/visit/${resourceId}`, { note: 'Bel eerst aan' });
    }
    phone.goOffline();
    await execute(third);
    await server.disturb({ times: 9999, status: 500, ...find(first) });
    await untilNextDay();
    await phone.goOnline();

    expect(phone.state.auth.loginData).toBeDefined();
    expect(stored(first)).toBeDefined();
    await expectAgreement(second, third);
    const ledger = (await readLedger()).filter(({ path }) => path.includes(third.resourceId));
    expect(ledger.map(({ path }) => path)).toEqual([`/api/visit/${third.resourceId}/execute`]);
  });
});

it('a visit that the nurse saved unchanged and then executed is sent after a server error', async () => {
  const [visit] = planned() as [Visit];
  phone.goOffline();
  await execute(await addNote(visit, visit.note ?? ''));
  await server.disturb({ method: 'PUT', path: visit.resourceId, status: 500 });
  await phone.unlock();
  await replay();
  expect(phone.state.sync).toMatchObject({ queue: [], failedQueueEntries: [] });
  await expectAgreement(visit);
});

describe('a change that never gets through', () => {
  const failures = () =>
    phone.state.sync.failedQueueEntries.map(({ queueObject }) => [queueObject.action, queueObject.resourceId]);

  it.each([
    ['its connection breaks', { path: '/execute', drop: true }],
    ["the nurse's own data fail too", { path: '/execute|/user/me$', status: 500 }],
  ])('is listed with the next change of its visit when others get through three times: %s', async (_, fault) => {
    const [stuck, ...others] = planned().slice(0, 5) as [Visit, ...Visit[]];
    phone.goOffline();
    await addNote(await execute(stuck), 'Sleutel bij de buren');
    await server.disturb({ times: 999, ...fault, path: stuck.resourceId + fault.path });
    await phone.unlock();
    for (const other of others.slice(0, 3)) {
      expect(failures()).toEqual([]);
      await execute(other);
      await replay();
    }
    expect(failures()).toEqual([]);
    await replay();
    expect(failures()).toEqual([['EXECUTE_VISIT', stuck.resourceId]]);
    expect(phone.state.sync.failedQueueEntries[0]?.entered?.note).toBe('Sleutel bij de buren');
    expect(phone.state.sync.queue).toEqual([]);
    await expectAgreement(stuck, ...others.slice(0, 3));
  });

  it('waits while the other changes fail at first too', async () => {
    const visits = planned().slice(0, 4);
    phone.goOffline();
    for (const [index, visit] of visits.entries()) {
      await execute(visit);
      await server.disturb({ path: `${visit.resourceId}/execute`, times: index || 5, status: 500 });
    }
    await phone.unlock();
    for (let count = 0; count < 5; count++) {
      await replay();
    }
    expect(phone.state.sync).toMatchObject({ queue: [], failedQueueEntries: [] });
    await expectAgreement(...visits);
  });

  it('waits until the next day when all changes of its kind fail, and that day is loaded all the same', async () => {
    const [stuck, other] = planned() as [Visit, Visit];
    phone.goOffline();
    await execute(stuck);
    await server.disturb({ path: '/execute', times: 999, status: 500 });
    await phone.unlock();
    for (let count = 0; count < 5; count++) {
      await addNote(stored(other)!, `${count}`);
      await replay();
    }
    await server.disturb({ path: '/api/sync', times: 99, status: 500 });
    await untilNextDay();
    await replay();
    expect(phone.state.sync).toMatchObject({ queue: [{}], failedQueueEntries: [] });
    await server.endFaults();
    await server.disturb({ path: '/execute', times: 999, status: 500 });
    await phone.unlock();
    expect(selectHasSyncedToday(phone.state)).toBe(true);
    for (let count = 0; count < 4; count++) {
      // That a file was opened is no work of hers: it doesn't show that others get through.
      phone.goOffline();
      await phone.dispatch(selectPatient(other.patient.resourceId));
      await phone.unlock();
    }
    expect(failures()).toEqual([]);
    for (let count = 0; count < 4; count++) {
      expect(failures()).toEqual([]);
      await addNote(stored(other)!, `${count}`);
      await replay();
    }
    expect(failures()).toEqual([['EXECUTE_VISIT', stuck.resourceId]]);
  });

  it('waits for as long as the server takes no changes at all', async () => {
    const visits = planned().slice(0, 2);
    phone.goOffline();
    for (const visit of visits) {
      await execute(visit);
    }
    await server.disturb({ path: '/api/visit/', times: 999, status: 503 });
    await phone.unlock();
    await untilNextDay();
    for (let count = 0; count < 5; count++) {
      await replay();
    }
    expect(selectHasSyncedToday(phone.state)).toBe(true);
    expect(failures()).toEqual([]);
    await server.endFaults();
    await replay();
    await expectAgreement(...visits);
  });

  it('is neither kept nor listed when it only tells that a patient file was opened', async () => {
    const [{ patient }] = planned() as [Visit];
    await server.disturb({ path: '/selected', times: 999, status: 502, body: PAGE });
    expect(await phone.dispatch(selectPatient(patient.resourceId))).toMatchObject({ error: {} });
    expect(phone.state.sync.queue).toEqual([]);
    phone.goOffline();
    await phone.dispatch(selectPatient(patient.resourceId)).unwrap();
    await phone.unlock();
    expect(phone.state.sync.queue).toEqual([]);
    expect(selectFailedQueueEntries(phone.state)).toEqual([]);
  });

  it('is listed when it is a photo that fails three times while others get through', async () => {
    const sendPhoto = async (name: string) => {
      const visit = await executeWithPhotos(planned()[0]!, name);
      await phone.dispatch(sendFiles());
      return visit;
    };
    await server.disturb({ path: '/upload', status: 500 });
    const { documents } = await sendPhoto('voet.jpg');
    await server.disturb({ path: `${documents![0]!.resourceId}/upload`, times: 99, status: 413, body: PAGE });
    for (const name of ['arm.jpg', 'hand.jpg', 'been.jpg']) {
      expect(phone.state.sync.failedQueueEntries).toEqual([]);
      await sendPhoto(name);
    }
    await phone.dispatch(sendFiles());
    expect(phone.state.sync.failedQueueEntries).toMatchObject([{ queueObject: { file: { fileName: 'voet.jpg' } } }]);
  });
});
