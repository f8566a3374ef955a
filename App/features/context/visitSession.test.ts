import { beforeEach, expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { ROLES } from '#/server/seed/people';
import { seedVisitId } from '#/server/seed/visits';
import { TestClient } from '#/server/TestClient';
import { setupPhone } from '#/test/support/setupPhone';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { selectUserId } from '#/core/user/userSelectors';
import { updateObservations } from '#/data/observation/observationActions';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import {
  createObservations,
  deleteObservation,
  findObservationsByVisit,
  updateObservation,
} from '#/data/observation/observationAsyncThunks';
import { selectAllObservations, selectObservationsByVisit } from '#/data/observation/observationSelectors';
import { setOpenDay } from '#/data/workList/visitSlice';
import { selectVisit } from '#/data/workList/workListSelectors';
import { randomUUID } from '#/device/uuid';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { BMI_CODE, HEIGHT_CODE, WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { defaultObservationFromSetEntry, type Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import { submitVisit } from '#/features/visit/submitVisit';
import { createVisitSession, type VisitSession } from './createVisitSession';
import { hasUnsavedItems } from './hasUnsavedItems';

const { DESMET, BENHADDOU, FRANCOTTE } = namedPatients(new Clock());
const PULSE_CODE = '6';

const { server, phone } = setupPhone();
let session: VisitSession;
let operations: ReturnType<typeof createVisitSession>;
let visit: Visit;

function openVisit() {
  operations = createVisitSession({ dispatch: phone.dispatch, getState: () => phone.state }, next => {
    session = next;
  });
  visit = findVisit('09:30', DESMET);
  operations.setVisit(visit);
}

beforeEach(openVisit);

const findVisit = (...[time, patient]: [string, typeof DESMET]) =>
  selectVisit(phone.state, { visitResourceId: seedVisitId(0, time, patient) })!;

function measure(value: number, code = WEIGHT_CODE, interventionResourceId?: string): Observation {
  const template = phone.state.observationTemplates.vitalParameterTemplates.find(entry => entry.code === code)!;
  const { practitionerRole } = phone.state.user.userProfile!;
  const patientId = visit.patient.resourceId;
  return {
    ...defaultObservationFromSetEntry({
      templateEntry: template,
      patientResourceId: patientId,
      author: practitionerRole,
      language: 'nl',
      interventionResourceId,
      visit,
    }),
    value: { valueQuantity: { value, unit: template.unit } },
  };
}

const correct = (observation: Observation, value: number) => ({ ...observation, value: { valueQuantity: { value } } });

const getStored = () => selectObservationsByVisit(phone.state, visit.patient.resourceId, visit.resourceId);
const hasUnsaved = () => hasUnsavedItems(session, getStored());
const valuesOf = (observations: Observation[]) => observations.map(({ value }) => value?.valueQuantity?.value);
const onServer = async ({ patient, resourceId }: Visit, category = 'vital-signs') =>
  valuesOf((await ObservationAPI.findAllByVisit(patient.resourceId, resourceId, category as never)).page.content);

it('counts a corrected value as unsaved, until it is saved', async () => {
  operations.setVitalSignsObservations([measure(70), measure(80, PULSE_CODE)]);
  expect(hasUnsaved()).toBe(true);
  await operations.saveLinkedItems(visit);
  expect(hasUnsaved()).toBe(false);

  const [weight, pulse] = getStored();
  operations.setVitalSignsObservations([weight!, pulse!]);
  expect(hasUnsaved()).toBe(false);
  operations.setVitalSignsObservations([{ ...weight!, value: { valueQuantity: { value: 71 } } }, pulse!]);
  expect(hasUnsaved()).toBe(true);
  await operations.saveLinkedItems(visit);
  expect(hasUnsaved()).toBe(false);
  expect((await onServer(visit)).toSorted()).toEqual([71, 80]);
});

it.each(['before', 'after'])(
  'saves a value that she corrects %s she sees the correction of a colleague',
  async moment => {
    operations.setVitalSignsObservations([measure(70)]);
    await operations.saveLinkedItems(visit);
    const [known] = getStored();
    const patientId = visit.patient.resourceId;
    await ObservationAPI.update(patientId, correct(known!, 77), 'BASIC');
    const read = () =>
      phone.dispatch(
        findObservationsByVisit({ patientId, visitResourceId: visit.resourceId, category: 'vital-signs' }),
      );
    if (moment === 'after') {
      await read();
    }
    operations.setVitalSignsObservations([correct(known!, 61)]);
    await read();
    operations.recalculate();
    expect([valuesOf(getStored()), hasUnsaved()]).toEqual([[77], true]);
    await operations.saveLinkedItems(visit);
    expect([valuesOf(getStored()), hasUnsaved(), await onServer(visit)]).toEqual([[61], false, [61]]);
  },
);

it('has the BMI follow every change of weight and height, and saves it so', async () => {
  const enter = (value: number, code: string) => {
    const others = (session.vitalSigns ?? []).filter(other => other.code[0]?.code !== code);
    operations.setVitalSignsObservations([...others, measure(value, code)]);
  };
  const bodyMassIndex = () =>
    session.vitalSigns?.find(({ code }) => code[0]?.code === BMI_CODE)?.value?.valueQuantity?.value;
  enter(70, WEIGHT_CODE);
  enter(170, HEIGHT_CODE);
  expect(bodyMassIndex()).toBe(24.2);
  enter(90, WEIGHT_CODE);
  expect(bodyMassIndex()).toBe(31.1);
  operations.removeVitalSigns([measure(90)]);
  expect(bodyMassIndex()).toBeUndefined();
  enter(80, WEIGHT_CODE);
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([170, 27.7, 80]);

  const weight = getStored().find(({ code }) => code[0]?.code === WEIGHT_CODE)!;
  const patientId = visit.patient.resourceId;
  const observation = { ...weight, value: { valueQuantity: { value: 70 } } };
  operations.setVitalSignsObservations(getStored());
  await phone.dispatch(updateObservation({ patientId, observation, set: 'BASIC' })).unwrap();
  expect((await onServer(visit)).toSorted()).toEqual([170, 24.2, 70]);
  await phone.dispatch(deleteObservation({ patientId, observation })).unwrap();
  operations.removeVitalSigns([observation]);
  expect([session.vitalSigns, await onServer(visit)]).toEqual([[], [170]]);
});

it('corrects a weight in the care file for good, although the app had ended with an older one in the visit', async () => {
  operations.setVitalSignsObservations([measure(70), measure(170, HEIGHT_CODE), measure(80, PULSE_CODE)]);
  await operations.saveLinkedItems(visit);
  const [weight, pulse] = [WEIGHT_CODE, PULSE_CODE].map(code => getStored().find(each => each.code[0]?.code === code)!);
  operations.setVitalSignsObservations([correct(weight!, 72), correct(pulse!, 82)]);
  await phone.whenStored();
  await phone.restart();
  await phone.unlock();
  const patientId = visit.patient.resourceId;
  await phone.dispatch(updateObservation({ patientId, observation: correct(weight!, 90), set: 'BASIC' })).unwrap();
  openVisit();
  operations.recalculate();
  expect(valuesOf(session.vitalSigns ?? [])).toEqual([82]);
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([170, 31.1, 82, 90]);
});

/** The visit's form shows this day. */
function showDay(day: number) {
  visit = { ...visit, date: new Clock().day(day) };
  operations.setVisit(visit);
  phone.dispatch(setOpenDay({ visitResourceId: visit.resourceId, date: visit.date }));
}

it('leaves what was measured in the visit before it was moved to today as it is', async () => {
  const save = async (weight: number) => {
    operations.setVitalSignsObservations([measure(weight), measure(170, HEIGHT_CODE)]);
    await operations.saveLinkedItems(visit);
  };
  showDay(-1);
  await save(61);
  const [before] = getStored();
  showDay(0);
  expect(getStored()).toEqual([]);
  await save(64);
  expect((await onServer(visit)).toSorted()).toEqual([170, 170, 21.1, 22.1, 61, 64]);
  // Nor does she correct today's values while she keeps what she did yesterday.
  showDay(-1);
  expect(getStored().map(({ startDate }) => startDate?.slice(0, 10))).toEqual(Array(3).fill(visit.date));

  const patientId = visit.patient.resourceId;
  const observation = { ...before!, value: { valueQuantity: { value: 60 } } };
  await phone.dispatch(updateObservation({ patientId, observation, set: 'BASIC' })).unwrap();
  expect((await onServer(visit)).toSorted()).toEqual([170, 170, 20.8, 22.1, 60, 64]);
});

it('dates what she measures in a visit without an hour at its execution, also when she executes it a day later', async () => {
  const record = findVisit('', FRANCOTTE);
  visit = record;
  showDay(-1);
  operations.setVitalSignsObservations([measure(61)]);
  const interventions = visit.interventions.map(act => ({ ...act, status: InterventionStatus.EXECUTED }));
  await server.disturb({ path: '/visit/validate', status: 500 });
  visit = await phone.dispatch(submitVisit({ ...visit, interventions }, record));
  await operations.saveLinkedItems(visit);
  operations.setVitalSignsObservations([measure(80, PULSE_CODE)]);
  await operations.saveLinkedItems(visit);
  const afternoon = `${new Clock().day(-1)}T12:00`;
  expect(getStored().map(({ startDate }) => startDate)).toEqual([afternoon, afternoon]);
});

it("saves what she measured yesterday beside a colleague's values of today", async () => {
  showDay(-1);
  operations.setVitalSignsObservations([measure(61), measure(170, HEIGHT_CODE)]);
  showDay(0);
  const observations = [measure(64), measure(170, HEIGHT_CODE), measure(22.1, BMI_CODE)];
  const { patient, resourceId: visitResourceId } = visit;
  await phone.dispatch(createObservations({ patientId: patient.resourceId, visitResourceId, observations })).unwrap();
  operations.recalculate();
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([170, 170, 21.1, 22.1, 61, 64]);
});

it('adds her value to what a colleague has measured in the same visit', async () => {
  const { patient, resourceId: visitResourceId } = visit;
  const observations = [{ ...measure(64), author: ROLES.PIETER }];
  await phone.dispatch(createObservations({ patientId: patient.resourceId, visitResourceId, observations })).unwrap();
  operations.setVitalSignsObservations([measure(61)]);
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([61, 64]);
});

it('leaves what a colleague measured in the visit before it was planned for her', async () => {
  const { patient, resourceId: visitResourceId, date } = visit;
  const observations = [measure(64), measure(170, HEIGHT_CODE), measure(22.1, BMI_CODE)].map(observation => ({
    ...observation,
    registrationDate: `${date}T00:00:00`,
    author: ROLES.PIETER,
  }));
  await phone.dispatch(createObservations({ patientId: patient.resourceId, visitResourceId, observations })).unwrap();
  phone.dispatch(setOpenDay({ visitResourceId, date, nurse: selectUserId(phone.state) }));
  expect(getStored()).toEqual([]);
  // One that comes without its author counts as her own.
  const unsigned = { ...measure(80, PULSE_CODE), resourceId: randomUUID(), author: undefined as never };
  phone.dispatch(updateObservations({ patientId: patient.resourceId, observations: [unsigned] }));
  expect(valuesOf(getStored())).toEqual([80]);
  operations.setVitalSignsObservations([measure(61), measure(170, HEIGHT_CODE)]);
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([170, 170, 21.1, 22.1, 61, 64]);

  // She corrects it in the executed visit.
  phone.dispatch(setOpenDay({ visitResourceId, date }));
  operations.setVitalSignsObservations([measure(60)]);
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([170, 170, 20.8, 22.1, 60, 64]);
  const hers = getStored().find(({ value }) => value?.valueQuantity?.value === 60)!;
  const observation = { ...hers, value: { valueQuantity: { value: 59 } } };
  await phone.dispatch(updateObservation({ patientId: patient.resourceId, observation, set: 'BASIC' })).unwrap();
  expect((await onServer(visit)).toSorted()).toEqual([170, 170, 20.4, 22.1, 59, 64]);
});

it('keeps the wound evaluation that is refused, and sends only that one again', async () => {
  const [first, second] = ['a', 'b'].map(id => ({
    interventionResourceId: id.repeat(36),
    observations: [measure(id === 'a' ? 1 : 2, WEIGHT_CODE, id.repeat(36))],
  }));
  operations.setVitalSignsObservations([measure(70)]);
  operations.addWoundEvaluation(first!);
  operations.addWoundEvaluation(second!);
  await server.disturb({ path: 'createObservationValues', skip: 2, times: 1, status: 400 });
  await expect(operations.saveLinkedItems(visit)).rejects.toMatchObject({ status: 400 });
  expect(session.vitalSigns).toEqual([]);
  expect(session.woundEvaluations).toHaveLength(1);
  expect(hasUnsaved()).toBe(true);

  await operations.saveLinkedItems(visit);
  expect(hasUnsaved()).toBe(false);
  expect((await onServer(visit)).toSorted()).toEqual([1, 2, 70]);
});

it("saves only what she has changed of a wound, beside a colleague's correction", async () => {
  const interventionResourceId = 'a'.repeat(36);
  // The wound's form returns all of its values.
  const confirm = (...observations: Observation[]) =>
    operations.addWoundEvaluation({ interventionResourceId, observations });
  confirm(...[WEIGHT_CODE, HEIGHT_CODE].map(code => measure(3, code, interventionResourceId)));
  await operations.saveLinkedItems(visit);
  const isOfWound = (other: Observation) => other.interventionResourceId === interventionResourceId;
  const [length, width] = selectAllObservations(phone.state).filter(isOfWound) as [Observation, Observation];
  confirm(length, correct(width, 4));
  expect(hasUnsaved()).toBe(true);
  confirm(length, width);
  expect(hasUnsaved()).toBe(false);

  confirm(length, correct(width, 4));
  await ObservationAPI.update(visit.patient.resourceId, correct(length, 5), 'BASIC');
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([4, 5]);
});

it('lists what she measured in a visit that a colleague has deleted, when the server refuses it', async () => {
  const interventionResourceId = 'a'.repeat(36);
  operations.setVitalSignsObservations([measure(70)]);
  operations.addWoundEvaluation({
    interventionResourceId,
    observations: [measure(3, HEIGHT_CODE, interventionResourceId)],
  });
  const colleague = await TestClient.signIn(server.url, 'PNO');
  await colleague.send(`/api/visit/${visit.resourceId}`, { method: 'DELETE' });
  await server.disturb({ path: 'createObservationValues', times: 9, status: 404 });
  await operations.saveLinkedItems(await phone.dispatch(submitVisit(visit, visit)));
  expect(hasUnsaved()).toBe(false);
  await phone.unlock();
  expect(phone.state.sync.failedQueueEntries.map(({ queueObject }) => queueObject.action)).toEqual([
    'EXECUTE_VISIT',
    'UPDATE_OBSERVATIONS',
    'CREATE_WOUND_OBSERVATIONS',
  ]);
});

it.each(['online', 'offline'])('saves the measurements in the visit that this one was merged into, %s', async where => {
  if (where === 'offline') {
    phone.goOffline();
  }
  const merged = { ...visit, resourceId: seedVisitId(0, '10:00', BENHADDOU) };
  operations.setVitalSignsObservations([measure(70)]);
  await operations.saveLinkedItems(merged);
  await phone.unlock();
  await phone.until(() => selectCanPerformOnline(phone.state));
  expect([await onServer(merged), await onServer(visit)]).toEqual([[70], []]);
});

it('keeps the earlier measurements of the visit that this one is merged into', async () => {
  const morning = visit;
  operations.setVitalSignsObservations([measure(70)]);
  await operations.saveLinkedItems(morning);
  visit = { ...morning, resourceId: randomUUID() };
  operations.setVisit(visit);
  const evening = measure(75);
  operations.setVitalSignsObservations([evening]);
  await server.disturb({ path: 'createObservationValues', acts: true, status: 502 });
  await operations.saveLinkedItems(morning);
  await phone.unlock();
  operations.setVitalSignsObservations([{ ...evening, value: { valueQuantity: { value: 76 } } }]);
  await operations.saveLinkedItems(morning);
  expect((await onServer(morning)).toSorted()).toEqual([70, 76]);
});

it('corrects the BMI with the weight and the height that it belongs to, also once another visit was merged into this one', async () => {
  operations.setVitalSignsObservations([measure(64), measure(170, HEIGHT_CODE)]);
  await operations.saveLinkedItems(visit);
  const [morning, height, bmi] = getStored() as [Observation, Observation, Observation];
  const later = { ...measure(65), visitResourceId: randomUUID(), startDate: `${visit.date}T18:30` };
  const { resourceId: visitResourceId, patient } = visit;
  const patientId = patient.resourceId;
  await phone.dispatch(createObservations({ patientId, visitResourceId, observations: [later] })).unwrap();
  const evening = getStored().at(-1)!;
  const correctInCareFile = (observation: Observation) =>
    phone.dispatch(updateObservation({ patientId, observation, set: 'BASIC' })).unwrap();

  // The form calculates one from what it shows.
  operations.setVitalSignsObservations([correct(evening, 66), correct(bmi, 22.8)]);
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([170, 22.1, 64, 66]);
  operations.setVitalSignsObservations([correct(height, 171)]);
  await operations.saveLinkedItems(visit);
  expect((await onServer(visit)).toSorted()).toEqual([171, 21.9, 64, 66]);
  await correctInCareFile({ ...correct(evening, 67), version: 2 });
  expect((await onServer(visit)).toSorted()).toEqual([171, 21.9, 64, 67]);
  await correctInCareFile(correct(morning, 63));
  expect((await onServer(visit)).toSorted()).toEqual([171, 21.5, 63, 67]);

  // A BMI that she adds belongs to the last weight.
  await phone.dispatch(deleteObservation({ patientId, observation: height })).unwrap();
  operations.setVitalSignsObservations([measure(170, HEIGHT_CODE)]);
  await operations.saveLinkedItems(visit);
  await correctInCareFile({ ...correct(evening, 68), version: 3 });
  expect((await onServer(visit)).toSorted()).toEqual([170, 23.5, 63, 68]);
});

it('saves the measurements of the next visit while those of the last one are still being sent', async () => {
  await server.disturb({ path: 'createObservationValues', times: 1, delay: 300 });
  operations.setVitalSignsObservations([measure(70)]);
  const last = visit;
  const saving = operations.saveLinkedItems(last);
  visit = findVisit('10:00', BENHADDOU);
  operations.setVisit(visit);
  operations.setVitalSignsObservations([measure(80)]);
  await Promise.all([saving, operations.saveLinkedItems(visit)]);
  expect([await onServer(last), await onServer(visit)]).toEqual([[70], [80]]);
});

it('drops unsaved entries when another visit opens, not when a newer version of the same one arrives', () => {
  const evaluation = { interventionResourceId: 'a'.repeat(36), observations: [] };
  operations.addWoundEvaluation(evaluation);
  operations.addWoundEvaluation({ ...evaluation, observations: [measure(1)] });
  operations.setVisit({ ...visit, version: visit.version + 1 });
  expect(session.woundEvaluations).toHaveLength(1);
  expect(hasUnsaved()).toBe(true);
  operations.setVisit(findVisit('10:00', BENHADDOU));
  expect(hasUnsaved()).toBe(false);
  expect(phone.state.visit.activeVisitResourceId).toBe(session.visit?.resourceId);
});
