/*
 * Tests what happens when a nurse on a phone and a colleague change the same visit, document,
 * patient or contact person. Most tests follow one path: the nurse works offline or in an open
 * form, the colleague changes the record directly at the server, and the phone then sends, gets a
 * refusal or merges. Helpers take the place of the visit's screen, holding a form beside the
 * record that it came from. The outcome is read from the phone's store, from the server and from
 * its ledger of requests, where a repeated request would show.
 */
import { randomUUID } from 'node:crypto';
import { beforeEach, expect, it, vi } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { TestClient } from '#/server/TestClient';
import { createNurseActions, writePhotos } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState } from '#/core/auth/authActions';
import { selectUserId, selectUserProfile } from '#/core/user/userSelectors';
import { findRelatedPersons, saveContactPerson } from '#/data/contactPerson/contactPersonAsyncThunks';
import { selectContactPersons } from '#/data/contactPerson/contactPersonSelectors';
import { processOnlineSync } from '#/data/dailySync/dailySyncAsyncThunks';
import { createObservations } from '#/data/observation/observationAsyncThunks';
import { kindOf } from '#/data/outbox/changeKinds';
import { sendFiles } from '#/data/outbox/sendFiles';
import { undoChange } from '#/data/outbox/undoChange';
import { refreshPatientById, updatePatient } from '#/data/patient/patientAsyncThunks';
import { selectPatients } from '#/data/patient/patientSelectors';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { selectRefusedInput } from '#/data/workList/visitSelectors';
import { keepDraft, setActiveVisitResourceId, windowClosed } from '#/data/workList/visitSlice';
import { updateVisit } from '#/data/workList/workListActions';
import {
  createVisit,
  deleteVisit,
  executeVisit,
  findVisitById,
  loadVisits,
  mergeVisit,
  resetVisit,
  saveVisit,
} from '#/data/workList/workListAsyncThunks';
import { failureDismissed, removeOutdatedFailedQueueEntries } from '#/data/outbox/syncActions';
import { selectFailedQueueEntries } from '#/data/outbox/syncSelectors';
import { removeOldFiles } from '#/data/outbox/removeOldFiles';
import { localFiles } from '#/device/localFiles.node';
import { getFlashMessage } from '#/device/flashMessages.node';
import { WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { RelatedPerson } from '#/foundation/records/ContactPerson';
import { defaultDocument, type Attachment } from '#/foundation/records/Document';
import { defaultIdentityValidation } from '#/foundation/records/IdentityValidation';
import { defaultObservationFromSetEntry } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { keepChanges } from '#/foundation/util/keepChanges';
import { createDraftWriter } from '#/features/visit/createDraftWriter';
import { keepRefusedInput } from '#/features/visit/keepRefusedInput';
import { keepVisitChanges } from '#/features/visit/keepVisitChanges';
import { submitVisit } from '#/features/visit/submitVisit';

const { WOUTERS } = namedPatients(new Clock());
const patientId = WOUTERS.resourceId;
const patientPath = `/api/patient/${patientId}`;
/**
 * The seed derives this id from the day offset, the hour and the patient, so these arguments have
 * to match a seeded visit. Where a test later finds 11:45, the colleague's move has arrived.
 */
const VISIT = { resourceId: seedVisitId(0, '11:15', WOUTERS) };

const { server, phone } = setupPhone();
const { stored, planned, addNote, executeWithPhotos, expectAgreement } = createNurseActions(server, phone);
let colleague: TestClient;

beforeEach(async () => {
  // The colleague's account, PNO, is also used further on to sign in on the phone as another
  // nurse, whereas the phone's own nurse is MVE.
  colleague = await TestClient.signIn(server.url, 'PNO');
});

/**
 * Records a weight of 70 kg with the visit. The phone must have a signed-in nurse and the
 * observation templates, as both are read without a check. Offline, the measurement joins the
 * queue as a change of its own.
 */
async function weigh(visit: Visit) {
  const { vitalParameterTemplates } = phone.state.observationTemplates;
  const weight = {
    ...defaultObservationFromSetEntry({
      templateEntry: vitalParameterTemplates.find(({ code }) => code === WEIGHT_CODE)!,
      patientResourceId: patientId,
      author: selectUserProfile(phone.state)!.practitionerRole,
      language: 'nl',
      visit,
    }),
    value: { valueQuantity: { value: 70, unit: 'kg' } },
  };
  const { resourceId: visitResourceId } = visit;
  await phone.dispatch(createObservations({ patientId, visitResourceId, observations: [weight] })).unwrap();
}

/** What the screen with the offline data shows of refused changes. */
const listRefused = () =>
  selectFailedQueueEntries(phone.state).flatMap(({ queueObject, entered }) =>
    kindOf(queueObject).describeInput(queueObject, phone.state, entered),
  );

const visitPath = `/api/visit/${VISIT.resourceId}`;
/**
 * `action` is the end of the path, such as `/execute` or `/cancel`; without it this is a plain
 * change of the visit.
 */
const changeVisit = (changes: Partial<Visit>, action?: string) => colleague.change(visitPath, changes, { action });
/** With a remark about its acts: if only the hour differs, what she did offline is saved all the same. */
const moveVisit = async (time = '11:45') => {
  const { interventions } = await colleague.read<Visit>(visitPath);
  return changeVisit({ time, interventions: interventions.map(act => ({ ...act, note: `Om ${time}` })) });
};
/**
 * Builds new acts instead of altering the given ones, because a form's `record` has to stay as it
 * was.
 */
const asExecuted = ({ interventions }: Visit) =>
  interventions.map(act => ({ ...act, status: InterventionStatus.EXECUTED }));

/**
 * `record` is the visit from which `values` were started. Comparing the two is what separates her
 * own changes from those of a colleague.
 */
interface Form {
  values: Visit;
  record: Visit;
}

const fillIn = (record: Visit): Form => {
  // The acts, the note "Rustig" and the single photo been.jpg come back in many expectations, such
  // as those of `holdsBoth` and the four lines of refused input.
  const document = { ...defaultDocument(WOUTERS.resourceId, record.executor!), title: 'Been' };
  const documents = [{ ...document, attachment: writePhotos('been.jpg') }];
  return { record, values: { ...record, interventions: asExecuted(record), note: 'Rustig', documents } };
};

/** Loads the nurse's worklist, which lacks what a colleague has taken over. */
const loadDay = async () => {
  // The date comes from the stored visit, so that must still be on the phone when this is called.
  const { resourceId } = selectUserProfile(phone.state)!.practitionerRole;
  await phone.dispatch(loadVisits({ executorId: resourceId, date: stored(VISIT)!.date }));
  await phone.dispatch(processOnlineSync(true));
};

/** Plans a second visit of the patient. */
function createAnother() {
  // The id and version are left out so that the copy counts as a new visit; the later hour tells
  // the two apart.
  const { resourceId: _id, version: _version, ...copy } = stored(VISIT)!;
  return phone.dispatch(createVisit({ ...copy, time: '20:00' })).unwrap();
}

/** Presses the button of the visit's form. */
const save = ({ values, record }: Form) =>
  VisitUtil.isVisitExecuted(values)
    ? phone.dispatch(saveVisit(values)).unwrap()
    : phone.dispatch(executeVisit({ visitToExecute: values, originalVisit: record })).unwrap();

/** The form takes over the visit as it is now, as its screen does. */
const refresh = ({ values, record }: Form): Form => {
  // The current visit becomes the new `record` too. With the old one left in place, the next save
  // would again start from a version that the server no longer has.
  const now = stored(VISIT)!;
  return { values: keepVisitChanges(values, record, now), record: now };
};

/** Opens the visit and keeps what was refused, as its screen does. */
async function keepRefused(form: Form = { values: stored(VISIT)!, record: stored(VISIT)! }): Promise<Form> {
  // There must be refused input for the visit. The writer is given the form before the input is
  // kept and loses it afterwards, as when the screen closes, but the visit remains the active one.
  // Tests that need it closed clear the active id themselves.
  const writer = createDraftWriter(phone.dispatch);
  writer.setForm(() => form);
  phone.dispatch(setActiveVisitResourceId(VISIT.resourceId));
  await phone.dispatch(keepRefusedInput(selectRefusedInput(phone.state, VISIT.resourceId)!, writer));
  writer.setForm(null);
  return phone.state.visit.drafts[VISIT.resourceId]!.form!;
}

/**
 * The keys are words from the test titles, so that a case can look up its action by the same text
 * that it prints.
 */
const colleagueDoes = {
  'moves it': () => moveVisit(),
  'moves it and takes it over': async () => {
    await moveVisit();
    await passOn();
  },
  'executes it': async () => {
    // Read anew, so the acts that he marks as executed are those that the server has at that
    // moment.
    const visit = await colleague.read<Visit>(visitPath);
    const executionDateTime = `${visit.date}T11:20:00`;
    await changeVisit({ executionDateTime, interventions: asExecuted(visit) }, '/execute');
  },
  'cancels it': () => changeVisit({ statusReasonCodeText: 'Opgenomen' }, '/cancel'),
  'invoices it': async () => {
    // Invoicing is imitated with two prepared answers: executing is refused with 403, and reading
    // gives a visit that is invoiced and may not be updated. The visit is read before the second
    // answer is set up, because that answer is built from it.
    const error = { uniqueId: '1', code: 'NOT_ALLOWED', message: 'Dit kan niet.' };
    await server.disturb({ method: 'POST', path: '/execute$', status: 403, body: error });
    const visit = await colleague.read<Visit>(visitPath);
    const body = { ...visit, status: 'INVOICED', disallowedActions: { VISIT_UPDATE: [] } };
    await server.disturb({ method: 'GET', path: `${visitPath}$`, status: 200, body, times: 9 });
  },
  'deletes it': () => colleague.send(visitPath, { method: 'DELETE' }),
};

const holdsBoth = async () => {
  // Photos travel apart from their visit, so they are sent before the server's copy is read. That
  // copy must then have his hour and her note.
  await phone.dispatch(sendFiles());
  const visit = await VisitAPI.findById(VISIT.resourceId);
  expect(visit).toMatchObject({ status: 'EXECUTED', time: '11:45', note: expect.stringContaining('Rustig') as string });
  // One document with one photo: a second save must neither lose been.jpg nor add it again.
  expect(visit.documents?.map(({ attachment }) => attachment.length)).toEqual([1]);
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  expect(phone.state.visit.drafts[VISIT.resourceId]?.form).toBeUndefined();
};

// She saves twice while offline, first the execution and then an exceptional event, so what she
// gets back must combine both changes.
it.each(['moves it', 'moves it and takes it over'] as const)(
  'a nurse who has executed a visit offline can save it again from its form when a colleague %s',
  async does => {
    phone.goOffline();
    const executed = await save(fillIn(stored(VISIT)!));
    // Remembered to show at the end that saving again keeps the time at which she really executed
    // the visit.
    const { executionDateTime } = executed;
    await phone.dispatch(saveVisit({ ...executed, exceptionalEventType: 'CARE_INSTITUTION' })).unwrap();
    await colleagueDoes[does]();
    await phone.unlock();
    // The restart comes after the state has been stored, and the cleaning of files after that.
    // Both her input and her photo have to survive until she opens the visit.
    await phone.whenStored();
    await phone.restart();
    await phone.unlock();
    await removeOldFiles(phone.state, 0);
    await loadDay();

    // Without a note at the server, nothing of hers has been saved on its own. She was told so,
    // and no draft exists before the visit is opened.
    expect(await colleague.read<Visit>(visitPath)).not.toHaveProperty('note');
    expect(getFlashMessage()).toMatchObject({ title: 'Bezoek nog niet bewaard' });
    expect(phone.state.visit.drafts).toEqual({});
    const form = await keepRefused();
    // The form has his hour beside her note and her own time of execution.
    expect(form.values).toMatchObject({ time: '11:45', note: 'Rustig', executionDateTime });
    // The app makes its window anew before the answer to her press has come.
    phone.dispatch(windowClosed());
    await save(form);
    await holdsBoth();
    expect(await VisitAPI.findById(VISIT.resourceId)).toMatchObject({
      executionDateTime,
      exceptionalEventType: 'CARE_INSTITUTION',
    });
  },
);

/** The office gives the visit another hour, and then to another nurse. */
async function passOn() {
  await changeVisit({ time: '11:45' });
  // The new executor is the colleague himself, taken from his profile.
  const { practitionerRole: executor } = await colleague.read<{ practitionerRole: object }>('/api/user/profile');
  const body = [{ ...VISIT, executor }];
  expect((await colleague.send('/api/visit/transfer', { method: 'POST', body })).status).toBe(200);
}

// Each case breaks off the sending at another moment: while the visit is read, when that reading
// fails, or around the request to execute, after which the app is started again.
it.each([
  { meanwhile: 'does so again', fault: { method: 'GET', path: `${visitPath}$`, hold: true }, interrupt: passOn },
  {
    meanwhile: 'does so and the visit cannot be read',
    fault: { method: 'GET', path: `${visitPath}$`, status: 500 },
    // Waits until the phone has stopped working on its queue, so that the failed reading has had
    // its effect.
    interrupt: () => phone.until(() => phone.state.sync.processingQueue === false),
  },
  {
    meanwhile: 'does so and the phone ends the app',
    fault: { path: '/execute$', skip: 1, hold: true },
    interrupt: () => phone.restart(),
  },
  {
    meanwhile: 'does so after she has changed its plan, and the phone ends the app',
    plannedNote: 'Nuchter',
    fault: { path: '/execute$', hold: true },
    interrupt: () => phone.restart(),
  },
])(
  'what a nurse has done offline is saved once, as hers, when the office passes the visit on with a remark: it $meanwhile',
  async ({ plannedNote, fault, interrupt }) => {
    phone.goOffline();
    if (plannedNote) {
      // A change of the plan before the execution, which makes the queue one change longer in this
      // case.
      await addNote(stored(VISIT)!, plannedNote);
    }
    const { executionDateTime } = await save(fillIn(stored(VISIT)!));
    await addNote(stored(VISIT)!, 'Rustig, at goed');
    // The office leaves a remark and then passes the visit on, so both her note and her place as
    // executor are at stake.
    await changeVisit({ note: 'Sleutel bij de buren' });
    await passOn();
    // The fault must be in place before the phone starts sending. The unlock isn't awaited,
    // because a held request would keep it waiting; `untilHit` tells when the fault has been
    // reached.
    await server.disturb(fault);
    void phone.unlock();
    await server.untilHit();
    await interrupt();
    // She goes on writing during the interruption: "Rustig, at goed" becomes "Rustig, at en
    // dronk". Replacing a word in the stored note keeps a remark that may have joined it by then.
    await addNote(stored(VISIT)!, stored(VISIT)!.note!.replace('goed', 'en dronk'));
    await server.endFaults();
    await phone.unlock();
    await phone.until(() => phone.state.sync.queue.length === 0);
    await holdsBoth();
    const visit = await VisitAPI.findById(VISIT.resourceId);
    // Although the visit was passed on, she is its executor again, with her own time. Both remarks
    // are there, hers first.
    expect(visit).toMatchObject({
      executor: { resourceId: selectUserId(phone.state) },
      executionDateTime,
      interventions: [{ status: 'EXECUTED' }],
      note: 'Rustig, at en dronk\nSleutel bij de buren',
    });
    // One request in the ledger proves that nothing was executed a second time after the
    // interruption.
    const executions = (await server.readLedger()).filter(({ path }) => path.endsWith('/execute'));
    expect(executions).toHaveLength(1);
  },
);

it('what a nurse has done offline and taken back is not saved when the office passes the visit on', async () => {
  phone.goOffline();
  // The reset follows the execution while both are still on the phone, so there is nothing left to
  // defend against the colleague's change.
  await phone.dispatch(resetVisit(await save(fillIn(stored(VISIT)!)))).unwrap();
  await passOn();
  await phone.unlock();
  expect(phone.state.sync.queue).toEqual([]);
  // An empty queue alone could also mean that the execution was sent; the ledger shows that it
  // wasn't.
  expect((await server.readLedger()).filter(({ path }) => path.endsWith('/execute'))).toEqual([]);
});

it.each(['moves it', 'moves it and takes it over'] as const)(
  'the nurse saves an open visit with a second press when a colleague %s',
  async does => {
    // Filled in before the colleague acts, so the form starts from a version that is outdated by
    // the first press.
    const form = fillIn(stored(VISIT)!);
    // The visit is marked as open before the worklist is loaded, since a visit that was taken over
    // is no longer on that list.
    phone.dispatch(setActiveVisitResourceId(VISIT.resourceId));
    await colleagueDoes[does]();
    await loadDay();
    // The first press fails with a conflict. The second may come only after the phone has his
    // version, because `refresh` takes the stored visit as its new base.
    await expect(save(form)).rejects.toMatchObject({ status: 409 });
    await phone.until(() => stored(VISIT)?.time === '11:45');
    await save(refresh(form));
    await holdsBoth();
  },
);

it.each(['offline', 'while she has it open', 'in a visit that he had cancelled first'])(
  'what a colleague has executed on another day stays his when the nurse adds what she did %s',
  async where => {
    const [act] = (await colleague.read<Visit>(visitPath)).interventions;
    // The act is doubled under a new id, so that the colleague can execute one and leave the other
    // to her.
    await changeVisit({ interventions: [act!, { ...act!, resourceId: randomUUID() }] });
    await loadDay();
    // She also validates the patient's identity. As the visit was executed by him, the last
    // expectation is that this doesn't end up in it.
    const identityValidation = { ...defaultIdentityValidation(), ssin: WOUTERS.ssin };
    let form = fillIn(stored(VISIT)!);
    form.values = { ...form.values, identityValidation };
    if (where === 'offline') {
      phone.goOffline();
      await save(form);
    } else if (where !== 'while she has it open') {
      // Here her form is renewed from the cancelled visit, after which he makes that visit open
      // again. She thus starts from yet another state than in the other two cases.
      await colleagueDoes['cancels it']();
      await loadDay();
      form = refresh(form);
      await changeVisit({}, '/reset');
    }

    const { practitionerRole: executor } = await colleague.read<{ practitionerRole: Visit['executor'] }>(
      '/api/user/profile',
    );
    const [done, left] = form.record.interventions;
    // He did it a day earlier at another hour, so day, hour and executor each show whether his
    // execution was overwritten.
    const his = { date: new Clock().day(-1), time: '11:45', executor };
    const didIt = { ...done, executor, status: InterventionStatus.EXECUTED };
    const executionDateTime = `${his.date}T11:50:00`;
    const interventions = [didIt, { ...left, status: InterventionStatus.NOT_EXECUTED }];
    await changeVisit({ ...his, executionDateTime, note: 'Weigert', interventions } as Visit, '/execute');
    if (where === 'offline') {
      await phone.unlock();
      // Offline her save was accepted by the phone and refused later, so she goes on from the
      // refused input instead of from her open form.
      await save(await keepRefused());
    } else {
      phone.dispatch(setActiveVisitResourceId(VISIT.resourceId));
      await expect(save(form)).rejects.toMatchObject({ status: 409 });
      await phone.until(() => stored(VISIT)?.time === '11:45');
      await save(refresh(form));
    }
    await holdsBoth();
    const visit = await VisitAPI.findById(VISIT.resourceId);
    // His day, hour, executor and time of execution remain, while the notes of both are joined.
    expect(visit).toMatchObject({ ...his, executionDateTime, note: 'Rustig\nWeigert' });
    const hers = { resourceId: selectUserId(phone.state) };
    // The executor is kept for each act: the first stays his, and the one that he had left becomes
    // hers.
    expect(visit.interventions).toMatchObject([
      didIt,
      { executor: hers, responsibleNurse: hers, status: InterventionStatus.EXECUTED },
    ]);
    expect(visit).not.toHaveProperty('identityValidation');
  },
);

it.each([
  { does: 'cancels it', where: 'offline', title: 'Bezoek intussen geannuleerd door iemand anders' },
  { does: 'cancels it', where: 'online', title: 'Bezoek intussen geannuleerd door iemand anders' },
  { does: 'invoices it', where: 'offline', title: 'Wijziging geweigerd door de server' },
  { does: 'invoices it', where: 'online', title: 'Wijziging geweigerd door de server' },
  { does: 'deletes it', where: 'offline', title: 'Intussen verwijderd door iemand anders' },
  { does: 'deletes it', where: 'online', title: 'Intussen verwijderd door iemand anders' },
] as const)('what a nurse did $where in a visit is listed when a colleague $does', async ({ does, where, title }) => {
  const form = fillIn(stored(VISIT)!);
  // The order differs by case: online the colleague acts before she saves, offline he acts after
  // it and before the phone sends.
  if (where === 'online') {
    await colleagueDoes[does]();
  } else {
    phone.goOffline();
  }
  await save(form);
  if (where === 'offline') {
    await colleagueDoes[does]();
    await phone.unlock();
  }
  expect(getFlashMessage()?.title).toBe(title);
  const acts = form.record.interventions.map(({ code }) => code.description).join(', ');
  // Only what she entered is listed: the acts, the time of execution, the note and the photo.
  // Fields that she left alone, such as the hour and the location, are missing.
  expect(listRefused()).toEqual([
    `Uitgevoerd: ${acts}`,
    expect.stringMatching(/^Uitgevoerd op: \d/),
    'Observatie bij bezoek: Rustig',
    'Foto/document: been.jpg',
  ]);
  // She hasn't opened the visit since the refusal, so no draft has been made of it.
  expect(phone.state.visit.drafts).toEqual({});
  // She can't save it in a visit that is gone, so she isn't asked about it.
  expect(selectRefusedInput(phone.state, VISIT.resourceId) === undefined).toBe(does === 'deletes it');
  // A deleted visit is gone from the phone as well, hence `undefined` for its status.
  expect(stored(VISIT)?.status).toBe(
    { 'cancels it': 'CANCELLED', 'invoices it': 'INVOICED', 'deletes it': undefined }[does],
  );

  // A cancelled visit can be opened again, which lets this case go on with a measurement that is
  // refused too.
  if (does === 'cancels it') {
    await phone.goOnline();
    await weigh(stored(VISIT)!);
    // The server deletes the weight with the cancellation, and doesn't take it again.
    await server.disturb({
      path: 'createObservationValues',
      times: 2,
      status: 400,
      body: { uniqueId: '', message: '', code: '' },
    });
    await phone.dispatch(resetVisit(stored(VISIT)!)).unwrap();
    await phone.until(() => phone.state.sync.queue.length === 0);
    // The four lines from before and one for the weight.
    expect(listRefused()).toHaveLength(5);
  }
});

it('what a nurse adds to an executed visit is listed too when a colleague has deleted it while she had it open', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  phone.dispatch(setActiveVisitResourceId(VISIT.resourceId));
  // The record already has her first note, so the draft differs from it in the addition alone.
  const record = stored(VISIT)!;
  const form = { record, values: { ...record, note: 'Rustig, at goed' } };
  phone.dispatch(keepDraft({ visitResourceId: VISIT.resourceId, draft: { form } }));
  await colleagueDoes['deletes it']();
  await phone.unlock();
  // The visit is already gone at the server when she presses the button, yet her latest text must
  // be listed, not just what was refused before.
  await save(form);
  expect(listRefused()).toContain('Observatie bij bezoek: Rustig, at goed');
});

it('what was refused is listed once when it is saved again and refused again', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  // Two rounds of being refused, keeping the input and saving again. The hour differs between
  // them, so that her second save is outdated as well.
  for (const time of ['11:45', '12:00']) {
    await moveVisit(time);
    await phone.unlock();
    // Four lines in the second round too; eight would mean that the first refusal was still listed
    // beside the new one.
    expect(listRefused()).toHaveLength(4);
    const form = await keepRefused();
    phone.goOffline();
    await save(form);
    // Saving again takes the refusal off the list at once, even though nothing has been sent yet.
    expect(listRefused()).toEqual([]);
    // Closes the visit, so the next round begins like the first.
    phone.dispatch(setActiveVisitResourceId());
  }
  await phone.unlock();
  expect(await colleague.read<Visit>(visitPath)).toMatchObject({ status: 'EXECUTED', time: '12:00', note: 'Rustig' });
});

it('what was refused is no longer listed once its visit is merged into another', async () => {
  // An executed visit of the same patient, saved while online, into which the refused one is
  // merged.
  const other = await save(fillIn(await createAnother()));
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  await moveVisit();
  await phone.unlock();
  const { values } = await keepRefused();
  const action = VisitActionsOnMerge.EXECUTE;
  await phone.dispatch(mergeVisit({ visitToMerge: values, action, visitEligibleForMerge: other })).unwrap();
  // The merge has taken over her input, so neither the list nor a draft may offer it once more.
  expect(listRefused()).toEqual([]);
  expect(phone.state.visit.drafts[VISIT.resourceId]?.form).toBeUndefined();
});

it('what the nurse keeps of a refused visit is saved once when the phone dies meanwhile', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  await moveVisit();
  await phone.unlock();
  const form = await keepRefused();
  await server.disturb({ path: '/execute$', hold: true });
  // Not awaited, since the request is held, and with its failure swallowed, as the restart may cut
  // it off. Otherwise that would surface as an unhandled rejection.
  void save(form).catch(() => undefined);
  await server.untilHit();
  await phone.restart();
  await server.endFaults();
  // Checked before the next unlock: after the restart her input must count as saved again, not as
  // refused.
  expect(listRefused()).toEqual([]);
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length === 0);
  await holdsBoth();
  // The held request and the one after the restart must come down to a single execution.
  expect((await server.readLedger()).filter(({ path }) => path.endsWith('/execute'))).toHaveLength(1);
});

/** The first unlock after so many days. */
function endOutdated(days: number) {
  // Only `Date` is faked, so timers and promises keep working. For 30 days the clock goes
  // 2,592,000,000 ms ahead of the present; a later call starts from the present again and doesn't
  // add up with this one.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + days * 24 * 3_600_000 });
  phone.dispatch(removeOutdatedFailedQueueEntries());
  vi.useRealTimers();
  return listRefused();
}

it('what was refused ends after 30 days, too, when its nurse never returns to the phone', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  await moveVisit();
  await phone.unlock();
  // With another nurse signed in, the refused input waits among the held queues instead of in the
  // current state.
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  // After 30 days it is still there, after 31 it is gone. The two calls mark both sides of that
  // limit.
  endOutdated(30);
  expect(phone.state.heldQueues.queues).toHaveLength(1);
  endOutdated(31);
  expect(phone.state.heldQueues.queues).toEqual([]);
});

it('beside an unsent change, refused input and a photo that was sent end after 30 days, too', async () => {
  // Two further visits, so that a sent photo and an unsent change stand beside the refused input
  // without being part of it.
  const [visitWithPhoto, unsentVisit] = planned().filter(({ resourceId }) => resourceId !== VISIT.resourceId);
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  await moveVisit();
  await phone.unlock();
  // The visit can't be read, so its photo stays in the list of unsent files although it is marked
  // as sent. The test needs exactly that state.
  await server.disturb({ path: `/visit/${visitWithPhoto!.resourceId}$`, status: 503, times: 99 });
  await executeWithPhotos(visitWithPhoto!, 'arm.jpg');
  await phone.until(() => phone.state.sync.unsentFiles.some(({ isSent }) => isSent));
  phone.goOffline();
  await addNote(unsentVisit!, 'Rustig');
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');

  const countKept = async () => {
    // Cleaning comes first, so the number covers just the files that something still refers to.
    await removeOldFiles(phone.state, 0);
    return (await localFiles.listKept()).length;
  };
  endOutdated(30);
  // The photo of the refused visit and the one that was sent, been.jpg and arm.jpg.
  expect(await countKept()).toBe(2);
  endOutdated(31);
  expect(await countKept()).toBe(0);
  // The held queue itself remains, because her unsent change has no such end.
  expect(phone.state.heldQueues.queues).toMatchObject([{ queue: [{ resourceId: unsentVisit!.resourceId }] }]);
});

it('what was refused stays for its nurse with all that belongs to it, and ends with it after 30 days', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  await colleagueDoes['moves it and takes it over']();
  await phone.unlock();
  // First the colleague uses the phone and then the nurse returns, each with a sync and a cleaning
  // of files. He must not see her four lines, and his turn must not cost her anything.
  for (const nurse of ['PNO', 'MVE']) {
    phone.dispatch(resetAuthState());
    await phone.signIn(nurse);
    await phone.dispatch(processOnlineSync(true));
    await removeOldFiles(phone.state, 0);
    expect(listRefused()).toHaveLength(nurse === 'MVE' ? 4 : 0);
  }
  const [photo] = selectRefusedInput(phone.state, VISIT.resourceId)!.entered!.documents![0]!.attachment;
  // The visit is still stored although it was taken over, because her refused input belongs to it.
  expect([await localFiles.exists(photo!.url!), stored(VISIT)?.time]).toEqual([true, '11:45']);

  expect([endOutdated(30).length, endOutdated(31).length]).toEqual([4, 0]);
  // The end of the refusal has to be worked through before the next sync.
  await phone.until(() => phone.state.sync.offlineReport === undefined);
  await phone.dispatch(processOnlineSync(true));
  await removeOldFiles(phone.state, 0);
  // With the refusal gone, nothing holds on to the photo or to a visit that is now the
  // colleague's, so both disappear.
  expect([await localFiles.exists(photo!.url!), stored(VISIT)]).toEqual([false, undefined]);
});

it.each(['undoes saving it again', "can't save it on a full phone"])(
  'what was refused is asked about again when the nurse %s',
  async why => {
    phone.goOffline();
    await save(fillIn(stored(VISIT)!));
    await moveVisit();
    await phone.unlock();
    const form = await keepRefused();
    phone.goOffline();
    // One case can't store the new save at all; the other stores it and undoes it afterwards. In
    // both, the refused input has to come back.
    phone.isDiskFull = why.includes('full');
    if (phone.isDiskFull) {
      await expect(save(form)).rejects.toBeDefined();
    } else {
      await save(form);
      expect(listRefused()).toEqual([]);
      // Killed before the form has closed.
      await phone.whenStored();
      await phone.restart();
      // Undone from the queue, as the sync screen does it, and `true` means that the change hadn't
      // been sent yet.
      expect(await phone.dispatch(undoChange(phone.state.sync.queue[0]!))).toBe(true);
    }
    phone.dispatch(setActiveVisitResourceId());
    expect(selectRefusedInput(phone.state, VISIT.resourceId)?.entered?.note).toBe('Rustig');
  },
);

it('what the nurse is correcting in a visit when the server refuses it belongs to what she may keep', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  phone.dispatch(setActiveVisitResourceId(VISIT.resourceId));
  const record = stored(VISIT)!;
  // She has rewritten the note and taken out the photo since the save that is about to be refused.
  const corrected = { record, values: { ...record, note: 'Onrustig', documents: [] } };
  phone.dispatch(keepDraft({ visitResourceId: VISIT.resourceId, draft: { form: corrected } }));
  await moveVisit();
  await phone.unlock();
  const { values } = await keepRefused(refresh(corrected));
  // Her correction wins from the refused version: "Onrustig" instead of "Rustig" and no photo, but
  // with the colleague's hour.
  expect(values).toMatchObject({ time: '11:45', note: 'Onrustig', documents: [] });
});

it("what was refused is asked about no more once the nurse has saved it, also when it adds nothing to a colleague's", async () => {
  const record = stored(VISIT)!;
  phone.goOffline();
  // Acts without a note or photo, so after the colleague's own execution nothing of hers is left
  // to add.
  await save({ record, values: { ...record, interventions: asExecuted(record) } });
  await colleagueDoes['executes it']();
  await phone.unlock();
  const form = await keepRefused();
  phone.goOffline();
  // Goes through the form's own submit, which must settle the refusal even when there is no
  // difference to save.
  await phone.dispatch(submitVisit(form.values, form.record));
  phone.dispatch(setActiveVisitResourceId());
  expect(selectRefusedInput(phone.state, VISIT.resourceId)).toBeUndefined();
});

it('a photo that the nurse is adding to an executed visit when the server refuses it joins those that she keeps', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  const record = stored(VISIT)!;
  const [document] = record.documents!;
  // The new photo is added to the document that holds the refused one, so a merge could lose
  // either of them.
  const attachment = [...document!.attachment, ...writePhotos('knie.jpg')];
  const form = { record, values: { ...record, documents: [{ ...document!, attachment }] } };
  await moveVisit();
  await phone.unlock();
  const { values } = await keepRefused(refresh(form));
  expect(values.documents).toMatchObject([{ attachment: [{ fileName: 'been.jpg' }, { fileName: 'knie.jpg' }] }]);
});

it('what was refused ends with its draft when the nurse removes it from the list', async () => {
  phone.goOffline();
  await save(fillIn(stored(VISIT)!));
  await moveVisit();
  await phone.unlock();
  await keepRefused();
  // Removed by the id of its queue object, as the list on the sync screen does.
  phone.dispatch(failureDismissed(phone.state.sync.failedQueueEntries[0]!.queueObject.id));
  expect(listRefused()).toEqual([]);
  expect(phone.state.visit.drafts[VISIT.resourceId]).not.toHaveProperty('form');
  phone.dispatch(setActiveVisitResourceId());
  await removeOldFiles(phone.state, 0);
  const { sync, visit } = phone.state;
  // Searches the failed entries and the visit state as text, so that a copy of her note in any
  // field would be found.
  expect(JSON.stringify([sync.failedQueueEntries, visit])).not.toContain('Rustig');
});

it("a colleague's note stays when the nurse's was refused while her next change was being prepared", async () => {
  phone.goOffline();
  await phone.dispatch(saveVisit({ ...stored(VISIT)!, note: 'Slaapt' })).unwrap();
  await changeVisit({ note: 'Bel eerst aan' });
  // The real function is held before it is replaced, so that the spy can still call it.
  const { keep } = localFiles;
  // Unlocking inside this call makes the phone send, and have refused, her first note exactly
  // while the second change is being prepared. The replacement works once, so later files are
  // copied as usual.
  vi.spyOn(localFiles, 'keep').mockImplementationOnce(async address => {
    await phone.unlock();
    return keep(address);
  });
  const form = fillIn(stored(VISIT)!);
  // A photo that has been copied before isn't copied again.
  form.values.documents![0]!.attachment = writePhotos('arm.jpg');
  await expect(save(form)).rejects.toMatchObject({ status: 409 });
  await save(refresh(form));
  expect((await VisitAPI.findById(VISIT.resourceId)).note).toContain('Bel eerst aan');
});

it("a photo that a colleague adds while the nurse has the visit open outlasts the nurse's note", async () => {
  await save(fillIn(stored(VISIT)!));
  await phone.dispatch(sendFiles());
  const { documents = [], ...visit } = await VisitAPI.findById(VISIT.resourceId);
  // Puts the phone in the state of having read the document before any photo had arrived: the
  // document is known, its files aren't.
  const beforeUpload = documents.map(document => ({ ...document, attachment: [] }));
  phone.dispatch(updateVisit({ ...visit, documents: beforeUpload }));
  await phone.dispatch(saveVisit({ ...stored(VISIT)!, note: 'Slaapt' })).unwrap();
  // Saving a note from that state must leave the server's files as they were.
  expect(await VisitAPI.findById(VISIT.resourceId)).toMatchObject({ note: 'Slaapt', documents });
});

async function executeWithSentPhoto() {
  await executeWithPhotos(stored(VISIT)!, 'been.jpg');
  // Waits for the upload, so the tests that follow start with a photo that is already at the
  // server.
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
}

/** A colleague adds it to the visit's document. */
const addHisPhoto = ({ documents }: Visit) =>
  colleague.upload(`${patientPath}/document/${documents![0]!.resourceId}/upload`, 'voet.jpg', 'voet');
/**
 * Gives a list for each document with its file names, read from the server, so an empty outer list
 * means that no document is left.
 */
const readFileNames = async () =>
  (await VisitAPI.findById(VISIT.resourceId)).documents!.map(({ attachment }) =>
    attachment.map(({ fileName }) => fileName),
  );

it("a colleague's photo outlasts two changes that the nurse has made offline", async () => {
  await executeWithSentPhoto();
  phone.goOffline();
  // Applies a change to the files in each document of the stored visit, so a second call builds on
  // the result of the first.
  const changeFiles = (change: (files: Attachment[]) => Attachment[]) => {
    const { documents, ...visit } = stored(VISIT)!;
    const changed = documents!.map(document => ({ ...document, attachment: change(document.attachment) }));
    return phone.dispatch(saveVisit({ ...visit, documents: changed })).unwrap();
  };
  await changeFiles(files => [...files, ...writePhotos('knie.jpg')]);
  // Drops been.jpg, the first of the two that she has by now.
  await changeFiles(files => files.slice(1));
  await addHisPhoto(stored(VISIT)!);
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length + phone.state.sync.unsentFiles.length === 0);
  // Of three photos, the one that she removed is gone; his remains in front of the one that she
  // added.
  expect(await readFileNames()).toEqual([['voet.jpg', 'knie.jpg']]);
});

it("a colleague's photo stays when the nurse removes the only one that she knew", async () => {
  await executeWithSentPhoto();
  await addHisPhoto(stored(VISIT)!);
  // She removes a document in which, as far as the phone knows, there is just her own photo. His
  // must keep the document alive.
  await phone.dispatch(saveVisit({ ...stored(VISIT)!, documents: [] })).unwrap();
  expect(await readFileNames()).toEqual([['voet.jpg']]);
});

it("a colleague's photo stays when the nurse, offline, removes the only one that she knew and writes a note", async () => {
  await executeWithSentPhoto();
  // Kept for later: after she has removed the documents, the stored visit no longer has the id
  // that his upload needs.
  const opened = stored(VISIT)!;
  phone.goOffline();
  await phone.dispatch(saveVisit({ ...opened, documents: [] })).unwrap();
  // The second change starts from a visit without documents and says nothing of a removal itself,
  // so that has to be remembered from the first.
  await phone.dispatch(saveVisit({ ...stored(VISIT)!, note: 'Rustig' })).unwrap();
  await addHisPhoto(opened);
  await phone.unlock();
  expect(await readFileNames()).toEqual([['voet.jpg']]);
});

it('a document that a colleague deletes stays deleted when the nurse has saved its visit twice offline', async () => {
  await executeWithSentPhoto();
  const [document] = stored(VISIT)!.documents!;
  phone.goOffline();
  // Both saves carry the document along although she changed only the note, and neither may create
  // it anew after his deletion.
  await addNote(stored(VISIT)!, 'Slaapt');
  await addNote(stored(VISIT)!, 'Rustig');
  await colleague.send(`${patientPath}/document/${document!.resourceId}`, { method: 'DELETE' });
  await phone.unlock();
  expect(await readFileNames()).toEqual([]);
  await expectAgreement(VISIT as Visit);
});

it("a colleague's photo stays when it is read while the nurse's save waits for an answer", async () => {
  await executeWithSentPhoto();
  const opened = stored(VISIT)!;
  await addHisPhoto(opened);
  await server.disturb({ path: '/visit/validate', hold: true });
  // Not awaited, for the request to validate is held. Her save therefore began from a visit
  // without his photo.
  const saving = phone.dispatch(submitVisit({ ...opened, note: 'Rustig' }, opened));
  await server.untilHit();
  // His photo reaches the store in the middle of her save. It must not be taken for something that
  // she has removed.
  await phone.dispatch(findVisitById({ visitResourceId: VISIT.resourceId })).unwrap();
  await server.endFaults();
  await saving;
  expect(await readFileNames()).toEqual([['been.jpg', 'voet.jpg']]);
});

it("a colleague's photo stays when the nurse has read its document before it arrived", async () => {
  // A document without files, which the phone reads before his upload; her later save still has
  // that empty version.
  const document = { ...defaultDocument(patientId, stored(VISIT)!.executor!), title: 'Voet', attachment: [] };
  await changeVisit({ documents: [document] });
  await phone.dispatch(findVisitById({ visitResourceId: VISIT.resourceId })).unwrap();
  const record = stored(VISIT)!;
  await addHisPhoto(record);
  await save({ record, values: { ...record, interventions: asExecuted(record) } });
  expect(await readFileNames()).toEqual([['voet.jpg']]);
});

it("a colleague's photo stays when the nurse merges its visit into another", async () => {
  const record = await createAnother();
  const visitEligibleForMerge = await save({ record, values: { ...record, interventions: asExecuted(record) } });
  await executeWithSentPhoto();
  await addHisPhoto(stored(VISIT)!);
  // The phone hasn't read the visit since his upload, so the merge starts from a copy with her
  // photo alone.
  const originalVisit = stored(VISIT)!;
  const action = VisitActionsOnMerge.EXECUTE;
  const merge = { visitToMerge: originalVisit, originalVisit, action, visitEligibleForMerge };
  const { resourceId } = await phone.dispatch(mergeVisit(merge)).unwrap();
  expect((await VisitAPI.findById(resourceId)).documents).toMatchObject([
    { attachment: [{ fileName: 'been.jpg' }, { fileName: 'voet.jpg' }] },
  ]);
});

it("the nurse's photo stays when she merges its visit while it is being uploaded", async () => {
  const record = await createAnother();
  const visitEligibleForMerge = await save({ record, values: { ...record, interventions: asExecuted(record) } });
  // Holds the upload, so that the merge happens while the photo is on its way to a visit that is
  // about to go.
  await server.disturb({ path: '/upload$', hold: true });
  const visitToMerge = await executeWithPhotos(stored(VISIT)!, 'been.jpg');
  await server.untilHit();
  const action = VisitActionsOnMerge.EXECUTE;
  const { resourceId } = await phone
    .dispatch(mergeVisit({ visitToMerge, originalVisit: visitToMerge, action, visitEligibleForMerge }))
    .unwrap();
  await server.endFaults();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);
  // The photo has to turn up in the merged visit, and once.
  expect((await VisitAPI.findById(resourceId)).documents).toMatchObject([{ attachment: [{ fileName: 'been.jpg' }] }]);
});

it('two nurses who photograph the same wound have both photos in its document', async () => {
  const { interventions, executor } = stored(VISIT)!;
  // Both documents point to the same act, which is how they are recognised as being about one
  // wound.
  const wound = { interventionResourceId: interventions[0]!.resourceId };
  const form = fillIn(stored(VISIT)!);
  form.values.documents = form.values.documents!.map(document => ({ ...document, ...wound }));
  await changeVisit({
    documents: [{ ...defaultDocument(patientId, executor!), ...wound, title: 'Plaie', attachment: [] }],
  });
  await addHisPhoto(await VisitAPI.findById(VISIT.resourceId));

  // His document came after her form was filled in, so the first press meets a conflict and the
  // second joins both photos.
  await expect(save(form)).rejects.toMatchObject({ status: 409 });
  await save(refresh(form));
  await phone.dispatch(sendFiles());
  expect(await readFileNames()).toEqual([['voet.jpg', 'been.jpg']]);
});

it('a visit that a colleague has executed is only deleted when the nurse has seen that', async () => {
  const visit = stored(VISIT)!;
  await colleagueDoes['executes it']();
  // Read while she is being asked.
  await phone.dispatch(findVisitById({ visitResourceId: VISIT.resourceId })).unwrap();
  await expect(phone.dispatch(deleteVisit(visit)).unwrap()).rejects.toMatchObject({ code: 'changedMeanwhile' });
  expect(stored(VISIT)).toMatchObject({ status: 'EXECUTED' });
  await expectAgreement(visit);
  // With the current visit in hand the same deletion goes through, and the server answers 404 from
  // then on.
  await phone.dispatch(deleteVisit(stored(VISIT)!)).unwrap();
  expect((await colleague.send(visitPath)).status).toBe(404);
});

it('a visit that a colleague has executed stays when the nurse has changed and then deleted it offline', async () => {
  phone.goOffline();
  await phone.dispatch(saveVisit({ ...stored(VISIT)!, note: 'Slaapt' })).unwrap();
  // The deletion follows a change of her own, so it must be judged by the version that she knew at
  // the server and not by her own edited copy.
  await phone.dispatch(deleteVisit(stored(VISIT)!)).unwrap();
  await colleagueDoes['executes it']();
  await phone.unlock();
  // The deletion is given up instead of being tried again, and the executed visit is back on the
  // phone.
  expect(phone.state.sync.queue).toEqual([]);
  expect(stored(VISIT)).toMatchObject({ status: 'EXECUTED' });
  await expectAgreement(VISIT as Visit);
});

it("a colleague's note stays when the nurse, offline, twice saves an executed visit that she hasn't changed", async () => {
  await executeWithSentPhoto();
  phone.goOffline();
  // Stands for two measurements, after each of which the form is submitted; the values themselves
  // aren't used.
  for (const _measurement of ['70 kg', '120/80']) {
    // The same visit is passed as values and as record, so there is no change of hers that could
    // replace his note.
    await phone.dispatch(submitVisit(stored(VISIT)!, stored(VISIT)!));
  }
  await changeVisit({ note: 'Bel eerst aan' });
  await phone.unlock();
  expect((await VisitAPI.findById(VISIT.resourceId)).note).toBe('Bel eerst aan');
  expect(listRefused()).toEqual([]);
});

const personsPath = `${patientPath}/relatedPerson`;
const findPatient = () => selectPatients(phone.state).find(({ resourceId }) => resourceId === patientId)!;
const findPerson = () => selectContactPersons(phone.state, patientId)!.relatedPersons[0]!;

/**
 * Gives a patient and a contact person the same four functions, so that one test can run on
 * either. `load` and `save` act on the phone, `change` at the server.
 */
const people = {
  patient: {
    find: findPatient,
    load: () => phone.dispatch(refreshPatientById(patientId)),
    save: (updated: object) =>
      phone.dispatch(updatePatient({ original: findPatient(), updated: updated as Patient })).unwrap(),
    change: (changes: object) => colleague.change(patientPath, changes),
  },
  'contact person': {
    find: findPerson,
    load: () => phone.dispatch(findRelatedPersons({ patientId })),
    save: (updated: object) => phone.dispatch(saveContactPerson(updated as RelatedPerson)).unwrap(),
    async change(changes: object) {
      // He changes the first related person, the same one that `findPerson` takes on the phone.
      const [person] = await colleague.read<RelatedPerson[]>(personsPath);
      await colleague.change(`${personsPath}/${person!.resourceId}`, changes, { record: person });
    },
  },
};
/**
 * Her own change is to the telephone number, so this one collides with it, while `OTHER` leaves it
 * alone.
 */
const SAME = { telephone: '09 222 22 22' };
const OTHER = { cellphone: '0470 22 22 22' };

it.each([
  { of: 'patient', field: 'the same field', changes: SAME },
  { of: 'patient', field: 'another field', changes: OTHER },
  { of: 'contact person', field: 'the same field', changes: SAME },
  { of: 'contact person', field: 'another field', changes: OTHER },
] as const)("the nurse's change of a $of isn't lost when a colleague has changed $field", async ({ of, changes }) => {
  const person = people[of];
  await person.load();
  const record = person.find();
  const mine = { telephone: '09 111 11 11' };
  await person.change(changes);
  // A conflict is reported even if he changed another field, since her record is outdated either
  // way.
  await expect(person.save({ ...record, ...mine })).rejects.toMatchObject({ status: 409 });
  await person.load();
  // Puts her changes onto his version. With the same field her number wins; with another field
  // both remain.
  await person.save(keepChanges({ ...record, ...mine }, record, person.find()));
  await person.load();
  expect(person.find()).toMatchObject({ ...changes, ...mine });

  phone.goOffline();
  // Two offline changes in a row, where the second builds on the first, so a refusal of the first
  // must take the second along.
  await person.save({ ...person.find(), telephone: '09 333 33 33' });
  await person.save({ ...person.find(), lastName: 'Wouters-Claes' });
  // The fields again follow the case: `changes === SAME` compares the object itself, which the
  // table passes on unchanged.
  await person.change(changes === SAME ? { telephone: '09 444 44 44' } : { cellphone: '0470 44 44 44' });
  await phone.unlock();
  // Each change lists its own field, so the surname's line doesn't repeat the number. The phone
  // meanwhile shows what he entered.
  expect(listRefused()).toEqual(['Telefoon: 09 333 33 33', 'Achternaam: Wouters-Claes']);
  expect(Object.values(person.find())).toContain(changes === SAME ? '09 444 44 44' : '0470 44 44 44');
});

it.each(['undone', 'refused'])('the measurements in a new visit are not sent when its creation is %s', async end => {
  phone.goOffline();
  const visit = await createAnother();
  await weigh(visit);
  // The creation and the weight, in that order; the steps below rely on the creation being first.
  expect(phone.state.sync.queue).toHaveLength(2);
  if (end === 'undone') {
    expect(await phone.dispatch(undoChange(phone.state.sync.queue[0]!))).toBe(true);
  } else {
    await server.disturb({ method: 'POST', path: '/api/visit$', status: 400 });
  }
  await phone.unlock();
  expect(phone.state.sync.queue).toEqual([]);
  // The weight belongs to a visit that the server never got, so no request for it may be made.
  expect((await server.readLedger()).filter(({ path }) => path.endsWith('createObservationValues'))).toEqual([]);
  // After a refusal the weight is the last line that she can read back. When she has undone the
  // creation herself, nothing is listed and `at(-1)` is `undefined`.
  expect(listRefused().at(-1)).toEqual(end === 'refused' ? expect.stringMatching(/: 70 kg$/) : undefined);
});
