/*
 * Runs a simulated phone against a test server and checks that changes to visits end up the same
 * in both. A test dispatches worklist actions on the phone, often while `server.disturb` holds,
 * drops or refuses chosen requests, and then compares the phone's state with what the server
 * stored and with the writes it received. `untilHit` waits until the disturbed requests have
 * arrived and `endFaults` lets them go, so a change made between those two calls falls in the
 * middle of a read. Phone and server are shared through `setupPhone`, and the expected versions
 * count from the seeded visits.
 */
import { expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { TestClient } from '#/server/TestClient';
import { setupPhone } from '#/test/support/setupPhone';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import { defaultDocument } from '#/foundation/records/Document';
import {
  defaultVisitCreateRequest,
  executeVisitValidation,
  visitValidation,
  type Visit,
} from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { processOnlineSync } from '#/data/dailySync/dailySyncAsyncThunks';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import { keepInput } from '#/data/keptForms/keptFormsSlice';
import { sendFiles } from '#/data/outbox/sendFiles';
import { processOfflineQueue } from '#/data/outbox/syncAsyncThunks';
import { updatePatient } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { VisitAPI } from './VisitAPI';
import { keepDraft, setActiveVisitResourceId } from './visitSlice';
import { deleteVisits, updateVisit } from './workListActions';
import {
  cancelVisit,
  createVisit,
  deleteVisit,
  executeVisit,
  findVisitById,
  loadVisits,
  mergeVisit,
  resetVisit,
  saveVisit,
} from './workListAsyncThunks';
import { selectAllVisits, selectVisit, selectVisitsOfDay } from './workListSelectors';

/**
 * A seeded visit is identified by its day offset, its time and its patient. When one of these
 * changes in the seed, the constants below no longer match a visit and `get` throws.
 */
const { GODELIEVE_PEETERS, JOZEF_PEETERS, DESMET, MAES } = namedPatients(new Clock());
const PLANNED = seedVisitId(0, '07:50', GODELIEVE_PEETERS);
const PLANNED_TOO = seedVisitId(0, '09:30', DESMET);
const EXECUTED = seedVisitId(0, '07:30', JOZEF_PEETERS);
/**
 * A fixed id for an act, so that two attempts to merge the same new visit carry the same act and
 * the result can show whether it was added once or twice.
 */
const NEW_ACT = 'b7a1c9e2-3f60-4c0e-9d55-0d5a3c1e7f21';
const CANCELLED = seedVisitId(0, '13:30', MAES);

const TODAY = DateFormatter.formatToInternationalDate();
const TOMORROW = DateFormatter.formatToInternationalDate(DateUtil.getNextDay(new Date()));
const PHOTO = 'data:image/jpeg;base64,/9j/4AAQSkZJRg==';

/**
 * The tests expect version 2 after one change and 3 after two, which holds only when a test begins
 * with the visits as they were seeded, at version 1.
 */
const { server, phone } = setupPhone();

/**
 * Gives undefined for a visit that the phone doesn't hold, for tests that expect it to be gone.
 * Where the visit must be there, `get` throws with the id instead.
 */
const find = (visitResourceId: string) => selectVisit(phone.state, { visitResourceId });
const get = (visitResourceId: string): Visit => {
  const visit = find(visitResourceId);
  if (!visit) {
    throw new Error(`The phone doesn't hold visit ${visitResourceId}`);
  }
  return visit;
};
/**
 * Lists the writes to visits and the uploads of files as short strings: a POST to /api/visit/merge
 * becomes "POST /visit/merge". Uploads are matched by the end of their path because they are sent
 * under the patient, not under the visit. Other changes to a patient are left out.
 */
const writes = async () =>
  (await server.readLedger())
    .filter(({ path }) => path.startsWith('/api/visit') || path.endsWith('/upload'))
    .map(({ method, path }) => `${method} ${path.replace(/^\/api/, '')}`);
/**
 * A function and not a constant, because the profile has to be read from the phone's state at the
 * time of the call. It throws when no profile is loaded.
 */
const nurse = () => phone.state.user.userProfile!.practitionerRole;

/**
 * Photos are uploaded apart from their visit, so being able to work online isn't enough: the list
 * of unsent files must be empty too before the server's copy can be compared.
 */
const allSent = () =>
  phone.until(() => selectCanPerformOnline(phone.state) && phone.state.sync.unsentFiles.length === 0);

/**
 * Marks only the acts as executed, as the nurse does in the form. The visit keeps its own status,
 * which has to come from executing it.
 */
const executed = (visit: Visit): Visit => ({
  ...visit,
  interventions: visit.interventions.map(intervention => ({ ...intervention, status: InterventionStatus.EXECUTED })),
});

/**
 * Each call adds a new document with one file, so nesting two calls gives two documents and
 * `filesOf` shows [['a.jpeg'], ['b.jpeg']]. To get a second file in the same document, use
 * `withSecondPhoto`.
 */
const withPhoto = (visit: Visit, fileId = 'photo'): Visit => ({
  ...visit,
  documents: [
    ...(visit.documents ?? []),
    {
      ...defaultDocument(visit.patient.resourceId, nurse()),
      title: fileId,
      visitResourceId: visit.resourceId,
      attachment: [{ fileId, fileName: `${fileId}.jpeg`, contentType: 'image/jpeg', url: PHOTO }],
    },
  ],
});

/**
 * One inner list for each document, so the result shows which files belong together. A document
 * whose files are removed gives an empty inner list, no documents give an empty outer list, and a
 * visit without a list gives undefined.
 */
const filesOf = (visit?: Visit) =>
  visit?.documents?.map(({ attachment }) => attachment.map(({ fileName }) => fileName));

/**
 * Each row holds a visit, the change made to it, the fields that must then be visible and the one
 * request that the server should receive. A row runs both online and offline, so it can't count on
 * an answer from the server.
 */
const changes = [
  {
    name: 'saves a visit',
    id: PLANNED,
    change: (visit: Visit) => phone.dispatch(saveVisit({ ...visit, note: 'Sleutel bij de buren' })),
    shown: { status: 'PLANNED', note: 'Sleutel bij de buren', version: 2 },
    write: `PUT /visit/${PLANNED}`,
  },
  {
    name: 'executes a visit',
    id: PLANNED,
    // The visit is one of today, so its execution time is the moment of the test. Only the date at
    // its start can be checked.
    change: (visit: Visit) => phone.dispatch(executeVisit({ visitToExecute: executed(visit), originalVisit: visit })),
    shown: { status: 'EXECUTED', version: 2, executionDateTime: expect.stringContaining(`${TODAY}T`) },
    write: `POST /visit/${PLANNED}/execute`,
  },
  {
    name: 'cancels a visit',
    id: PLANNED,
    change: (visit: Visit) => phone.dispatch(cancelVisit({ visit, reason: 'Bij de kapper' })),
    shown: { status: 'CANCELLED', statusReasonCodeText: 'Bij de kapper', version: 2 },
    write: `POST /visit/${PLANNED}/cancel`,
  },
  {
    name: 'gives another reason for a cancelled visit',
    id: CANCELLED,
    // The visit is cancelled already, so the new reason goes out as an ordinary update by PUT
    // instead of a second cancellation. The text isn't a listed reason, which is why the codes
    // stay empty and the text itself is kept.
    change: (visit: Visit) => phone.dispatch(cancelVisit({ visit, reason: 'Bij de kapper' })),
    shown: { status: 'CANCELLED', statusReasonCodes: [], statusReasonCodeText: 'Bij de kapper', version: 2 },
    write: `PUT /visit/${CANCELLED}`,
  },
  {
    name: 'resets a visit',
    id: EXECUTED,
    change: (visit: Visit) => phone.dispatch(resetVisit(visit)),
    shown: { status: 'PLANNED', documents: [], version: 2 },
    write: `POST /visit/${EXECUTED}/reset`,
  },
];

// Five changes in two situations make ten tests.
it.each(
  changes.flatMap(each => [
    { ...each, where: 'online' },
    { ...each, where: 'offline' },
  ]),
)('$name $where, and phone and server agree', async ({ id, change, shown, write, where }) => {
  if (where === 'offline') {
    phone.goOffline();
  }
  // At this point an offline phone has sent nothing, so the result of the action and the visit in
  // the store must already look as the server will make them, including the raised version.
  expect(await change(get(id)).unwrap()).toMatchObject(shown);
  expect(get(id)).toMatchObject(shown);
  await phone.goOnline();
  await allSent();
  // Exactly one write, also after going online: an online change must not be sent again, and an
  // offline one must not get lost. After that the whole record is compared, not only the fields in
  // `shown`.
  expect(await writes()).toEqual([write]);
  expect(get(id)).toEqual(await VisitAPI.findById(id));
  expect(get(id)).toMatchObject(shown);
});

/**
 * Because of `unwrap`, a failed read ends the test with its error instead of leaving an old list
 * that might happen to satisfy the checks. One day takes three requests, hence the threes in the
 * tests that hold it.
 */
const readDay = (date: string) => phone.dispatch(loadVisits({ executorId: nurse().resourceId, date })).unwrap();

it('a visit that is deleted while its day is being read does not come back', async () => {
  await server.disturb({ path: '/api/visit\\?', hold: true, times: 3 });
  const reading = readDay(TODAY);
  // Without this wait the deletion could be finished before the day was requested, and the test
  // would pass without touching the overlap.
  await server.untilHit(3);
  await phone.dispatch(deleteVisit(get(PLANNED))).unwrap();
  await server.endFaults();
  await reading;
  expect(find(PLANNED)).toBeUndefined();
});

it('a day that the sync does not cover is whole when it is read during the sync', async () => {
  const date = new Clock().day(2);
  const countVisits = () => selectVisitsOfDay(phone.state, date).length;
  // A first read without faults gives the number of visits that the day should have at the end.
  await readDay(date);
  const count = countVisits();
  await server.disturb({ path: '/api/visit\\?', hold: true, times: 3 });
  const reading = readDay(date);
  await server.untilHit(3);
  await phone.dispatch(processOnlineSync(true));
  // The sync has removed this day from the phone while the second read was waiting. That read must
  // therefore put back all of its visits, not just those that differ from what the phone held when
  // it began.
  expect(countVisits()).toBe(0);
  await server.endFaults();
  await reading;
  expect(countVisits()).toBe(count);
});

it('a visit that a coordinator moves while both days are being read is on its new day', async () => {
  const coordinator = await TestClient.signIn(server.url, 'JDE');
  await coordinator.change(`/api/visit/${PLANNED}`, { date: TOMORROW });
  // The three requests for tomorrow use up this fault, so the read of today below passes and
  // finishes first. The visit has then left its old day and has yet to appear on the new one.
  await server.disturb({ path: '/api/visit\\?', hold: true, times: 3 });
  const reading = readDay(TOMORROW);
  await server.untilHit(3);
  await readDay(TODAY);
  expect(find(PLANNED)).toBeUndefined();
  await server.endFaults();
  await reading;
  expect(get(PLANNED).date).toBe(TOMORROW);
});

it.each(['online', 'offline'])('creates a visit once and deletes another one, %s', async where => {
  if (where === 'offline') {
    phone.goOffline();
  } else {
    // The server creates the visit but its answer is lost. The phone can't tell this from a
    // request that never arrived, so it has to find out without creating a second visit.
    await server.disturb({ method: 'POST', path: '/visit$', acts: true, drop: true });
  }
  const { patient, interventions, location } = get(PLANNED);
  const request = { ...defaultVisitCreateRequest(patient, 'nl', TOMORROW, '08:00', nurse()), interventions, location };
  const created = await phone.dispatch(createVisit(request)).unwrap();
  expect(find(created.resourceId)).toMatchObject({ date: TOMORROW, version: 1 });
  expect(await phone.dispatch(deleteVisit(get(PLANNED))).unwrap()).toMatchObject({ success: true });
  expect(find(PLANNED)).toBeUndefined();

  // Losing and regaining the connection gives the phone another chance to send whatever it still
  // keeps. The list of writes then shows that the creation wasn't repeated.
  phone.goOffline();
  await phone.goOnline();
  expect(await writes()).toEqual(['POST /visit', `DELETE /visit/${PLANNED}`]);
  const sent = (await server.readRequests()).find(({ method, path }) => method === 'POST' && path === '/api/visit');
  // The phone chooses the id, so the visit has the same one before and after it is sent. The
  // version 1 that the phone already shows is its own assumption and must not be in the request.
  expect(sent?.body).toMatchObject({ resourceId: created.resourceId });
  expect(sent?.body).not.toHaveProperty('version');
  // Filtering by id, instead of looking up one visit, also reveals a duplicate: the list must have
  // one element, equal to the server's record.
  expect(selectAllVisits(phone.state).filter(({ resourceId }) => resourceId === created.resourceId)).toEqual([
    await VisitAPI.findById(created.resourceId),
  ]);
});

it('a visit stays as it was when the server refuses to cancel or delete it', async () => {
  const visit = get(PLANNED);
  await server.disturb({ method: 'POST', path: '/visit/', status: 400 });
  await server.disturb({ method: 'DELETE', path: '/visit/', status: 400 });
  const refused = { payload: { status: 400 }, meta: { requestStatus: 'rejected' } };
  expect(await phone.dispatch(cancelVisit({ visit, reason: 'Bij de kapper' }))).toMatchObject(refused);
  expect(await phone.dispatch(deleteVisit(visit))).toMatchObject(refused);
  // The server refuses to delete an invoiced visit, but answers with status 200.
  const invoiced = await VisitAPI.findById(seedVisitId(-1, '09:30', DESMET));
  expect(await phone.dispatch(deleteVisit(invoiced))).toMatchObject({ meta: { requestStatus: 'rejected' } });
  // `toBe` asks for the very same object, so the refused changes must have left the visit
  // untouched or put it back exactly. A refusal with status 400 is final: nothing may stay in the
  // queue to be tried again.
  expect(get(PLANNED)).toBe(visit);
  expect(phone.state.sync).toMatchObject({ queue: [], failedQueueEntries: [] });
});

it('keeps the photos of two offline changes, also after a restart', async () => {
  phone.goOffline();
  await phone.dispatch(saveVisit(withPhoto(get(PLANNED), 'a'))).unwrap();
  // The restart comes between the two changes, so the second one builds on what the phone has
  // stored and not on what was still in memory.
  await phone.restart();
  const visit = get(PLANNED);
  expect(filesOf(visit)).toEqual([['a.jpeg']]);
  await phone
    .dispatch(executeVisit({ visitToExecute: executed(withPhoto(visit, 'b')), originalVisit: visit }))
    .unwrap();
  expect(filesOf(get(PLANNED))).toEqual([['a.jpeg'], ['b.jpeg']]);

  await phone.unlock();
  await allSent();
  const sent = await VisitAPI.findById(PLANNED);
  // Saving raises version 1 to 2 and executing raises it to 3, so both offline changes were sent
  // separately and in order.
  expect(sent).toMatchObject({ status: 'EXECUTED', version: 3 });
  expect(filesOf(sent)).toEqual([['a.jpeg'], ['b.jpeg']]);
  await phone.until(() => filesOf(get(PLANNED))?.flat().length === 2);
});

it('keeps an execution that a maintenance page answered, and sends it once when the server is back', async () => {
  // Status 200 looks like success, but the body is a web page and not a visit. The fault answers
  // instead of the server, which has therefore executed nothing, so the phone must keep the change
  // and send it later.
  await server.disturb({ path: '/execute', status: 200, body: '<html>Onderhoud</html>' });
  const visit = get(PLANNED);
  await phone.dispatch(executeVisit({ visitToExecute: executed(visit), originalVisit: visit })).unwrap();
  expect(get(PLANNED).status).toBe('EXECUTED');
  await allSent();
  expect(await VisitAPI.findById(PLANNED)).toMatchObject({ status: 'EXECUTED', version: 2 });
  expect(await writes()).toHaveLength(1);
});

it('keeps an unsent photo when the visit is loaded and saved again', async () => {
  await server.disturb({ path: '/upload', status: 503, times: 1 });
  const saved = await phone.dispatch(saveVisit(withPhoto(get(PLANNED)))).unwrap();
  expect(filesOf(saved)).toEqual([['photo.jpeg']]);
  // The upload must have failed before the visit is loaded again; otherwise the photo might
  // already be on the server and there would be nothing to keep.
  await server.untilHit();
  const visit = get(PLANNED);
  await phone.dispatch(findVisitById({ visitResourceId: PLANNED })).unwrap();
  await phone.dispatch(loadVisits({ executorId: nurse().resourceId, date: TODAY })).unwrap();
  // Neither loading the visit nor loading its day may replace the object, since the server's
  // answer lacks the photo that is still waiting on the phone.
  expect(get(PLANNED)).toBe(visit);
  await phone.dispatch(executeVisit({ visitToExecute: executed(visit), originalVisit: visit })).unwrap();
  await allSent();
  expect(filesOf(await VisitAPI.findById(PLANNED))).toEqual([['photo.jpeg']]);
});

it('a photo that the nurse removes before it is sent does not come back', async () => {
  await server.disturb({ path: '/upload', status: 503, times: 9 });
  const visit = withPhoto(withPhoto(get(PLANNED), 'a'), 'b');
  const saved = await phone.dispatch(saveVisit(visit)).unwrap();
  phone.goOffline();
  // Empties the first document and leaves the second as it is. The document itself stays, so the
  // expected list is [[], ['b.jpeg']] and not [['b.jpeg']].
  const documents = saved.documents!.map((document, index) => (index ? document : { ...document, attachment: [] }));
  expect(filesOf(await phone.dispatch(saveVisit({ ...saved, documents })).unwrap())).toEqual([[], ['b.jpeg']]);
  expect(filesOf(get(PLANNED))).toEqual([[], ['b.jpeg']]);
  await server.endFaults();
  await phone.unlock();
  await allSent();
  expect(filesOf(await VisitAPI.findById(PLANNED))).toEqual([[], ['b.jpeg']]);
});

it('a photo that the nurse removes from an open visit that has left her worklist is removed', async () => {
  await phone.dispatch(saveVisit(withPhoto(get(PLANNED)))).unwrap();
  await allSent();
  const visit = get(PLANNED);
  const values = { ...visit, documents: [] };
  phone.dispatch(setActiveVisitResourceId(PLANNED));
  // `record` is the visit as she opened it, with its photo. Once the visit has left the worklist,
  // the draft still tells that the photo was there before, so that an empty list can be understood
  // as a removal.
  phone.dispatch(keepDraft({ visitResourceId: PLANNED, draft: { form: { values, record: visit } } }));
  phone.dispatch(deleteVisits([visit]));
  await phone.dispatch(saveVisit(values)).unwrap();
  expect((await VisitAPI.findById(PLANNED)).documents).toEqual([]);
});

/**
 * Adds a file to the first document and drops any further ones. The visit must have a document
 * already: without one, reading its attachments throws.
 */
const withSecondPhoto = ({ documents: [document] = [], ...visit }: Visit): Visit => {
  const photo = { fileId: 'voet', fileName: 'voet.jpeg', contentType: 'image/jpeg', url: PHOTO };
  return { ...visit, documents: [{ ...document!, attachment: [...document!.attachment, photo] }] };
};

it.each([
  { what: 'a note', change: (visit: Visit) => ({ ...visit, note: 'Sleutel bij de buren' }), added: [] },
  { what: 'another photo', change: withSecondPhoto, added: ['voet.jpeg'] },
])("$what leaves the visit's photos there, also those that a colleague has added since", async ({ change, added }) => {
  await phone.dispatch(saveVisit(withPhoto(get(PLANNED)))).unwrap();
  await allSent();
  const visit = get(PLANNED);
  const [document] = visit.documents!;
  const colleague = await TestClient.signIn(server.url, 'JDE');
  const path = `/api/patient/${visit.patient.resourceId}/document/${document!.resourceId}/upload`;
  // The phone isn't told of this photo and still holds a document with one file when it saves
  // below.
  await colleague.upload(path, 'hiel.jpeg', 'hiel');

  await phone.dispatch(saveVisit(change(visit))).unwrap();
  // The last request to the visit itself is the save. Its body must name the colleague's photo,
  // but not voet.jpeg in the second case: that file is still on the phone and follows by its own
  // upload.
  const sent = (await server.readRequests()).findLast(
    ({ path }) => path.endsWith(PLANNED) && !path.includes('patient'),
  );
  // Another server may take a missing list for an empty one.
  expect(filesOf(sent?.body as Visit)).toEqual([['photo.jpeg', 'hiel.jpeg']]);
  await allSent();
  expect(filesOf(await VisitAPI.findById(PLANNED))).toEqual([['photo.jpeg', 'hiel.jpeg', ...added]]);
  expect(filesOf(get(PLANNED))).toEqual([['photo.jpeg', 'hiel.jpeg', ...added]]);
});

it.each(['the nurse on her worklist', 'a coordinator'])(
  'a photo that still has to be sent stays in its visit when that is merged into another by %s',
  async who => {
    await server.disturb({ path: '/upload', status: 503, times: 99 });
    // Without id and version the copy can be created as a visit of its own, at 07:10, into which
    // the planned one is merged.
    const { resourceId: _id, version: _version, ...copy } = get(PLANNED);
    const { resourceId: target } = await phone.dispatch(createVisit({ ...copy, time: '07:10' })).unwrap();
    await phone.dispatch(saveVisit(withPhoto(get(PLANNED)))).unwrap();
    const coordinator = await TestClient.signIn(server.url, 'JDE');
    const body = { visitResourceIds: [target, PLANNED] };
    // A coordinator's merge reaches the phone only when the day is read again. In the other case
    // the phone puts the merged visit in its list itself and removes the one that was absorbed.
    // The unsent photo must move to the target either way.
    if (who === 'a coordinator') {
      await coordinator.send('/api/visit/mergeAll', { method: 'POST', body });
      await readDay(TODAY);
    } else {
      phone.dispatch(updateVisit(await VisitAPI.mergeAll(body.visitResourceIds)));
      phone.dispatch(deleteVisits([get(PLANNED)]));
    }
    expect(filesOf(get(target))).toEqual([['photo.jpeg']]);
    await server.endFaults();
    await phone.dispatch(sendFiles());
    // The second photo goes into the document that came along with the merge, so the end result is
    // one document with two files.
    await phone.dispatch(saveVisit(withSecondPhoto(get(target)))).unwrap();
    await allSent();
    expect(filesOf(await VisitAPI.findById(target))).toEqual([['photo.jpeg', 'voet.jpeg']]);
  },
);

/**
 * Gives a function that applies the same change to every act of a visit, in the form that
 * `ANSWERS` needs.
 */
const withActs = (change: object) => (visit: Visit) => ({
  interventions: visit.interventions.map(intervention => ({ ...intervention, ...change })),
});
/**
 * Each function returns only the fields that differ from a normal answer; they are laid over the
 * visit that the phone holds.
 */
const ANSWERS: [string, (visit: Visit) => object][] = [
  ['an unknown role', ({ executor }) => ({ executor: { ...executor, code: 'persmidwife' } })],
  [
    'an unknown avatar colour',
    ({ executor }) => ({
      supervisingNurse: { ...executor, practitioner: { ...executor?.practitioner, avatarColor: 'beige' } },
    }),
  ],
  [
    'an unknown type of document',
    visit => ({ documents: withPhoto(visit).documents?.map(document => ({ ...document, type: 'NEW' })) }),
  ],
  ['an unknown kind of prescription', withActs({ prescriptionInfo: { subType: 'NEW' } })],
  ['acts without an id', withActs({ resourceId: null })],
  ['an act that is not invoiced', withActs({ code: { code: 'TOILET_1', description: 'Toilet' } })],
  ['an unknown type of address', ({ location }) => ({ location: { ...location, type: 'NEW' } })],
  ['no exceptional event', () => ({ exceptionalEventType: undefined })],
];

it.each(ANSWERS)('a visit that the server sends with %s can be planned and executed', async (_, change) => {
  const visit = get(PLANNED);
  await server.disturb({ path: `/visit/${PLANNED}`, status: 200, body: { ...visit, ...change(visit), version: 2 } });
  await phone.dispatch(findVisitById({ visitResourceId: PLANNED })).unwrap();
  const received = get(PLANNED);
  // The changed answer carries version 2 against the 1 on the phone. This check proves that it was
  // really taken over, as the validations below would also succeed on the old visit.
  expect(received.version).toBe(2);
  await visitValidation().validate(received);
  await executeVisitValidation().validate(executed(received));
});

/**
 * Each row has a name, the path to hold and a function that starts the read. It has to be a
 * function, because the read may begin only after the fault is in place.
 */
const READS: [string, string, () => Promise<unknown>][] = [
  ['the visit is read', `/visit/${PLANNED}`, () => phone.dispatch(findVisitById({ visitResourceId: PLANNED }))],
  ['the day is loaded', '/visit\\?', () => phone.dispatch(loadVisits({ executorId: nurse().resourceId, date: TODAY }))],
  ['the daily sync runs', '/api/sync\\?', () => phone.dispatch(processOnlineSync(true))],
];

it.each(READS)("keeps the patient's new address that was saved while %s", async (_, path, read) => {
  const { patient } = get(PLANNED);
  const colleague = await TestClient.signIn(server.url, 'JDE');
  // This makes the server's visit newer than the phone's, so the read brings something that has to
  // be taken over and can't simply be ignored.
  await colleague.change(`/api/visit/${PLANNED}`, { note: 'Bel eerst aan' });
  await server.disturb({ path, hold: true });
  const reading = read();
  await server.untilHit();
  const addressList = [{ ...patient.addressList[0]!, street: 'Nieuwstraat' }];
  await phone.dispatch(updatePatient({ original: patient, updated: { ...patient, addressList } })).unwrap();
  await server.endFaults();
  await reading;
  const location = { address: { street: 'Nieuwstraat' } };
  // The note shows that the answer was used, and the address that it didn't overwrite what was
  // saved meanwhile. The visit's location has to follow the patient's new address as well.
  expect(get(PLANNED)).toMatchObject({ note: 'Bel eerst aan', patient: { addressList }, location });
});

it('takes the newest record of each patient from the day, but never in place of her own unsent change', async () => {
  const { patient } = get(PLANNED);
  const colleague = await TestClient.signIn(server.url, 'JDE');
  const read = async (notes: string) => {
    await colleague.change(`/api/patient/${patient.resourceId}`, { notes });
    await readDay(TODAY);
    return selectPatientById(phone.state, patient.resourceId);
  };
  const newest = await read('Bel eerst aan');
  expect(newest).toMatchObject({ notes: 'Bel eerst aan', version: patient.version + 1 });
  // The fault is limited to one user, so the colleague's changes to the same patient still succeed
  // while the nurse's own keeps failing.
  await server.disturb({ user: 'MVE', method: 'PUT', path: '/api/patient', status: 502, times: 99 });
  const updated = { ...newest!, notes: 'Sleutel bij de buren' };
  await phone.dispatch(updatePatient({ original: newest!, updated })).unwrap();
  await read('Klop aan');
  // With v as the seeded version, the colleague's three changes bring the server to v + 3, while
  // one change to `newest` amounts to v + 2. Comparing versions alone would thus replace her
  // unsent notes.
  expect(await read('Hond in de tuin')).toMatchObject({ notes: 'Sleutel bij de buren' });
});

// Leaves out the last row, the daily sync.
it.each(READS.slice(0, 2))('keeps a photo that is sent while %s', async (_, path, read) => {
  await server.disturb({ path: '/upload', status: 503 });
  await phone.dispatch(saveVisit(withPhoto(get(PLANNED)))).unwrap();
  await phone.dispatch(sendFiles());
  await server.disturb({ path, hold: true });
  const reading = read();
  // Hits are counted over all faults: the first is the refused upload, the second the read that is
  // now being held. Waiting for one would return at once.
  await server.untilHit(2);
  await phone.dispatch(sendFiles());
  await server.endFaults();
  await reading;
  expect(filesOf(get(PLANNED))).toEqual([['photo.jpeg']]);
});

it('keeps what the nurse changes and deletes while her day is being loaded', async () => {
  await server.disturb({ path: '/visit\\?', hold: true });
  const loading = phone.dispatch(loadVisits({ executorId: nurse().resourceId, date: TODAY }));
  phone.goOffline();
  await phone.dispatch(saveVisit({ ...get(PLANNED), date: TOMORROW })).unwrap();
  await phone.dispatch(deleteVisit(get(PLANNED_TOO))).unwrap();
  await server.endFaults();
  // Shows that the load succeeded and brought visits. With a failed or empty answer the checks
  // below would hold without proving anything.
  expect((await loading.unwrap())?.visits.length).toBeGreaterThan(5);
  expect(selectVisit(phone.state, { visitResourceId: PLANNED, date: TODAY })).toBeUndefined();
  expect(selectVisit(phone.state, { visitResourceId: PLANNED, date: TOMORROW })).toMatchObject({ version: 2 });
  expect(find(PLANNED_TOO)).toBeUndefined();
});

it('keeps a visit that the nurse plans while its day is being loaded', async () => {
  await server.disturb({ path: '/visit\\?', hold: true });
  const loading = phone.dispatch(loadVisits({ executorId: nurse().resourceId, date: TODAY }));
  const { patient, interventions, location } = get(PLANNED);
  const request = { ...defaultVisitCreateRequest(patient, 'nl', TODAY, '08:00', nurse()), interventions, location };
  await server.untilHit();
  const created = await phone.dispatch(createVisit(request)).unwrap();
  await server.endFaults();
  expect((await loading.unwrap())?.visits.length).toBeGreaterThan(5);
  // The day was requested before this visit existed, so its absence from the answer must not be
  // taken for a deletion.
  expect(find(created.resourceId)).toEqual(created);
});

it('keeps what she has changed offline, although her day was read before the server had it', async () => {
  // Unlike a 400, a 502 says nothing about the visit, so the creation is kept to be sent later.
  // The `$` limits the fault to the creation: a cancellation has a longer path.
  await server.disturb({ method: 'POST', path: '/api/visit$', status: 502 });
  const { patient, interventions, location } = get(PLANNED);
  const request = { ...defaultVisitCreateRequest(patient, 'nl', TODAY, '08:00', nurse()), interventions, location };
  const created = await phone.dispatch(createVisit(request)).unwrap();
  const [moved] = selectVisitsOfDay(phone.state, TOMORROW);
  await phone.dispatch(saveVisit({ ...moved!, date: TODAY })).unwrap();
  await phone.dispatch(cancelVisit({ visit: get(PLANNED), reason: 'Bij de kapper' })).unwrap();
  await phone.dispatch(deleteVisit(get(PLANNED_TOO))).unwrap();
  const listToday = () => selectVisitsOfDay(phone.state, TODAY).map(visit => `${visit.resourceId} ${visit.status}`);
  const today = listToday();
  expect(today).toEqual(expect.arrayContaining([created, moved!].map(visit => `${visit.resourceId} PLANNED`)));

  await server.disturb({ path: '/visit\\?', hold: true, times: 3 });
  const reading = readDay(TODAY);
  // One refused creation and three held reads of the day make four.
  await server.untilHit(4);
  await phone.dispatch(processOfflineQueue());
  // With the queue empty, nothing waiting there protects the changes any more when the held
  // answers come in. The phone has to remember that they were made after the read began.
  expect(phone.state.sync.queue).toEqual([]);
  await server.endFaults();
  await reading;
  // Both lists are sorted because only the visits and their statuses matter here, not their order.
  expect(listToday().sort()).toEqual(today.sort());
});

it('merges a new visit into a stored one once, with its photo, although the first answer is lost', async () => {
  const eligible = get(PLANNED);
  const { resourceId: _id, ...copy } = eligible;
  await server.disturb({ path: '/visit/merge', acts: true, drop: true });
  const merged = await phone
    .dispatch(
      mergeVisit({
        visitToMerge: withPhoto({ ...copy, resourceId: '' }),
        action: VisitActionsOnMerge.PLAN,
        visitEligibleForMerge: eligible,
      }),
    )
    .unwrap();
  expect(merged).toMatchObject({ resourceId: PLANNED, version: 2 });
  // The copy has as many acts as the stored visit, so one merge doubles the number. A merge that
  // was repeated after the lost answer would give three times as many.
  expect(merged.interventions).toHaveLength(2 * eligible.interventions.length);
  await allSent();
  expect(await writes()).toEqual(['POST /visit/merge', expect.stringContaining('/upload')]);
  expect(filesOf(await VisitAPI.findById(PLANNED))).toEqual([['photo.jpeg']]);
});

it('merges a new visit once, with what the nurse has changed in it since the answers were lost', async () => {
  const visitEligibleForMerge = get(PLANNED);
  const { patient, interventions, location, executor } = visitEligibleForMerge;
  // Both attempts send the same act with the same id, and only the note differs, as when the nurse
  // goes on typing after an error.
  const merge = (note: string) => {
    const act = { ...interventions[0]!, resourceId: NEW_ACT };
    const visitToMerge = {
      ...defaultVisitCreateRequest(patient, 'nl', TODAY, '08:00', executor),
      interventions: [act],
      location,
      note,
    } as Visit;
    return phone.dispatch(mergeVisit({ visitToMerge, action: VisitActionsOnMerge.PLAN, visitEligibleForMerge }));
  };
  await server.disturb({ path: '/visit/merge', acts: true, drop: true, times: 2 });
  // Losing these reads as well keeps the phone from finding out that the merge was done, so the
  // first attempt has to end as rejected although the server carried it out.
  await server.disturb({ method: 'GET', path: `/visit/${PLANNED}`, drop: true, times: 2 });
  expect(await merge('Bel aan')).toMatchObject({ meta: { requestStatus: 'rejected' } });
  // Of another patient, and not of a visit.
  const note = { form: 'note', input: 'Sleutel bij de buren' };
  phone.dispatch(keepInput(note));
  await merge('Klop aan').unwrap();
  expect(phone.state.keptForms.forms).toEqual([{ ...note, since: expect.any(String) as string }]);
  const merged = await VisitAPI.findById(PLANNED);
  expect(merged.note).toBe('Klop aan');
  // One act more, not two: the second attempt updated the merged visit with the new note instead
  // of adding the act again.
  expect(merged.interventions).toHaveLength(interventions.length + 1);
  expect(get(PLANNED)).toEqual(merged);
});

it('removes a visit from the phone when it is merged into another one', async () => {
  const target = get(PLANNED);
  const { patient, interventions, location, executor } = target;
  // Only the code and the status of the acts are copied, so the new visit doesn't share act ids
  // with its target.
  const other = await phone
    .dispatch(
      createVisit({
        ...defaultVisitCreateRequest(patient, 'nl', TODAY, '08:00', executor),
        interventions: interventions.map(({ code, status }) => ({ code, status })),
        location,
      }),
    )
    .unwrap();
  await phone
    .dispatch(mergeVisit({ visitToMerge: other, action: VisitActionsOnMerge.PLAN, visitEligibleForMerge: target }))
    .unwrap();
  // After a restart the phone depends on what it has stored, so the removal must have been saved
  // too and not only made in memory.
  await phone.restart();
  expect(find(other.resourceId)).toBeUndefined();
  expect(get(PLANNED).interventions).toHaveLength(2);
});

it('the title of a document counts the files that are left in it, also when one is removed offline', async () => {
  phone.goOffline();
  const { documents: [a, b] = [], ...visit } = withPhoto(withPhoto(get(PLANNED), 'voet'), 'been');
  const files = [...a!.attachment, ...b!.attachment];
  // Brings the two files together in one document, so that its title counts two before one of them
  // is removed.
  const added = DocumentUtil.addCountToTitle({ ...a!, title: 'Ander', attachment: files });
  const saved = await phone.dispatch(saveVisit({ ...visit, documents: [added] })).unwrap();
  const [document] = saved.documents!;
  // Removes voet.jpeg, the first file, from the document as it was saved. What remains is
  // been.jpeg, and the count in the title has to drop to 1 while the phone is still offline.
  const documents = DocumentUtil.deleteAttachment(saved.documents!, document!, files[0]!);
  await phone.dispatch(saveVisit({ ...saved, documents })).unwrap();
  await phone.goOnline();
  await allSent();
  const stored = await VisitAPI.findById(PLANNED);
  expect(stored.documents).toMatchObject([{ title: 'Ander (1)' }]);
  expect(filesOf(stored)).toEqual([['been.jpeg']]);
  expect(get(PLANNED)).toEqual(stored);
});
