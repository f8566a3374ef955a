import { describe, expect, it } from 'vitest';
import { TestClient } from '#/server/TestClient';
import { createNurseActions, writePhotos } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { selectUserProfile } from '#/core/user/userSelectors';
import { WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { defaultObservationFromSetEntry } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import { defaultWoundConditionCreateRequest } from '#/foundation/records/WoundCondition';
import { randomUUID } from '#/device/uuid';
import { createWoundCondition } from '#/data/condition/woundConditionAsyncThunks';
import { saveContactPerson } from '#/data/contactPerson/contactPersonAsyncThunks';
import { HubDocumentAPI } from '#/data/document/HubDocumentAPI';
import { createObservations, createWoundObservations } from '#/data/observation/observationAsyncThunks';
import { selectObservationsByVisit } from '#/data/observation/observationSelectors';
import { selectPatient, updatePatient } from '#/data/patient/patientAsyncThunks';
import { PatientNoteAPI } from '#/data/patient/PatientNoteAPI';
import { uploadPhoto } from '#/data/patient/patientPhotoAsyncThunks';
import { cancelVisit, createVisit, deleteVisit, resetVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { sendFiles } from './sendFiles';

const PULSE_CODE = '6';

const { server, phone } = setupPhone();
const { planned, execute, addNote, executeWithPhotos, readLedger, readRequests, expectAgreement, queueEmpties } =
  createNurseActions(server, phone);

const first = () => planned()[0]!;
const executed = () => selectVisitsOfToday(phone.state).find(({ status }) => status === VisitStatus.EXECUTED)!;

const measured = (value: number, visit: Visit, code: string = WEIGHT_CODE) => {
  const template = phone.state.observationTemplates.vitalParameterTemplates.find(entry => entry.code === code)!;
  const { practitionerRole } = selectUserProfile(phone.state)!;
  const patientId = visit.patient.resourceId;
  const observation = defaultObservationFromSetEntry({
    templateEntry: template,
    patientResourceId: patientId,
    author: practitionerRole,
    language: 'nl',
    visit,
  });
  return { ...observation, value: { valueQuantity: { value, unit: template.unit } } };
};

const measure = (value: number, visit: Visit) => {
  const observations = [measured(value, visit)];
  const patientId = visit.patient.resourceId;
  return phone.dispatch(createObservations({ patientId, visitResourceId: visit.resourceId, observations })).unwrap();
};

const createWound = (visit: Visit) => {
  const { carePlanResourceId = '' } = visit.interventions.find(each => each.carePlanResourceId)!;
  const wound = {
    ...defaultWoundConditionCreateRequest(carePlanResourceId, visit.patient.resourceId),
    identification: { codeText: 'Decubitus' },
    location: { codeText: 'Hiel' },
  };
  return phone.dispatch(createWoundCondition(wound)).unwrap();
};

const addContact = (visit: Visit) =>
  phone
    .dispatch(
      saveContactPerson({
        resourceType: 'RELATEDPERSON',
        type: 'family',
        relationship: 'DAUGHTER',
        version: 0,
        firstName: 'Ada',
        lastName: 'Test',
        patientResourceId: visit.patient.resourceId,
      }),
    )
    .unwrap();

const editPatient = ({ patient }: Visit) =>
  phone.dispatch(updatePatient({ original: patient, updated: { ...patient, notes: 'Bel twee keer' } })).unwrap();

const CHANGES: [name: string, path: string, change: () => Promise<unknown>][] = [
  [
    'a new visit',
    '/visit$',
    () => {
      const { resourceId: _id, version: _version, ...visit } = first();
      return phone.dispatch(createVisit(visit)).unwrap();
    },
  ],
  ['a changed visit', '/visit/[^/]+$', () => addNote(first(), 'Sleutel bij de buren')],
  ['an executed visit', '/execute$', () => execute({ ...first(), note: 'Wondje verzorgd' })],
  ['a cancelled visit', '/cancel$', () => phone.dispatch(cancelVisit({ visit: first(), reason: 'Kapper' })).unwrap()],
  ['a visit planned again', '/reset$', () => phone.dispatch(resetVisit(executed())).unwrap()],
  ['a deleted visit', '/visit/[^/]+$', () => phone.dispatch(deleteVisit(first())).unwrap()],
  ['a changed patient', '/patient/[^/]+$', () => editPatient(first())],
  ['a new contact person', '/relatedPerson$', () => addContact(first())],
  ['a measurement', 'createObservationValues$', () => measure(71, first())],
  [
    'a wound',
    '/woundCondition$',
    () => createWound(planned().find(visit => visit.interventions.some(each => each.carePlanResourceId))!),
  ],
];

/** Reads pass. */
const disturbWrites = (fault: { path: string; status?: number; acts?: boolean; drop?: boolean; body?: unknown }) =>
  Promise.all(['POST', 'PUT', 'DELETE'].map(method => server.disturb({ ...fault, method })));

describe.each(CHANGES)('%s', (_, path, change) => {
  it.each([
    ['counts as done when the server has it', true],
    ['is listed when the server lacks it', false],
  ])('that is refused %s', async (_outcome, acts) => {
    phone.goOffline();
    await change();
    await disturbWrites({ path, acts, status: 409 });
    await phone.unlock();
    await queueEmpties();
    expect(phone.state.sync.failedQueueEntries).toHaveLength(acts ? 0 : 1);
    expect(await readLedger()).toHaveLength(acts ? 1 : 0);
  });

  it.each(['online', 'from the queue'])(
    'is made once when the answer is lost and the server has forgotten its key: %s',
    async way => {
      await server.control('PUT', 'keys', { forgets: true });
      if (way === 'online') {
        await disturbWrites({ path, acts: true, drop: true });
        await change();
        expect(selectCanPerformOnline(phone.state)).toBe(true);
      } else {
        phone.goOffline();
        await change();
        await disturbWrites({ path, acts: true, status: 504 });
        await phone.unlock();
        await queueEmpties();
      }
      expect(phone.state.sync.failedQueueEntries).toEqual([]);
      expect(await readLedger()).toHaveLength(1);
    },
  );

  it.each(['<html>Onderhoud</html>', {}, [null]])(
    'waits when something else answers %j in the server’s place',
    async body => {
      await disturbWrites({ path, status: 200, body });
      await change();
      expect(phone.state.sync.queue).toHaveLength(1);
      await server.endFaults();
      await phone.unlock();
      await queueEmpties();
      expect(phone.state.sync.failedQueueEntries).toEqual([]);
      expect(await readLedger()).toHaveLength(1);
    },
  );
});

it.each<[name: string, path: string, send: (visit: Visit) => Promise<unknown>]>([
  ['an opened file', '/selected$', ({ patient }) => phone.dispatch(selectPatient(patient.resourceId)).unwrap()],
  [
    'a portrait',
    '/photo$',
    ({ patient }) => phone.dispatch(uploadPhoto({ photo: writePhotos('portret.jpg')[0]!.url, patient })).unwrap(),
  ],
  [
    "a visit's photo",
    '/upload$',
    async visit => {
      await executeWithPhotos(visit, 'been.jpg');
      await phone.dispatch(sendFiles());
    },
  ],
  [
    'a document for the hub',
    '/hubDocument/',
    ({ patient: { resourceId } }) => HubDocumentAPI.publishToHub(resourceId, randomUUID()),
  ],
  [
    'a note',
    '/patientNote$',
    ({ patient: { resourceId } }) =>
      PatientNoteAPI.create(resourceId, { patientResourceId: resourceId, content: 'Hond', confidentiality: 'C6' }),
  ],
])('takes %s as sent when the server only answers "OK"', async (_, path, send) => {
  await server.disturb({
    path: path.replace('$', ''),
    method: path === '/upload$' ? 'PUT' : 'POST',
    times: 9,
    acts: true,
    status: 200,
    body: 'OK',
  });
  await send(first());
  expect(phone.state.sync).toMatchObject({ queue: [], unsentFiles: [] });
  expect((await readRequests()).filter(row => new RegExp(path).test(row.path.split('?')[0]!))).toHaveLength(1);
});

it('keeps all values of a measurement when the answer holds only some', async () => {
  const visit = first();
  const { resourceId: visitResourceId, patient } = visit;
  const [weight, pulse] = [measured(71, visit), measured(80, visit, PULSE_CODE)];
  const body = [null, { ...weight, resourceId: randomUUID(), version: 1 }];
  await disturbWrites({ path: 'createObservationValues$', acts: true, status: 200, body });
  const values = { patientId: patient.resourceId, visitResourceId, observations: [weight, pulse] };
  await phone.dispatch(createObservations(values)).unwrap();
  await phone.unlock();
  await queueEmpties();
  expect(selectObservationsByVisit(phone.state, patient.resourceId, visitResourceId)).toHaveLength(2);
  expect(await readLedger()).toHaveLength(1);
});

it('sends a wound evaluation after the changes of its visit, also when one of these has to be repeated', async () => {
  const visit = executed();
  const { resourceId: visitResourceId, patient } = visit;
  phone.goOffline();
  await execute(await phone.dispatch(resetVisit(visit)).unwrap());
  const values = { patientId: patient.resourceId, visitResourceId, observations: [measured(3, visit)] };
  await phone.dispatch(createWoundObservations(values)).unwrap();
  await server.disturb({ path: '/reset', status: 500 });
  await phone.unlock();
  await queueEmpties();
  expect((await readLedger()).map(({ path }) => path.split('/').at(-1))).toEqual([
    'reset',
    'execute',
    'createObservationValues',
  ]);
});

it('sends a visit after the new wound that it refers to, also when that has to be repeated', async () => {
  const visit = planned().find(each => each.interventions.some(({ carePlanResourceId }) => carePlanResourceId))!;
  phone.goOffline();
  const { resourceId: woundConditionResourceId } = await createWound(visit);
  await execute({ ...visit, interventions: visit.interventions.map(each => ({ ...each, woundConditionResourceId })) });
  await server.disturb({ path: '/woundCondition', status: 500 });
  await phone.unlock();
  await phone.unlock();
  await queueEmpties();
  expect((await readLedger()).map(({ path }) => path.split('/').at(-1))).toEqual(['woundCondition', 'execute']);
});

it('sends photos again when a maintenance page has answered in place of the server', async () => {
  const visit = first();
  const [portrait] = writePhotos('portret.jpg');
  await disturbWrites({ path: '/(photo|upload)$', status: 200, body: '<html>Onderhoud</html>' });
  await executeWithPhotos(visit, 'been.jpg');
  await phone.dispatch(sendFiles());
  await phone.dispatch(uploadPhoto({ photo: portrait!.url, patient: visit.patient })).unwrap();
  expect(phone.state.sync.unsentFiles).toHaveLength(1);
  expect(phone.state.sync.queue).toHaveLength(1);
  await server.endFaults();
  await phone.unlock();
  await phone.dispatch(sendFiles());
  expect((await readLedger()).filter(({ path }) => /(photo|upload)$/.test(path))).toHaveLength(2);
  await expectAgreement(visit);
});

it('lists an offline execution with its note when the visit was executed on a tablet meanwhile', async () => {
  const visit = first();
  phone.goOffline();
  await execute({ ...visit, note: 'Wondje verzorgd' });
  const { request } = phone.state.sync.queue[0]!;
  const tablet = await TestClient.signIn(server.url);
  const { note: _note, ...body } = request.body as Visit;
  await tablet.send(`/api${request.url}`, { method: 'POST', version: visit.version, body });
  await phone.unlock();
  const [refused] = phone.state.sync.failedQueueEntries;
  expect(refused?.queueObject.request.body).toMatchObject({ note: 'Wondje verzorgd' });
  await expectAgreement(visit);
});
