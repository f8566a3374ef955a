/*
 * Tests the visit routes over HTTP as one signed-in nurse, against seeded visits that are found by
 * day, time and patient. The helpers read a visit, change the copy and send it back with a version
 * and a key, so a test can repeat a request or send an outdated one on purpose. Besides the
 * answers, the tests check the side effects: the ledger, the documents, the measurements and the
 * sync list. Version numbers are traced throughout, since they show which requests changed a visit
 * and which left it alone.
 */
import { randomUUID } from 'node:crypto';

import { beforeEach, expect, it } from 'vitest';

import type { Observation } from '../../App/foundation/records/Observation.ts';
import type { Visit } from '../../App/foundation/records/Visit.ts';
import type { VisitSummary } from '../../App/foundation/records/VisitSummary.ts';
import { setupServer } from '../../test/support/setupServer.ts';
import { Clock } from '../Clock.ts';
import type { DocumentRecord } from '../kinds.ts';
import { namedPatients } from '../seed/patients.ts';
import { ROLES } from '../seed/people.ts';
import { EVENING as EVENING_PART } from '../seed/planning.ts';
import { seedVisitId } from '../seed/visits.ts';
import type { Stored } from '../Store.ts';
import { TestClient } from '../TestClient.ts';
import type { SentVisit } from '../visitView.ts';

type VisitAnswer = Omit<SentVisit, 'documents'> & { documents: Stored<DocumentRecord>[] };

const clock = new Clock();
const TODAY = clock.today();
const { GOOSSENS, GODELIEVE_PEETERS, LEMAIRE, DESMET } = namedPatients(clock);
/**
 * The seeded ids follow from the day relative to today, the time and the patient, so these must
 * match the seeded planning.
 */
const GODELIEVE = seedVisitId(0, '07:50', GODELIEVE_PEETERS);
const MORNING = seedVisitId(0, '07:00', GOOSSENS);
const EVENING = seedVisitId(0, '18:30', GOOSSENS);

const server = setupServer();
let marijke: TestClient;

beforeEach(async () => {
  marijke = await TestClient.signIn(server.url);
});

const read = <Body = VisitAnswer>(path: string) => marijke.read<Body>(path);
const visitOf = (id: string) => read(`/api/visit/${id}`);

/**
 * Without an action this saves the visit with PUT; with one it posts to that action. Each call
 * gets a new key, so a test that repeats a request must pass the same key itself. The version
 * defaults to that of the visit that was read.
 */
const write = (visit: VisitAnswer, action = '', { key = randomUUID(), version = visit.version } = {}) =>
  marijke.send<VisitAnswer>(`/api/visit/${visit.resourceId}${action}`, {
    method: action ? 'POST' : 'PUT',
    body: visit,
    version,
    key,
  });

/**
 * Marks every intervention as executed too, because a visit with an open one can't be executed.
 */
const executed = (visit: VisitAnswer): VisitAnswer => ({
  ...visit,
  status: 'EXECUTED',
  executionDateTime: `${TODAY}T08:01:00`,
  interventions: visit.interventions.map(each => ({ ...each, status: 'EXECUTED' })),
});

/**
 * The empty id marks a document that is not stored yet; the server's answer carries the id it was
 * given.
 */
const photo = (title: string): Stored<DocumentRecord> => ({
  resourceId: '',
  version: 0,
  title,
  type: 'NURSE_OTHER',
  patientResourceId: GODELIEVE_PEETERS.resourceId,
  author: ROLES.MARIJKE,
  owner: ROLES.MARIJKE,
  source: 'VISITRA_UPLOAD',
  attachment: [],
});

const measurement = (patient: string, visitResourceId: string, value: number) =>
  ({
    resourceId: '',
    version: 1,
    patientResourceId: patient,
    visitResourceId,
    category: 'vital-signs',
    code: [{ code: '1' }],
    codeText: 'Gewicht',
    startDate: `${TODAY}T08:00:00`,
    value: { valueQuantity: { value, unit: 'kg' } },
  }) as Observation;

/**
 * Sends a list in one request, both to create observations and to change them.
 */
const measure = (patient: string, observations: Partial<Observation>[]) =>
  marijke.send<Observation[]>(`/api/patient/${patient}/observation/createObservationValues`, {
    method: 'POST',
    body: observations,
  });

it('executes a visit once, and refuses an old version before it says that the visit is executed already', async () => {
  const visit = await visitOf(GODELIEVE);
  const key = randomUUID();
  const first = await write(executed(visit), '/execute', { key });
  expect(first).toMatchObject({ status: 200, body: { status: 'EXECUTED', version: 2 } });
  // The same key brings back the first answer, although the version sent is outdated by now.
  expect(await write(executed(visit), '/execute', { key })).toEqual(first);
  // With a new key it is a new request, and version 1 no longer matches the stored version 2.
  expect((await write(executed(visit), '/execute')).body).toMatchObject({ code: 'VERSION_CONFLICT' });
  // Only with the current version does the answer get as far as the visit's status.
  expect((await write(executed(visit), '/execute', { version: 2 })).body).toMatchObject({ code: 'ALREADY_DONE' });
  // One entry: neither the repeated request nor the two refusals added another.
  expect(await server.readLedger()).toMatchObject([{ resourceType: 'VISIT', resourceId: GODELIEVE, version: 2 }]);
});

it('lists planned visits by part of the day, then by time', async () => {
  // Two visits have no time: the one of the afternoon and one of the evening.
  const evening = await visitOf(EVENING);
  // Without its time, the visit stays in the evening through the part of the day that is sent with
  // it.
  const { time: _, ...untimed } = evening;
  await write({ ...untimed, dayPartResourceId: EVENING_PART.resourceId });
  await marijke.send('/api/visit', {
    method: 'POST',
    body: { ...evening, resourceId: randomUUID(), patient: LEMAIRE, time: '19:30' },
  });
  const search = `date==${TODAY} and executor==${ROLES.MARIJKE.resourceId} and status==PLANNED`;
  const { page } = await read<{ page: { content: VisitSummary[] } }>(
    `/api/visit/summary/paged?search=${encodeURIComponent(search)}`,
  );
  // The afternoon visit without a time still comes before the whole evening. Within the evening,
  // Lemaire at 19:30 comes before Goossens, because a visit without a time goes last in its part
  // of the day.
  expect(page.content.slice(-4).map(({ patient, time = '' }) => `${patient.lastName} ${time}`)).toEqual([
    'Wouters 11:15',
    'Françotte ',
    'Lemaire 19:30',
    'Goossens ',
  ]);
});

it.each([
  ['a future date', { date: clock.day(1) }],
  ['an act that is invoiced already', { interventions: [{ code: { code: 'TOILET_1' }, status: 'INVOICED' }] }],
  ['a document without a title', { documents: [{ type: 'NURSE_OTHER', source: 'VISITRA_UPLOAD' }] }],
  ['an open intervention', { interventions: [{ code: { code: 'TOILET_1' }, status: 'PLANNED' }] }],
])('refuses to execute a visit with %s', async (_, change) => {
  const visit = await visitOf(GODELIEVE);
  // The change is laid over a body that could otherwise be executed, so the refusal comes from
  // that one change.
  const { status } = await write({ ...executed(visit), ...change } as VisitAnswer, '/execute');
  // Comparing the whole visit also shows that its version did not go up.
  expect([status, await visitOf(GODELIEVE)]).toEqual([400, visit]);
});

it('saving a visit keeps the lists that are left out, and replaces those that are sent', async () => {
  const visit = await visitOf(GODELIEVE);
  const titles = ['Een', 'Twee', 'Drie'];
  const { body: saved } = await write({ ...visit, documents: titles.map(photo) });
  // A UUID is 36 characters long, so each new document has received an id.
  expect(saved.documents.map(({ title, resourceId }) => [title, resourceId.length])).toEqual(
    titles.map(title => [title, 36]),
  );
  const [, two, three] = saved.documents;

  // Uploads don't change the visit's version, and a repeated one adds nothing.
  const upload = (name: string) =>
    marijke.upload(`/api/patient/${GODELIEVE_PEETERS.resourceId}/document/${two?.resourceId}/upload`, name, name);
  // The third upload repeats the first, and the list below must hold a.jpeg once.
  for (const name of ['a.jpeg', 'b.jpeg', 'a.jpeg']) {
    expect((await upload(name)).status).toBe(200);
  }
  const { interventions: _, documents: __, ...withoutLists } = saved;
  const { body: noted } = await write({ ...withoutLists, note: 'Bel is stuk' } as VisitAnswer);
  // Version 1 became 2 with the documents and 3 with the note; the uploads in between did not
  // count.
  expect(noted).toMatchObject({ version: 3, note: 'Bel is stuk', interventions: saved.interventions });
  expect(noted.documents.map(({ attachment }) => attachment.map(({ fileName }) => fileName))).toEqual([
    [],
    ['a.jpeg', 'b.jpeg'],
    [],
  ]);

  // Drops a.jpeg and keeps b.jpeg.
  const kept = noted.documents[1]?.attachment.slice(1) ?? [];
  // The list that is sent leaves out "Een", turns the other two around and takes one attachment
  // off "Twee". All three changes must show in the answer.
  const { body: changed } = await write({ ...noted, documents: [three!, { ...two!, attachment: kept }] });
  expect(changed.documents.map(({ title, attachment }) => [title, attachment])).toEqual([
    ['Drie', []],
    ['Twee', kept],
  ]);
  const documents = `/api/patient/${GODELIEVE_PEETERS.resourceId}/document`;
  // The attachment that was kept can still be downloaded after the list was replaced.
  expect(await read(`${documents}/${two?.resourceId}/download/${kept[0]?.fileId}?inline=true`)).toBe('b.jpeg');
  // "Een" is gone from the patient's documents as well, not just from the visit.
  expect((await read<{ page: object }>(documents)).page).toMatchObject({ totalCount: 2 });
});

it('removes all records of a visit that is planned again, and the measurements of one that is cancelled', async () => {
  const patient = GODELIEVE_PEETERS.resourceId;
  const observations = `/api/patient/${patient}/observation?visitResourceId=${GODELIEVE}`;
  // Fills in everything that the reset has to clear: a note, an exceptional event, a document and
  // the execution itself.
  const { body: done } = await write(
    {
      ...executed(await visitOf(GODELIEVE)),
      note: 'Goed',
      exceptionalEventType: 'DECEASED',
      documents: [photo('A')],
    },
    '/execute',
  );
  await measure(patient, [measurement(patient, GODELIEVE, 60)]);
  expect(await read(observations)).toMatchObject({ page: { totalCount: 1 } });

  // Executing made this version 2, so the reset makes it 3.
  const { body: planned } = await write(done, '/reset');
  expect(planned).toMatchObject({
    status: 'PLANNED',
    version: 3,
    documents: [],
    exceptionalEventType: 'NONE',
    interventions: [{ status: 'PLANNED' }],
  });
  expect(planned).not.toHaveProperty('note');
  expect(planned).not.toHaveProperty('executionDateTime');
  expect(await read(observations)).toMatchObject({ page: { totalCount: 0 } });

  // The reset removed the first measurement, so the cancellation needs a new one to remove.
  await measure(patient, [measurement(patient, GODELIEVE, 61)]);
  // The visit carries no reason here. The refusal must leave the measurement in place, which the
  // next line checks.
  expect((await write(planned, '/cancel')).status).toBe(400);
  expect(await read(observations)).toMatchObject({ page: { totalCount: 1 } });
  // A written reason is enough without any code. Version 4 follows directly on 3, so the
  // measurement and the refused attempt did not raise it.
  const cancelled = await write({ ...planned, statusReasonCodes: [], statusReasonCodeText: 'Op reis' }, '/cancel');
  expect(cancelled.body).toMatchObject({ status: 'CANCELLED', version: 4 });
  expect(await read(observations)).toMatchObject({ page: { totalCount: 0 } });
});

it('merges the evening into the morning without losing anything', async () => {
  const [morning, evening] = [await visitOf(MORNING), await visitOf(EVENING)];
  // Recorded on the evening visit; at the end it must be found under the morning visit.
  await measure(GOOSSENS.resourceId, [measurement(GOOSSENS.resourceId, EVENING, 63)]);
  const card = morning.identityValidation!;
  // Gives the morning visit weaker values than the evening one will bring: a manual identification
  // instead of the card, and a different exceptional event. This save also raises it to version 2.
  await write({
    ...morning,
    exceptionalEventType: 'HOSPITALIZED_AFTER_VISIT',
    identityValidation: { ...card, type: 'MANUAL' },
  });
  const visitToBeMerged = {
    ...executed(evening),
    note: 'Rustig',
    exceptionalEventType: 'DECEASED',
    supervisingNurse: ROLES.PIETER,
    identityValidation: card,
    documents: [photo('Avond')].map(each => ({ ...each, patientResourceId: GOOSSENS.resourceId })),
  };
  const send = (path: string, body: object) =>
    marijke.send<VisitAnswer>(`/api/visit/${path}`, { method: 'POST', body });
  // The evening is sent as executed, and for executed visits the part of the day doesn't matter,
  // so the morning visit qualifies.
  expect((await send('validate', visitToBeMerged)).body).toMatchObject({
    visitEligibleForMerge: { resourceId: MORNING, dayPartResourceId: expect.any(String) },
  });

  const merge = { visitToBeMerged, visitActionOnMerge: 'EXECUTE', mergeableVisitResourceId: MORNING };
  // Version 7 was never stored, so this merge must be refused before it changes anything; the next
  // one then succeeds.
  const outdated = { ...merge, visitToBeMerged: { ...visitToBeMerged, version: 7 } };
  expect((await send('merge', outdated)).status).toBe(409);
  const { body: merged } = await send('merge', merge);
  // The morning visit keeps its id and goes from version 2 to 3. The note, the event, the
  // supervising nurse and the document come from the evening, and the card replaces the manual
  // identification.
  expect(merged).toMatchObject({
    resourceId: MORNING,
    status: 'EXECUTED',
    version: 3,
    note: 'Rustig',
    exceptionalEventType: 'DECEASED',
    supervisingNurse: ROLES.PIETER,
    identityValidation: { type: 'CHIP' },
    documents: [{ title: 'Avond' }],
  });
  // The morning's interventions come first, followed by the evening's, with their ids unchanged.
  expect(merged.interventions.map(({ resourceId }) => resourceId)).toEqual(
    [...morning.interventions, ...evening.interventions].map(({ resourceId }) => resourceId),
  );
  // The visit that was merged no longer exists on its own.
  expect((await marijke.send(`/api/visit/${EVENING}`)).status).toBe(404);
  const observations = await read<{ page: { content: Observation[] } }>(
    `/api/patient/${GOOSSENS.resourceId}/observation?visitResourceId=${MORNING}`,
  );
  expect(observations.page.content).toContainEqual(
    expect.objectContaining({ value: { valueQuantity: { value: 63, unit: 'kg' } } }),
  );
});

it('transfers all of the visits or none', async () => {
  const transfer = (ids: string[]) =>
    marijke.send('/api/visit/transfer', {
      method: 'POST',
      body: ids.map(resourceId => ({ resourceId, executor: ROLES.PIETER })),
    });
  // The morning visit is not planned, so it can't be transferred. It comes second on purpose: the
  // first visit would be allowed, and must still be unchanged afterwards.
  expect((await transfer([GODELIEVE, MORNING])).status).toBe(400);
  expect(await visitOf(GODELIEVE)).toMatchObject({ executor: ROLES.MARIJKE, version: 1 });
  const attested = seedVisitId(0, '08:15', DESMET);
  expect((await transfer([GODELIEVE, EVENING, attested])).status).toBe(200);
  // A transfer also clears the supervising nurse.
  expect(await visitOf(attested)).not.toHaveProperty('supervisingNurse');
  // The sync lists visits by executor, so the visit has left this nurse's device.
  expect(await read('/api/sync')).not.toContainEqual(expect.objectContaining({ resourceId: GODELIEVE }));
});

it('stores a list of observations whole or not at all, and changes in place', async () => {
  const patient = GODELIEVE_PEETERS.resourceId;
  const good = measurement(patient, GODELIEVE, 60);
  // The second observation has an id that the server doesn't know. The empty ledger shows that the
  // valid first one wasn't stored either.
  expect((await measure(patient, [good, { ...good, resourceId: randomUUID() }])).status).toBe(404);
  expect(await server.readLedger()).toEqual([]);

  const { body: created } = await measure(patient, [good, good]);
  const [first, second] = created;
  const changed = { ...first, value: { valueQuantity: { value: 61, unit: 'kg' } } };
  const { body: saved } = await measure(patient, [changed, second!]);
  // Only the observation that differs gets a new version; the other comes back as it was, and the
  // order is kept.
  expect(saved).toEqual([expect.objectContaining({ ...changed, version: 2 }), second]);
});

it('the sync sends a visit exactly as a request for that visit does', async () => {
  const entries = await read<{ resourceType: string; resourceId: string }[]>('/api/sync');
  // A sync batch holds at most 25 entries.
  const batch = entries.filter(({ resourceType }) => resourceType === 'VISIT').slice(0, 25);
  const { body } = await marijke.send<{ page: { content: Visit[] } }>('/api/sync', { method: 'POST', body: batch });
  // This visit has an intervention with a linked request, so the comparison covers nested data
  // that the view adds.
  const lemaire = body.page.content.find(({ resourceId }) => resourceId === seedVisitId(0, '08:30', LEMAIRE));
  expect(lemaire?.interventions[0]?.interventionRequest?.code.code).toBe('WO_COMPLEX_1');
  expect(lemaire).toEqual(await visitOf(lemaire?.resourceId ?? ''));
});

it('deletes open visits only, and locks those that are invoiced', async () => {
  const invoiced = await visitOf(seedVisitId(-1, '09:30', DESMET));
  expect(Object.keys(invoiced.disallowedActions ?? {})).toHaveLength(4);
  // An invoiced visit can't be saved, even with the current version and no changes.
  expect((await write(invoiced)).status).toBe(400);
  const remove = (id: string) => marijke.send(`/api/visit/${id}`, { method: 'DELETE' });
  // A deletion that isn't allowed is reported in the body, with a message for the user.
  expect((await remove(invoiced.resourceId)).body).toMatchObject({ success: false, errors: [expect.any(String)] });
  expect((await remove(GODELIEVE)).body).toMatchObject({ success: true });
  // Deleting again succeeds too, but the ledger still holds one entry.
  expect((await remove(GODELIEVE)).body).toMatchObject({ success: true });
  expect(await server.readLedger()).toHaveLength(1);
});
