/*
 * Tests when photo files are deleted and when they have to stay. Each test saves photos with an
 * executed visit and then looks at which files are left, while the network, the disk or the
 * sign-in changes in between. Listeners delete the files after the action, so the tests poll for
 * it instead of checking once.
 */
import { utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { logout } from '#/core/auth/authAsyncThunks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { executeVisit } from '#/data/workList/workListAsyncThunks';
import { sendFiles } from '#/data/outbox/sendFiles';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { localFiles } from '#/device/localFiles.node';
import { randomUUID } from '#/device/uuid.node';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { defaultDocument } from '#/foundation/records/Document';

const { phone } = setupPhone();

/** A file as the camera creates it. */
async function takePhoto() {
  const path = join(tmpdir(), randomUUID());
  writeFileSync(path, 'photo');
  return localFiles.hold(pathToFileURL(path).href);
}

/**
 * Executes the first visit that is still planned, with the photo attached; there has to be one.
 * `unwrap` turns a failed save into a rejection, which the test with the full disk relies on.
 */
const save = (url: string) => {
  const visit = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
  const author = selectUserProfile(phone.state)!.practitionerRole;
  // The size matches the content written above: 'photo' has 5 bytes.
  const attachment = [{ fileId: url, fileName: 'been.jpg', url, contentType: 'image/jpeg', size: 5 }];
  const documents = [{ ...defaultDocument(visit.patient.resourceId, author), title: 'Wonde', attachment }];
  const interventions = visit.interventions.map(each => ({ ...each, status: InterventionStatus.EXECUTED }));
  const visitToExecute = { ...visit, interventions, documents };
  return phone.dispatch(executeVisit({ visitToExecute, originalVisit: visit })).unwrap();
};

const listKept = async () => (await localFiles.listKept()).map(({ address }) => address);

it("deletes the camera's file as soon as the change with a copy of it is stored, and not before", async () => {
  const photo = await takePhoto();
  phone.goOffline();
  // The change can't be stored now, so the camera's file has to stay for the next try.
  phone.isDiskFull = true;
  await expect(save(photo)).rejects.toBeDefined();
  expect(await localFiles.exists(photo)).toBe(true);

  phone.isDiskFull = false;
  await save(photo);
  await expect.poll(() => localFiles.exists(photo)).toBe(false);
  const { documents } = phone.state.sync.queue[0]!;
  expect(await localFiles.exists(documents![0]!.attachment[0]!.url!)).toBe(true);
});

it('signing out deletes all photos but those that a nurse has yet to send after her return', async () => {
  phone.goOffline();
  await save(await takePhoto());
  const unused = await takePhoto();
  await phone.dispatch(logout());
  await expect.poll(() => localFiles.exists(unused)).toBe(false);
  // What is left is the copy that belongs to the unsent visit.
  await expect.poll(listKept).toHaveLength(1);
  const unsent = await listKept();

  await phone.signIn('PNO');
  await phone.goOnline();
  await save(await takePhoto());
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  const kept = await listKept();
  // The first nurse's unsent photo and the one just sent, which is still there until the sign-out.
  expect(kept).toHaveLength(2);
  // As after the phone's clock was set back.
  const later = new Date(Date.now() + 600_000);
  // Dated 10 minutes ahead, the files seem newer than the present; the sent one has to go all the
  // same.
  kept.forEach(address => utimesSync(fileURLToPath(address), later, later));
  await phone.dispatch(logout());
  await expect.poll(listKept).toEqual(unsent);
});

it('keeps the photo of a sent visit while the disk lists it as unsent, as a restart sends it again', async () => {
  phone.goOffline();
  await save(await takePhoto());
  const [photo] = await listKept();
  // Dated 4 hours back, so that the photo doesn't stay merely for being new.
  const morning = new Date(Date.now() - 4 * 3_600_000);
  utimesSync(fileURLToPath(photo!), morning, morning);
  // From here on, sending changes only the state in memory; the disk still lists the photo as
  // unsent.
  phone.isDiskFull = true;
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length + phone.state.sync.unsentFiles.length === 0);
  await phone.dispatch(sendFiles());
  // Brings back the older state from the disk, so the photo is sent a second time and its file
  // must still exist.
  await phone.restart();
  phone.isDiskFull = false;
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length + phone.state.sync.unsentFiles.length === 0);
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
});
