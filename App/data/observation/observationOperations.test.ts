/*
 * Drives a simulated phone against a test server and checks that measurements survive lost
 * answers, an offline queue, restarts and colleagues working on the same records. A typical test
 * builds observations with `measure`, sends them with `save`, and then compares `shown`, what the
 * phone's selectors give, with `onServer`, what the API returns. Tests that work offline must
 * unlock the phone and await `allSent` before they look at the server, because until then the
 * changes wait in the queue. The `phone` and `server` handles are shared by the whole module, and
 * the helpers read the phone's current state at the moment they are called.
 */
import { describe, expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { ROLES } from '#/server/seed/people';
import { seedVisitId } from '#/server/seed/visits';
import { TestClient } from '#/server/TestClient';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState } from '#/core/auth/authActions';
import { selectWoundEvaluationTemplates } from '#/core/referenceData/observationTemplatesSelectors';
import { getFlashMessage } from '#/device/flashMessages.node';
import { randomUUID } from '#/device/uuid';
import { BMI_CODE, HEIGHT_CODE, WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import { defaultObservationFromSetEntry, type Observation } from '#/foundation/records/Observation';
import { anIntervention } from '#/foundation/records/fixtures';
import type { Visit } from '#/foundation/records/Visit';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { keepInput } from '#/data/keptForms/keptFormsSlice';
import { undoChange } from '#/data/outbox/undoChange';
import { cancelVisit, deleteVisit, resetVisit } from '#/data/workList/workListAsyncThunks';
import { updateVisit } from '#/data/workList/workListActions';
import { selectVisit, selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { updateObservations } from './observationActions';
import { ObservationAPI } from './ObservationAPI';
import {
  createObservations,
  deleteObservation,
  findObservationDetail,
  findObservations,
  updateObservation,
} from './observationAsyncThunks';
import {
  selectMostRecentVitalSignsObservations,
  selectMostRecentWoundObservations,
  selectObservationsByVisit,
  selectObservationsDetail,
  selectWoundObservations,
} from './observationSelectors';

/**
 * The first patient is renamed so that only the id is kept under the short name, while the other
 * two stay whole records. That is why some tests pass the constant itself and others write
 * `.resourceId`.
 */
const { GOOSSENS: PATIENT, DESMET, BENHADDOU } = namedPatients(new Clock());
const GOOSSENS = PATIENT.resourceId;
const VISIT = seedVisitId(0, '09:30', DESMET);
const OTHER_VISIT = seedVisitId(0, '10:00', BENHADDOU);
const PULSE_CODE = '6';

const { server, phone } = setupPhone();

/**
 * Looks the visit up again at each call, so a test sees the changes it has made to it. The `!`
 * hides a missing visit: the failure then comes at the first property that is read.
 */
const getVisit = (visitResourceId = VISIT): Visit => selectVisit(phone.state, { visitResourceId })!;

/** A new observation, without an id. */
function measure(value: number, visit = getVisit(), code = WEIGHT_CODE): Observation {
  // The default visit and code make `measure(70)` a weight in the main visit. A code without a
  // vital parameter template fails here or just below, since the `!` only silences the type
  // checker.
  const template = phone.state.observationTemplates.vitalParameterTemplates.find(entry => entry.code === code)!;
  const { practitionerRole } = phone.state.user.userProfile!;
  const observation = defaultObservationFromSetEntry({
    templateEntry: template,
    patientResourceId: visit.patient.resourceId,
    author: practitionerRole,
    language: 'nl',
    visit,
  });
  // The number is put in after the defaults, with the template's unit. Later tests borrow just
  // this `value` part to build a correction of a stored observation.
  return { ...observation, value: { valueQuantity: { value, unit: template.unit } } };
}

/**
 * `unwrap` turns a rejected thunk into a thrown error, so a plain `await save(...)` also asserts
 * success. For another visit, pass that visit both to `measure` and here, or the observations and
 * the request will disagree.
 */
const save = (observations: Observation[], { resourceId, patient }: Visit = getVisit()) =>
  phone
    .dispatch(createObservations({ patientId: patient.resourceId, visitResourceId: resourceId, observations }))
    .unwrap();

/**
 * Keeps the order of its input and gives undefined for an observation without a numeric value.
 * Tests sort the outcome where the order doesn't matter.
 */
const valuesOf = (observations: Observation[]) => observations.map(({ value }) => value?.valueQuantity?.value);
/**
 * Goes through the selector that adds the waiting changes to the stored ones, so an unsent value
 * counts as shown.
 */
const shown = ({ resourceId, patient }: Visit = getVisit()) =>
  valuesOf(selectObservationsByVisit(phone.state, patient.resourceId, resourceId));
/**
 * Asks the API directly instead of the store, so a value that exists only on the phone can't make
 * this look right.
 */
const onServer = async ({ resourceId, patient }: Visit = getVisit()) =>
  valuesOf((await ObservationAPI.findAllByVisit(patient.resourceId, resourceId, 'vital-signs')).page.content);

/**
 * Hits one request to the path that stores new values, unless the given fault overrides `times` or
 * `path`, as the spread comes last. With `acts: true` the server still does the work and only its
 * answer is spoilt.
 */
const disturb = (fault: object) => server.disturb({ path: 'createObservationValues', times: 1, ...fault });
const allSent = () => phone.until(() => selectCanPerformOnline(phone.state));

describe('measurements of a visit that is saved again', () => {
  it('end an older correction of the same value, and of no other, also when their answer was lost', async () => {
    await save([measure(70), measure(80, getVisit(), PULSE_CODE)]);
    const stored = selectObservationsByVisit(phone.state, getVisit().patient.resourceId, VISIT);
    // Kept input is filed under the id of the observation it corrects, so each of the two stored
    // values gets an unfinished correction of its own.
    stored.forEach(({ resourceId }) => phone.dispatch(keepInput({ form: resourceId, input: 65 })));
    await disturb({ acts: true, drop: true });
    await save([measure(71)]);
    const pulse = stored.find(({ code }) => code[0]?.code === PULSE_CODE)!;
    // Saving a new weight drops the kept weight correction, although the answer was lost. The
    // pulse was not saved again, so its kept input has to stay.
    expect(phone.state.keptForms.forms.map(({ form }) => form)).toEqual([pulse.resourceId]);
  });

  it.each(['online', 'offline'])('are stored once, with the newest value, %s', async where => {
    if (where === 'offline') {
      phone.goOffline();
    }
    const form = [measure(70), measure(80, getVisit(), PULSE_CODE)];
    await save(form);
    // The form still has no ids for the first two.
    await save([{ ...form[0]!, value: { valueQuantity: { value: 71 } } }, form[1]!]);
    // This one is a fresh object that has only the patient, visit and code in common with the
    // earlier weights. It must still replace 71 instead of becoming a second weight, which leaves
    // 72 beside the pulse of 80.
    await save([measure(72)]);
    expect(shown().toSorted()).toEqual([72, 80]);
    if (where === 'offline') {
      // The values are checked between the restart and the unlock, so the queue has to be readable
      // from storage before the nurse has unlocked the app.
      await phone.restart();
      expect(shown().toSorted()).toEqual([72, 80]);
      await phone.unlock();
      await allSent();
    }
    expect(shown().toSorted()).toEqual([72, 80]);
    expect((await onServer()).toSorted()).toEqual([72, 80]);
  });

  it('are created once when the first answer was lost', async () => {
    // The server stores 70, but the phone gets a 504 and can't tell. The save still resolves, and
    // the next one comes from the same form without an id, so a careless retry would leave both 70
    // and 71 on the server.
    await disturb({ acts: true, status: 504 });
    const form = [measure(70)];
    await save(form);
    await save([{ ...form[0]!, value: { valueQuantity: { value: 71 } } }]);
    await phone.unlock();
    await allSent();
    expect([shown(), await onServer()]).toEqual([[71], [71]]);
  });
});

it('shows of a wound what was measured there, not at the other wound of its care plan', () => {
  // The index becomes the value: the heel gets 0 and the sacrum 1. Each name also serves as the id
  // of the observation, its intervention and its wound.
  const observations = ['heel', 'sacrum'].map((wound, value) => ({
    ...measure(value),
    resourceId: wound,
    interventionResourceId: wound,
  }));
  // Both interventions belong to the same care plan and differ in their wound only, so a selector
  // that filtered by plan alone would return 0 as well as 1.
  const interventions = observations.map(({ resourceId }) =>
    anIntervention({ resourceId, carePlanResourceId: 'plan', woundConditionResourceId: resourceId }),
  );
  // The selector finds a wound's interventions through the visits in the store. Without this step
  // it would know of none and return an empty list.
  phone.dispatch(updateVisit({ ...getVisit(), interventions }));
  phone.dispatch(updateObservations({ patientId: DESMET.resourceId, observations }));
  expect(valuesOf(selectMostRecentWoundObservations(phone.state, DESMET.resourceId, 'plan', 'sacrum'))).toEqual([1]);
});

it('shows what was measured last when two nurses have measured in a visit', async () => {
  const { patient, resourceId: visitResourceId, date, time } = getVisit();
  const patientId = patient.resourceId;
  const interventionResourceId = randomUUID();
  // Only the code of this template is used. The wound value starts as a weight from `measure`,
  // then gets this code and an intervention, which makes it a wound observation.
  const [woundSize] = selectWoundEvaluationTemplates(phone.state);
  const measureBoth = (weight: number, wound: number): Observation[] => [
    measure(weight),
    { ...measure(wound), code: [{ code: woundSize!.code }], interventionResourceId },
  ];
  // The colleague's values go straight into the store as already saved records with ids. Hers are
  // saved offline afterwards and exist only in the queue, so the selectors have to order stored
  // and waiting values together.
  const his = measureBoth(61, 5).map(observation => ({
    ...observation,
    resourceId: randomUUID(),
    author: ROLES.PIETER,
    startDate: `${date}T${time}:00`,
    registrationDate: `${date}T00:00:00`,
  }));
  phone.dispatch(updateObservations({ patientId, observations: his }));
  phone.goOffline();
  await save(measureBoth(64, 3));

  const ofVisit = selectObservationsByVisit(phone.state, patientId, visitResourceId);
  const careFile = selectMostRecentVitalSignsObservations(phone.state)(patientId);
  const wound = selectWoundObservations(phone.state, patientId, interventionResourceId);
  // Four views must agree that hers are the latest: the visit, the care file and the wound show
  // one value per parameter. The history keeps both, newest first, and is cut to two because older
  // seeded weights may follow.
  expect({
    visit: valuesOf(ObservationUtil.mergeStoredAndCurrentVisitObservations([], ofVisit)),
    careFile: valuesOf(careFile.filter(({ key }) => key?.code === WEIGHT_CODE).map(({ value }) => value)),
    history: valuesOf(selectObservationsDetail(phone.state, WEIGHT_CODE, patientId)).slice(0, 2),
    wound: valuesOf(wound.map(({ value }) => value)),
  }).toEqual({ visit: [64], careFile: [64], history: [64, 61], wound: [3] });
});

it.each([
  [{ drop: true }, false],
  [{ status: 502 }, false],
  [{ drop: true }, true],
])(
  'corrects and deletes a measurement whose first answer is lost: %j, the server forgets keys: %s',
  async (loss, forgets) => {
    // When the server forgets keys, it can't recognise a repeated request by its key, so the phone
    // has to come to the right result in another way.
    await server.control('PUT', 'keys', { forgets });
    await save([measure(70)]);
    const [stored] = selectObservationsByVisit(phone.state, getVisit().patient.resourceId, VISIT);
    const patientId = stored!.patientResourceId;
    // The correction is carried out but its answer is lost. The update must nevertheless resolve,
    // with 71 on both sides.
    await server.disturb({ method: 'PUT', path: '/observation/', acts: true, ...loss });
    const observation = { ...stored!, value: { valueQuantity: { value: 71 } } };
    const update = phone.dispatch(updateObservation({ patientId, observation, set: ObservationSet.BASIC }));
    const { observations } = await update.unwrap();
    expect([shown(), await onServer()]).toEqual([[71], [71]]);

    await server.disturb({ method: 'DELETE', path: '/observation/', acts: true, ...loss });
    // Deletes the record that the update returned. `stored` still describes the state before the
    // correction.
    await phone.dispatch(deleteObservation({ patientId, observation: observations[0]! })).unwrap();
    expect([shown(), await onServer()]).toEqual([[], []]);
  },
);

it.each(['online', 'offline'])('adds a corrected value again that a colleague deleted, %s', async where => {
  await save([measure(70)]);
  const [weight] = selectObservationsByVisit(phone.state, getVisit().patient.resourceId, VISIT) as [Observation];
  const colleague = await TestClient.signIn(server.url, 'JDE');
  const path = `/api/patient/${weight.patientResourceId}/observation/${weight.resourceId}`;
  // The phone isn't told of this deletion: it still holds the weight with its old id, and the next
  // save refers to a record that the server no longer has.
  await colleague.send(path, { method: 'DELETE' });
  expect(await onServer()).toEqual([]);
  if (where === 'offline') {
    phone.goOffline();
  }
  // The pulse goes along in the same request, so the test also shows that one vanished record
  // doesn't hold up the rest. Both must end up stored, 71 and 80, without a failed queue entry.
  await save([{ ...weight, value: measure(71).value }, measure(80, getVisit(), PULSE_CODE)]);
  await phone.unlock();
  await allSent();
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  expect([shown().toSorted(), (await onServer()).toSorted()]).toEqual([
    [71, 80],
    [71, 80],
  ]);
});

it("replaces her own corrections from the queue, but not a colleague's later one", async () => {
  await save([measure(70)]);
  const [weight] = selectObservationsByVisit(phone.state, getVisit().patient.resourceId, VISIT) as [Observation];
  // Each correction starts from the same `weight`, read after the first save, and so carries the
  // version of that moment, not that of the correction before it.
  const correct = (value: number) => ({ ...weight, value: measure(value).value });
  phone.goOffline();
  await save([correct(71)]);
  await save([correct(72)]);
  const body = { uniqueId: '', code: '', message: 'Geen leesrecht' };
  await server.disturb({ path: 'visitResourceId=', status: 403, body });
  // The first correction reaches the server but is answered with 504, while reading the visit is
  // refused with 403. The server may then already hold her own 71, which must not be taken for a
  // colleague's change when 72 follows.
  await disturb({ acts: true, status: 504 });
  await phone.unlock();
  await phone.unlock();
  await allSent();
  expect([await onServer(), phone.state.sync.failedQueueEntries]).toEqual([[72], []]);

  phone.goOffline();
  await save([correct(63)]);
  const colleague = await TestClient.signIn(server.url, 'JDE');
  const path = `/api/patient/${weight.patientResourceId}/observation/createObservationValues`;
  // The colleague stores 66 while 63 is still waiting on the phone. Her older correction must then
  // fail instead of overwriting his, and the phone must show 66 as well.
  await colleague.send(path, { method: 'POST', body: [correct(66)] });
  await phone.unlock();
  await allSent();
  expect([shown(), await onServer()]).toEqual([[66], [66]]);
  expect(phone.state.sync.failedQueueEntries).toMatchObject([{ errorResponse: { code: 'changedMeanwhile' } }]);

  // Online, she learns it at once, and may replace the value that she sees now.
  await colleague.send(path, { method: 'POST', body: [correct(68)] });
  await expect(save([correct(63)])).rejects.toMatchObject({ code: 'changedMeanwhile' });
  // The rejected save also brings the phone up to date, from 66 to 68. The same save then
  // succeeds, because she now corrects a value that she has seen.
  expect([shown(), await onServer()]).toEqual([[68], [68]]);
  await save([correct(63)]);
  expect(await onServer()).toEqual([63]);
});

it('replaces her own correction from the queue when the server has rounded it', async () => {
  await save([measure(70)]);
  const [weight] = selectObservationsByVisit(phone.state, getVisit().patient.resourceId, VISIT) as [Observation];
  // Clearing `localId` leaves her corrections without that mark of their origin, so they can't be
  // recognised by it.
  const correct = (value: number) => ({ ...weight, localId: undefined, value: measure(value).value });
  phone.goOffline();
  await save([correct(71.25)]);
  await save([correct(72)]);
  // Imitates a server that rounds: she sent 71.25 and reads back 71.3, one version higher.
  // Comparing the values exactly would make her own correction look like someone else's and block
  // the 72 behind it.
  const content = [{ ...correct(71.3), version: weight.version + 1 }];
  await server.disturb({ path: 'visitResourceId=', skip: 1, status: 200, body: { page: { content } } });
  await phone.unlock();
  await allSent();
  expect([await onServer(), phone.state.sync.failedQueueEntries]).toEqual([[72], []]);
});

it('takes a refused first measurement from the screen, and nothing else', async () => {
  phone.goOffline();
  await save([measure(700)]);
  await save([measure(80, getVisit(), PULSE_CODE)]);
  await save([measure(60, getVisit(OTHER_VISIT))], getVisit(OTHER_VISIT));
  // The fault matches a path and not a value. It strikes the 700 because that save was queued
  // first; putting another save before it would have that one refused.
  await disturb({ status: 400 });
  await phone.unlock();
  await allSent();
  expect(phone.state.sync.failedQueueEntries).toHaveLength(1);
  expect([shown(), await onServer()]).toEqual([[80], [80]]);
  expect([shown(getVisit(OTHER_VISIT)), await onServer(getVisit(OTHER_VISIT))]).toEqual([[60], [60]]);
});

it('shows what remains when one of several waiting changes is undone', async () => {
  await save([measure(70)]);
  phone.goOffline();
  await save([measure(71)]);
  await save([measure(72)]);
  // The index is looked up in the queue at the time of the call. After the first undo the
  // remaining change has moved to index 0, so the second call undoes the 72 and uncovers the
  // stored 70.
  const undo = (index: number) => phone.dispatch(undoChange(phone.state.sync.queue[index]!));
  expect(await undo(0)).toBe(true);
  expect(shown()).toEqual([72]);
  expect(await undo(0)).toBe(true);
  expect(shown()).toEqual([70]);
});

it.each([
  ['cancellation', (visit: Visit) => phone.dispatch(cancelVisit({ visit, reason: 'Bij de kapper' })).unwrap()],
  ['deletion', (visit: Visit) => phone.dispatch(deleteVisit(visit)).unwrap()],
])('removes the measurements with the %s of their visit, and brings them back when that is undone', async (_, end) => {
  // The visit is held in a constant because it is used again after it has been cancelled or
  // deleted, when the test shouldn't depend on finding it in the state.
  const visit = getVisit();
  await save([measure(70)]);
  phone.goOffline();
  await save([measure(80, visit, PULSE_CODE)]);
  await end(visit);
  expect(shown(visit)).toEqual([]);
  // Index 0 is the waiting pulse, index 1 the end of the visit. Undoing the latter brings back the
  // stored 70 as well as the 80 that was never sent.
  await phone.dispatch(undoChange(phone.state.sync.queue[1]!));
  expect(shown()).toEqual([70, 80]);

  await end(visit);
  await phone.unlock();
  await allSent();
  expect([shown(visit), await onServer(visit)]).toEqual([[], []]);
});

it.each(['refused', 'refused after a colleague has used her phone', 'undone'])(
  'a replanned visit keeps its new values when its cancellation is %s',
  async outcome => {
    // The three values belong together: 70 kg at 170 cm gives 70 / 1.70² ≈ 24.2.
    await save([measure(70), measure(170, getVisit(), HEIGHT_CODE), measure(24.2, getVisit(), BMI_CODE)]);
    phone.goOffline();
    await save([measure(80, getVisit(), PULSE_CODE)]);
    await phone.dispatch(cancelVisit({ visit: getVisit(), reason: 'Bij de kapper' })).unwrap();
    const planned = await phone.dispatch(resetVisit(getVisit())).unwrap();
    await save([measure(75, planned), measure(90, planned, PULSE_CODE)]);
    // The new weight changes the BMI to 75 / 1.70² ≈ 26, the height of 170 stays, and the pulse
    // becomes 90. `toSorted` without a comparator compares as text, which is why 170 comes before
    // 26.
    const expected = [170, 26, 75, 90];
    if (outcome === 'undone') {
      // The queue holds the pulse, the cancellation, the replanning and the new values, in that
      // order, so index 1 is the cancellation. What was queued after it must survive.
      expect(await phone.dispatch(undoChange(phone.state.sync.queue[1]!))).toBe(true);
      expect(shown().toSorted()).toEqual(expected);
    } else {
      const colleague = await TestClient.signIn(server.url, 'JDE');
      // The colleague changes the visit on the server while the cancellation still waits on the
      // phone, which leads to its refusal once the queue is sent.
      await colleague.change(`/api/visit/${VISIT}`, { note: 'Graag later komen' });
    }
    if (outcome.includes('her phone')) {
      // First the colleague signs in, then the nurse herself, while her changes are still unsent.
      // They must outlast both changes of user.
      for (const nurse of ['PNO', 'MVE']) {
        phone.dispatch(resetAuthState());
        await phone.signIn(nurse);
      }
    }
    await phone.unlock();
    await allSent();
    expect([shown().toSorted(), (await onServer()).toSorted()]).toEqual([expected, expected]);
  },
);

it.each<[string, () => Promise<unknown>]>([
  ['the latest values are', () => phone.dispatch(findObservations({ patientId: GOOSSENS, set: 'BASIC' }))],
  [
    'the history is',
    () => phone.dispatch(findObservationDetail({ patientId: GOOSSENS, observationCode: WEIGHT_CODE })),
  ],
])('keeps what was recorded while %s read', async (_, read) => {
  const visit = selectVisitsOfToday(phone.state).find(({ patient }) => patient.resourceId === GOOSSENS)!;
  const [latest] = selectObservationsDetail(phone.state, WEIGHT_CODE, GOOSSENS) as [Observation];
  await phone.dispatch(deleteObservation({ patientId: GOOSSENS, observation: latest })).unwrap();
  // The order of these steps makes the race: the read is held at the server, the new value is
  // saved meanwhile, and only then does the older answer arrive. Awaiting `reading` before
  // `endFaults` would hang the test.
  await server.disturb({ path: '/observationSet', hold: true });
  const reading = read();
  await server.untilHit();
  await save([measure(71, visit)], visit);
  await server.endFaults();
  await reading;
  expect(shown(visit)).toContain(71);
});

describe('the BMI of a visit in which the patient was only weighed', () => {
  const KILOS = 90;
  /** With the patient's last known height, 162 cm. */
  const BMI = 34.3;

  const readVisit = async ({ visitResourceId = '' }: Observation) => {
    const { content } = (await ObservationAPI.findAllByVisit(GOOSSENS, visitResourceId, 'vital-signs')).page;
    // Puts the values in the order weight, height, BMI, whatever order the server uses, so
    // expectations can be exact. `[KILOS, BMI]` therefore also says that the visit has no height
    // of its own.
    return valuesOf(
      [WEIGHT_CODE, HEIGHT_CODE, BMI_CODE].flatMap(id => content.filter(({ code }) => code[0]?.code === id)),
    );
  };
  async function correctWeight(isSavedBefore = false): Promise<Observation> {
    const answer = await phone.dispatch(findObservationDetail({ patientId: GOOSSENS, observationCode: WEIGHT_CODE }));
    const { observations } = answer.payload as { observations: Observation[] };
    // Skips the newest weight that belongs to a visit and takes the one after it, so the
    // correction concerns an earlier visit.
    const [, weight] = observations.filter(({ visitResourceId }) => visitResourceId);
    const observation = { ...weight!, value: { valueQuantity: { value: KILOS } } };
    if (isSavedBefore) {
      // Stores the weight behind the phone's back, as if the app had ended before the answer came.
      // The update below then sends a value that the server already has, and the BMI must still
      // follow.
      await ObservationAPI.update(GOOSSENS, observation, 'BASIC');
    }
    const update = phone.dispatch(updateObservation({ patientId: GOOSSENS, observation, set: 'BASIC' }));
    return (await update.unwrap()).observations[0]!;
  }

  it('follows a corrected weight, also when the connection breaks in between', async () => {
    // The corrected weight is sent by another path and arrives; only the requests that would store
    // the BMI break. The BMI must be made up for after the restart.
    await disturb({ drop: true, times: 9 });
    const weight = await correctWeight();
    expect(await readVisit(weight)).not.toContain(BMI);
    await server.endFaults();
    await phone.restart();
    await phone.unlock();
    await allSent();
    expect(await readVisit(weight)).toEqual([KILOS, BMI]);
  });

  it('follows a weight that was saved when the app ended before the answer', async () => {
    expect(await readVisit(await correctWeight(true))).toEqual([KILOS, BMI]);
  });

  it('shows an error when the server refuses to correct it', async () => {
    await disturb({ status: 403, body: { uniqueId: '1', code: 'FORBIDDEN', message: 'Dit mag niet.' } });
    // This resolves although the BMI is refused: the weight itself was saved, and the refusal
    // reaches the nurse as a flash message.
    await correctWeight();
    expect(getFlashMessage()).toMatchObject({ type: 'danger', message: 'Dit mag niet.' });
  });

  it('is deleted with the weight', async () => {
    const observation = await correctWeight();
    // Lets the first deletion through and fails the next two. Only the weight is left afterwards,
    // so the BMI goes first, and a second attempt must cope with its being gone already.
    await server.disturb({ method: 'DELETE', path: '/observation/', skip: 1, times: 2, status: 500 });
    const remove = () => phone.dispatch(deleteObservation({ patientId: GOOSSENS, observation })).unwrap();
    await expect(remove()).rejects.toBeDefined();
    expect(await readVisit(observation)).toEqual([KILOS]);
    await remove();
    expect(await readVisit(observation)).toEqual([]);
  });
});

describe('the history of a parameter', () => {
  const history = () => selectObservationsDetail(phone.state, WEIGHT_CODE, GOOSSENS);
  const load = (page?: number) =>
    phone.dispatch(findObservationDetail({ patientId: GOOSSENS, observationCode: WEIGHT_CODE, page })).unwrap();

  it('begins anew with the first page and grows with the next', async () => {
    const first = await load();
    expect(first).toMatchObject({ hasMore: true, deletePrevious: true });
    expect(history()).toEqual(first!.observations);
    const second = await load(2);
    expect(history()).toEqual([...first!.observations, ...second!.observations]);
    // Asking for page 1 explicitly acts like asking for no page: the list is replaced, and the
    // second page disappears from it.
    await load(1);
    expect(history()).toEqual(first!.observations);
  });

  it('stays as it was when the answer holds no list', async () => {
    const { observations } = (await load())!;
    // The status is 200, yet the content is null. The thunk must reject such an answer before it
    // can empty the stored history.
    await server.disturb({ path: 'observationSetCodes', status: 200, body: { page: { content: null } } });
    await expect(load()).rejects.toBeDefined();
    expect(history()).toEqual(observations);
  });

  it('follows what the nurse corrects and deletes, and asks for nothing without a connection', async () => {
    await load();
    const [latest, previous] = history() as [Observation, Observation];
    // The extra `localId` shows which object ends up in the store: after the update it is gone and
    // the version is one higher, so the server's record has replaced the one that was sent.
    const corrected = { ...latest, localId: 'only here', value: { valueQuantity: { value: 55.5, unit: 'kg' } } };
    await phone.dispatch(updateObservation({ patientId: GOOSSENS, observation: corrected, set: 'BASIC' })).unwrap();
    expect(history()[0]).toMatchObject({ version: latest.version + 1, value: corrected.value });
    expect(history()[0]).not.toHaveProperty('localId');

    phone.goOffline();
    const deletion = { patientId: GOOSSENS, observation: history()[0]! };
    // Without a connection the deletion is rejected with no payload, whereas loading the history
    // resolves to undefined, so `unwrap` doesn't throw there.
    expect(await phone.dispatch(deleteObservation(deletion))).toMatchObject({
      type: deleteObservation.rejected.type,
      payload: undefined,
    });
    expect(await load()).toBeUndefined();
    await phone.goOnline();

    await phone.dispatch(deleteObservation(deletion)).unwrap();
    // Reading the latest values again must not bring the deleted weight back; the one before it is
    // now the most recent.
    await phone.dispatch(findObservations({ patientId: GOOSSENS, set: 'BASIC' })).unwrap();
    const recent = selectMostRecentVitalSignsObservations(phone.state)(GOOSSENS);
    expect(recent.find(({ key }) => key?.code === WEIGHT_CODE)?.value).toEqual(previous);
  });
});
