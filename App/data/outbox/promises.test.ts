/*
 * These tests drive a simulated phone against a test server that is told beforehand which requests
 * to spoil. `server.disturb` registers a fault for matching requests: an error status, a lost
 * answer or a held one, where `acts` lets the server make the change all the same. A test then
 * saves, undoes, restarts or unlocks, and compares three views: the phone's state, the server's
 * ledger of changes made, and what the nurse was told. Faults have to be registered before the
 * action that should meet them, and `endFaults` comes before the step that should succeed.
 */
import { addListener, type UnknownAction } from '@reduxjs/toolkit';
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { TestClient } from '#/server/TestClient';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { setConnection } from '#/core/connection/connectionSlice';
import { getFlashMessage } from '#/device/flashMessages.node';
import type { Visit } from '#/foundation/records/Visit';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { deleteVisit, resetVisit } from '#/data/workList/workListAsyncThunks';
import { sendFiles } from './sendFiles';
import { queuedSendingStarted } from './syncActions';
import { processOfflineQueue } from './syncAsyncThunks';
import { selectUnsentFiles } from './syncSelectors';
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
/**
 * Looked up anew at each call, so a test that follows one visit through several steps keeps the
 * result in a constant.
 */
const first = () => planned()[0]!;

// A 502 is among the statuses for which `mustWait` keeps the change, so it goes out a second time
// although the server has already acted. Both attempts carry the change's `id` as
// `Idempotency-Key`, which is why the ledger must hold one entry and not two.
it('a change is made once although a gateway answers with an error', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', acts: true, status: 502 });
  expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
  await phone.dispatch(processOfflineQueue());
  expect(await readLedger()).toHaveLength(1);
  await expectAgreement(visit);
});

// A 409 is a real answer and not a reason to wait. The restart and unlock give a change that was
// wrongly left in the queue its chance to go out, and the ledger must stay empty even then.
it('a change that the nurse saw refused is never sent later', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', status: 409 });
  await expect(execute(visit)).rejects.toMatchObject({ status: 409 });
  await phone.restart();
  await phone.unlock();
  expect(await readLedger()).toEqual([]);
  expect(stored(visit)).toEqual(visit);
});

// The two faults meet successive attempts: the first is carried out but its answer is lost, the
// second gets a 503. Only the third attempt, from `processOfflineQueue`, gets a proper answer.
it('a change is made once when its answer is lost and the server is too busy for the repeated one', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', acts: true, drop: true });
  await server.disturb({ path: '/execute', status: 503 });
  expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
  await phone.dispatch(processOfflineQueue());
  expect(await readLedger()).toHaveLength(1);
  await expectAgreement(visit);
});

// Nothing here calls `processOfflineQueue`, so the repeated request has to come from the save
// itself.
it('when an answer is lost, the change is sent again at once, and the nurse stays online', async () => {
  const visit = first();
  await server.disturb({ path: '/execute', acts: true, drop: true });
  await execute(visit);
  expect(selectCanPerformOnline(phone.state)).toBe(true);
  expect(await readLedger()).toHaveLength(1);
  await expectAgreement(visit);
});

it('after a long time offline, a lost request is repeated within seconds', async () => {
  // Only the two timeout functions are faked, and the fake clock keeps running with the real one.
  // Requests to the server are real and still need time to pass.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  phone.goOffline();
  // Four notes, each a minute apart, make four queued changes. The ledger must show 4 at the end:
  // none merged with another, and the one whose request was dropped neither missing nor doubled.
  for (const note of ['Bel', 'Bel twee', 'Bel twee keer', 'Bel twee keer.']) {
    await addNote(stored(first()) ?? first(), note);
    await vi.advanceTimersByTimeAsync(60_000);
  }
  await server.disturb({ method: 'PUT', path: '/visit/', drop: true });
  phone.dispatch(setConnection(true));
  // The limit below should cover the repeated request alone, so the drop must have happened first.
  await server.untilHit();
  await phone.until(() => phone.state.sync.queue.length === 0, 15_000);
  expect(await readLedger()).toHaveLength(4);
});

describe('with a full disk', () => {
  // The server has made the change, but the phone sees only a 504 and cannot write the queued
  // change to disk. Reporting a failure would be wrong, and so would silence, hence both the
  // executed visit and the warning are checked.
  it('keeps a change that the server may have, and warns the nurse that it is not sent yet', async () => {
    const visit = first();
    phone.isDiskFull = true;
    await server.disturb({ path: '/execute', acts: true, status: 504 });
    expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
    expect(getFlashMessage()?.title).toBe('Nog niet verzonden');
    await phone.dispatch(processOfflineQueue());
    expect(await readLedger()).toHaveLength(1);
    await expectAgreement(visit);
  });

  it('an offline change does not fail when the app has just begun to send it', async () => {
    phone.goOffline();
    phone.isDiskFull = true;
    const saving = execute(first());
    // Each turn yields only to pending promises, so the loop stops as soon as the change is
    // queued, before any timer or disk access can run. It relies on the change being queued
    // without waiting for either of those, as they would never get their turn here.
    while (phone.state.sync.queue.length === 0) {
      await undefined;
    }
    // From now on the server may have the change. The failing disk must therefore no longer make
    // the save fail or take the entry out of the queue.
    phone.dispatch(queuedSendingStarted(phone.state.sync.queue[0]!));
    expect(await saving).toMatchObject({ status: 'EXECUTED' });
    expect(phone.state.sync.queue).toHaveLength(1);
  });

  it('warns the nurse that a photo is not sent yet', async () => {
    phone.isDiskFull = true;
    await server.disturb({ path: '/upload', status: 503, times: 9 });
    await executeWithPhotos(first(), 'been.jpg');
    expect(getFlashMessage()?.title).toBe('Foto nog niet verzonden');
  });

  it('a change cannot be undone, and is sent later', async () => {
    const visit = first();
    phone.goOffline();
    const executed = await execute(visit);
    // The disk fills up only after the change was saved. The undo cannot be persisted then, and a
    // restart would bring the change back, so it has to report `false` and leave the visit
    // executed.
    phone.isDiskFull = true;
    expect(await phone.dispatch(undoChange(phone.state.sync.queue[0]!))).toBe(false);
    expect(stored(visit)).toEqual(executed);
    phone.isDiskFull = false;
    await phone.unlock();
    expect(await readLedger()).toHaveLength(1);
  });
});

describe('undoing a change', () => {
  it('holds after a restart as soon as the visit is shown as before', async () => {
    const visit = first();
    phone.goOffline();
    await execute(visit);
    // Deliberately not awaited: the phone restarts the moment the visit looks planned again. The
    // test holds only if the undo is persisted before the visit is shown as before.
    void phone.dispatch(undoChange(phone.state.sync.queue[0]!));
    await phone.until(() => stored(visit)?.status === 'PLANNED');
    await phone.restart();
    expect(stored(visit)).toEqual(visit);
    await phone.unlock();
    expect(await readLedger()).toEqual([]);
  });

  it('is impossible once the app has begun to send it, also after a restart', async () => {
    const visit = first();
    phone.goOffline();
    await execute(visit);
    // Taken before the change is sent, so this copy doesn't know that it has left. Both refusals
    // below must come from the phone's current queue entry, and the second one from what was
    // persisted before the restart.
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

  it('is impossible for a reset that the server may have made, and its photo is then gone', async () => {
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

  // The queue holds the note and then the deletion. Undoing the note leaves the visit deleted, and
  // the deletion moves to the front, which is why `queue[0]` is used twice. Its own undo must then
  // restore the visit as it was before the note, not the record that was current when it was
  // deleted.
  it('restores the visit without an earlier change that was already undone', async () => {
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

it('an unsent photo is not listed as refused when its visit is being reset', async () => {
  await server.disturb({ path: '/upload', status: 503 });
  const executed = await executeWithPhotos(first(), 'been.jpg');
  await phone.dispatch(sendFiles());
  await server.disturb({ path: '/reset', hold: true });
  const resetting = phone.dispatch(resetVisit(executed)).unwrap();
  // Two faults have to be met: the upload's 503 and the held reset. The next `sendFiles` thus runs
  // while the server is still busy with the reset.
  await server.untilHit(2);
  await phone.dispatch(sendFiles());
  await server.endFaults();
  await resetting;
  expect(phone.state.sync).toMatchObject({ failedQueueEntries: [], unsentFiles: [] });
});

describe('a photo that is not sent at once', () => {
  let isSending: boolean;
  beforeEach(() => {
    isSending = false;
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
    // True from the pending action until the thunk is fulfilled or rejected, as both of those
    // types differ from the pending one.
    const effect = ({ type }: UnknownAction) => void (isSending = type === 'sync/sendFiles/pending');
    phone.dispatch(addListener({ predicate: ({ type }) => type.startsWith('sync/sendFiles/'), effect }));
  });
  afterEach(() => void vi.useRealTimers());

  /** Lets so many minutes pass, or fewer if no photo is left before. */
  async function waitFor(minutes: number, find = () => phone.state.sync.unsentFiles) {
    // Six steps of ten seconds make a minute, so `waitFor(60)` takes at most 360 steps.
    for (let step = 0; step < 6 * minutes && find().length > 0; step++) {
      await vi.advanceTimersByTimeAsync(10_000);
      // The requests are real: if time ran on meanwhile, they would reach their limits.
      await phone.until(() => !isSending);
    }
    return find();
  }

  // `mustWait` lists 503 but not 500, yet a photo has to survive both.
  it.each([500, 503])('is sent again by itself when the server has answered with status %i', async status => {
    await server.disturb({ path: '/upload', status });
    await executeWithPhotos(first(), 'been.jpg');
    // Without this, the test could pass on an upload that never met the fault.
    await server.untilHit();
    expect(await waitFor(60)).toEqual([]);
    expect(phone.state.sync.failedQueueEntries).toEqual([]);
  });

  it('arrives soon after the server can take it again, also when its visit was queued', async () => {
    await server.disturb({ path: '/execute', status: 504 });
    await executeWithPhotos(first(), 'been.jpg');
    await server.disturb({ path: '/upload', status: 500, times: 99 });
    await phone.dispatch(processOfflineQueue());
    await waitFor(70);
    await server.endFaults();
    // After 70 minutes of failures, 16 minutes must be enough, so the pause between attempts may
    // not keep growing with their number.
    expect(await waitFor(16, () => selectUnsentFiles(phone.state))).toEqual([]);
  });

  it('is sent again when somebody has saved the visit without it before the phone has read it', async () => {
    const visit = first();
    const path = `/api/visit/${visit.resourceId}`;
    const colleague = await TestClient.signIn(server.url, 'JDE');
    // The fault applies to one user and, through the closing `$`, to the visit's own path. The
    // phone can't reload the visit, while the colleague can still read and save it.
    await server.disturb({ method: 'GET', path: `${path}$`, user: 'MVE', status: 503, times: 99 });
    await executeWithPhotos(visit, 'been.jpg');
    await phone.until(() => phone.state.sync.unsentFiles.some(({ isSent }) => isSent));
    const { documents } = await colleague.read<Visit>(path);
    // Saves the visit without the uploaded file. The phone counts that file as sent and finds out
    // only when it can load the visit again.
    await colleague.change(path, { documents: documents!.map(document => ({ ...document, attachment: [] })) });
    await server.endFaults();
    expect(await waitFor(60)).toEqual([]);
    expect((await VisitAPI.findById(visit.resourceId)).documents![0]!.attachment).toHaveLength(1);
    expect(phone.state.sync.failedQueueEntries).toEqual([]);
  });
});

it('lists each refused photo by name, and removes it from the visit once that can be loaded', async () => {
  const visit = first();
  // One refusal for each of the two photos. The count of two uploads at the end proves that
  // neither was tried again after the restart.
  await server.disturb({ path: '/upload', status: 413, times: 2 });
  await server.disturb({ method: 'GET', path: `/visit/${visit.resourceId}`, drop: true, times: 99 });
  await executeWithPhotos(visit, 'been.jpg', 'voet.jpg');
  await phone.dispatch(sendFiles());
  expect(phone.state.sync.failedQueueEntries.map(({ queueObject }) => queueObject.file?.fileName)).toEqual([
    'been.jpg',
    'voet.jpg',
  ]);
  // The restart continues from what is on disk, so the refusals have to be written first.
  await phone.whenStored();
  await phone.restart();
  await server.endFaults();
  await phone.unlock();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  expect(stored(visit)!.documents![0]!.attachment).toEqual([]);
  await expectAgreement(visit);
  expect((await readRequests()).filter(({ path }) => path.endsWith('/upload'))).toHaveLength(2);
});

it('removes a refused photo from the list when the next save of the visit sends it after all', async () => {
  const visit = first();
  await server.disturb({ path: '/upload', status: 404 });
  await server.disturb({ method: 'GET', path: `/visit/${visit.resourceId}`, drop: true, times: 99 });
  await executeWithPhotos(visit, 'been.jpg');
  await phone.until(() => phone.state.sync.failedQueueEntries.length === 1);
  await phone.whenStored();
  await phone.restart();
  await server.endFaults();
  // Unlike in the test above, the visit is saved again while it still shows the refused photo.
  // That gives the photo a new upload, and since the single 404 is used up, it succeeds.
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
  // Starting offline makes both refusals arrive during later sending, where no caller is waiting
  // for the error.
  phone.goOffline();
  await executeWithPhotos(first(), 'been.jpg');
  const refusal = { status: 400, body: { uniqueId: 'a1b2', code: 'INVALID', message: 'Jan Peeters 44010590471' } };
  await server.disturb({ path: '/upload', ...refusal });
  await phone.unlock();
  await phone.dispatch(sendFiles());
  phone.goOffline();
  await execute(first());
  await server.disturb({ path: '/execute', ...refusal });
  // The pattern matches a visit's own path but not longer ones such as `/execute`, so reloading
  // the visit is refused as well.
  await server.disturb({ method: 'GET', path: '/visit/[^/]+$', ...refusal });
  await phone.unlock();
  await queueEmpties();
  spies.forEach(spy => spy.mockRestore());
  expect(phone.state.sync.failedQueueEntries).toHaveLength(2);
  // Status, code and `uniqueId` may be logged, as they identify the refusal, but the server's
  // message may not, as it can contain patient data.
  expect(JSON.stringify(logged)).toContain('400 INVALID a1b2');
  expect(JSON.stringify(logged)).not.toMatch(/Peeters|44010590471/);
});
