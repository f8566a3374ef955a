import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { getFlashMessage } from '#/device/flashMessages.node';
import { deleteVisit, resetVisit } from '#/data/workList/workListAsyncThunks';
import { sendFiles } from './sendFiles';
import { queuedSendingStarted } from './syncActions';
import { processOfflineQueue } from './syncAsyncThunks';
import { undoChange } from './undoChange';

// What the app tells the nurse has to be true, whatever happens to phone, disk and connection afterwards.

const { server, phone } = setupPhone();
const {
  planned,
  stored,
  execute,
  addNote,
  executeWithPhotos,
  readLedger,
  readRequests,
  expectAgreement,
  queueEmpties,
} = createNurseActions(server, phone);
const first = () => planned()[0]!;

it('makes a change once whose answer a gateway has swallowed', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', acts: true, status: 502 });
  expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
  await phone.dispatch(processOfflineQueue());
  expect(await readLedger()).toHaveLength(1);
  await expectAgreement(visit);
});

it('never carries out a change that it has reported as refused', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', status: 409 });
  await expect(execute(visit)).rejects.toMatchObject({ status: 409 });
  await phone.restart();
  await phone.unlock();
  expect(await readLedger()).toEqual([]);
  expect(stored(visit)).toEqual(visit);
});

it('does not call a change refused that the server had taken before it was too busy to say so', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', acts: true, drop: true });
  await server.disturb({ path: '/execute', status: 503 });
  expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
  await phone.dispatch(processOfflineQueue());
  expect(await readLedger()).toHaveLength(1);
  await expectAgreement(visit);
});

it('sends a change again at once whose answer was lost, and stays online', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', acts: true, drop: true });
  await execute(visit);
  expect(selectCanPerformOnline(phone.state)).toBe(true);
  expect(await readLedger()).toHaveLength(1);
  await expectAgreement(visit);
});

describe('with a full disk', () => {
  it('keeps a change that may have arrived, and says that it is not safe yet', async () => {
    const visit = first();
    phone.isDiskFull = true;
    await server.disturb({ path: '/execute', acts: true, status: 504 });
    expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
    expect(getFlashMessage()?.title).toBe('Nog niet verzonden');
    await phone.dispatch(processOfflineQueue());
    expect(await readLedger()).toHaveLength(1);
    await expectAgreement(visit);
  });

  it('does not call a change lost that a replay has just begun to send', async () => {
    phone.goOffline();
    phone.isDiskFull = true;
    const saving = execute(first());
    while (phone.state.sync.queue.length === 0) {
      await undefined;
    }
    phone.dispatch(queuedSendingStarted(phone.state.sync.queue[0]!));
    expect(await saving).toMatchObject({ status: 'EXECUTED' });
    expect(phone.state.sync.queue).toHaveLength(1);
  });

  it('says that a photo is not safe yet', async () => {
    phone.isDiskFull = true;
    await server.disturb({ path: '/upload', status: 503, times: 9 });
    await executeWithPhotos(first(), 'been.jpg');
    expect(getFlashMessage()?.title).toBe('Foto nog niet verzonden');
  });

  it('undoes nothing that would come back', async () => {
    const visit = first();
    phone.goOffline();
    const executed = await execute(visit);
    phone.isDiskFull = true;
    expect(await phone.dispatch(undoChange(phone.state.sync.queue[0]!))).toBe(false);
    expect(stored(visit)).toEqual(executed);
    phone.isDiskFull = false;
    await phone.unlock();
    expect(await readLedger()).toHaveLength(1);
  });
});

describe('undoing a change', () => {
  it('lasts from the moment that the record is shown as before', async () => {
    const visit = first();
    phone.goOffline();
    await execute(visit);
    void phone.dispatch(undoChange(phone.state.sync.queue[0]!));
    await phone.until(() => stored(visit)?.status === 'PLANNED');
    await phone.restart();
    expect(stored(visit)).toEqual(visit);
    await phone.unlock();
    expect(await readLedger()).toEqual([]);
  });

  it('comes too late once it has been sent, also after a restart', async () => {
    const visit = first();
    phone.goOffline();
    await execute(visit);
    const [change] = phone.state.sync.queue;
    await server.disturb({ path: '/execute', hold: true });
    void phone.unlock();
    await server.untilHit();
    expect(await phone.dispatch(undoChange(change!))).toBe(false);
    await phone.restart();
    await server.endFaults();
    expect(await phone.dispatch(undoChange(change!))).toBe(false);
    expect(stored(visit)).toMatchObject({ status: 'EXECUTED' });
    await phone.unlock();
    expect(await readLedger()).toHaveLength(1);
    await expectAgreement(visit);
  });

  it('never shows an earlier photo as there that the server has dropped with it', async () => {
    const visit = first();
    await server.disturb({ path: '/upload', status: 503, times: 9 });
    const executed = await executeWithPhotos(visit, 'been.jpg');
    await phone.dispatch(sendFiles());
    await server.disturb({ path: '/reset', acts: true, status: 504 });
    await phone.dispatch(resetVisit(executed)).unwrap();
    expect(await phone.dispatch(undoChange(phone.state.sync.queue[0]!))).toBe(false);
    await server.endFaults();
    await phone.unlock();
    await queueEmpties();
    expect(stored(visit)).toMatchObject({ status: 'PLANNED', documents: [] });
    await expectAgreement(visit);
  });

  it('brings nothing back of a change that was undone before it', async () => {
    const visit = first();
    phone.goOffline();
    await addNote(visit, 'Sleutel bij de buren');
    await phone.dispatch(deleteVisit(stored(visit)!)).unwrap();
    await phone.dispatch(undoChange(phone.state.sync.queue[0]!));
    expect(stored(visit)).toBeUndefined();
    await phone.dispatch(undoChange(phone.state.sync.queue[0]!));
    expect(stored(visit)).toEqual(visit);
  });
});

it('reports no photo as refused that went with the execution while it was being reset', async () => {
  await server.disturb({ path: '/upload', status: 503 });
  const executed = await executeWithPhotos(first(), 'been.jpg');
  await phone.dispatch(sendFiles());
  await server.disturb({ path: '/reset', hold: true });
  const resetting = phone.dispatch(resetVisit(executed)).unwrap();
  await server.untilHit(2);
  await phone.dispatch(sendFiles());
  await server.endFaults();
  await resetting;
  expect(phone.state.sync).toMatchObject({ failedQueueEntries: [], unsentFiles: [] });
});

it.each([500, 503])('sends a photo again by itself that did not get through: %i', async status => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  await server.disturb({ path: '/upload', status });
  await executeWithPhotos(first(), 'been.jpg');
  await server.untilHit();
  await expect
    .poll(async () => {
      await vi.advanceTimersByTimeAsync(30_000);
      return phone.state.sync.unsentFiles;
    })
    .toEqual([]);
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
});

it('names each refused photo, and shows none of them as there once the visit could be read', async () => {
  const visit = first();
  await server.disturb({ path: '/upload', status: 413, times: 2 });
  await server.disturb({ method: 'GET', path: `/visit/${visit.resourceId}`, drop: true, times: 99 });
  await executeWithPhotos(visit, 'been.jpg', 'voet.jpg');
  await phone.dispatch(sendFiles());
  expect(phone.state.sync.failedQueueEntries.map(({ queueObject }) => queueObject.file?.fileName)).toEqual([
    'been.jpg',
    'voet.jpg',
  ]);
  await phone.whenStored();
  await phone.restart();
  await server.endFaults();
  await phone.unlock();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  expect(stored(visit)!.documents![0]!.attachment).toEqual([]);
  await expectAgreement(visit);
  expect((await readRequests()).filter(({ path }) => path.endsWith('/upload'))).toHaveLength(2);
});

it('lists a refused photo no longer that a later save has brought after all', async () => {
  const visit = first();
  await server.disturb({ path: '/upload', status: 404 });
  await server.disturb({ method: 'GET', path: `/visit/${visit.resourceId}`, drop: true, times: 99 });
  await executeWithPhotos(visit, 'been.jpg');
  await phone.until(() => phone.state.sync.failedQueueEntries.length === 1);
  await phone.whenStored();
  await phone.restart();
  await server.endFaults();
  await addNote(stored(visit)!, 'Sleutel bij de buren');
  await phone.unlock();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  expect(stored(visit)!.documents![0]!.attachment).toHaveLength(1);
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
});

it('writes nothing about the patient into the log when a change is refused', async () => {
  const logged: unknown[] = [];
  const spies = (['log', 'warn', 'error'] as const).map(level =>
    vi.spyOn(console, level).mockImplementation((...parts) => void logged.push(...parts)),
  );
  phone.goOffline();
  await executeWithPhotos(first(), 'been.jpg');
  const refusal = { status: 400, body: { uniqueId: 'a1b2', code: 'INVALID', message: 'Jan Peeters 44010590471' } };
  await server.disturb({ path: '/upload', ...refusal });
  await phone.unlock();
  await phone.dispatch(sendFiles());
  phone.goOffline();
  await execute(first());
  await server.disturb({ path: '/execute', ...refusal });
  await server.disturb({ method: 'GET', path: '/visit/[^/]+$', ...refusal });
  await phone.unlock();
  await queueEmpties();
  spies.forEach(spy => spy.mockRestore());
  expect(phone.state.sync.failedQueueEntries).toHaveLength(2);
  expect(JSON.stringify(logged)).toContain('400 INVALID a1b2');
  expect(JSON.stringify(logged)).not.toMatch(/Peeters|44010590471/);
});
