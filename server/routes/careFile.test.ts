/*
 * Exercises the care file over HTTP: questionnaires, wounds, care plans, journal, notes and
 * consents. A client signs in before each test and sends requests to the server from
 * `setupServer`; the assertions look at what the answers say, often by reading a record again
 * after changing it. Ids of seeded records are worked out with the seed's own helpers, so the
 * tests depend on the names, times and dates used there.
 */
import { randomUUID } from 'node:crypto';

import { beforeEach, expect, it } from 'vitest';

import type { CarePlan } from '../../App/foundation/records/CarePlan.ts';
import type { Intervention } from '../../App/foundation/records/Intervention.ts';
import type { InterventionConcept } from '../../App/foundation/records/InterventionConcept.ts';
import type { JournalEntry, JournalPage } from '../../App/foundation/records/JournalEntry.ts';
import type { Observation } from '../../App/foundation/records/Observation.ts';
import type { QuestionnaireResponse } from '../../App/foundation/records/QuestionnaireResponse.ts';
import type { Visit } from '../../App/foundation/records/Visit.ts';
import { setupServer } from '../../test/support/setupServer.ts';
import { Clock } from '../Clock.ts';
import { CLAES_WOUNDS, LEMAIRE_WOUND, WOUND_PLANS } from '../seed/carePlanIds.ts';
import { seedId } from '../seed/numbers.ts';
import { namedPatients } from '../seed/patients.ts';
import { ROLES } from '../seed/people.ts';
import { seedVisitId } from '../seed/visits.ts';
import { TestClient } from '../TestClient.ts';

/**
 * The seeded patients and the expected dates below come from this one clock, so "today" means the
 * same in both.
 */
const clock = new Clock();
const { GOOSSENS, LEMAIRE, DECLERCQ, DESMET, BAERT, CLAES } = namedPatients(clock);

const server = setupServer();
let marijke: TestClient;

beforeEach(async () => {
  marijke = await TestClient.signIn(server.url);
});

/**
 * `seedId` is called with the name of the seeded record, so the id is known without first reading
 * the plan.
 */
const carePlanResourceId = seedId('carePlan/goossens');
/**
 * Two tests post this problem. It points to the plan of Goossens, so it is only acceptable in that
 * patient's file.
 */
const PROBLEM = {
  carePlanResourceId,
  identification: { codeText: 'Slaapt slecht' },
  clinicalStatus: 'ACTIVE',
  onsetDate: clock.today(),
};

const fileOf = ({ resourceId }: { resourceId: string }) => `/api/patient/${resourceId}`;
/**
 * `marijke` is looked up when the function is called, not when it is defined; it gets its value
 * only in `beforeEach`.
 */
const read = <Body>(path: string) => marijke.read<Body>(path);
const post = (path: string, body?: unknown) => marijke.send(path, { method: 'POST', body });

it('gives every question with its options, and turns answers into a score', async () => {
  const norton = `${fileOf(DESMET)}/questionnaireResponse/NORTON/latest`;
  // Before anything is saved, "latest" gives an empty form: no id, but all five questions with
  // their options.
  const blank = await read<QuestionnaireResponse>(norton);
  expect(blank).toMatchObject({ resourceId: '', item: { length: 5 } });
  // Picks the second option of every question and gives each the value 2, so the score to expect
  // further down is 5 × 2 = 10.
  const item = blank.item.map(question => {
    const { id, description } = question.answer?.answers?.[1] ?? {};
    const valueCode = { code: String(id), display: description };
    return { ...question, answer: { ...question.answer, valueInteger: 2, valueCode } };
  });
  await post(`${fileOf(DESMET)}/questionnaireResponse`, { ...blank, item });
  expect(await read(norton)).toMatchObject({ resourceId: expect.stringMatching(/.{36}/), item });
  // The choice was saved with the text from the first read. In French its display must equal the
  // description of the same option in the French list, which shows that the text follows the
  // language of the request.
  const french = await marijke.send<QuestionnaireResponse>(norton, { headers: { 'Accept-Language': 'fr' } });
  const { valueCode, answers } = french.body.item[0]?.answer ?? {};
  expect(valueCode?.display).toBe(answers?.[1]?.description);
  expect(await read(`${fileOf(DESMET)}/observation/observationSetCodes?search=code==11606`)).toMatchObject({
    page: { content: [{ value: { valueQuantity: { value: 10 } } }] },
  });
});

it('writes a Katz evaluation in the order that the app reads', async () => {
  const values = { bathing: 1, dressing: 2, transferring: 2, toileting: 1, continence: 3, feeding: 1 };
  // Wraps each number as the request wants it: `bathing: 1` becomes `bathing: { value: 1 }`.
  const katz = Object.fromEntries(Object.entries(values).map(([name, value]) => [name, { value }]));
  const path = `${fileOf(DESMET)}/contractualCareRequestQuestionnaire`;
  // The value 5 for feeding is refused as a whole request; the valid one follows, and its result
  // is what "latest" must give.
  expect((await post(path, { katz: { ...katz, feeding: { value: 5 } } })).status).toBe(400);
  await post(path, { katz, seriousIncontinence: { question: '?', value: false } });
  // The digits are the six values in the order of `values`, in pairs: 1 2, 2 1, 3 1. Because
  // transferring is 2 and toileting is 1, swapping those two would give "12 12 31" and fail the
  // test.
  expect(await read(`${fileOf(DESMET)}/observation/observationSet/KATZ/latest`)).toMatchObject([
    { value: { value: { valueBoolean: false } } },
    { value: { value: { valueString: '12 21 31' } } },
  ]);
});

it('links a new wound to the visits of its plan, also when they merge, and leaves their versions alone', async () => {
  const path = `/api/visit/${seedVisitId(0, '10:30', DECLERCQ)}`;
  const visit = await read<Visit>(path);
  // The evening visit is a copy, so its acts need ids of their own to be distinct from those of
  // the morning visit.
  const interventions = visit.interventions.map(act => ({ ...act, resourceId: randomUUID() }));
  const evening = { ...visit, resourceId: randomUUID(), time: '18:30', interventions };
  await post('/api/visit', evening);
  const wound = {
    resourceId: randomUUID(),
    patientResourceId: DECLERCQ.resourceId,
    carePlanResourceId: WOUND_PLANS.DECLERCQ,
    clinicalStatus: 'ACTIVE',
    onsetDate: clock.today(),
    treatedInCooperation: false,
    identification: { codeText: 'Schaafwonde' },
    location: { codeText: 'Linker knie' },
  };
  const { body } = await post(`${fileOf(DECLERCQ)}/woundCondition`, wound);
  // No description was sent; the server takes it from the code text of the identification.
  expect(body).toMatchObject({ ...wound, version: 1, confidentiality: 'C6', description: 'Schaafwonde' });
  // An act describes its wound by title and location together, whereas the wound's own description
  // above is the title alone.
  const care = { woundConditionResourceId: wound.resourceId, woundConditionDescription: 'Schaafwonde - Linker knie' };
  // The version stays 1 although the act now carries a wound: linking doesn't count as a change to
  // the visit. `toMatchObject` also compares array lengths, so this visit has exactly one act.
  expect(await read<Visit>(path)).toMatchObject({ version: 1, interventions: [care] });

  const visitResourceIds = [visit.resourceId, evening.resourceId];
  // Each visit brings one act, so the merged visit has two, and both must still carry the wound.
  const merging = await post('/api/visit/mergeAll', { visitResourceIds });
  expect(merging.body).toMatchObject({ interventions: [care, care] });
});

it('the prescription of a planned act tells its care plan, and its wound where others have the same code', async () => {
  const path = `/api/visit/${seedVisitId(0, '08:50', CLAES)}`;
  const visit = await read<Visit>(path);
  // The first act is skipped; the two after it are the ones that differ in wound.
  const [sacrum, heel] = visit.interventions.slice(1) as [Intervention, Intervention];
  // The heel act gets a new request id and goes first. Storing the visit this way puts that id on
  // record next to its wound, and the changed order means that position can't stand in for the
  // link.
  const acts = [{ ...heel, interventionRequestResourceId: randomUUID() }, sacrum];
  await marijke.change(path, { interventions: acts });
  const plan = `${fileOf(CLAES)}/carePlan/${WOUND_PLANS.CLAES}`;
  const { numberOfInterventions = 0 } = await read<CarePlan>(plan);

  // The planned acts keep their request ids but lose their own ids and their wounds, so the server
  // has to supply the wounds again.
  const planned = acts.map(act => ({ ...act, resourceId: undefined, woundConditionResourceId: undefined }));
  // The second act also lacks its care plan, which leaves the request as the link to that plan.
  const interventions = [planned[0], { ...planned[1], carePlanResourceId: undefined }];
  const { body } = await post('/api/visit', { ...visit, resourceId: randomUUID(), interventions });
  // The wounds must come back in the order sent, heel before sacrum, each matched to its own act.
  expect(body).toMatchObject({
    interventions: [heel, sacrum].map(({ woundConditionResourceId }) => ({ woundConditionResourceId })),
  });
  // Both new acts count for the plan, including the one that was sent without naming it.
  expect(await read(plan)).toMatchObject({ numberOfInterventions: numberOfInterventions + 2 });
  // The heel act must also find its wound when no second act of the visit is there to compare it
  // with.
  const { body: alone } = await post('/api/visit', { ...visit, resourceId: randomUUID(), interventions: [planned[0]] });
  expect(alone).toMatchObject({ interventions: [{ woundConditionResourceId: heel.woundConditionResourceId }] });
});

it('a care plan saved without its problems and goals keeps them, and those in use cannot be deleted', async () => {
  const plan = `${fileOf(GOOSSENS)}/carePlan/${carePlanResourceId}`;
  const stored = await read<Record<string, unknown>>(plan);
  // The empty lists stand for an app that saves a plan without its problems and goals. Only
  // `activities` is a real change here.
  const change = { ...stored, activities: [{ codeText: 'BANDAGING' }], goals: [], nurseConditions: [] };
  await marijke.send(plan, { method: 'PUT', body: change });
  // `goals` must hold exactly one goal with exactly one result. That result is also what keeps the
  // goal from being deleted below, as the goal does for the problem.
  expect(await read(plan)).toMatchObject({
    activities: change.activities,
    nurseConditions: stored.nurseConditions,
    goals: [{ results: [{}] }],
  });
  // A refusal is read from the body, as `success: false` with one message, and not from the HTTP
  // status.
  for (const path of [`nurseCondition/${seedId('nurseCondition/goossens')}`, `goal/${seedId('goal/goossens')}`]) {
    const { body } = await marijke.send(`${fileOf(GOOSSENS)}/${path}`, { method: 'DELETE' });
    expect(body).toMatchObject({ success: false, errors: [expect.any(String)] });
  }
});

it('describes problems, goals and wounds by the titles they have now', async () => {
  const identification = { codeText: 'Nieuwe titel' };
  // `stored` still has the old description, while only `identification` is replaced. The new title
  // can therefore appear in `description` only if the server derives it. The call sends version 1,
  // so each record may be renamed once this way.
  const rename = async (patient: { resourceId: string }, path: string, stored?: object) => {
    const { status } = await marijke.send(`${fileOf(patient)}/${path}`, {
      method: 'PUT',
      version: 1,
      body: { ...stored, identification },
    });
    expect(status).toBe(200);
  };
  const plan = `${fileOf(GOOSSENS)}/carePlan/${carePlanResourceId}`;
  // The plan is read for the full records, because a PUT sends a whole record and not just the new
  // title.
  const { nurseConditions: [problem] = [], goals: [goal] = [] } = await read<CarePlan>(plan);
  await rename(GOOSSENS, `nurseCondition/${problem?.resourceId}`, problem);
  await rename(GOOSSENS, `goal/${goal?.resourceId}`, goal);
  const { nurseConditions, goals } = await read<CarePlan>(plan);
  expect([nurseConditions?.[0]?.description, goals?.[0]?.description]).toEqual(['Nieuwe titel', 'Nieuwe titel']);

  const wound = `woundCondition/${LEMAIRE_WOUND}`;
  await rename(LEMAIRE, wound, await read<object>(`${fileOf(LEMAIRE)}/${wound}`));
  expect(await read(`${fileOf(LEMAIRE)}/${wound}`)).toMatchObject({ description: 'Nieuwe titel' });
});

it('lets a problem without goals be deleted, and says which one that is', async () => {
  const plan = `${fileOf(GOOSSENS)}/carePlan/${carePlanResourceId}`;
  await post(`${fileOf(GOOSSENS)}/nurseCondition`, PROBLEM);
  const { nurseConditions = [] } = await read<CarePlan>(plan);
  // Turns the list into pairs such as "Slaapt slecht": true, so that the check doesn't depend on
  // the order of the problems.
  const isDeletable = Object.fromEntries(nurseConditions.map(each => [each.description, each.deletable]));
  expect(isDeletable).toMatchObject({ 'Verhoogd valrisico': false, 'Slaapt slecht': true });
  // The seeded problem has a goal and isn't deletable, so this finds the problem that was just
  // added.
  const added = nurseConditions.find(({ deletable }) => deletable);
  const { body } = await marijke.send(`${fileOf(GOOSSENS)}/nurseCondition/${added?.resourceId}`, { method: 'DELETE' });
  expect(body).toMatchObject({ success: true });
});

it.each([
  ['a problem', 'nurseCondition', PROBLEM],
  ['a goal', 'goal', { lifeCycleStatus: 'ACTIVE', identification: { codeText: 'Slaapt door' }, carePlanResourceId }],
  ['a result', 'result', { status: 'SUCCESSFUL', goalResourceId: seedId('goal/goossens') }],
])("keeps %s out of another patient's plan", async (_, path, body) => {
  // The same body is sent twice and only the patient in the path differs. The 200 for Goossens
  // shows that the 404 for Desmet comes from the parent record belonging to someone else, not from
  // a faulty body.
  expect((await post(`${fileOf(DESMET)}/${path}`, body)).status).toBe(404);
  expect((await post(`${fileOf(GOOSSENS)}/${path}`, body)).status).toBe(200);
});

it('a document keeps the direction that was sent, and otherwise gets "unknown"', async () => {
  const document = { title: 'Brief', type: 'NURSE_OTHER', source: 'VISITRA_UPLOAD' };
  const path = `${fileOf(DESMET)}/document`;
  expect((await post(path, document)).body).toMatchObject({ direction: 'UNKNOWN' });
  expect((await post(path, { ...document, direction: 'INCOMING' })).body).toMatchObject({ direction: 'INCOMING' });
});

it('offers the care that was prescribed in the language asked for', async () => {
  const path = `/api/referenceData/interventions?scope=ALL&patientResourceId=${GOOSSENS.resourceId}`;
  // A language with a region, `fr-BE`, must select the French texts, both in the concept and in
  // the request nested in it.
  const { body } = await marijke.send<InterventionConcept[]>(path, { headers: { 'Accept-Language': 'fr-BE' } });
  expect(body[0]).toMatchObject({
    description: "Injection d'insuline",
    interventionRequest: { code: { description: "Injection d'insuline" } },
  });
});

it('tells in the language asked for what a colleague chose from a list, and leaves what he typed', async () => {
  const headers = { 'Accept-Language': 'en-BE' };
  const readEnglish = async <Body>(path: string) => (await marijke.send<Body>(path, { headers })).body;
  // The title of the plan stays Dutch because it was typed; the problem, location and cause were
  // chosen from lists and come in English.
  expect(await readEnglish(`${fileOf(LEMAIRE)}/carePlan/${WOUND_PLANS.LEMAIRE}`)).toMatchObject({
    title: 'Wondzorg linkerenkel',
    nurseConditions: [{ description: 'Damaged skin', identification: { codeText: 'Damaged skin' } }],
    woundConditions: [
      { location: { codeText: 'Left ankle, inner side' }, cause: { codeText: 'Venous insufficiency' } },
    ],
  });
  expect(await readEnglish(`/api/visit/${seedVisitId(0, '08:30', LEMAIRE)}`)).toMatchObject({
    interventions: [{ woundConditionDescription: 'Leg ulcer - Left ankle, inner side' }],
  });
  const record = `${fileOf(LEMAIRE)}/record?startDate=${clock.today()}&conditionResourceId=${LEMAIRE_WOUND}`;
  // Entries can be nested, so the whole answer is searched as text. The quotes in the expected
  // strings make them match a complete title and not part of one.
  const titles = JSON.stringify(await readEnglish(record));
  expect(titles).toContain('"Exudate: Little"');
  expect(titles).toContain('"Remark about the wound: Nieuwe huid vanaf de randen."');

  const observations = `${fileOf(LEMAIRE)}/observation`;
  const search = 'observationSetCodes?search=code==11606';
  const { page } = await readEnglish<{ page: { content: Observation[] } }>(`${observations}/${search}`);
  expect(page.content[0]).toMatchObject({ codeText: 'Norton score', version: 1 });
  // A translated text is no change.
  const body = page.content;
  // Sends the observations back with the English texts just read. The Dutch read after it must
  // still show "Norton-score" at version 1, so the translation hasn't replaced the stored text.
  await marijke.send(`${observations}/createObservationValues`, { method: 'POST', headers, body });
  expect(await read(`${observations}/${search}`)).toMatchObject({
    page: { content: [{ codeText: 'Norton-score', version: 1 }, {}] },
  });
});

it.each([
  ['the whole record', GOOSSENS, ''],
  ['what concerns a wound', LEMAIRE, `&conditionResourceId=${LEMAIRE_WOUND}`],
])('pages through %s without gaps or repeats', async (_, patient, filter) => {
  const dates: string[] = [];
  const ids = new Set<string>();
  // Each page names the date at which the next begins, and the loop stops at the text that marks
  // the end. The step is in the body because it needs the page just read.
  for (let startDate = clock.today(); startDate !== '-999999999-01-01';) {
    const page = await read<JournalPage>(`${fileOf(patient)}/record?startDate=${startDate}${filter}`);
    page.journalEntries.forEach(({ id, actionDate }) => {
      ids.add(id);
      dates.push(actionDate);
    });
    startDate = page.nextStartDate;
  }
  // An id that occurs on two pages is counted once in the set but twice in `dates`, so equal sizes
  // mean no repeats.
  expect(ids.size).toBe(dates.length);
  // Newest first, across page borders too. Dates written this way sort as text in order of time.
  expect(dates).toEqual(dates.toSorted().reverse());
  // Starts a page at a date of its own choosing. An entry there that the walk didn't meet would be
  // a gap.
  const visits = await read<JournalPage>(`${fileOf(patient)}/record?startDate=${clock.day(-420)}${filter}`);
  expect(visits.journalEntries.every(({ id }) => ids.has(id))).toBe(true);
});

it('the journal has what was written about a visit, and tells its wounds apart', async () => {
  const path = `/api/visit/${seedVisitId(0, '08:50', CLAES)}`;
  const visit = await read<Visit>(path);
  const interventions = visit.interventions.map(act => ({ ...act, status: 'EXECUTED' }));
  const [, sacrum, heel] = interventions;
  // Also serves as the key by which `readTitles` picks this visit's entries out of the journal.
  const executionDateTime = `${clock.today()}T08:55:00`;
  const photo = { title: 'Foto', type: 'NURSE_WOUND_EVALUATION', source: 'VISITRA_UPLOAD' };
  // The photo is tied to the sacrum act; the note and the event belong to the visit as a whole.
  // The journal has to keep these apart.
  const body = {
    ...visit,
    status: 'EXECUTED',
    executionDateTime,
    interventions,
    documents: [{ ...photo, interventionResourceId: sacrum?.resourceId }],
    note: 'Gevallen.\nMorgen nuchter.',
    exceptionalEventType: 'DECEASED',
  };
  await marijke.send(`${path}/execute`, { method: 'POST', version: visit.version, body });
  // The measurement is tied to the heel act, the counterpart of the photo, and has the same time
  // as the visit.
  const length = {
    visitResourceId: visit.resourceId,
    interventionResourceId: heel?.resourceId,
    code: [{ code: 'X' }],
    codeText: 'Lengte',
    startDate: executionDateTime,
    value: { valueQuantity: { value: 5, unit: 'cm' } },
  };
  await post(`${fileOf(CLAES)}/observation/createObservationValues`, [length]);

  // Lists a title before those of its children, at any depth, so the flat list shows the nesting
  // as order.
  const titlesOf = ({ title, journalEntries = [] }: JournalEntry): string[] => [
    title,
    ...journalEntries.flatMap(titlesOf),
  ];
  const readTitles = async (filter = '') => {
    const { journalEntries } = await read<JournalPage>(`${fileOf(CLAES)}/record?startDate=${clock.today()}${filter}`);
    return journalEntries.filter(({ actionDate }) => actionDate === executionDateTime).flatMap(titlesOf);
  };
  // Each wound act is followed by its wound and then by what was recorded for it: the photo under
  // the sacrum, the length under the heel. The act without a wound has no suffix, and the note and
  // event close the list.
  expect(await readTitles()).toEqual([
    'Bezoek',
    'Medicatie klaarzetten en toedienen',
    'Complexe wondzorg - Decubitus graad 3 - Stuit',
    'Decubitus graad 3 - Stuit',
    'Foto',
    'Complexe wondzorg - Decubitus graad 2 - Linker hiel',
    'Decubitus graad 2 - Linker hiel',
    'Lengte: 5 cm',
    'Observatie bij bezoek: Gevallen.\nMorgen nuchter.',
    'Overleden na bezoek',
  ]);
  // With one wound selected, its name is left out of the act's title, and the photo of the other
  // wound, the note and the event drop out.
  expect(await readTitles(`&conditionResourceId=${CLAES_WOUNDS.HEEL}`)).toEqual([
    'Bezoek',
    'Complexe wondzorg',
    'Lengte: 5 cm',
  ]);
  // Even with a single act left in the visit, the unfiltered journal still names the wound.
  await marijke.change(path, { interventions: [heel] });
  expect(await readTitles()).toContain('Complexe wondzorg - Decubitus graad 2 - Linker hiel');
  // This nurse doesn't visit the patient herself, but attests a care assistant's visit.
  const { patients } = await read<{ patients: object[] }>('/api/handover/patients');
  expect(patients).toContainEqual(expect.objectContaining({ resourceId: CLAES.resourceId }));
});

it("only the author sees and changes a confidential note, and no file opens another patient's wounds", async () => {
  const notes = `${fileOf(GOOSSENS)}/patientNote`;
  // A second person on the same server, to compare what each of the two gets to see.
  const pieter = await TestClient.signIn(server.url, 'PNO');
  const contents = async (client: TestClient) =>
    (await client.read<{ page: { content: { content: string }[] } }>(notes)).page.content.map(each => each.content);
  await post(notes, { patientResourceId: GOOSSENS.resourceId, content: 'Geheim', confidentiality: 'C1' });
  expect(await contents(marijke)).toContain('Geheim');
  expect(await contents(pieter)).not.toContain('Geheim');
  // The wound exists, but in the file of Lemaire. Asking for it through the file of Goossens must
  // give 404, and so must the report built from it.
  expect((await marijke.send(`${fileOf(GOOSSENS)}/woundCondition/${LEMAIRE_WOUND}`)).status).toBe(404);
  const report = `${fileOf(GOOSSENS)}/document/generate/WOUND_CARE_REPORT/save`;
  expect((await post(report, { id: LEMAIRE_WOUND })).status).toBe(404);

  const secret = seedId('patientNote/marijke');
  // The change names Pieter as author. That must not help him: his own requests get 404, the same
  // answer as for a note that doesn't exist.
  const change = { content: 'Van mij', confidentiality: 'C6', authorRoleId: ROLES.PIETER.resourceId };
  expect((await pieter.send(`${notes}/${secret}`, { method: 'PUT', body: change })).status).toBe(404);
  expect((await pieter.send(`${notes}/${secret}`, { method: 'DELETE' })).status).toBe(404);
  // Now the real author sends the same `authorRoleId`. Her text is saved, yet the note stays
  // hidden from Pieter, so the author that was sent isn't taken over.
  await marijke.send(`${notes}/${secret}`, { method: 'PUT', body: { ...change, confidentiality: 'C1' } });
  expect(await contents(marijke)).toContain('Van mij');
  expect(await contents(pieter)).not.toContain('Van mij');
});

it('takes the consent of a newborn without a card, and of nobody else', async () => {
  // The card number is empty for both patients, so the different outcomes can only come from the
  // patient.
  const consent = (patient: { resourceId: string }) =>
    post(`${fileOf(patient)}/ehealth-consent/create`, { supportCardNumber: '' });
  expect((await consent(BAERT)).body).toMatchObject({ status: 'GIVEN', signDate: clock.today() });
  expect((await consent(DESMET)).status).toBe(400);
});
