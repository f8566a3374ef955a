/*
 * Drives submitVisit, and planVisit in one test, through a simulated phone that talks to a real
 * test server, and checks what both sides hold afterwards. Most tests start from one patient's
 * evening visit and decide whether it goes into the morning visit of the same patient. The helpers
 * submit the visit, answer the open question and read the server's ledger, while server.disturb
 * delays, refuses or loses answers. All tests share the phone and server that setupPhone returns,
 * so a submission must stay un-awaited until its question has been answered.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { expect, it, onTestFinished, vi } from 'vitest';

import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { ROLES } from '#/server/seed/people';
import { seedVisitId } from '#/server/seed/visits';
import { TestClient } from '#/server/TestClient';
import { writePhotos } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { forgetAllWrites } from '#/core/http/writeOnce';
import { keepInput } from '#/data/keptForms/keptFormsSlice';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { keepDraft, setActiveVisitResourceId, windowClosed } from '#/data/workList/visitSlice';
import { createVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { setAppState } from '#/device/appState.node';
import { getOpenDialog, pressDialogButton } from '#/device/dialogs.node';
import { reportUserActivity } from '#/device/userActivity';
import { randomUUID } from '#/device/uuid';
import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitExceptions } from '#/foundation/codes/VisitExceptions';
import { defaultDocument } from '#/foundation/records/Document';
import { defaultObservationFromSetEntry } from '#/foundation/records/Observation';
import { defaultVisit, type Visit } from '#/foundation/records/Visit';
import { planVisit } from './planning/planVisit';
import { submitVisit } from './submitVisit';

const { GOOSSENS } = namedPatients(new Clock());
const MORNING = seedVisitId(0, '07:00', GOOSSENS);
const EVENING = seedVisitId(0, '18:30', GOOSSENS);

const { server, phone } = setupPhone();

/**
 * Uses the stored visit both as the base of the form and as the original with which submitVisit
 * compares. The change runs last, so it can override the executed acts and the note. The promise
 * stays pending while a question is open: await it directly only where none is expected.
 */
const executeEvening = (change: (form: Visit) => Visit = form => form) => {
  const stored = selectVisit(phone.state, { visitResourceId: EVENING }) as Visit;
  const interventions = stored.interventions.map(act => ({ ...act, status: InterventionStatus.EXECUTED }));
  return phone.dispatch(submitVisit(change({ ...stored, interventions, note: 'Rustig' }), stored));
};
/**
 * Awaiting the execution before pressing the button would block for good, because the execution
 * itself waits for that button.
 */
const mergeEvening = async (change?: (form: Visit) => Visit) => {
  const execution = executeEvening(change);
  await phone.until(() => getOpenDialog() !== undefined);
  pressDialogButton('Ja');
  return execution;
};
/**
 * Writes by a colleague count too, which is why tests with a colleague's change drop the first
 * entry. Paths outside /visit, such as those of observations, are filtered out.
 */
const writes = async () =>
  (await server.readLedger()).map(({ path }) => path.replace(/^\/api/, '')).filter(path => path.startsWith('/visit'));

/** Opens the evening visit, as its screen does, measures a temperature in it and begins a note. */
function measure() {
  const record = selectVisit(phone.state, { visitResourceId: EVENING })!;
  phone.dispatch(setActiveVisitResourceId(EVENING));
  const [templateEntry] = phone.state.observationTemplates.vitalParameterTemplates;
  const { practitionerRole: author } = phone.state.user.userProfile!;
  const { resourceId: patientResourceId } = GOOSSENS;
  const measured = {
    ...defaultObservationFromSetEntry({
      templateEntry: templateEntry!,
      patientResourceId,
      author,
      language: 'nl',
      visit: record,
    }),
    value: { valueQuantity: { value: 37.9 } },
  };
  // The form values equal the record, so the measurement is the only thing in this draft that the
  // server doesn't have yet.
  const draft = { form: { values: record, record }, vitalSigns: [measured] };
  phone.dispatch(keepDraft({ visitResourceId: EVENING, draft }));
  // An empty input is enough to show later under which visit the begun note is kept.
  phone.dispatch(keepInput({ visitResourceId: EVENING, form: 'note', input: {} }));
}

/** Returns how often the visit has that temperature. */
async function countMeasured(visitResourceId: string) {
  // Reads one page and compares with the exact value that measure() enters. A result of 1
  // therefore shows that the temperature was neither lost nor saved twice.
  const category = ObservationCategoryCode.VITAL_SIGNS;
  const { page } = await ObservationAPI.findAllByVisit(GOOSSENS.resourceId, visitResourceId, category, 1);
  return page.content.filter(({ value }) => value?.valueQuantity?.value === 37.9).length;
}

// With "Nee" the evening visit is executed under its own id. With "Ja" its contents end up in the
// morning visit, and the single write is the merge.
it.each([
  { answer: 'Nee', saved: EVENING, write: `/visit/${EVENING}/execute` },
  { answer: 'Ja', saved: MORNING, write: '/visit/merge' },
])('asks whether to merge the evening visit into the morning one: "$answer"', async ({ answer, saved, write }) => {
  measure();
  const execution = executeEvening();
  await phone.until(() => getOpenDialog() !== undefined);
  expect(getOpenDialog()?.message).toContain('07:12');
  // Nothing may be written before she answers. The request to /visit/validate, which has been made
  // by now, doesn't show up among the writes.
  expect(await writes()).toEqual([]);
  // Android makes the window anew when she changes the size of the font.
  phone.dispatch(windowClosed());
  pressDialogButton(answer);

  expect(await execution).toMatchObject({ resourceId: saved, status: 'EXECUTED', note: 'Rustig' });
  expect(phone.state.visit.drafts[EVENING]?.form).toBeUndefined();
  // The begun note must follow the work: after a merge it belongs to the morning visit, or she
  // could no longer find it.
  expect(phone.state.keptForms.forms).toMatchObject([{ visitResourceId: saved }]);
  expect(await writes()).toEqual([write]);
  const { interventions } = await VisitAPI.findById(saved);
  // A merge puts the acts of the evening visit after those of the morning visit, so the last act
  // is one that she has just executed.
  expect(interventions.at(-1)).toMatchObject({
    status: 'EXECUTED',
    responsibleNurse: { resourceId: phone.state.user.userProfile!.practitionerRole.resourceId },
  });
  // The measurement goes through the queue, apart from the execution. Counting makes sense only
  // when the queue is empty.
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length === 0);
  expect(await countMeasured(saved)).toBe(1);
});

it('asks about merging with the executed morning visit when the executed evening visit is saved again', async () => {
  // The failed validation lets the first execution pass without a question, which leaves an
  // executed evening visit to save again.
  await server.disturb({ path: '/visit/validate', status: 500 });
  const executed = await executeEvening();
  // The saved visit serves as the original here, so submitVisit sees an executed visit and
  // corrects it instead of executing it again.
  const saving = phone.dispatch(submitVisit({ ...executed, note: 'Onrustig' }, executed));
  await phone.until(() => getOpenDialog() !== undefined);
  expect(getOpenDialog()?.message).toMatch(/uitgevoerd.*07:12/);
  pressDialogButton('Nee');
  expect(await saving).toMatchObject({ resourceId: EVENING, note: 'Onrustig' });
});

it.each(['offline', 'when the server gives no answer about merging'])(
  'executes without a question %s',
  async circumstance => {
    if (circumstance === 'offline') {
      phone.goOffline();
    } else {
      await server.disturb({ path: '/visit/validate', status: 500 });
    }

    // Both cases expect version 2, so the phone raises the version offline too, before the server
    // has seen the execution.
    expect(await executeEvening()).toMatchObject({ resourceId: EVENING, status: 'EXECUTED', version: 2 });
    expect(getOpenDialog()).toBeUndefined();
    await phone.goOnline();
    // Offline, the execution is sent once the connection is back. In both cases it must be sent
    // exactly once, and no merge may follow.
    expect(await writes()).toEqual([`/visit/${EVENING}/execute`]);
  },
);

it('executes without a question when the phone goes into her pocket before that comes', async () => {
  // Registered before the timers are replaced, so that a failing expectation can't leave fake
  // timers or a background state to the next test.
  onTestFinished(() => {
    vi.useRealTimers();
    setAppState('active');
  });
  // In a pocket, timers stand still.
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval'] });
  reportUserActivity();
  await server.disturb({ path: '/visit/validate', delay: 1 });
  const execution = executeEvening();
  await server.untilHit();
  // Nobody advances the fake timers, so this wait needs the real one that is imported from Node.
  // The global setTimeout would never fire here.
  await pause(200);
  // Going to the background has to end the wait for the server by itself, since a timeout based on
  // the frozen timers can't do it.
  setAppState('background');
  expect(await execution).toMatchObject({ resourceId: EVENING, status: 'EXECUTED' });
  expect(await writes()).toEqual([`/visit/${EVENING}/execute`]);
});

it.each(['online', 'offline'])('signs what she does in a visit that a colleague has executed, %s', async where => {
  const { date, interventions } = await VisitAPI.findById(EVENING);
  // Four acts cover the cases: one that he executed, one that he left undone and she executes, and
  // two new ones, of which one still carries his name and one hers.
  const his = { executor: ROLES.PIETER, responsibleNurse: ROLES.PIETER };
  const acts = [InterventionStatus.EXECUTED, InterventionStatus.NOT_EXECUTED].map(status => ({
    ...interventions[0]!,
    ...his,
    resourceId: randomUUID(),
    status,
  }));
  const execution = { executor: ROLES.PIETER, executionDateTime: `${date}T18:40:00`, interventions: acts };
  const colleague = await TestClient.signIn(server.url, 'PNO');
  await colleague.change(`/api/visit/${EVENING}`, execution, { action: '/execute' });
  const record = await VisitAPI.findById(EVENING);
  if (where === 'offline') {
    phone.goOffline();
  }
  // What is in her name already keeps its responsible nurse.
  const hers = { executor: ROLES.MARIJKE, responsibleNurse: ROLES.JORIS };
  // Both copies get a new id, so they count as acts that the original visit doesn't have.
  const added = [his, hers].map(signers => ({ ...acts[1]!, ...signers, resourceId: randomUUID() }));
  // Marks all four acts as executed. For the first one nothing changes by this, so it must keep
  // his name.
  const done = [...record.interventions, ...added].map(act => ({ ...act, status: InterventionStatus.EXECUTED }));
  await phone.dispatch(submitVisit({ ...record, interventions: done }, record));
  await phone.goOnline();
  const saved = await VisitAPI.findById(EVENING);
  const signers = saved.interventions.map(each => [each.executor?.resourceId, each.responsibleNurse?.resourceId]);
  const { PIETER, MARIJKE, JORIS } = ROLES;
  // Expected in order: his executed act stays his, the act he left undone and the new one in his
  // name become hers, and the last keeps JORIS as responsible nurse.
  expect(signers).toEqual([
    ...[PIETER, MARIJKE, MARIJKE].map(({ resourceId: id }) => [id, id]),
    [MARIJKE.resourceId, JORIS.resourceId],
  ]);
});

it.each([
  [
    'she signs out while the server is asked',
    async () => {
      // Signing out comes before the held answer is released, so the answer arrives when nobody is
      // signed in.
      await phone.dispatch(logout());
      await server.endFaults();
    },
  ],
  [
    'her sign-in has ended, and he answers the question',
    async () => {
      // Here the answer does lead to a question, but another nurse has signed in by the time it is
      // answered. Even his "Nee", which normally executes the visit, must not do so.
      phone.dispatch(resetAuthState());
      await server.endFaults();
      await phone.until(() => getOpenDialog() !== undefined);
      await phone.signIn('PNO');
      pressDialogButton('Nee');
    },
  ],
])("doesn't execute the visit in the name of the next nurse when %s", async (_, leave) => {
  await server.disturb({ path: '/visit/validate', hold: true });
  // The handler is attached at once because the promise may reject during leave(), before anything
  // awaits it. It turns the failure into a value to compare.
  const execution = executeEvening().catch((failure: unknown) => failure);
  await server.untilHit();
  await leave();
  expect(await execution).toMatchObject({ reason: 'CANCELLED' });
  // An entry left in the queue would be sent later, under the next nurse's sign-in.
  expect(phone.state.sync.queue).toEqual([]);
  expect(await writes()).toEqual([]);
});

/** Loses the answers to a merge into this visit, and to the reads with which the app checks it. */
const loseMerge = async (visitResourceId: string) => {
  // The server carries out the merge but its answer is dropped, and the reads that could tell the
  // app so fail as well. The app is left in doubt and rejects with CONNECTION_ERROR.
  await server.disturb({ path: '/visit/merge', times: 2, acts: true, drop: true });
  await server.disturb({ method: 'GET', path: `/visit/${visitResourceId}`, times: 2, drop: true });
};

const takePhoto = (form: Visit): Visit => {
  // Runs once for each attempt, so two attempts build two documents. The merged visit must still
  // end up with one document that holds one photo.
  const document = { ...defaultDocument(GOOSSENS.resourceId, form.executor!), title: 'Been' };
  return { ...form, documents: [{ ...document, attachment: writePhotos('been.jpg') }] };
};

it.each([
  { change: 'nothing', edit: takePhoto, isEdited: false },
  {
    change: 'the form',
    edit: (form: Visit) => ({
      ...takePhoto(form),
      note: 'Onrustig',
      exceptionalEventType: VisitExceptions.DECEASED,
      interventions: form.interventions.map(act => ({ ...act, status: InterventionStatus.NOT_EXECUTED })),
    }),
    isEdited: true,
  },
])('merges once when the answer was lost and the nurse changes $change and tries again', async ({ edit, isEdited }) => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  // Gives the morning visit an exceptional event that differs from the one she enters later, so
  // the edited case shows that hers wins. It is also the first write in the ledger.
  await colleague.change(`/api/visit/${MORNING}`, { exceptionalEventType: VisitExceptions.HOSPITALIZED_AFTER_VISIT });
  const morning = await VisitAPI.findById(MORNING);
  await loseMerge(MORNING);
  // In the edited case the first attempt goes without the edit, so the second one differs from
  // what the server has already merged.
  await expect(mergeEvening(isEdited ? undefined : edit)).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
  // Only the date moves, as no fake timers are installed; real timers keep running. The second
  // press thus comes a minute after the first.
  vi.setSystemTime(Date.now() + 60_000);
  expect(await mergeEvening(edit)).toMatchObject({ resourceId: MORNING });
  vi.useRealTimers();
  await phone.until(() => phone.state.sync.unsentFiles.length === 0);

  const merged = await VisitAPI.findById(MORNING);
  expect(merged).toMatchObject(
    isEdited ? { note: 'Onrustig', exceptionalEventType: VisitExceptions.DECEASED } : { note: 'Rustig' },
  );
  // The evening visit brings one act. A second merge would show here as one act too many.
  expect(merged.interventions.map(({ status }) => status)).toEqual([
    ...morning.interventions.map(({ status }) => status),
    isEdited ? 'NOT_EXECUTED' : 'EXECUTED',
  ]);
  expect(merged.documents?.map(({ attachment }) => attachment.length)).toEqual([1]);
  // The first entry is the colleague's change. An unchanged retry adds no write after the merge,
  // while an edited one adds a single ordinary update of the morning visit.
  expect((await writes()).slice(1)).toEqual(['/visit/merge', ...(isEdited ? [`/visit/${MORNING}`] : [])]);
});

it.each([
  { where: 'online', change: 'takes an act out', left: 1 },
  { where: 'offline', change: 'changes nothing', left: 2 },
])('plans a new visit once when the answer about its merge was lost and the nurse $change $where', async each => {
  const { where, left } = each;
  const { patient, date, executor, location, interventions } = selectVisit(phone.state, { visitResourceId: EVENING })!;
  // Same act as in the evening visit but under a new id, so it can be recognised as already
  // planned only by its contents.
  const insulin = { ...interventions[0]!, resourceId: randomUUID() };
  const ofWound = { ...insulin, resourceId: randomUUID(), woundConditionResourceId: randomUUID() };
  const visit: Visit = {
    ...defaultVisit(patient, 'nl', date, '19:00', executor),
    location,
    // The first is planned there already.
    interventions: [insulin, ofWound, { ...ofWound, resourceId: randomUUID() }],
  };
  const save = (planned: Visit) => phone.dispatch(createVisit(planned)).unwrap();
  // Plans with the same visit id each time, as a nurse who presses again in the same form does.
  const plan = (acts = visit.interventions) =>
    phone.dispatch(planVisit({ visit: { ...visit, interventions: acts }, save }));
  // The meanwhile step runs while the question is open, which allows a colleague to change the
  // visit between question and answer.
  const merge = async (acts?: Visit['interventions'], meanwhile?: () => Promise<unknown>) => {
    const planning = plan(acts);
    await phone.until(() => getOpenDialog() !== undefined);
    await meanwhile?.();
    pressDialogButton('Ja');
    return planning;
  };
  await loseMerge(EVENING);
  await expect(merge()).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });

  if (where === 'offline') {
    phone.goOffline();
  }
  // With left 1, toSpliced(1, 1) removes the second act and keeps the insulin and the third. With
  // left 2, toSpliced(1, 0) removes nothing. No question may come this time, as nobody would
  // answer it.
  expect(await plan(visit.interventions.toSpliced(1, 2 - left))).toMatchObject({ resourceId: EVENING });
  await phone.goOnline();
  const planned = await VisitAPI.findById(EVENING);
  // The insulin was there already, so three acts add two to the evening visit, and after taking
  // one out they add one.
  expect(planned.interventions).toHaveLength(interventions.length + left);
  expect(selectVisit(phone.state, { visitResourceId: EVENING })).toEqual(planned);
  // A plain /visit would mean that the new visit was also created separately, beside the merge.
  expect(await writes()).not.toContain('/visit');
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  // Merging an act that is planned there already must leave the visit exactly as it was.
  expect(await merge([insulin])).toEqual(planned);

  const colleague = await TestClient.signIn(server.url, 'PNO');
  // The evening visit moves to 18:45 while the first question is open, so her "Ja" was about an
  // outdated time. She is asked again with the new time before the merge goes on.
  const planning = merge([insulin], () => colleague.change(`/api/visit/${EVENING}`, { time: '18:45' }));
  await phone.until(() => Boolean(getOpenDialog()?.message?.includes('18:45')));
  pressDialogButton('Ja');
  expect(await planning).toMatchObject({ resourceId: EVENING, time: '18:45' });
  // Some servers leave out empty lists.
  const visitEligibleForMerge = { ...planned, interventions: undefined };
  await server.disturb({ path: '/visit/validate', status: 200, body: { visitEligibleForMerge } });
  expect(await merge([insulin])).toMatchObject({ resourceId: EVENING });
});

it("doesn't take a visit without acts for one that is planned already", async () => {
  // With an empty list, a check whether each act is planned there already would hold for want of
  // acts. The 400 shows that the server was asked all the same.
  const visitEligibleForMerge = await VisitAPI.findById(MORNING);
  await server.disturb({ path: '/visit/validate', status: 200, body: { visitEligibleForMerge } });
  // This server requires an act.
  await expect(mergeEvening(form => ({ ...form, interventions: [] }))).rejects.toMatchObject({ status: 400 });
});

it.each([
  { moment: 'the request arrives', fault: { hold: true, status: 400 }, saved: EVENING },
  { moment: 'the answer comes', fault: { hold: true }, saved: MORNING },
  { moment: 'the measurements are sent', fault: undefined, saved: MORNING },
  { moment: 'she presses again after lost answers', fault: undefined, isLost: true, saved: MORNING },
  { moment: 'what she pressed again offline is sent', fault: undefined, isLost: true, isAgain: true, saved: MORNING },
])('saves all of a visit once when the phone ends the app while it merges, before $moment', async each => {
  // Only in the first case does the server refuse the merge, so there the visit is executed under
  // its own id. In the others the morning visit receives everything.
  const { fault, isLost, isAgain, saved } = each;
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const his = { ...defaultDocument(GOOSSENS.resourceId, ROLES.PIETER), title: 'Been', attachment: [] };
  // His document has the same title as hers but no photo. Hers must be added after it and not be
  // taken for his.
  await colleague.change(`/api/visit/${MORNING}`, { documents: [his] });
  measure();
  if (fault) {
    await server.disturb({ path: '/visit/merge', ...fault });
    // Not awaited, because the held request keeps it pending until after the restart. The empty
    // handler keeps a late rejection from failing the run.
    void mergeEvening(takePhoto).catch(() => undefined);
    await server.untilHit();
  } else if (isLost) {
    await loseMerge(MORNING);
    await expect(mergeEvening(takePhoto)).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
    // She enters the same temperature again before the second press, and yet only one may be saved
    // in the end.
    measure();
    if (isAgain) {
      phone.goOffline();
      // Offline no question comes, so mergeEvening would wait for one in vain.
      await executeEvening(takePhoto);
    }
  } else {
    await mergeEvening(takePhoto);
  }
  // Whatever isn't stored yet is lost in the restart, and the test is about recovering from stored
  // state.
  await phone.whenStored();
  await phone.restart();
  // The end of an app also wipes its memory. Clearing the remembered writes makes the retry depend
  // on what was stored.
  forgetAllWrites();
  await server.endFaults();
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length + phone.state.sync.unsentFiles.length === 0);
  const visit = await VisitAPI.findById(saved);
  expect(visit.documents?.at(-1)).toMatchObject({ attachment: [{ fileName: 'been.jpg' }] });
  expect(selectVisit(phone.state, { visitResourceId: saved })).toEqual(visit);
  // After a merge the evening visit must be gone from the phone as well, or she could execute it
  // again.
  expect(selectVisit(phone.state, { visitResourceId: EVENING })?.resourceId).toBe(
    saved === EVENING ? saved : undefined,
  );
  expect(await countMeasured(saved)).toBe(1);
  expect(phone.state.keptForms.forms).toMatchObject([{ visitResourceId: saved }]);
  expect((await writes()).slice(1)).toEqual([saved === EVENING ? `/visit/${EVENING}/execute` : '/visit/merge']);
});

it('keeps what she types in a visit while the app finds out that it was merged', async () => {
  measure();
  await loseMerge(MORNING);
  await expect(mergeEvening()).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
  await phone.whenStored();
  await phone.restart();
  await server.endFaults();
  await server.disturb({ method: 'GET', path: `/visit/${MORNING}`, hold: true });
  // Not awaited yet: unlocking starts the check of the morning visit, whose answer is held so that
  // she can open the evening visit in between.
  const unlocking = phone.unlock();
  await server.untilHit();
  phone.dispatch(setActiveVisitResourceId(EVENING));
  await server.endFaults();
  await unlocking;
  // Although the merge did take place, the draft of the visit that she has open must stay.
  expect(phone.state.visit.drafts[EVENING]?.form).toBeDefined();
});

it.each([
  { which: 'morning', deleted: MORNING, left: { status: 'EXECUTED', note: 'Rustig' }, listed: 0 },
  { which: 'evening', deleted: EVENING, left: undefined, listed: 1 },
])('keeps what the nurse did when a colleague deletes the $which visit before she merges', async each => {
  // The question must be open before the colleague deletes, so that the phone merges on outdated
  // knowledge.
  const execution = executeEvening();
  await phone.until(() => getOpenDialog() !== undefined);
  const colleague = await TestClient.signIn(server.url, 'PNO');
  await colleague.send(`/api/visit/${each.deleted}`, { method: 'DELETE' });
  pressDialogButton('Ja');
  await execution;
  const evening = selectVisit(phone.state, { visitResourceId: EVENING });
  // Without the morning visit, the evening visit is executed by itself. Without the evening visit,
  // nothing is left to execute and her work remains as one failed queue entry.
  expect(evening).toEqual(each.left && expect.objectContaining(each.left));
  expect(phone.state.sync.failedQueueEntries).toHaveLength(each.listed);
});
