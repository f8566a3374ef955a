/*
 * Lets a nurse on the phone and a colleague on the server change the same record, and checks what
 * is left of both. The colleague works through a `TestClient` without a screen, so her change can
 * be placed exactly between the moment that the nurse opens a form and the moment that she saves.
 * Texts are joined, single values go to the nurse after a second press, and a scale is stored as
 * the nurse sees it. Where the phone must work from an older copy, the server holds its reading
 * until the nurse has entered something.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { CarePlan } from '#/foundation/records/CarePlan.ts';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry.ts';
import type { PagedContent } from '#/foundation/records/PagedContent.ts';
import type { Patient } from '#/foundation/records/Patient.ts';
import type { PatientNote } from '#/foundation/records/PatientNote.ts';
import type { QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import type { WoundCondition } from '#/foundation/records/WoundCondition.ts';
import { Clock } from '../server/Clock.ts';
import { GOOSSENS_PLAN, LEMAIRE_WOUND, WOUND_PLANS } from '../server/seed/carePlanIds.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import {
  addData,
  executeVisit,
  identifyWithoutCard,
  openVisit,
  pickPhoto,
  press,
  titleAction,
  waitForMessage,
} from './support/nurse.ts';
import { addPhotoOfWound } from './support/addPhotoOfWound.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startOnline } = setupApp();
const { GODELIEVE_PEETERS, GOOSSENS, LEMAIRE } = namedPatients(new Clock());

interface Opened {
  /** Where the record is changed and deleted. */
  path: string;
  /**
   * The version on which the colleague bases her change.
   */
  record: object;
}

const pathOf = ({ resourceId }: Patient) => `/api/patient/${resourceId}`;
/**
 * The last note is taken both before and after saving, so the test counts on the order of the
 * notes staying the same.
 */
const findNote = async (client: TestClient) => {
  const { page } = await client.read<PagedContent<PatientNote>>(`${pathOf(GOOSSENS)}/patientNote`);
  return page.content.at(-1)!;
};
const findGoals = async (client: TestClient) =>
  (await client.read<CarePlan>(`${pathOf(GOOSSENS)}/carePlan/${GOOSSENS_PLAN}`)).goals!;
/**
 * Forms are saved with a button at the bottom or with the action in the title, and each entry in
 * `RECORDS` names the one that its form has.
 */
const saveForm = (page: Page) => press(page, 'Bewaren');
const confirmTitle = (page: Page) => titleAction(page).click();

/** `other` is what a colleague changes besides the text. */
const RECORDS = [
  {
    what: 'wound',
    patient: LEMAIRE,
    field: 'note',
    label: 'Omschrijving',
    other: { treatedInCooperation: true },
    save: saveForm,
    canBeDeleted: false,
    // The wound is read first, because the form receives the whole record as a parameter.
    open: async (page: Page, client: TestClient): Promise<Opened> => {
      const path = `${pathOf(LEMAIRE)}/woundCondition/${LEMAIRE_WOUND}`;
      const woundCondition = await client.read<WoundCondition>(path);
      const { resourceId: patientResourceId } = LEMAIRE;
      await openScreen(page, 'WoundCareForm', { patientResourceId, carePlanId: WOUND_PLANS.LEMAIRE, woundCondition });
      return { path, record: woundCondition };
    },
  },
  {
    what: 'patient',
    patient: GOOSSENS,
    field: 'notes',
    label: 'Opmerkingen',
    other: { cellphone: '0400 99 99 99' },
    save: saveForm,
    canBeDeleted: false,
    // This form gets just the id of the patient and loads the record itself, so the reading here
    // serves the colleague and the checks.
    open: async (page: Page, client: TestClient): Promise<Opened> => {
      const path = pathOf(GOOSSENS);
      await openScreen(page, 'PatientForm', { patientResourceId: GOOSSENS.resourceId });
      return { path, record: await client.read<Patient>(path) };
    },
  },
  {
    what: 'patient note',
    patient: GOOSSENS,
    field: 'content',
    label: 'Notitie',
    other: { confidentiality: 'C5' },
    save: confirmTitle,
    canBeDeleted: true,
    open: async (page: Page, client: TestClient): Promise<Opened> => {
      const note = await findNote(client);
      await openScreen(page, 'PatientNoteForm', { patientResourceId: GOOSSENS.resourceId, note });
      return { path: `${pathOf(GOOSSENS)}/patientNote/${note.resourceId}`, record: note };
    },
  },
  {
    what: 'result of a goal',
    patient: GOOSSENS,
    field: 'note',
    label: 'Omschrijving',
    other: { status: 'UNSUCCESSFUL' },
    save: confirmTitle,
    canBeDeleted: true,
    open: async (page: Page, client: TestClient): Promise<Opened> => {
      const goals = await findGoals(client);
      // Goals may have no results, hence the default, and the first result of whichever goal has
      // one is used.
      const result = goals.flatMap(({ results = [] }) => results)[0]!;
      const { resourceId: patientResourceId } = GOOSSENS;
      await openScreen(page, 'ResultForm', { patientResourceId, carePlanId: GOOSSENS_PLAN, goals, result });
      return { path: `${pathOf(GOOSSENS)}/result/${result.resourceId}`, record: result };
    },
  },
];

test.each(RECORDS)(
  'when a nurse and a colleague change the same $what, neither loses what she wrote',
  async ({ patient, field, label, other, save, canBeDeleted, open }) => {
    const colleague = await TestClient.signIn(server.url, 'PNO');
    const { page, errors } = await startOnline();
    await openVisit(page, patient.lastName!);
    const text = page.getByRole('textbox', { name: label });
    // Deleting takes a second press to confirm.
    const remove = async () => {
      await press(page, 'Verwijderen');
      await press(page, 'Ok');
    };

    // The form has to be open before the colleague saves, so that the nurse works from a version
    // that is out of date by then.
    const { path, record } = await open(page, colleague);
    await text.fill('Van de verpleegkundige');
    await colleague.change(path, { [field]: 'Van een collega', ...other }, { record });
    // Where deleting is possible, it is tried first: a record that a colleague has just changed
    // must not vanish unseen, so this is refused in the same way as saving.
    await (canBeDeleted ? remove() : save(page));
    await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
    // The nurse's text comes first and the colleague's follows on a new line.
    const both = 'Van de verpleegkundige\nVan een collega';
    await expect.poll(() => text.inputValue()).toBe(both);
    // The form now builds on the colleague's version, so the same press gets through, and the
    // fields in `other` that she changed are kept as well.
    await save(page);
    await text.waitFor({ state: 'detached' });
    // Opening again gives a fresh record for the check, and also puts the form back on the screen
    // for the part about deletion.
    const saved = await open(page, colleague);
    expect(saved.record).toMatchObject({ [field]: both, ...other });
    expect(errors).toEqual([]);

    if (canBeDeleted) {
      // With the record gone, saving fails but the typed text stays in the form.
      await text.fill('Nog iets');
      await colleague.send(saved.path, { method: 'DELETE' });
      await save(page);
      await waitForMessage(page, 'Iemand anders heeft dit intussen verwijderd');
      expect(await text.inputValue()).toBe('Nog iets');
      // Deleting what a colleague already deleted closes the form without a complaint.
      await remove();
      await text.waitFor({ state: 'detached' });
    }
  },
);

/** `theirs` and `mine` are what a colleague and the nurse make of the value; `saved` is what remains. */
const VALUES = [
  {
    what: 'Katz score',
    set: 'KATZ',
    code: '10595',
    theirs: { valueString: '21 31 21' },
    saved: { valueString: '41 31 21' },
    open: (page: Page, { value }: ObservationMapEntry, patientResourceId: string) =>
      openScreen(page, 'KatzForm', { patientResourceId, observation: { value } }),
    // `nth` counts from 0, so this is the fourth choice for washing. It turns the first digit of
    // the colleague's 21 31 21 into a 4 and leaves the other five digits as she had them: 41 31
    // 21.
    change: (page: Page) => page.getByRole('radiogroup', { name: 'Zich wassen' }).getByRole('radio').nth(3).click(),
  },
  {
    what: 'temperature',
    set: 'BASIC',
    code: '9',
    theirs: { valueQuantity: { value: 38.2, unit: '°C' } },
    saved: { valueQuantity: { value: 37.9, unit: '°C' } },
    open: (page: Page, { key, value }: ObservationMapEntry, patientResourceId: string) =>
      openScreen(page, 'ObservationDetailsForm', { patientResourceId, observationKey: key!, observation: value }),
    // Typed with a decimal comma, the temperature is stored as the number 37.9. It replaces the
    // colleague's 38.2, as two readings can't be joined.
    change: (page: Page) => page.getByRole('textbox', { name: 'Temperatuur' }).fill('37,9'),
  },
];

test.each(VALUES)(
  "the nurse corrects a $what with a second press when a colleague's correction came first",
  async ({ set, code, theirs, saved, open, change }) => {
    const colleague = await TestClient.signIn(server.url, 'PNO');
    const { page, errors } = await startOnline();
    // The open visit is another patient's. The forms get Goossens through their parameters.
    await openVisit(page, 'Peeters Godelieve');
    const read = async () => {
      const path = `${pathOf(GOOSSENS)}/observation/observationSet/${set}/latest`;
      return (await colleague.read<ObservationMapEntry[]>(path)).find(({ key }) => key!.code === code)!;
    };

    const entry = await read();
    await open(page, entry, GOOSSENS.resourceId);
    await change(page);
    // The path ends in BASIC for the Katz score too, although that value was read from the KATZ
    // set.
    const path = `${pathOf(GOOSSENS)}/observation/${entry.value.resourceId}/BASIC`;
    await colleague.change(path, { value: theirs }, { record: entry.value });
    await confirmTitle(page);
    await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
    // The first press was refused with a warning and stored nothing. Pressing again is how the
    // nurse confirms her own value.
    await confirmTitle(page);
    // The server is polled, because no message or closing form is awaited after the second press.
    await expect.poll(async () => (await read()).value.value).toEqual(saved);
    expect(errors).toEqual([]);
  },
);

test('a photo that a colleague adds to a wound stays when the nurse is photographing it', async () => {
  const { page, errors } = await startOnline();
  await addPhotoOfWound(server);
  const path = `/api/visit/${seedVisitId(0, '08:30', LEMAIRE)}`;
  // The phone's reading of the visit is held, so the nurse starts on the wound before the photo
  // that was just added can reach her. The `$` keeps longer paths under this visit out of it.
  await server.disturb({ method: 'GET', path: `${path}$`, hold: true });
  // The wait is registered before the reading is released, so that the response can't slip by.
  const reading = page.waitForResponse(response => response.url().endsWith(path));
  await openVisit(page, 'Lemaire');
  await page.getByTestId(/_taskOption\.woundcare$/).click();
  await page.getByRole('button', { name: 'Camera' }).last().click();
  await pickPhoto(page);
  // The nurse's photo has to be in the form before the colleague's arrives, or the two wouldn't
  // meet.
  await page.getByTestId('woundEvaluationForm.photo_0').waitFor();
  await server.endFaults();
  // Saving waits until the held reading is complete, so that the newer visit comes in while the
  // form is still open.
  await (await reading).finished();
  await confirmTitle(page);
  await page.getByTestId('visitDetailTab.addedToVisitSection.content_row_document_1').waitFor();

  await page.getByRole('checkbox', { name: 'Uitgevoerd: Complexe wondzorg', exact: true }).click();
  await identifyWithoutCard(page);
  await executeVisit(page);
  const client = await TestClient.signIn(server.url);
  // One document with two attachments is left: the colleague's photo and the nurse's. A lost photo
  // would give 1, and a separate document would give a second number.
  await expect
    .poll(async () => (await client.read<Visit>(path)).documents?.map(({ attachment }) => attachment.length))
    .toEqual([2]);
  expect(errors).toEqual([]);
});

test('a note at a visit keeps what a colleague writes there before and after the nurse', async () => {
  const { page, errors } = await startOnline();
  const coordinator = await TestClient.signIn(server.url, 'JDE');
  const path = `/api/visit/${seedVisitId(0, '07:50', GODELIEVE_PEETERS)}`;
  // Written after the phone started and followed by a held reading, so the nurse types her note
  // without having seen this one.
  await coordinator.change(path, { note: 'Sleutel bij de buren.' });
  await server.disturb({ method: 'GET', path: `${path}$`, hold: true });
  const reading = page.waitForResponse(response => response.url().endsWith(path));
  await openVisit(page, 'Peeters Godelieve');
  await addData(page, 'notes');
  await page.getByRole('textbox').fill('Bel twee keer.');
  await server.endFaults();
  // From here on the phone can know the coordinator's text, and saving has to join it with what
  // was typed.
  await (await reading).finished();
  await press(page, 'Bewaren');
  const note = page.getByTestId('visitDetailTab.addedToVisitSection.content_row_note');
  await note.getByText('Bel twee keer.\nSleutel bij de buren.').waitFor();

  // The coordinator's change carries just this sentence, while the phone shows the two earlier
  // ones. The conflict comes to light when the nurse executes the visit.
  await coordinator.change(path, { note: 'De hond is los.' });
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  await identifyWithoutCard(page);
  await press(page, 'Bezoek uitvoeren');
  await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
  // The newest text of the coordinator is added at the end, and what was already joined isn't
  // repeated.
  const all = 'Bel twee keer.\nSleutel bij de buren.\nDe hond is los.';
  await note.getByText(all).waitFor();
  // The refused attempt left the visit open, so executing is done once more, now with the joined
  // note.
  await executeVisit(page);
  expect(await coordinator.read<Visit>(path)).toMatchObject({ status: 'EXECUTED', note: all });
  expect(errors).toEqual([]);
});

test('what a colleague answers in a questionnaire stays, and what the nurse answers there is stored once', async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const { page, errors } = await startOnline();
  await openVisit(page, 'Peeters Godelieve');
  await openScreen(page, 'GordonForm', { patientResourceId: GODELIEVE_PEETERS.resourceId });
  await press(page, 'Gezondheid');
  const health = page.getByRole('textbox', { name: 'Hoe ervaart u uw gezondheid?' });
  await health.fill('Goed');

  const path = `${pathOf(GODELIEVE_PEETERS)}/questionnaireResponse`;
  const readLatest = () => colleague.read<QuestionnaireResponse>(`${path}/GORDON/latest`);
  const unanswered = await readLatest();
  const [group, ...others] = unanswered.item;
  // The first answer clashes with the nurse's text, and the second is to a question that she
  // leaves alone.
  const answers = [{ valueString: 'Vaak moe' }, { valueBoolean: false }];
  // Questions beyond the second get `undefined`, which disappears from the JSON, so they stay
  // unanswered.
  const items = group!.items!.map((question, index) => ({ ...question, answer: answers[index] }));
  const body = { ...unanswered, item: [{ ...group, items }, ...others] };
  expect((await colleague.send(path, { method: 'POST', body })).status).toBe(200);

  const failReading = (message: string, skip = 0) => {
    const failure = { uniqueId: '1', code: 'TIMEOUT', message };
    // The failure is limited to the nurse's user, so the colleague can go on reading the same
    // path. `skip` lets that many readings pass before one fails.
    return server.disturb({ path: '/GORDON/latest$', user: 'MVE', status: 504, body: failure, skip });
  };
  // A failed reading stops the saving with its own message. The next press reads successfully, and
  // that is when the colleague's answers are noticed.
  await failReading('Niet gelezen');
  await confirmTitle(page);
  await waitForMessage(page, 'Niet gelezen');
  await confirmTitle(page);
  await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
  await expect.poll(() => health.inputValue()).toBe('Goed\nVaak moe');

  // The server stores her answers, but the app can't know.
  const loseAnswer = async (message: string) => {
    // With `acts` the server carries out the request and yet answers with a 504.
    await server.disturb({ method: 'POST', path: '/questionnaireResponse$', acts: true, status: 504 });
    // The reading before the POST gets through and the one after it fails, so the app can't check
    // whether its answers arrived.
    await failReading(message, 1);
    await confirmTitle(page);
    await waitForMessage(page, message);
  };
  await loseAnswer('Eerste antwoord kwijt');
  // The text changes between the two lost answers, so the second POST is really new and has to be
  // stored as well.
  await health.fill('Goed\nSoms moe');
  await loseAnswer('Tweede antwoord kwijt');
  // Her last answers are already on the server, so this press closes the form without storing them
  // again.
  await confirmTitle(page);
  await health.waitFor({ state: 'detached' });
  const saved = (await readLatest()).item[0]!.items!.map(({ answer }) => answer);
  // The colleague's answer to the second question is still there, even though it is `false`, and
  // the third is still unanswered.
  expect(saved).toEqual([{ valueString: 'Goed\nSoms moe' }, answers[1], undefined]);
  // One row is the colleague's and two are the nurse's, from the two lost answers. A fourth would
  // mean that the last press stored a duplicate.
  expect((await server.readLedger()).filter(row => row.path === path)).toHaveLength(3);
  expect(errors).toEqual([]);
});

test('a scale that the nurse fills in is saved as she sees it when a colleague saves one meanwhile', async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const { page, errors } = await startOnline();
  await openVisit(page, 'Goossens');
  await openScreen(page, 'NortonForm', { patientResourceId: GOOSSENS.resourceId });
  const choice = page.getByRole('radiogroup').first();
  // The first choice of the first question is worth 1, as the final check shows.
  await choice.getByRole('radio').first().click();

  const path = `${pathOf(GOOSSENS)}/questionnaireResponse`;
  const readLatest = () => colleague.read<QuestionnaireResponse>(`${path}/NORTON/latest`);
  const latest = await readLatest();
  // The colleague answers every question with 2, so that any value taken over from her would stand
  // out.
  const item = latest.item.map(question => ({ ...question, answer: { ...question.answer, valueInteger: 2 } }));
  expect((await colleague.send(path, { method: 'POST', body: { ...latest, item } })).status).toBe(200);
  // One press is enough here and no warning is awaited, unlike with the questionnaire above.
  await confirmTitle(page);
  await choice.waitFor({ state: 'detached' });
  // These are the values from before the colleague saved, which the nurse had in front of her. The
  // result is her 1 followed by those, with none of the 2s mixed in, so the score belongs to one
  // person's judgement.
  const [, ...others] = latest.item.map(({ answer }) => answer?.valueInteger);
  expect((await readLatest()).item.map(({ answer }) => answer?.valueInteger)).toEqual([1, ...others]);
  expect(errors).toEqual([]);
});
