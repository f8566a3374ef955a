/*
 * Checks that what a nurse changes is neither lost nor carried out twice when the connection, the
 * disk, her sign-in or the app itself fails. A typical scenario takes planned visits, goes offline
 * or sets a fault with `server.disturb`, acts through the app's own thunks, and then unlocks,
 * restarts or signs in again so that the queue is sent. The outcome is read from the phone's
 * stored visits and sync state, from the ledger of what the server carried out, and from the
 * requests it received. A repeated request adds to the requests but not to the ledger. A fault
 * must be set before the step that should meet it.
 */
import { describe, expect, it, vi } from 'vitest';
import { TestClient } from '#/server/TestClient';
import { createNurseActions, writePhotos } from '#/test/support/createNurseActions';
import { createRandom } from '#/test/support/createRandom';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState, setAppLock } from '#/core/auth/authActions';
import { getApi } from '#/core/http/clients';
import { selectUserProfile } from '#/core/user/userSelectors';
import { localFiles } from '#/device/localFiles.node';
import { defaultWoundConditionCreateRequest } from '#/foundation/records/WoundCondition';
import type { Visit } from '#/foundation/records/Visit';
import { createWoundCondition } from '#/data/condition/woundConditionAsyncThunks';
import { setConnection } from '#/core/connection/connectionSlice';
import { setApiAuthToken } from '#/core/http/ApiSettings';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { processOnlineSync } from '#/data/dailySync/dailySyncAsyncThunks';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { uploadPhoto } from '#/data/patient/patientPhotoAsyncThunks';
import { VisitAPI } from '#/data/workList/VisitAPI';
import type { ApiVisit } from '#/data/workList/VisitMapper';
import { visitService } from '#/data/workList/visitService';
import { findVisitById, loadVisits, saveVisit } from '#/data/workList/workListAsyncThunks';
import { sendFiles } from './sendFiles';
import { processOfflineQueue } from './syncAsyncThunks';

const { server, phone } = setupPhone();

const {
  stored,
  planned,
  execute,
  addNote,
  executeWithPhotos,
  readLedger,
  readRequests,
  expectAgreement,
  queueEmpties,
} = createNurseActions(server, phone);
/**
 * Keeps the order in which the server acted and drops the prefix, so '/api/visit/7/execute' is
 * compared as '/visit/7/execute'.
 */
const readPaths = async () => (await readLedger()).map(({ path }) => path.replace('/api', ''));

it('sends what was done offline once and in order after a restart', async () => {
  const [first, second] = planned() as [Visit, Visit];
  phone.goOffline();
  const executed = await execute(first);
  await addNote(executed, 'Sleutel bij de buren');
  await execute(second);
  await phone.restart();
  // The phone is still locked and offline here, so this comes from its own disk. The execution and
  // the note each raise the version by one: a visit planned at version 3 is stored at version 5.
  expect(stored(first)).toMatchObject({ status: 'EXECUTED', note: 'Sleutel bij de buren', version: first.version + 2 });

  await phone.unlock();
  expect(await readPaths()).toEqual([
    `/visit/${first.resourceId}/execute`,
    `/visit/${first.resourceId}`,
    `/visit/${second.resourceId}/execute`,
  ]);
  expect(selectCanPerformOnline(phone.state)).toBe(true);
  await expectAgreement(first, second);
});

it('no saved note is lost when the app is killed at any moment, and the visit shows the last one', async () => {
  const random = createRandom();
  const visits = planned().slice(0, 3);
  // Nothing is sent in this test, so the queue keeps the changes of earlier rounds and a confirmed
  // note can be looked up in it after the restart.
  phone.goOffline();
  for (let kill = 0; kill < 12; kill++) {
    // Holds, per visit, the last note whose saving had finished before the kill. Only these are
    // promised to the nurse; a note that was still being written may or may not survive.
    const confirmed = new Map<string, string>();
    let isKilled = false;
    const work = (async () => {
      for (let count = 0; !isKilled; count++) {
        const visit = stored(visits[count % 3]!)!;
        const note = `${kill}.${count}`;
        await addNote(visit, note);
        // The kill can come while `addNote` is awaited. Without this second look at the flag, a
        // note that finished only after the kill would count as confirmed.
        if (!isKilled) {
          confirmed.set(visit.resourceId, note);
        }
      }
    })();
    // The work does not stop by itself, so the timer picks the moment of the kill. If saving a
    // note fails before that, the race rejects and the test fails.
    await Promise.race([work, new Promise(resolve => setTimeout(resolve, random() * 25))]);
    isKilled = true;
    await phone.restart();
    const { queue } = phone.state.sync;
    for (const [resourceId, note] of confirmed) {
      // The newest queued change can be later than the confirmed note. If '2.3' was confirmed and
      // '2.6', for the same visit, was just being saved, the disk may already hold '2.6'. The
      // visit is therefore compared with the last change in the queue, while the confirmed note
      // only has to be somewhere in it.
      const last = queue.findLast(change => change.resourceId === resourceId);
      const notes = queue.map(({ request }) => (request.body as Visit).note);
      expect(notes).toContain(note);
      expect(stored({ resourceId } as Visit)!.note).toBe((last!.request.body as Visit).note);
    }
  }
});

it('a change made offline fails and is taken back when the disk is full', async () => {
  const visit = planned()[0]!;
  phone.goOffline();
  phone.isDiskFull = true;
  await expect(execute(visit)).rejects.toThrow('disk is full');
  expect(phone.state.sync.queue).toEqual([]);
  // The comparison covers the whole visit, so a raised version or a changed status that stayed
  // behind would fail here too.
  expect(stored(visit)).toEqual(visit);
});

it('sends what an earlier version of the app had queued', async () => {
  const visits = planned().slice(0, 2);
  phone.goOffline();
  for (const visit of visits) {
    await execute(visit);
  }
  // The app has to be dead before its disk is rewritten, and is opened again only afterwards, so
  // that it reads the changed data.
  phone.kill();
  // Whatever object has a `request` is taken for a queued change and loses its `id`, because
  // `JSON.stringify` leaves out properties that are undefined. The app must still send both
  // changes, and send them once.
  await phone.rewriteDisk(({ value }) =>
    JSON.stringify(JSON.parse(value, (_, part) => (part?.request ? { ...part, id: undefined } : part))),
  );
  await phone.open();
  await phone.unlock();
  expect(await readLedger()).toHaveLength(2);
  await expectAgreement(...visits);
});

describe('after a lost answer', () => {
  it('a change made online is sent again from the queue, and carried out once', async () => {
    const visit = planned()[0]!;
    // With `acts` the server carries out the execution, but the phone gets a 504 and cannot know
    // that. The nurse still sees the visit as executed, and the change waits in the queue. The
    // repeat must not add a second line to the ledger.
    await server.disturb({ path: '/execute', acts: true, status: 504 });
    expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
    expect(phone.state.sync.queue).toHaveLength(1);
    await phone.dispatch(processOfflineQueue());
    expect(await readPaths()).toEqual([`/visit/${visit.resourceId}/execute`]);
    await expectAgreement(visit);
  });

  it('a change counts as saved when the server refuses it but already has it', async () => {
    const visit = planned()[0]!;
    phone.goOffline();
    await execute(visit);
    // The server executes the visit and answers 409 all the same. Going by the status alone would
    // list the change as refused although the server has it.
    await server.disturb({ path: '/execute', acts: true, status: 409 });
    await phone.unlock();
    expect(phone.state.sync.failedQueueEntries).toEqual([]);
    await expectAgreement(visit);
  });

  it('an app that was killed while it sent the queue sends the change again with the same key', async () => {
    const [first, second] = planned() as [Visit, Visit];
    phone.goOffline();
    await execute(first);
    await execute(second);
    await server.disturb({ path: '/execute', hold: true });
    // Not awaited, because the unlock cannot finish sending while the answer is held. `untilHit`
    // then makes sure that the request has arrived before the app is restarted.
    void phone.unlock();
    await server.untilHit();
    await phone.restart();
    await server.endFaults();
    await phone.unlock();
    const keys = (await readRequests()).map(({ key }) => key);
    // The three requests are the first execution, its repeat after the restart, and the second
    // execution. The repeat reuses its key, which leaves two different keys and two acts in the
    // ledger.
    expect(keys).toHaveLength(3);
    expect(new Set(keys).size).toBe(2);
    expect(await readLedger()).toHaveLength(2);
    await expectAgreement(first, second);
  });
});

it('a repeated change is not listed as refused when the server still shows the old version of the visit', async () => {
  const visit = planned()[0]!;
  const path = `/visit/${visit.resourceId}`;
  // Read before the execution, so that it can be served later as an outdated answer.
  const old = (await getApi().get<ApiVisit>(path)).data;
  await server.control('PUT', 'keys', { forgets: true });
  await server.disturb({ path: '/execute', acts: true, status: 504 });
  await server.disturb({ method: 'GET', path, status: 200, body: old });
  await execute(visit);
  await phone.dispatch(processOfflineQueue());
  // The repeat cannot be confirmed as long as the server shows the old version, so the change has
  // to stay in the queue. Listing it as refused would tell the nurse that an execution failed
  // which the server has in fact carried out.
  expect(phone.state.sync).toMatchObject({ queue: [{}], failedQueueEntries: [] });
  await queueEmpties();
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  await expectAgreement(visit);
});

it("sends a nurse's changes although a request of the previous nurse is still running", async () => {
  const [visit] = planned() as [Visit];
  phone.goOffline();
  await execute(visit);
  // The fault is limited to this user. Otherwise the execution of the next nurse would be held as
  // well, and the test could not show that her queue moves on independently.
  await server.disturb({ path: '/execute', user: 'MVE', hold: true });
  void phone.unlock();
  await server.untilHit();
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  await execute(planned()[0]!);
  expect((await readLedger()).map(({ user }) => user)).toEqual(['MVE', 'PNO']);
  phone.dispatch(resetAuthState());
  await phone.signIn('MVE');
  await queueEmpties();
  // The execution of the first nurse was already in the ledger while its answer was held. Sending
  // it again after her return must not add a third line.
  expect(await readLedger()).toHaveLength(2);
  await expectAgreement(visit);
});

it('a visit that was being executed when the phone died is executed once, and a later note is sent too', async () => {
  const visit = planned()[0]!;
  await server.disturb({ path: '/execute', hold: true });
  // The phone dies before the answer comes, so this promise may reject later. The empty catch
  // keeps that from failing the test as an unhandled rejection.
  void execute(visit).catch(() => undefined);
  // Waits until the server has acted, so that the phone dies between the act and its answer. A
  // restart before this point would test a request that never arrived.
  await expect.poll(readLedger).toHaveLength(1);
  await phone.restart();
  await server.endFaults();
  await addNote(stored(visit)!, 'Sleutel bij de buren');
  await phone.unlock();
  expect(await readPaths()).toEqual([`/visit/${visit.resourceId}/execute`, `/visit/${visit.resourceId}`]);
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  await expectAgreement(visit);
});

it.each([500, 503])('loses no change while the server answers with status %i', async status => {
  const visits = planned().slice(0, 4);
  phone.goOffline();
  for (const visit of visits) {
    await execute(visit);
  }
  await server.disturb({ path: '/execute', times: 99, status });
  await phone.unlock();
  // The empty objects match whatever change is there, so this checks only that all four are still
  // queued and that none was given up.
  expect(phone.state.sync).toMatchObject({ queue: visits.map(() => ({})), failedQueueEntries: [] });
  await server.endFaults();
  await phone.until(() => selectCanPerformOnline(phone.state));
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  expect(await readLedger()).toHaveLength(visits.length);
  await expectAgreement(...visits);
});

it('sends each change once when several unlocks start to send the queue', async () => {
  phone.goOffline();
  const visits = planned().slice(0, 4);
  for (const visit of visits) {
    await execute(visit);
  }
  await server.disturb({ path: '/execute', times: 4, delay: 50 });
  const unlocks = [phone.unlock(), phone.unlock()];
  // The connection may go only once sending has begun; otherwise the unlocks would find the phone
  // offline and there would be no overlapping runs to test.
  await phone.until(() => Boolean(phone.state.sync.processingQueue));
  phone.goOffline();
  await Promise.all([...unlocks, phone.unlock()]);
  await queueEmpties();
  // Counts requests and not ledger lines, because the ledger would hide a change that was sent
  // twice with the same key.
  expect(await readRequests()).toHaveLength(4);
});

it('lists a refused execution with the later note as one, and shows the visit as the coordinator left it', async () => {
  const [refused, other] = planned() as [Visit, Visit];
  phone.goOffline();
  await addNote(await execute(refused), 'Wondje verzorgd');
  await execute(other);
  const coordinator = await TestClient.signIn(server.url, 'JDE');
  const changes = { note: 'Graag later komen', exceptionalEventType: 'CARE_INSTITUTION' };
  // The coordinator changes the visit on the server while the nurse is offline. Her execution is
  // based on the older version and will be refused with 409.
  await coordinator.change(`/api/visit/${refused.resourceId}`, changes);

  await phone.unlock();
  // The note depends on the refused execution, so the nurse sees one entry, with the action of the
  // execution and the text she entered last.
  expect(phone.state.sync.failedQueueEntries).toMatchObject([
    { queueObject: { action: 'EXECUTE_VISIT' }, entered: { note: 'Wondje verzorgd' } },
  ]);
  expect(stored(refused)).toMatchObject({ status: 'PLANNED', note: 'Graag later komen' });
  expect(stored(other)).toMatchObject({ status: 'EXECUTED' });
  await expectAgreement(refused, other);

  await phone.until(() => phone.state.sync.offlineReport === undefined);
  const [counts, failures] = (await server.readRequests())
    .filter(({ path }) => /^\/offlineReport(\/failed)?$/.test(path))
    .slice(-2);
  // The report counts changes, not entries in the list: the execution and the note of the refused
  // visit failed and the other execution succeeded, so 2 + 1 = 3 were processed.
  expect(counts?.body).toEqual({ succeededCount: 1, invalidCount: 0, failedCount: 2, processedCount: 3 });
  expect(failures?.body).toEqual([
    expect.objectContaining({ action: 'EXECUTE_VISIT', errorResponse: expect.objectContaining({ status: 409 }) }),
    expect.objectContaining({ action: 'UPDATE_VISIT' }),
  ]);
  expect(JSON.stringify(failures?.body)).not.toContain('"documents":[{"attachment');
});

it("keeps a nurse's unsent changes for her return when another nurse signs in", async () => {
  const [first, second] = planned() as [Visit, Visit];
  phone.goOffline();
  await execute(first);
  await execute(second);
  // The first execution passes and later ones get 401, so the nurse leaves with one change sent
  // and one unsent.
  await server.disturb({ path: '/execute', skip: 1, times: 9, status: 401 });
  await phone.unlock();
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  expect(phone.state.sync.queue).toEqual([]);
  expect(await readPaths()).toEqual([`/visit/${first.resourceId}/execute`]);

  await server.endFaults();
  // Keeps the second change unsent while the day is loaded. The server still has that visit as
  // planned, and the loaded day must not cover the execution that waits on the phone.
  await server.disturb({ path: '/execute', times: 9, status: 503 });
  phone.dispatch(resetAuthState());
  await phone.signIn('MVE');
  const executorId = selectUserProfile(phone.state)!.practitionerRole.resourceId;
  await phone.dispatch(loadVisits({ executorId, date: second.date })).unwrap();
  expect(stored(second)).toMatchObject({ status: 'EXECUTED' });

  await server.endFaults();
  await phone.unlock();
  await queueEmpties();
  expect((await readLedger()).map(({ user }) => user)).toEqual(['MVE', 'MVE']);
  await expectAgreement(first, second);
});

// The two cases differ in the file call during which the nurses change and in what becomes of the
// change: the portrait is set aside in `heldQueues`, while nothing is held for the visit. Either
// way the caller gets `CANCELLED` and no request goes out.
it.each([
  { wait: 'keep', of: 'visit', isHeld: false, start: () => executeWithPhotos(planned()[0]!, 'been.jpg') },
  {
    wait: 'exists',
    of: 'portrait',
    isHeld: true,
    start: () =>
      phone
        .dispatch(uploadPhoto({ photo: writePhotos('portret.jpg')[0]!.url, patient: planned()[0]!.patient }))
        .unwrap(),
  },
] as const)(
  'when another nurse signs in while a file is being read, the $of is not sent in her name',
  async ({ wait, isHeld, start }) => {
    const original = localFiles[wait];
    // The other nurse signs in inside the file call, so the thunk began under one nurse and
    // continues under another. The real function runs afterwards, so only the change of nurse can
    // stop the thunk.
    const waiting = vi.spyOn(localFiles, wait).mockImplementationOnce(async address => {
      phone.dispatch(resetAuthState());
      await phone.signIn('PNO');
      return original(address) as Promise<never>;
    });
    await expect(start()).rejects.toMatchObject({ reason: 'CANCELLED' });
    waiting.mockRestore();
    expect(await readRequests()).toEqual([]);
    expect(phone.state.sync).toMatchObject({ queue: [], sending: [] });
    expect(phone.state.heldQueues.queues).toHaveLength(isHeld ? 1 : 0);
  },
);

it('keeps what a nurse saves when her sign-in has expired, and sends it once she is back', async () => {
  const visit = planned()[0]!;
  await server.control('POST', 'expire', { refreshToken: true });
  expect(await execute(visit)).toMatchObject({ status: 'EXECUTED' });
  expect(phone.state.auth.loginData).toBeUndefined();
  await phone.signIn('PNO');
  expect(await readLedger()).toEqual([]);
  phone.dispatch(resetAuthState());
  await phone.signIn('MVE');
  await queueEmpties();
  expect((await readLedger()).map(({ user }) => user)).toEqual(['MVE']);
  await expectAgreement(visit);
});

it('a change made while the queue is being sent follows right after it, and older lists are forgotten', async () => {
  const [first, second] = planned() as [Visit, Visit];
  // Fills the query cache, so that the empty `queries` at the end proves that an older list was
  // dropped after the queue was sent.
  await phone.dispatch(visitService.endpoints.findCounts.initiate({ date: first.date, executorId: 'MVE' }));
  phone.goOffline();
  await execute(first);
  await server.disturb({ path: '/execute', hold: true });
  const unlocked = phone.unlock();
  await server.untilHit();
  // Joins the queue while the first request is still held. Only the first unlock is awaited
  // afterwards, so that same run has to send this change too.
  await execute(second);
  await server.endFaults();
  await unlocked;
  expect(selectCanPerformOnline(phone.state)).toBe(true);
  expect(await readPaths()).toEqual([`/visit/${first.resourceId}/execute`, `/visit/${second.resourceId}/execute`]);
  expect(phone.state.visitService.queries).toEqual({});
});

it('keeps unsent changes on the screen while the day is loaded again', async () => {
  const visit = planned()[0]!;
  phone.goOffline();
  await execute(visit);
  phone.dispatch(setAppLock(true));
  await server.disturb({ path: '/execute', times: 9, status: 503 });
  await phone.unlock();
  const executorId = selectUserProfile(phone.state)!.practitionerRole.resourceId;
  await phone.dispatch(loadVisits({ executorId, date: visit.date })).unwrap();
  await phone.dispatch(processOnlineSync(true));
  // The server still has the old version, as its executions are answered with 503. Neither loading
  // the day nor the daily sync may put that version over the local one, which is one higher.
  expect(stored(visit)).toMatchObject({ status: 'EXECUTED', version: visit.version + 1 });
});

it('removes a refused wound from its visit, also from the unsent change of that visit', async () => {
  const visit = planned().find(({ interventions }) => interventions.some(each => each.carePlanResourceId))!;
  const { carePlanResourceId = '' } = visit.interventions.find(each => each.carePlanResourceId)!;
  phone.goOffline();
  const wound = await phone
    .dispatch(
      createWoundCondition({
        ...defaultWoundConditionCreateRequest(carePlanResourceId, visit.patient.resourceId),
        identification: { codeText: 'Decubitus' },
        location: { codeText: 'Hiel' },
      }),
    )
    .unwrap();
  const linked = stored(visit)!;
  const interventions = linked.interventions.map(each => ({ ...each, woundConditionResourceId: wound.resourceId }));
  await phone.dispatch(saveVisit({ ...linked, interventions })).unwrap();
  await server.disturb({ path: '/woundCondition', status: 403 });
  await phone.unlock();
  expect(phone.state.sync.failedQueueEntries).toHaveLength(1);
  // Searches the whole visit as text, so a reference to the refused wound fails the test wherever
  // it was left.
  expect(JSON.stringify(stored(visit))).not.toContain(wound.resourceId);
  await expectAgreement(visit);
});

it('what was being sent when the app ended is sent while the phone is still locked', async () => {
  await server.disturb({ path: '/execute', status: 503, hold: true });
  void execute(planned()[0]!);
  await server.untilHit();
  phone.kill();
  // This setting is cleared by hand so that the opened app has to manage without the token that
  // the previous run had set.
  setApiAuthToken(undefined);
  await phone.open();
  await server.endFaults();
  phone.dispatch(setConnection(true));
  await queueEmpties();
  expect(phone.state.auth.locked).toBe(true);
  expect(await readLedger()).toHaveLength(1);
});

it('after a restart, an executed visit is still shown as executed, and its unsent photo is sent', async () => {
  const visit = planned()[0]!;
  await server.disturb({ path: '/upload', status: 503, times: 9 });
  await executeWithPhotos(visit, 'been.jpg');
  await phone.restart();
  expect(stored(visit)).toMatchObject({ status: 'EXECUTED' });
  await server.endFaults();
  await phone.unlock();
  await phone.dispatch(sendFiles());
  expect(stored(visit)!.documents![0]!.attachment).toHaveLength(1);
  await expectAgreement(visit);
});

it('after a restart, the visit of a sent photo is loaded again, and the photo is not sent twice', async () => {
  const visit = planned()[0]!;
  // The upload succeeds but reading the visit afterwards fails, so the phone knows that the photo
  // was sent without having the visit that contains it.
  await server.disturb({ method: 'GET', path: `/visit/${visit.resourceId}`, drop: true, times: 9 });
  await executeWithPhotos(visit, 'been.jpg');
  await phone.dispatch(sendFiles());
  // The phone must have stored that the photo was sent before it restarts; otherwise a second
  // upload could simply come from an outdated disk.
  await phone.whenStored();
  await phone.restart();
  await server.endFaults();
  await phone.unlock();
  await phone.dispatch(sendFiles());
  await expectAgreement(visit);
  expect((await readLedger()).filter(({ path }) => path.endsWith('/upload'))).toHaveLength(1);
});

it('a photo that is sent during the daily sync is in its visit afterwards, once', async () => {
  const visit = planned()[0]!;
  await server.disturb({ path: '/upload', status: 503, times: 2 });
  await executeWithPhotos(visit, 'been.jpg');
  await phone.dispatch(sendFiles());
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  phone.dispatch(resetAuthState());
  await server.disturb({ method: 'POST', path: '/api/sync', times: 9, hold: true });
  const signedIn = phone.signIn('MVE');
  await server.untilHit(3);
  await phone.dispatch(sendFiles());
  await server.endFaults();
  await signedIn;
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  expect(stored(visit)!.documents![0]!.attachment).toHaveLength(1);
  await expectAgreement(visit);
});

it('keeps a note that the nurse saves while the visit is loaded again after its photo was sent', async () => {
  const visit = planned()[0]!;
  await server.disturb({ method: 'GET', path: `/visit/${visit.resourceId}`, hold: true });
  await executeWithPhotos(visit, 'been.jpg');
  await server.untilHit();
  await phone.dispatch(findVisitById({ visitResourceId: visit.resourceId }));
  // The read that followed the upload is still held. Its answer arrives after this note was saved
  // and must not replace it.
  await addNote(stored(visit)!, 'Sleutel bij de buren');
  await server.endFaults();
  await phone.dispatch(sendFiles());
  expect(stored(visit)).toMatchObject({ note: 'Sleutel bij de buren' });
  await expectAgreement(visit);
});

it('a photo stays in the visit when the nurse saves a form that she opened before the photo was sent', async () => {
  const form = await executeWithPhotos(planned()[0]!, 'been.jpg');
  await phone.dispatch(sendFiles());
  // Removes the local copies, so the older form refers to a file that can no longer be uploaded.
  // Saving it must keep the photo that the server already has.
  for (const { address } of await localFiles.listKept()) {
    await localFiles.remove(address);
  }
  await addNote(form, 'Wondje verzorgd');
  await phone.dispatch(sendFiles());
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  expect((await VisitAPI.findById(form.resourceId)).documents![0]!.attachment).toHaveLength(1);
});

it('does not bring back a photo that was removed during its upload', async () => {
  const visit = planned()[0]!;
  // Taken before the spy is installed, because the mock calls the real upload itself.
  const { upload } = DocumentAPI;
  const started = Promise.withResolvers<void>();
  const saved = Promise.withResolvers<void>();
  const uploading = vi.spyOn(DocumentAPI, 'upload').mockImplementationOnce(async (...file) => {
    started.resolve();
    await saved.promise;
    await upload(...file);
  });
  const executed = await executeWithPhotos(visit, 'been.jpg', 'voet.jpg');
  await started.promise;
  // Drops the first attachment, 'been.jpg', while its upload waits for `saved`. The upload reaches
  // the server after the removal, and still only 'voet.jpg' may remain.
  const documents = executed.documents!.map(each => ({ ...each, attachment: each.attachment.slice(1) }));
  await phone.dispatch(saveVisit({ ...executed, documents })).unwrap();
  saved.resolve();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  uploading.mockRestore();
  expect(stored(visit)!.documents![0]!.attachment.map(({ fileName }) => fileName)).toEqual(['voet.jpg']);
  await expectAgreement(visit);
});

it('a photo is sent once when the day is loaded with it before its upload is answered', async () => {
  const visit = planned()[0]!;
  await server.disturb({ path: '/upload', hold: true });
  await executeWithPhotos(visit, 'been.jpg');
  await server.untilHit();
  const executorId = selectUserProfile(phone.state)!.practitionerRole.resourceId!;
  await phone.dispatch(loadVisits({ executorId, date: visit.date }));
  // The server already has the photo, while the phone still counts its own copy as unsent. The two
  // must be recognised as one photo.
  expect(stored(visit)!.documents![0]!.attachment).toHaveLength(1);
  await addNote(stored(visit)!, 'Sleutel bij de buren');
  await server.endFaults();
  await phone.dispatch(sendFiles());
  await expectAgreement(visit);
  expect((await readRequests()).filter(({ path }) => path.endsWith('/upload'))).toHaveLength(1);
});

it('each document is there once when a visit is accepted while the nurse adds a photo to it', async () => {
  const visit = planned()[0]!;
  phone.goOffline();
  const executed = await executeWithPhotos(visit, 'been.jpg');
  const keep = localFiles.keep;
  const copying = vi.spyOn(localFiles, 'keep').mockImplementation(async address => {
    await queueEmpties();
    return keep(address);
  });
  const [photo] = writePhotos('voet.jpg');
  const second = { ...executed.documents![0]!, title: 'Voet', attachment: [photo!] };
  // Must not be awaited before the unlock: copying the photo waits for the queue to empty, and the
  // unlock is what sends the queue. Awaiting it here would leave both waiting for each other.
  const saving = phone.dispatch(saveVisit({ ...executed, documents: [...executed.documents!, second] })).unwrap();
  await phone.unlock();
  await saving;
  copying.mockRestore();
  await phone.unlock();
  await phone.dispatch(sendFiles());
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  expect(stored(visit)!.documents!.map(({ attachment }) => attachment.length)).toEqual([1, 1]);
  await expectAgreement(visit);
});

it('lists the photos whose files have disappeared from the phone, and sends everything else', async () => {
  const [visit, other] = planned() as [Visit, Visit];
  phone.goOffline();
  await executeWithPhotos(visit, 'been.jpg', 'voet.jpg');
  const [photo] = writePhotos('portret.jpg');
  await phone.dispatch(uploadPhoto({ photo: photo!.url, patient: other.patient })).unwrap();
  await executeWithPhotos(other, 'arm.jpg');
  // The queue has the order in which the nurse worked: the first visit with two photos, the
  // portrait, then the other visit. The indexes below rely on it.
  const { documents } = phone.state.sync.queue[0]!;
  await localFiles.remove(documents![0]!.attachment[0]!.url!);
  await localFiles.remove(phone.state.sync.queue[1]!.filePath!);
  await localFiles.remove(phone.state.sync.queue[2]!.documents![0]!.attachment[0]!.url!);
  await phone.unlock();
  await phone.dispatch(sendFiles());
  expect(phone.state.sync).toMatchObject({ queue: [], unsentFiles: [] });
  // Both executions are accepted without their missing files. The lost visit photos are listed as
  // visit updates, and 'voet.jpg' is still sent although it was saved together with a lost one.
  expect(phone.state.sync.failedQueueEntries.map(({ queueObject }) => queueObject.action)).toEqual([
    'UPLOAD_PATIENT_PHOTO',
    'UPDATE_VISIT',
    'UPDATE_VISIT',
  ]);
  expect(stored(other)!.documents).toEqual([]);
  expect(stored(visit)!.documents![0]!.attachment.map(({ fileName }) => fileName)).toEqual(['voet.jpg']);
  await expectAgreement(visit, other);
});

it.each(['the execution', 'a read'])(
  'keeps acts and photos although the answer to %s has null in place of its lists',
  async answered => {
    const visit = planned()[0]!;
    const path = `/visit/${visit.resourceId}`;
    const disturb = async (method: string, change: object) => {
      const { data } = await getApi().get<ApiVisit>(path);
      const body = { ...data, ...change, interventions: null, documents: null };
      await server.disturb({ method, path, status: 200, acts: true, body });
    };
    if (answered === 'the execution') {
      // This fault has to be ready before the execution and shows its result, status and raised
      // version, with null in place of both lists. The phone must keep its own lists then, or the
      // next note would send the visit without them.
      await disturb('POST', { status: 'EXECUTED', version: visit.version + 1 });
    }
    await executeWithPhotos(visit, 'been.jpg');
    await phone.unlock();
    await phone.dispatch(sendFiles());
    if (answered === 'a read') {
      await disturb('GET', {});
      await phone.dispatch(findVisitById({ visitResourceId: visit.resourceId }));
    }
    await addNote(stored(visit)!, 'Sleutel bij de buren');
    expect(phone.state.sync.failedQueueEntries).toEqual([]);
    const { interventions, documents } = await VisitAPI.findById(visit.resourceId);
    expect(interventions).toHaveLength(visit.interventions.length);
    expect(documents!.map(({ attachment }) => attachment.length)).toEqual([1]);
    // Another server may take a missing list for an empty one.
    const note = (await readRequests()).findLast(request => request.path.endsWith(path));
    expect(note?.body).toMatchObject({ documents: [{}] });
  },
);

it.each([
  ['whose answer was lost', { acts: true, status: 504 }],
  ["that something else has answered in the server's place", { status: 200, body: { message: 'maintenance' } }],
])('of two photos, only the one %s is sent again, with the same key', async (_, fault) => {
  const visit = planned()[0]!;
  phone.goOffline();
  await executeWithPhotos(visit, 'been.jpg', 'voet.jpg');
  // The first upload passes and the second meets the fault. In the second case the status is 200
  // but the body is not the server's, so the status alone must not count as proof that the photo
  // was saved.
  await server.disturb({ path: '/upload', skip: 1, ...fault });
  await phone.unlock();
  await phone.dispatch(sendFiles());
  expect(selectCanPerformOnline(phone.state)).toBe(true);
  await phone.unlock();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  const uploads = (await readRequests()).filter(({ path }) => path.endsWith('/upload'));
  expect(uploads).toHaveLength(3);
  // Of the three uploads, the first photo took one and the second photo two. The last two must
  // share a key, so that the server can recognise the repeat if it saved the photo the first time.
  expect(uploads[2]!.key).toBe(uploads[1]!.key);
  await phone.until(() => stored(visit)?.documents?.[0]?.attachment.length === 2);
  await expectAgreement(visit);
});
