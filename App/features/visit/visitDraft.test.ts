/*
 * Checks what happens to a nurse's unsaved visit input when the app ends, her sign-in ends, the
 * network is gone or the server refuses. A simulated phone and server run the real thunks and
 * slices; `open`, `fillIn`, `write` and `weigh` stand for what she does on the screen. Form values
 * go into the store's drafts through the draft writer, while measurements go through the visit
 * session, so both are checked apart. `session` and `operations` are shared and replaced by each
 * `open`, so a test must open the visit again after a restart to see what was restored.
 */
import { utimesSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { beforeEach, expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { writePhotos } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState, userChanged } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { createVisitSession, type VisitSession } from '#/features/context/createVisitSession';
import { cameraClosed, cameraOpened, keepInput } from '#/data/keptForms/keptFormsSlice';
import { sendFiles } from '#/data/outbox/sendFiles';
import { findObservationsByVisit } from '#/data/observation/observationAsyncThunks';
import { discardDraft, windowClosed } from '#/data/workList/visitSlice';
import { deleteVisits } from '#/data/workList/workListActions';
import { cancelVisit, resetVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { localFiles } from '#/device/localFiles.node';
import { WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import { defaultDocument } from '#/foundation/records/Document';
import { defaultObservationFromSetEntry, type Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import { createDraftWriter } from './createDraftWriter';
import { submitVisit } from './submitVisit';

/**
 * Two visits of different patients: the tests work on `VISIT`, and `OTHER` is there to be opened
 * in between.
 */
const { DESMET, BENHADDOU } = namedPatients(new Clock());
const VISIT = seedVisitId(0, '09:30', DESMET);
const OTHER = seedVisitId(0, '10:00', BENHADDOU);

const { server, phone } = setupPhone();
let session: VisitSession;
/**
 * These belong to the last opened visit, also after `phone.restart()`, until `open` makes new
 * ones.
 */
let operations: ReturnType<typeof createVisitSession>;

const findVisit = (visitResourceId = VISIT) => selectVisit(phone.state, { visitResourceId })!;
/**
 * The entry can exist without a `form`, which is why some tests check `form` and others the whole
 * entry.
 */
const findDraft = () => phone.state.visit.drafts[VISIT];
/**
 * An empty list stands for a session without vital signs, so `[]` means that nothing is waiting to
 * be saved.
 */
const findWeights = () => session.vitalSigns?.map(({ value }) => value?.valueQuantity?.value) ?? [];
/**
 * Compares the end of the path, so `/execute` counts for whichever visit it was sent.
 */
const countWrites = async (end: string) => (await server.readLedger()).filter(({ path }) => path.endsWith(end)).length;

/** Opens the visit the way its screen does. */
function open(visitResourceId = VISIT) {
  operations = createVisitSession({ dispatch: phone.dispatch, getState: () => phone.state }, next => {
    session = next;
  });
  // The visit comes from the store at this moment, so a status changed by an earlier step is taken
  // along.
  operations.setVisit(findVisit(visitResourceId));
}

/** The form with the acts marked, a note and a photo. */
function fillIn(note = 'Rustig'): Visit {
  // Starts from the stored visit, so calling it after an execution builds on the executed record.
  // Each call also writes the photo anew.
  const record = findVisit();
  const document = { ...defaultDocument(DESMET.resourceId, record.executor!), title: 'Been' };
  return {
    ...record,
    note,
    interventions: record.interventions.map(act => ({ ...act, status: InterventionStatus.EXECUTED })),
    documents: [{ ...document, attachment: writePhotos('been.jpg') }],
  };
}

/**
 * Goes through the real writer: `flush` is awaited, so that the draft is in the store before the
 * next step. The record is stored beside the values as the state they were based on.
 */
async function write(values: Visit) {
  const writer = createDraftWriter(phone.dispatch);
  writer.setForm(() => ({ values, record: findVisit() }));
  writer.scheduleWrite();
  await writer.flush();
}

/**
 * With an `interventionResourceId` the observation belongs to a wound's intervention, and without
 * one to the visit as a whole. It needs a signed-in profile and loaded templates.
 */
function measure(value: number, interventionResourceId?: string): Observation {
  const template = phone.state.observationTemplates.vitalParameterTemplates.find(({ code }) => code === WEIGHT_CODE)!;
  const { practitionerRole } = phone.state.user.userProfile!;
  return {
    ...defaultObservationFromSetEntry({
      templateEntry: template,
      patientResourceId: DESMET.resourceId,
      author: practitionerRole,
      language: 'nl',
      interventionResourceId,
      visit: findVisit(),
    }),
    value: { valueQuantity: { value } },
  };
}
const weigh = () => operations.setVitalSignsObservations([measure(70)]);

/**
 * Waits for storage first, so that the test is about what is restored and not about a write that
 * was cut off. Tests that call `phone.restart()` directly want the app to end without that wait.
 */
async function restart() {
  await phone.whenStored();
  await phone.restart();
}

beforeEach(() => open());

it('brings back what was entered when the phone ends the app, until the nurse leaves the visit', async () => {
  const values = fillIn();
  const [photo] = values.documents![0]!.attachment;
  // The draft must refer to the held copy, as that is the file whose survival is checked below.
  photo!.url = await localFiles.hold(photo!.url!);
  await write(values);
  weigh();
  operations.addWoundEvaluation({ interventionResourceId: VISIT, observations: [measure(2, VISIT)] });
  await restart();
  const { url } = findDraft()!.form!.values.documents![0]!.attachment[0]!;
  // 4 * 3,600,000 ms makes the photo four hours old, so `release` sees a file from earlier and not
  // one that was just written. The draft that still names it must be what keeps it.
  const morning = new Date(Date.now() - 4 * 3_600_000);
  utimesSync(fileURLToPath(url!), morning, morning);
  await localFiles.release();
  await phone.unlock();
  await phone.dispatch(sendFiles());

  // Opening another visit first must not drop the draft.
  open(OTHER);
  // Leaving a visit drops its draft, but this leaves `OTHER`, so the draft of `VISIT` has to
  // survive it.
  operations.setVisit(undefined);
  open();
  expect(findDraft()?.form).toMatchObject({ values: { note: 'Rustig' }, record: { status: 'PLANNED' } });
  expect(await localFiles.exists(url!)).toBe(true);
  expect(findWeights()).toEqual([70]);
  expect(session.woundEvaluations).toMatchObject([{ observations: [{ value: { valueQuantity: { value: 2 } } }] }]);

  // Now `VISIT` itself is left. A write that arrives afterwards must not bring its draft back, so
  // both the draft and the weights are expected to be gone.
  operations.setVisit(undefined);
  await write(fillIn('Too late'));
  await restart();
  open();
  expect([findDraft(), findWeights()]).toEqual([undefined, []]);
});

it.each([
  { moment: 'its answer is on the way', fault: { hold: true } },
  { moment: 'it waits in the queue', fault: undefined },
])('a saved visit does not come back as unsaved when the app ends while $moment', async ({ fault }) => {
  const values = fillIn();
  await write(values);
  weigh();
  if (fault) {
    // The request is held on the server until `endFaults`, and `untilHit` makes sure that it has
    // arrived before the app ends.
    await server.disturb({ path: '/execute$', ...fault });
    void phone.dispatch(submitVisit(values, findVisit())).catch(() => undefined);
    await server.untilHit();
  } else {
    phone.goOffline();
    await phone.dispatch(submitVisit(values, findVisit()));
  }
  // No wait for storage here: the app ends at once, in the middle of the submission.
  await phone.restart();
  await server.endFaults();
  expect(findDraft()?.form).toBeUndefined();
  await phone.unlock();
  // The sum is 0 only when both the queue and the unsent files are empty.
  await phone.until(() => phone.state.sync.queue.length + phone.state.sync.unsentFiles.length === 0);
  // One of each: the restart must neither lose the execution and its photo nor send them twice.
  expect([await countWrites('/execute'), await countWrites('/upload')]).toEqual([1, 1]);

  // The measurements hadn't been sent with the visit, and now follow by themselves.
  await expect.poll(() => countWrites('createObservationValues')).toBe(1);
  // Otherwise, the visit would stay on the phone when she signs out.
  await phone.until(() => Object.keys(phone.state.visit.drafts).length === 0);
  // The weight has been sent by now, so opening the visit again must not offer it as unsaved.
  open();
  expect(findWeights()).toEqual([]);
});

it('what was only measured in an executed visit, offline, is saved although the app ends at once', async () => {
  // This first submission is online and executes the visit; what follows happens on a visit that
  // is already executed.
  await phone.dispatch(submitVisit(fillIn(), findVisit()));
  phone.goOffline();
  await write(findVisit());
  weigh();
  // Values and record are the same visit, so the form holds no change and the weight is the one
  // thing left to save.
  await phone.dispatch(submitVisit(findVisit(), findVisit()));
  await restart();
  expect(findDraft()?.form).toBeUndefined();
  await phone.unlock();
  await expect.poll(() => countWrites('createObservationValues')).toBe(1);
});

it.each([
  ['ends with her press on execute', () => server.control('POST', 'expire', { refreshToken: true })],
  ['ends between that press and the first request', () => phone.dispatch(resetAuthState())],
  ['ends with a sign-out meanwhile', () => phone.dispatch(logout())],
])('a nurse whose sign-in %s saves all of the visit with one more press', async (_, end) => {
  // The draft is written before the sign-in ends, as the second press depends on finding it again.
  await write(fillIn());
  weigh();
  // The default is evaluated at each press, so `press()` takes the draft from the store as it is
  // then. Linked items follow only after the submission has succeeded, so a cancelled press
  // doesn't send the weight.
  const press = async ({ values, record } = findDraft()!.form!) =>
    operations.saveLinkedItems(await phone.dispatch(submitVisit(values, record)));
  // Taken before `end`, so that the first press has its values whatever the end of the sign-in
  // does to the store.
  const { form } = findDraft()!;
  await end();
  await expect(press(form)).rejects.toMatchObject({ reason: 'CANCELLED' });
  operations.setVisit(undefined);
  await phone.signIn();
  open();
  // Without an argument, so this press works from the draft that came back with the sign-in.
  await press();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  const ends = ['/execute', '/upload', 'createObservationValues'];
  // Exactly one of each: the cancelled press must not have left a second write behind.
  expect(await Promise.all(ends.map(countWrites))).toEqual([1, 1, 1]);
});

it('measurements that are still being sent at the first unlock of a day are stored once', async () => {
  weigh();
  // Executed before the fault is set, so only the measurements are held up.
  const saved = await phone.dispatch(submitVisit(fillIn(), findVisit()));
  await server.disturb({ path: 'createObservationValues', hold: true });
  const saving = operations.saveLinkedItems(saved);
  await server.untilHit();
  // The window closes and the phone is unlocked while the request is still held. The unlock must
  // not send the same measurements a second time.
  phone.dispatch(windowClosed());
  await phone.unlock();
  await server.endFaults();
  await saving;
  expect(await countWrites('createObservationValues')).toBe(1);
});

it('measurements that are refused after a restart are listed, and not sent again', async () => {
  weigh();
  await phone.dispatch(submitVisit(fillIn(), findVisit()));
  await restart();
  await server.disturb({ path: 'createObservationValues', status: 400 });
  // The second round shows that another unlock leaves the list at one entry, neither emptied nor
  // doubled.
  for (let start = 0; start < 2; start++) {
    await phone.unlock();
    expect(phone.state.sync.failedQueueEntries).toMatchObject([{ queueObject: { visitResourceId: VISIT } }]);
  }
  expect(await countWrites('createObservationValues')).toBe(0);
});

it('measurements that were being sent when the app ended never come back as unsaved', async () => {
  weigh();
  await server.disturb({ path: 'createObservationValues', hold: true });
  // The app ends before this settles, so its failure is ignored here; what counts is the state
  // after the restart.
  void operations.saveLinkedItems(findVisit()).catch(() => undefined);
  await server.untilHit();
  await phone.restart();
  await server.endFaults();
  open();
  // Whether the server stored them isn't known to the phone at this point, yet they must not be
  // offered as new input.
  expect(findWeights()).toEqual([]);
  await restart();
  await phone.unlock();
  const visit = { patientId: DESMET.resourceId, visitResourceId: VISIT, category: ObservationCategoryCode.VITAL_SIGNS };
  // Loading the visit's stored vital signs must not turn them into unsaved ones either.
  await phone.dispatch(findObservationsByVisit(visit));
  open();
  expect(findWeights()).toEqual([]);
});

it('keeps the form when it is refused, and when an earlier change of the visit is sent meanwhile', async () => {
  const values = fillIn();
  await write(values);
  // `times: 1` refuses the first submission and lets the later one through.
  await server.disturb({ path: '/execute$', status: 400, times: 1 });
  await expect(phone.dispatch(submitVisit(values, findVisit()))).rejects.toMatchObject({ status: 400 });
  await restart();
  expect(findDraft()?.form?.values.note).toBe('Rustig');

  open();
  phone.goOffline();
  await phone.dispatch(submitVisit(values, findVisit()));
  // This note is newer than the submission in the queue. When the queue has been sent, the draft
  // may not be cleared along with it.
  await write({ ...findVisit(), note: 'Onrustig' });
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length === 0);
  expect(findDraft()?.form?.values.note).toBe('Onrustig');
});

it.each(['online', 'offline'])('keeps the form when the cancelled visit is planned again %s', async where => {
  // Cancelled first and filled in afterwards, so the draft is input that no submission contains.
  await phone.dispatch(cancelVisit({ visit: findVisit(), reason: 'Opgenomen' })).unwrap();
  await write(fillIn());
  if (where === 'offline') {
    phone.goOffline();
  }
  await phone.dispatch(resetVisit(findVisit())).unwrap();
  await restart();
  expect(findDraft()?.form?.values.note).toBe('Rustig');
});

it('drops the form when the execution of its visit is undone', async () => {
  await phone.dispatch(submitVisit(fillIn(), findVisit()));
  await write({ ...findVisit(), note: 'Onrustig' });
  // Here the same action undoes an execution instead of a cancellation, and then the newer draft
  // has to go.
  await phone.dispatch(resetVisit(findVisit())).unwrap();
  await restart();
  expect(findDraft()?.form).toBeUndefined();
});

it('keeps the form when Android closes the window and leaves the app running', async () => {
  // Not awaited yet: the window closes while the write is still under way.
  const writing = write(fillIn());
  phone.dispatch(windowClosed());
  // The same call drops the draft when the nurse leaves the visit; after `windowClosed` it must
  // not.
  operations.setVisit(undefined);
  await writing;
  open(OTHER);
  open();
  expect(findDraft()?.form?.values.note).toBe('Rustig');
});

it.each([
  ['she executes the visit', () => phone.dispatch(submitVisit(fillIn(), findVisit()))],
  ['she cancels the visit', () => phone.dispatch(cancelVisit({ visit: findVisit(), reason: 'Niet thuis' }))],
  ['she drops what she entered in the visit itself', () => phone.dispatch(discardDraft(VISIT))],
  ['a colleague has taken the visit over', () => phone.dispatch(deleteVisits([findVisit()]))],
])('what she was entering in a form when the app ended stays when %s', async (_, happens) => {
  // Input of a form within the visit is kept in `keptForms`, apart from the visit's draft, so
  // clearing the draft must not touch it.
  const kept = { visitResourceId: VISIT, form: 'note', input: { text: 'Rustig' } };
  phone.dispatch(keepInput(kept));
  await happens();
  operations.setVisit(undefined);
  await restart();
  expect(phone.state.keptForms.forms).toMatchObject([kept]);
});

it.each([
  { outcome: 'waits in its visit', happens: () => undefined, isKept: true },
  { outcome: 'is dropped for the next nurse', happens: () => phone.dispatch(userChanged({})), isKept: false },
  {
    outcome: 'is dropped when another visit opens the camera',
    happens: () => phone.dispatch(cameraOpened({ visitResourceId: OTHER, form: 'documents', openedAt: 2 })),
    isKept: false,
  },
])('a photo that was being taken when the app ended $outcome', async ({ happens, isKept }) => {
  const camera = { visitResourceId: VISIT, form: 'documents', openedAt: 1 };
  phone.dispatch(cameraOpened(camera));
  await restart();
  // Happens between the restart and the camera's answer, which is the moment when the photo has no
  // screen waiting for it.
  happens();
  // The answer carries the `camera` it was opened with. After another visit has opened the camera,
  // with `openedAt: 2`, the answer for 1 is expected to be dropped.
  phone.dispatch(cameraClosed({ camera, file: { url: 'file:///photo' } }));
  open();
  operations.setVisit(undefined);
  expect(phone.state.keptForms.forms).toMatchObject(isKept ? [{ visitResourceId: VISIT, photos: [{}] }] : []);
});

it.each([
  { nurse: 'MVE', how: 'ends by itself', end: () => phone.dispatch(resetAuthState()), finds: 'it' },
  { nurse: 'PNO', how: 'ends by itself', end: () => phone.dispatch(resetAuthState()), finds: 'nothing' },
  { nurse: 'MVE', how: 'ends with a sign-out', end: () => phone.dispatch(logout()), finds: 'it' },
])('MVE fills in a visit, her sign-in $how, $nurse signs in and finds $finds', async ({ nurse, end, finds }) => {
  await write(fillIn());
  await end();
  operations.setVisit(undefined);
  await phone.signIn(nurse);
  // The draft is tied to the nurse: MVE finds hers after either end of the sign-in, and PNO
  // doesn't get to see it.
  expect(Object.keys(phone.state.visit.drafts)).toEqual(finds === 'it' ? [VISIT] : []);
});

it('a nurse finds her unsaved input again after a colleague has used the phone, also when no visit loads', async () => {
  await write(fillIn());
  weigh();
  phone.dispatch(keepInput({ visitResourceId: VISIT, form: 'note', input: {} }));
  // Ends her sign-in before the visit is left, so leaving it afterwards must not cost her the
  // draft.
  phone.dispatch(resetAuthState());
  operations.setVisit(undefined);
  await phone.signIn('PNO');
  expect([phone.state.visit.drafts, phone.state.keptForms.forms]).toEqual([{}, []]);
  phone.dispatch(resetAuthState());
  // Visits can't be loaded during her second sign-in, so the draft, the weight and the kept note
  // have to come from the phone.
  await server.disturb({ path: '/api/visit', status: 503, times: 99 });
  await phone.signIn('MVE');
  await restart();
  open();
  expect(findDraft()?.form?.values.note).toBe('Rustig');
  expect(findWeights()).toEqual([70]);
  expect(phone.state.keptForms.forms).toHaveLength(1);
});
