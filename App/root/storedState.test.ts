import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { legacyItems } from '#/device/legacyStore.node';
import { openStateDatabase } from '#/device/stateDatabase.node';
import type { StateDatabase } from '#/device/stateDatabase.types';
import { setSelectedDate } from '#/data/workList/workListActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { setAppLock } from '#/core/auth/authActions';
import { FeatureFlags } from '#/core/tenant/FeatureFlags';
import { createStateStorage } from '#/core/store/stateStorage';
import { createStore } from './createStore';
import { MIGRATION_VERSION } from './migrations';
import { RECORD_PATHS } from './storedState';

let folder: string;
let database: StateDatabase;

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'state-'));
  database = openStateDatabase(join(folder, 'state.db'));
});
afterEach(() => {
  vi.useRealTimers();
  legacyItems.clear();
  rmSync(folder, { recursive: true });
});

async function start(onStateDamaged?: (damage: string) => void, from = database) {
  const app = createStore({ database: from, onStateDamaged });
  await app.restored;
  return app;
}

const patient = { resourceId: 'jan', firstName: 'Jan', lastName: 'Peeters', addressList: [] };
const visit = (resourceId: string) => ({
  resourceId,
  date: '2026-12-24',
  status: 'PLANNED',
  version: 3,
  patient,
  interventions: [],
});
const waiting = ['a', 'b'].map(id => ({ id, action: 'UPDATE_VISIT', resourceId: id, originally: visit(id) }));
const failed = [{ queueObject: waiting[0] }];
const referenceLists = { relationships: [{ code: 'x', description: 'y' }], zipCities: [] };

/** What each older version left on the device, with two changes that were never sent. */
const OLDER_STATES: Record<string, Record<string, unknown>> = {
  'without a version': {
    featureFlags: { covid: true, screenshotsAllowed: true },
    user: { user: { practitionerRole: { resourceId: 'role' } } },
    worklist: {
      dayparts: [{ resourceId: 'morning' }],
      worklist: { list: [{ date: '2026-12-24', visits: [visit('a')] }] },
    },
    dynamicTranslations: referenceLists,
    interventionConcept: { ALL: [] },
    sync: { queue: waiting, failedQueueEntries: failed },
    vitalParameters: { patientObservations: [] },
    patientLocation: {},
  },
  'of version 0': {
    tenantInfo: { featureFlags: [FeatureFlags.COVID] },
    user: { userProfile: { practitionerRole: { resourceId: 'role' } } },
    worklist: {
      dayparts: [{ resourceId: 'morning' }],
      worklist: { list: [{ date: '2026-12-24', visits: [visit('a')] }] },
    },
    dynamicTranslations: referenceLists,
    sync: { queue: waiting, failedQueueEntries: failed },
    _persist: { version: 0, rehydrated: true },
  },
  'of version 1': {
    workList: {
      dayParts: [{ resourceId: 'morning' }],
      workList: { list: [{ date: '2026-12-24', visits: [visit('a')] }] },
    },
    referenceData: referenceLists,
    sync: { queue: waiting, failedQueueEntries: failed, offlineReport: { succeededCount: 1, failedQueueEntries: [] } },
    _persist: { version: 1, rehydrated: true },
  },
  'of version 2': {
    workList: {
      dayParts: [{ resourceId: 'morning' }],
      workList: { list: [{ date: '2026-12-24', visits: [visit('a')] }] },
    },
    referenceData: { relationships: { data: referenceLists.relationships }, interventionCodes: { data: { ALL: [] } } },
    sync: { queue: waiting, failedQueueEntries: failed },
    vitalParameters: { patientObservations: [] },
    _persist: { version: 2, rehydrated: true },
  },
  'of version 3': {
    workList: {
      dayParts: [{ resourceId: 'morning' }],
      workList: { list: [{ date: '2026-12-24', visits: [visit('a')] }] },
    },
    referenceData: { relationships: { data: referenceLists.relationships } },
    sync: { queue: waiting, failedQueueEntries: [{ ...failed[0], timestamp: '2026-12-24T10:00:00' }] },
    vitalParameters: { patientObservations: [{ patientId: 'jan', observations: [] }] },
    _persist: { version: 3, rehydrated: true },
  },
  'of version 4': {
    workList: {
      dayParts: [{ resourceId: 'morning' }],
      workList: { list: [{ date: '2026-12-24', visits: [visit('a')] }] },
    },
    referenceData: { relationships: { data: referenceLists.relationships } },
    sync: { queue: waiting, failedQueueEntries: [{ ...failed[0], timestamp: '2026-12-24T10:00:00' }] },
    patientLocation: { some: 'thing' },
    _persist: { version: 4, rehydrated: true },
  },
};

test.each(Object.entries(OLDER_STATES))('a state %s keeps its visits and unsent changes', async (_, stored) => {
  await createStateStorage(database, {}).save(stored);
  const { store, whenStored } = await start();
  const state = store.getState();
  expect(state.sync.queue.map(({ id }) => id)).toEqual(['a', 'b']);
  expect(state.sync.failedQueueEntries[0]?.timestamp).toMatch(/^\d{4}-\d\d-\d\dT/);
  expect(state.workList.workList.list[0]?.visits[0]?.resourceId).toBe('a');
  expect(state.workList.dayParts).toHaveLength(1);
  expect(state.referenceData.relationships.data).toEqual(referenceLists.relationships);

  store.dispatch(setSelectedDate('2026-12-20'));
  await whenStored();
  const { store: restarted } = await start();
  expect(restarted.getState().sync).toEqual(state.sync);
  expect(restarted.getState().workList.workList).toEqual(state.workList.workList);
});

test('the rows that the previous version wrote are read, and written in the same form', async () => {
  const change = (id: string) => JSON.stringify(waiting.find(each => each.id === id));
  const rows = [
    { id: 'slice/_persist', value: '{"paths":[],"value":{"version":5,"rehydrated":true}}' },
    { id: 'slice/reminder', value: '{"paths":[],"value":{"reminders":[["jan",[]]],"loading":false}}' },
    {
      id: 'slice/sync',
      value: '{"paths":[["queue","*"]],"value":{"queue":[7,9],"sending":[],"failedQueueEntries":[],"unsentFiles":[]}}',
    },
    { id: 'sync/7', value: change('a') },
    { id: 'sync/9', value: change('b') },
  ];
  await database.write(rows, []);
  const { store, whenStored } = await start();
  expect(store.getState().sync.queue).toEqual(waiting);
  expect([...store.getState().reminder.reminders]).toEqual([['jan', []]]);
  await whenStored();
  // Each slice's row names which of its records have rows of their own.
  const paths = JSON.stringify(RECORD_PATHS.sync);
  const written = rows.map(({ id, value }) => ({ id, value: value.replace('[["queue","*"]]', paths) }));
  expect(await database.readAll()).toEqual(expect.arrayContaining(written));
});

test('the authors of observations are stored once for each patient, also those from the previous version', async () => {
  const ann = { resourceId: 'ann', practitioner: { lastName: 'Peeters' } };
  const observations = [
    { resourceId: 'weight', code: [], author: ann, owner: ann },
    { resourceId: 'pulse', code: [], author: { ...ann, resourceId: 'lien' }, owner: ann },
    { resourceId: 'pain', code: [], owner: ann },
  ];
  const lists = [{ patientId: 'jan', observations }];
  const earlier = { observation: { patientObservations: lists }, _persist: { version: 5, rehydrated: true } };
  await createStateStorage(database, {}).save(earlier);
  const { store, whenStored } = await start();
  expect(store.getState().observation.patientObservations).toEqual(lists);
  await whenStored();

  const readRows = async () => (await database.readAll()).filter(({ id }) => id.startsWith('observation/'));
  const rows = await readRows();
  expect(rows).toHaveLength(1);
  expect(rows[0]!.value.match(/"ann"/g)).toHaveLength(1);

  const restarted = await start();
  expect(restarted.store.getState().observation.patientObservations).toEqual(lists);
  restarted.store.dispatch(setSelectedDate('2026-12-20'));
  await restarted.whenStored();
  expect(await readRows(), 'unchanged ones keep their row').toEqual(rows);
});

const writeLegacyItem = (state: Record<string, unknown>) =>
  legacyItems.set(
    'persist:root',
    JSON.stringify(Object.fromEntries(Object.entries(state).map(([key, slice]) => [key, JSON.stringify(slice)]))),
  );

test('the state of an early version is imported once, and removed only when the new database has it', async () => {
  const { _persist, ...slices } = OLDER_STATES['of version 1']!;
  writeLegacyItem({ ...slices, tenantInfo: { featureFlags: [FeatureFlags.COVID] }, _persist });
  let isDiskFull = true;
  const fragile: StateDatabase = {
    ...database,
    write: async (...rows) => {
      if (isDiskFull) {
        throw new Error('disk full');
      }
      await database.write(...rows);
    },
  };
  await start(undefined, fragile);
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(legacyItems.has('persist:root')).toBe(true);

  isDiskFull = false;
  const { store } = await start(undefined, fragile);
  expect(store.getState().sync.queue).toHaveLength(2);
  await expect.poll(() => legacyItems.has('persist:root')).toBe(false);
  expect((await start()).store.getState().sync.queue).toHaveLength(2);
});

test('an imported state is put in order like any other: locked, each change with a key, reminders by patient', async () => {
  const withoutIds = waiting.map(({ id: _id, ...change }) => change);
  writeLegacyItem({
    ...OLDER_STATES['of version 4'],
    auth: { locked: false },
    sync: { queue: withoutIds, failedQueueEntries: [] },
    reminder: { reminders: [['a patient', []]], loading: true },
  });
  const { auth, sync, reminder } = (await start()).store.getState();
  expect(auth.locked).toBe(true);
  expect(new Set(sync.queue.map(({ id }) => id).filter(Boolean)).size).toBe(2);
  expect(reminder.reminders.get('a patient')).toEqual([]);
});

test.each([
  ['read', 'slice/user', '{ broken'],
  ['restored', 'slice/reminder', JSON.stringify({ paths: [], value: { reminders: { not: 'a list' } } })],
])('a slice that cannot be %s starts anew, and the nurse is told once', async (_, id, value) => {
  await createStateStorage(database, {}).save(OLDER_STATES['of version 4']!);
  await database.write([{ id, value }], []);
  const onStateDamaged = vi.fn<(damage: string) => void>();
  const { store, whenStored } = await start(onStateDamaged);
  expect(store.getState().sync.queue).toHaveLength(2);
  await whenStored();
  await start(onStateDamaged);
  expect(onStateDamaged.mock.calls).toEqual([['storedStateIncomplete']]);
});

const _persist = { version: MIGRATION_VERSION };
const DATABASE_PAGE_SIZE = 4096;
const onItsWay = { queueObject: { ...waiting[0], id: 'c' } };

test.each([
  ['heldQueues', { queues: [{ danteroPersonId: 'lien', environment: 'PRD', queue: waiting }] }],
  [
    'sync',
    {
      queue: waiting,
      sending: [onItsWay],
      unsentFiles: [{ id: 'photo', attachment: { fileName: 'wonde.jpg' } }],
      failedQueueEntries: [{ ...failed[0], timestamp: '2026-12-24T10:00:00' }],
    },
    // The server may or may not have it, so it is sent again.
    { queue: [...waiting, onItsWay.queueObject], sending: [] as object[] },
  ],
  ['user', { userProfile: { practitionerRole: { resourceId: 'role' } } }],
  ['patient', { patients: [{ resourceId: 'jan' }] }],
  [
    'workList',
    { workList: { list: ['24', '25'].map(day => ({ date: day, visits: [{ ...visit(day), date: day }] })) } },
  ],
])('the records of %s are kept when the row that lists them is damaged', async (name, slice, changed?: object) => {
  await createStateStorage(database, RECORD_PATHS).save({ [name]: slice, _persist });
  await database.write([{ id: `slice/${name}`, value: '{ broken' }], []);
  expect((await start()).store.getState()).toMatchObject({ [name]: { ...slice, ...changed } });
});

test('unsent changes are kept when the lists also have an empty record or are null', async () => {
  const sync = { queue: [waiting[0], {}, waiting[1]], unsentFiles: null, failedQueueEntries: [{}] };
  await createStateStorage(database, RECORD_PATHS).save({ sync, _persist });
  expect((await start()).store.getState().sync).toMatchObject({
    queue: waiting,
    unsentFiles: [],
    failedQueueEntries: [],
  });
});

test('a damaged place in the file costs only what lay there', async () => {
  const patients = Array.from({ length: 500 }, (_, place) => ({ ...patient, resourceId: `patient ${place}` }));
  await createStateStorage(database, RECORD_PATHS).save({ patient: { patients }, sync: { queue: waiting }, _persist });
  const file = join(folder, 'state.db');
  const bytes = readFileSync(file);
  const place = bytes.indexOf('patient 250');
  writeFileSync(file, bytes.fill(0, place - (place % DATABASE_PAGE_SIZE), place));

  const onStateDamaged = vi.fn<(damage: string) => void>();
  const { store, whenStored } = await start(onStateDamaged, openStateDatabase(file));
  const { sync, patient: left } = store.getState();
  expect(sync.queue).toEqual(waiting);
  expect(left.patients).toEqual(expect.arrayContaining([patients[0], patients[499]]));
  await whenStored();
  const restarted = await start(onStateDamaged, openStateDatabase(file));
  expect(restarted.store.getState()).toMatchObject({ sync: { queue: waiting }, patient: left });
  expect(onStateDamaged.mock.calls).toEqual([['storedStateIncomplete']]);
});

test('a state that could neither be read nor set aside is not overwritten later', async () => {
  const { _persist, ...slices } = OLDER_STATES['of version 1']!;
  await createStateStorage(database, {}).save({ ...slices, _persist });
  let isOutOfOrder = true;
  const orFail = <Result>(work: () => Promise<Result>) => (isOutOfOrder ? Promise.reject(new Error('no key')) : work());
  const onStateDamaged = vi.fn<(damage: string) => void>();
  const { store, whenStored } = await start(onStateDamaged, {
    readAll: () => orFail(database.readAll),
    readUndamaged: () => orFail(database.readUndamaged),
    write: (...rows) => orFail(() => database.write(...rows)),
    setAside: () => orFail(database.setAside),
    deleteSetAside: days => orFail(() => database.deleteSetAside(days)),
  });
  expect(onStateDamaged.mock.calls).toEqual([['storedStateSetAside']]);
  isOutOfOrder = false;
  store.dispatch(setSelectedDate('2026-12-20'));
  await whenStored();
  const old = await openStateDatabase(join(folder, 'state.db.aside')).readAll();
  expect(old.find(({ id }) => id === 'slice/sync')?.value).toContain('UPDATE_VISIT');
});

test.each([
  ['stays for 29 days', 29, true],
  ['is deleted after 30 days', 30, false],
])('a state that was set aside %s', async (_, days, isThere) => {
  await createStateStorage(database, {}).save(OLDER_STATES['of version 4']!);
  await start(undefined, { ...database, readAll: () => Promise.reject(new Error('damaged')) });
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + days * 24 * 60 * 60 * 1000 + 1000 });
  const { store, whenStored } = await start();
  // It may hold what she hasn't sent.
  await store.dispatch(logout());
  await whenStored();
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(existsSync(join(folder, 'state.db.aside'))).toBe(isThere);
});

test('a failed write is reported and made up for by the next one; the app always starts locked', async () => {
  let isDiskFull = false;
  const { store, whenStored } = await start(undefined, {
    ...database,
    write: async (...rows) => {
      if (isDiskFull) {
        throw new Error('disk full');
      }
      await database.write(...rows);
    },
  });
  isDiskFull = true;
  store.dispatch(setSelectedDate('2026-12-20'));
  await expect(whenStored()).rejects.toThrow('disk full');
  isDiskFull = false;
  store.dispatch(setAppLock(false));
  await whenStored();
  const state = (await start()).store.getState();
  expect(state.workList.selectedDate).toBe('2026-12-20');
  expect(state.auth.locked).toBe(true);
});
