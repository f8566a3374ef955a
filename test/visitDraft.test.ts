/*
 * Checks that what the nurse has entered survives the end of the app or of her sign-in, without
 * being sent twice or replacing what a colleague has saved. A typical test fills in a form, ends
 * the app with `endApp` or `endAppBehindCamera`, or the sign-in with `endSignIn`, opens the same
 * screen again and compares the fields. The browser's storage carries the input across the reload,
 * so the app needs time to write it first. The server lives on meanwhile: `disturb` holds a
 * request there, `endFaults` lets it go, and the ledger shows what was written. A `TestClient`
 * plays the colleague who changes the same records.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Routes } from '#/core/navigation/routes.ts';
import { WEIGHT_CODE } from '#/foundation/codes/observationCodes.ts';
import type { CarePlan } from '#/foundation/records/CarePlan.ts';
import type { Observation } from '#/foundation/records/Observation.ts';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry.ts';
import type { Patient } from '#/foundation/records/Patient.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { GOOSSENS_PLAN } from '../server/seed/carePlanIds.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { cardReader } from './support/cardReader.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  addData,
  enterValue,
  executeVisit,
  goBack,
  hold,
  identifyWithoutCard,
  openVisit,
  pickPhoto,
  press,
  titleAction,
  unlock,
  waitForMessage,
} from './support/nurse.ts';
import { addPhotoOfWound } from './support/addPhotoOfWound.ts';
import { leavePhoto } from './support/fakeCamera.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startAtVisit } = setupApp();

const PATIENT = 'Peeters Godelieve';
/**
 * The visit that the tests for `PATIENT` share. The colleague reads and changes it by this path,
 * without the app.
 */
const visitPath = `/api/visit/${seedVisitId(0, '07:50', namedPatients(new Clock()).GODELIEVE_PEETERS)}`;
/**
 * Without `exact`, Playwright also accepts a name that merely contains the text, so an act with a
 * longer name could match too.
 */
const act = (page: Page, name = 'Toilet') => page.getByRole('checkbox', { name: `Uitgevoerd: ${name}`, exact: true });
/**
 * Rows are numbered from 0 within their kind, as in `parameter_0` and `document_1`, while the note
 * has no number.
 */
const added = (page: Page, row: string) => page.getByTestId(`visitDetailTab.addedToVisitSection.content_row_${row}`);
const countWrites = async (end: string) => (await server.readLedger()).filter(({ path }) => path.endsWith(end)).length;
/**
 * Serves two purposes: a click shows the executed visits, and its presence tells that the work
 * list is on the screen.
 */
const workList = (page: Page) => page.getByRole('tab', { name: /^Uitgevoerd/ });

async function writeNote(page: Page, note: string) {
  await addData(page, 'notes');
  // Text boxes of the screens underneath can still be in the page, so the last one is taken, which
  // belongs to the form just opened.
  await page.getByRole('textbox').last().fill(note);
  await press(page, 'Bewaren');
  await added(page, 'note').getByText(note).waitFor();
}

/** Without any of its acts. */
async function executeAsColleague(note: string) {
  const colleague = await TestClient.signIn(server.url);
  // The visit is read first because its interventions go back whole with just their status
  // replaced, and because the execution has to fall on the visit's own date.
  const { date, interventions } = await colleague.read<Visit>(visitPath);
  const notExecuted = interventions.map(each => ({ ...each, status: 'NOT_EXECUTED' }));
  const changes = { executionDateTime: `${date}T07:50:00`, note, interventions: notExecuted };
  await colleague.change(visitPath, changes, { action: '/execute' });
}

async function turn(page: Page, visibilityState: 'hidden' | 'visible') {
  await page.evaluate(value => {
    // Puts a fixed value over the browser's own property. It has to be configurable, or a second
    // call with the other state would throw.
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    // Setting the property alone tells the app nothing. It is this event that its listeners react
    // to.
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibilityState);
  // The app copies photos before it stores the form that they are in.
  await page.waitForTimeout(2000);
}

/** What the app has stored of the open forms. */
const readStoredForms = (page: Page) =>
  page.evaluate(async () => {
    const stored = (await indexedDB.databases()).find(({ name }) => name?.startsWith('visitra'));
    // IndexedDB reports through events while `evaluate` waits for a promise, hence the wrapping.
    // If nothing is stored under the key, the result is the text "undefined", which a polling test
    // simply reads again later.
    return new Promise<string>(resolve => {
      const opening = indexedDB.open(stored!.name!);
      opening.onsuccess = () => {
        const reading = opening.result.transaction('state').objectStore('state').get('slice/keptForms');
        reading.onsuccess = () => resolve(String(reading.result));
      };
    });
  });

/** Android kills the app in the background. */
async function endApp(page: Page) {
  await turn(page, 'hidden');
  // Noted before the reload, so that the wait at the end can tell what the restarted app loads
  // from what was loaded before.
  const last = (await server.readRequests()).at(-1);
  await page.reload();
  await unlock(page);
  // Documents can only be added online.
  await server.untilDayIsLoaded('MVE', last?.number);
}

/** The same while the camera is open. Needs the open dialog for choosing a photo's source. */
async function endAppBehindCamera(page: Page) {
  // The wait starts before the click, because the event may come at once and would otherwise be
  // missed.
  const opening = page.waitForEvent('filechooser');
  await page.getByTestId('mediaPickerCameraOption').click();
  await opening;
  // The photo is left before the app ends, so it is the restarted app that has to find it and put
  // it in the form.
  await leavePhoto(page);
  await endApp(page);
}

/** Her sign-in has ended on the server, which an app that is offline notices with the connection. */
async function endSignIn(page: Page) {
  // The sign-in has to end before the connection returns. In the other order, the app could renew
  // it first and notice nothing. Callers go offline beforehand.
  await server.control('POST', 'expire', { refreshToken: true });
  await restoreConnection(page);
  await page.getByText('Uw sessie').waitFor();
}

async function signInAgain(page: Page) {
  // The sign-in page opens in a window of its own, so the wait for that window starts before the
  // button is pressed.
  const opening = page.waitForEvent('popup');
  await press(page, 'Aanmelden');
  await (await opening).getByRole('button', { name: /Marijke/ }).click();
  await workList(page).waitFor();
}

/** Restarts the app and opens the visit, which has been executed meanwhile. */
async function reopen(page: Page) {
  await page.reload();
  await unlock(page);
  await workList(page).click();
  await openVisit(page, PATIENT);
}

test('a visit that nobody saved is back when the phone has ended the app, and is executed once', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await act(page).click();
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64,5');
  await titleAction(page).click();
  await addData(page, 'documents');
  await page.getByTestId('uploadFile.uploadButton').click();
  await pickPhoto(page);
  await page.getByText('ankle1.jpeg').waitFor();
  await titleAction(page).click();
  await added(page, 'document_0').waitFor();
  await writeNote(page, 'Slaapt slecht');
  // The draft is written a second after a change.
  await page.waitForTimeout(2000);

  const colleague = await TestClient.signIn(server.url);
  // The colleague changes one field that the nurse left alone and one that she filled in too. The
  // time must be taken over, and the two notes must be joined.
  await colleague.change(visitPath, { time: '08:05', note: 'Bel eerst' });

  await page.reload();
  await unlock(page);
  await page.getByText('08:05').waitFor();
  // It can't be passed on before she has decided about her input.
  await hold(page, page.getByText(PATIENT).first());
  // Choosing to pass it on opens the visit here instead of the list of colleagues, with a message
  // about the restored input.
  await press(page, 'Doorgeven');
  await waitForMessage(page, /staat weer in dit formulier/);
  expect(await act(page).isChecked()).toBe(true);
  await page.getByRole('status').getByText('Een collega heeft dit bezoek intussen gewijzigd.').waitFor();
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
  await added(page, 'parameter_0').getByText('64.5 kg').waitFor();
  await added(page, 'document_0').getByText('ankle1.jpeg').waitFor();
  await goBack(page);
  // That the question comes at all shows that restored input counts as unsaved. Cancelling it
  // keeps the visit open for the steps below.
  await press(page, 'Annuleren');

  await identifyWithoutCard(page);
  await executeVisit(page);
  // The upload may still be under way when the visit has been executed, so it is polled, and the
  // other two counts are read after it.
  await expect.poll(() => countWrites('/upload')).toBe(1);
  expect([await countWrites('/execute'), await countWrites('createObservationValues')]).toEqual([1, 1]);
  const executed = await colleague.read<Visit>(visitPath);
  // Her own note comes first and the colleague's follows on a new line.
  expect(executed).toMatchObject({ status: 'EXECUTED', note: 'Slaapt slecht\nBel eerst', time: '08:05' });
  // One document with one photo gives [1]. A document sent twice would give [1, 1], and a photo
  // attached twice [2].
  expect(executed.documents?.map(({ attachment }) => attachment.length)).toEqual([1]);
  expect(errors).toEqual([]);
});

test('a wound evaluation is in its form again when the phone has ended the app behind the camera', async () => {
  const { page, context, errors } = await startAtVisit('Lemaire');
  await context.grantPermissions(['camera']);
  const openEvaluation = () => page.getByTestId(/_taskOption\.woundcare$/).click();
  const length = page.getByRole('button', { name: /^Lengte/ });
  const photos = page.getByTestId(/^woundEvaluationForm\.photo_\d$/);
  const photo = photos.first();
  const secondPhoto = photos.nth(1);
  const pressCamera = () => page.getByRole('button', { name: 'Camera' }).last().click();

  await openEvaluation();
  await enterValue(page, 'Lengte', '2,5');
  await pressCamera();
  await pickPhoto(page);
  await photo.waitFor();
  await pressCamera();
  // The first photo is already in the form and the second is left while the app ends, so the
  // restored form must show both.
  await endAppBehindCamera(page);
  await openVisit(page, 'Lemaire');
  await page.getByText('U was bezig met Complexe wondzorg.').waitFor();
  await press(page, 'Verder invullen');
  await length.getByText('2.5').waitFor();
  await secondPhoto.waitFor();
  // Deletes the second photo, as the numbers start at 0. One is left, and the one that
  // `addPhotoOfWound` puts on the server makes two again. A count of three would mean that the
  // deleted photo had come back.
  await page.getByTestId('woundEvaluationForm.photo_1_delete').click();
  await endApp(page);
  await addPhotoOfWound(server);
  await openVisit(page, 'Lemaire');
  await press(page, 'Verder invullen');
  await length.getByText('2.5').waitFor();
  await secondPhoto.waitFor();
  expect(await photos.count()).toBe(2);
  await titleAction(page).click();
  await added(page, 'document_0').waitFor();

  // Changes that she discarded must not be restored.
  await openEvaluation();
  await enterValue(page, 'Lengte', '7');
  // Hiding the app makes it store the form with the 7 in it, so there is a stored copy for the
  // discarding to remove. The value confirmed before, 2.5, has to show again afterwards.
  await turn(page, 'hidden');
  await turn(page, 'visible');
  await goBack(page);
  await press(page, 'Ok');
  await length.waitFor({ state: 'detached' });
  await openEvaluation();
  await length.getByText('2.5').waitFor();
  await goBack(page);

  await act(page, 'Complexe wondzorg').click();
  await identifyWithoutCard(page);
  await executeVisit(page);
  await expect.poll(() => countWrites('/upload')).toBe(2);
  expect(await countWrites('createObservationValues')).toBe(1);
  expect(errors).toEqual([]);
});

test('what she is entering when her sign-in ends is there again after the next one', async () => {
  const { page, context, errors } = await startAtVisit('Lemaire');
  await context.grantPermissions(['camera']);
  const photos = page.getByTestId(/^woundEvaluationForm\.photo_\d$/);
  const pressCamera = () => page.getByRole('button', { name: 'Camera' }).last().click();
  const evaluated = act(page, 'Complexe wondzorg');

  // The connection is cut first so that the app doesn't notice the end of the sign-in until
  // `endSignIn` restores it.
  await goOffline(page);
  await page.getByTestId(/_taskOption\.woundcare$/).click();
  await enterValue(page, 'Lengte', '2,5');
  await pressCamera();
  await pickPhoto(page);
  await photos.first().waitFor();
  await pressCamera();
  // It ends while the camera is open.
  await pickPhoto(page, 'ankle2.jpg', 'Camera', () => endSignIn(page));
  await signInAgain(page);
  await openVisit(page, 'Lemaire');
  await press(page, 'Verder invullen');
  await page
    .getByRole('button', { name: /^Lengte/ })
    .getByText('2.5')
    .waitFor();
  await photos.nth(1).waitFor();
  await titleAction(page).click();

  // The second round has no form open. This time the mark on the act and the evaluation already
  // added to the visit have to come back.
  await goOffline(page);
  await evaluated.click();
  await endSignIn(page);
  await signInAgain(page);
  await openVisit(page, 'Lemaire');
  await added(page, 'document_0').waitFor();
  expect(await evaluated.isChecked()).toBe(true);
  expect(errors).toEqual([]);
});

test('unconfirmed values, notes and photos are back in their forms after the phone has ended the app', async () => {
  const { page, context, errors } = await startAtVisit(PATIENT);
  await context.grantPermissions(['camera']);
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64,5');
  await endApp(page);
  await openVisit(page, PATIENT);
  await press(page, 'Verder invullen');
  await page
    .getByRole('button', { name: /^Gewicht/ })
    .getByText('64.5')
    .waitFor();
  await titleAction(page).click();

  // The form for a single value, which is restored among the others of the visit.
  const { resourceId: patientResourceId } = namedPatients(new Clock()).GODELIEVE_PEETERS;
  await openScreen(page, 'ObservationOverview', { patientResourceId });
  await page.getByTestId('vitalParameterOverviewScreen.item1').click();
  await titleAction(page).click();
  await page.getByRole('textbox', { name: 'Gewicht' }).fill('65');
  await endApp(page);
  await openVisit(page, PATIENT);
  await press(page, 'Verder invullen');
  // The 65 from the form for a single value has to replace the 64.5 that was confirmed in the
  // visit before.
  await page
    .getByRole('button', { name: /^Gewicht/ })
    .getByText('65 kg')
    .waitFor();
  await titleAction(page).click();

  await addData(page, 'notes');
  await page.getByRole('textbox').last().fill('Slaapt slecht');
  await endApp(page);
  await openVisit(page, PATIENT);
  await press(page, 'Verder invullen');
  await expect.poll(() => page.getByRole('textbox').last().inputValue()).toBe('Slaapt slecht');
  await press(page, 'Bewaren');

  await addData(page, 'documents');
  const pressUpload = () => page.getByTestId('uploadFile.uploadButton').click();
  await page.getByRole('textbox', { name: 'Notitie' }).fill('Enkel');
  await pressUpload();
  await pickPhoto(page);
  await page.getByText('ankle1.jpeg').waitFor();
  // Opens the dialog for choosing the source of a second photo, which `endAppBehindCamera` needs
  // on the screen.
  await pressUpload();
  await endAppBehindCamera(page);
  await openVisit(page, PATIENT);
  // The confirmed value and note are in the visit before she answers the question, which concerns
  // just the form that was still open.
  await added(page, 'parameter_0').getByText('65 kg').waitFor();
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
  await press(page, 'Verder invullen');
  await page.getByTestId('uploadFile.attachmentItem_1').waitFor();
  expect(await page.getByRole('textbox', { name: 'Notitie' }).inputValue()).toBe('Enkel');
  await titleAction(page).click();
  await added(page, 'document_1').waitFor();
  // The two photos become rows 0 and 1, so a row 2 would mean that one was added twice.
  expect(await added(page, 'document_2').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('a correction replaces none that she saves later, and the BMI follows one whose answer was lost', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  const { resourceId: patientResourceId } = namedPatients(new Clock()).GOOSSENS;
  const weight = page.getByRole('textbox', { name: 'Gewicht' });
  // The patient has two visits in this test. This opens the one that has been executed already,
  // while the work list by itself leads to the next one.
  const openThisMorning = async () => {
    await workList(page).click();
    await openVisit(page, 'Goossens');
  };
  const openWeight = async () => {
    await openScreen(page, 'ObservationOverview', { patientResourceId });
    await page.getByTestId('vitalParameterOverviewScreen.item1').click();
    await page.getByRole('tab', { name: 'Overzicht' }).last().click();
    await page.getByTestId('container0').click();
  };
  await goBack(page);
  await openThisMorning();
  await openWeight();
  // Typed within this morning's visit but not confirmed. Since 90 is saved after it, this 70 may
  // not turn up again when that visit is opened at the end.
  await weight.fill('70');
  await endApp(page);

  // To the next visit, it is an earlier value, which is corrected on the server.
  await openVisit(page, 'Goossens');
  await openWeight();
  await weight.fill('90');
  // Holds the correction on the server while the app ends, so the restarted app can't know whether
  // it was stored and has to say so.
  await server.disturb({ method: 'PUT', path: '/observation/', hold: true });
  await titleAction(page).click();
  await server.untilHit();
  await endApp(page);
  await server.endFaults();
  await openVisit(page, 'Goossens');
  await openWeight();
  await waitForMessage(page, /of het al bewaard is/);
  expect(await weight.inputValue()).toBe('90');
  await titleAction(page).click();
  // The form leaves the page once saving has succeeded, so going back before that could meet
  // unsaved input.
  await weight.waitFor({ state: 'detached' });
  await goBack(page);
  // A BMI of 34.3 fits the new weight: 90 kg at 1.62 m gives 90 / 2.6244 = 34.29. The 70 typed
  // earlier would give 26.7.
  await page.getByTestId('vitalParameterOverviewScreen.item7').getByText('34.3 kg/m²').waitFor();

  await goBack(page);
  await goBack(page);
  await openThisMorning();
  await addData(page, 'parameters');
  await page
    .getByRole('button', { name: /^Gewicht/ })
    .getByText('90 kg')
    .waitFor();
  expect(errors).toEqual([]);
});

test('a visit with a form to finish opens before it is passed on, and asks again once that form can open', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await addData(page, 'documents');
  const note = page.getByRole('textbox', { name: 'Notitie' });
  await note.fill('Enkel');
  await endApp(page);
  await hold(page, page.getByText(PATIENT).first());
  await press(page, 'Doorgeven');
  await page.getByText('U was bezig met Foto/document.').waitFor();
  await goOffline(page);
  await press(page, 'Verder invullen');
  // The form can't open without a connection, so she gets a message. Her input must stay, and the
  // same question must be there to answer once she is online.
  await waitForMessage(page, /online/);
  await restoreConnection(page);
  await press(page, 'Verder invullen');
  await expect.poll(() => note.inputValue()).toBe('Enkel');
  await goBack(page);
  // Leaves the form and drops its input. That is her answer, after which nothing is left to ask
  // about.
  await press(page, 'Ok');

  // She has answered, so nothing keeps her from passing it on.
  await goBack(page);
  await hold(page, page.getByText(PATIENT).first());
  await press(page, 'Doorgeven');
  await page.getByText('Selecteer een collega').waitFor();
  expect(errors).toEqual([]);
});

test('the card that opens a visit proves the identity, also when there is a form to finish', async () => {
  const { page, errors } = await startAtVisit('Wouters');
  await page
    .getByRole('checkbox', { name: /^Uitgevoerd: / })
    .first()
    .click();
  await addData(page, 'notes');
  await page.getByRole('textbox').last().fill('Slaapt slecht');
  await endApp(page);
  // The card goes in at the work list, so it both opens the visit and identifies the patient.
  // Dropping the old input in the next step must not undo the identification.
  await cardReader(page, 'insert', 'Wouters');
  await press(page, 'Niet behouden');
  // Her consent form may cover it.
  await page.getByText('Chip ingelezen').waitFor({ state: 'attached' });
  expect(errors).toEqual([]);
});

test('a visit that was being saved when the phone ended the app comes back as saved', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await act(page).click();
  await identifyWithoutCard(page);
  await writeNote(page, 'Slaapt slecht');
  await server.disturb({ path: '/execute$', hold: true });
  await press(page, 'Bezoek uitvoeren');
  await server.untilHit();
  // Gives the app time to store its draft while the request is held, so that at the restart there
  // is both a draft and a visit being saved.
  await page.waitForTimeout(2000);
  await page.reload();
  // The answer is let go after the reload, so the page that sent the request is gone and the
  // restarted app has to find out by itself that the visit was saved.
  await server.endFaults();
  await unlock(page);
  await expect.poll(() => countWrites('/execute')).toBe(1);

  await workList(page).click();
  await openVisit(page, PATIENT);
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
  await goBack(page);
  await workList(page).waitFor();
  // If the old draft were put back over the saved visit, leaving it would bring up this question.
  expect(await page.getByText('Niet-bewaarde wijzigingen').count()).toBe(0);
  expect(errors).toEqual([]);
});

// The same story is played for two ways in which the app loses the answer to a save. Both take the
// page and leave the nurse at the work list, so the test goes on alike.
test.each([
  { what: 'the phone ended the app', end: endApp },
  {
    what: 'her sign-in ended',
    async end(page: Page) {
      // `endSignIn` restores the connection itself, so it has to be cut here first.
      await goOffline(page);
      await endSignIn(page);
      await signInAgain(page);
    },
  },
])('what was being saved when $what replaces nothing that a colleague enters later', async ({ end }) => {
  const { page, errors } = await startAtVisit('Lemaire');
  const { resourceId: patientResourceId } = namedPatients(new Clock()).LEMAIRE;
  await openScreen(page, 'PatientForm', { patientResourceId });
  const street = page.getByTestId('streetInput');
  await street.fill('Dijk');
  await server.disturb({ method: 'PUT', path: patientResourceId, hold: true });
  await page.getByTestId('form.save').click();
  await server.untilHit();
  await end(page);
  await server.endFaults();
  const path = `/api/patient/${patientResourceId}`;
  // Her own save has to be in the ledger before the colleague changes the address. Otherwise it
  // could arrive last and replace the street that the test looks for.
  await expect.poll(async () => (await server.readLedger()).some(row => row.path === path)).toBe(true);
  const colleague = await TestClient.signIn(server.url);
  const { addressList } = await colleague.read<Patient>(path);
  await colleague.change(path, { addressList: addressList.map(address => ({ ...address, street: 'Kerkplein' })) });
  await openVisit(page, 'Lemaire');
  await openScreen(page, 'PatientForm', { patientResourceId });
  // The street that she typed was saved, so its draft is done with. Showing "Dijk" here would let
  // her next save undo the colleague's change.
  await expect.poll(() => street.inputValue()).toBe('Kerkplein');
  expect(errors).toEqual([]);
});

/** A photo is in the form for a document of the patient's file. */
async function startDocument() {
  const phone = await startAtVisit('Lemaire');
  const { resourceId: patientResourceId } = namedPatients(new Clock()).LEMAIRE;
  // Handed back to the tests as a function, because they have to open the same form again after a
  // restart.
  const openDocument = () => openScreen(phone.page, 'UploadFile', { patientResourceId });
  await openDocument();
  await phone.page.getByTestId('uploadFile.uploadButton').click();
  await pickPhoto(phone.page);
  const photo = phone.page.getByTestId('uploadFile.attachmentItem_0');
  await photo.waitFor();
  return { ...phone, photo, openDocument };
}

test('a new document and a new patient are in their forms again when the phone ends the app while they are saved', async () => {
  const { page, errors, photo, openDocument } = await startDocument();
  await server.disturb({ path: '/upload$', hold: true });
  await titleAction(page).click();
  await server.untilHit();
  await endApp(page);
  await server.endFaults();
  await openVisit(page, 'Lemaire');
  await openDocument();
  await photo.waitFor();
  await titleAction(page).click();
  await photo.waitFor({ state: 'detached' });
  // The server had stored it already.
  const writes = (await server.readLedger()).filter(({ path }) => path.includes('/document'));
  // The first POST and PUT belong to the save whose answer the app never got. Saving again removes
  // that document before it sends the new pair, so the patient's file ends up with one.
  expect(writes.map(({ method }) => method)).toEqual(['POST', 'PUT', 'DELETE', 'POST', 'PUT']);

  const openForm = () => openScreen(page, 'PatientForm', undefined);
  const name = page.getByTestId('lastNameInput');
  await openForm();
  await name.fill('Nijs');
  await page.getByTestId('firstNameInput').fill('Ada');
  await page.getByTestId('ssinInputFieldInput').pressSequentially('85010200281');
  await page.getByTestId('streetInput').fill('Wilgenpad');
  await page.getByTestId('numberInput').fill('6');
  await page.getByTestId('zipCityInput').click();
  await page.getByRole('searchbox').last().fill('Gooik');
  await page.getByText('1755 Gooik').click();
  // The end of the path is fixed with a dollar sign, so that this holds the creation of a patient
  // and no request for an existing one.
  await server.disturb({ method: 'POST', path: '/api/patient$', hold: true });
  await page.getByTestId('form.save').click();
  await server.untilHit();
  await endApp(page);
  await server.endFaults();
  // The two rounds try both answers to the same question. Going on shows her name and the hint
  // about a known patient, and starting anew gives an empty form without the hint. Ending the app
  // after the first round, with nothing saved, lets the question come again in the second.
  for (const [answer, shown, known] of [
    ['Verder met Ada', 'Nijs', 1],
    ['Nieuwe patiënt', '', 0],
  ] as const) {
    await openVisit(page, 'Lemaire');
    await openForm();
    await press(page, answer);
    await expect.poll(() => name.inputValue()).toBe(shown);
    // The server has stored her meanwhile: she must not be added twice.
    await expect.poll(() => page.getByText('Bedoelde u patiënt').count()).toBe(known);
    await endApp(page);
  }
  expect(errors).toEqual([]);
});

test('a document that could not be saved while the app was in the background is in its form again', async () => {
  const { page, errors, photo, openDocument } = await startDocument();
  // Lets the test choose the moment of the answer: after the app has gone to the background.
  const answer = Promise.withResolvers<void>();
  const json = { message: 'Vol.', uniqueId: '', code: '' };
  // Answered within the browser, so this request doesn't reach the server and no document is
  // stored.
  await page.route(/\/document$/, route => answer.promise.then(() => route.fulfill({ status: 400, json })));
  const saving = page.waitForRequest(/\/document$/);
  await titleAction(page).click();
  await saving;
  await turn(page, 'hidden');
  answer.resolve();
  await waitForMessage(page, /mislukt/);
  // The reload has to wait until the photo is in the stored form. If it came sooner, the test
  // would fail on timing alone.
  await expect.poll(() => readStoredForms(page)).toContain('image/jpeg');
  // A plain reload instead of `endApp`, which would report the app as hidden once more and could
  // give it another chance to store the form.
  await page.reload();
  await unlock(page);
  await openVisit(page, 'Lemaire');
  await openDocument();
  await photo.waitFor();
  expect(errors).toEqual([]);
});

test('the nurse may drop her unsaved changes when a colleague has executed the visit meanwhile', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await act(page).click();
  await writeNote(page, 'Slaapt slecht');
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64,5');
  await titleAction(page).click();
  // Her draft has to be stored before the restart, since there would be nothing to ask about
  // without it.
  await page.waitForTimeout(2000);

  await executeAsColleague('Weigert');
  await reopen(page);
  await press(page, 'Niet behouden');
  await added(page, 'note').getByText('Weigert').waitFor();
  // After she drops her input, the visit must look as the colleague left it: the act unmarked and
  // no weight added.
  expect([await act(page).isChecked(), await added(page, 'parameter_0').count()]).toEqual([false, 0]);
  await goBack(page);
  await workList(page).waitFor();
  expect(await page.getByText('Niet-bewaarde wijzigingen').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('a note that was still being typed joins that of a colleague who has executed the visit meanwhile', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await addData(page, 'notes');
  await page.getByRole('textbox').last().fill('Slaapt slecht');
  // Stores the note while its form is still open. The app itself goes on running until `reopen`
  // reloads it.
  await turn(page, 'hidden');
  await executeAsColleague('Weigert');
  await reopen(page);
  await press(page, 'Verder invullen');
  // The unfinished note is joined with the saved one within the form, hers first, so she can still
  // edit both before she saves.
  await expect.poll(() => page.getByRole('textbox').last().inputValue()).toBe('Slaapt slecht\nWeigert');
  expect(errors).toEqual([]);
});

test('a form can be finished although a colleague has moved its visit to tomorrow', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await act(page).click();
  await addData(page, 'notes');
  await page.getByRole('textbox').last().fill('Slaapt slecht');
  const colleague = await TestClient.signIn(server.url);
  await colleague.change(visitPath, { date: new Clock().day(1), time: '07:40' });
  // The app restarts after the colleague's change, so it loads the visit under its new date while
  // the stored form dates from the old one.
  await endApp(page);
  await press(page, 'Volgende');
  await page.getByText('07:40').click();
  await press(page, 'Verder invullen');
  await expect.poll(() => page.getByRole('textbox').last().inputValue()).toBe('Slaapt slecht');
  await press(page, 'Bewaren');
  await page.getByText(/^Dit bezoek is intussen verplaatst/).waitFor();
  expect(errors).toEqual([]);
});

test('a patient and a document are in their forms again when the phone has ended the app behind the camera', async () => {
  const { page, context, errors } = await startAtVisit('Lemaire');
  await context.grantPermissions(['camera']);
  const { resourceId: patientResourceId } = namedPatients(new Clock()).LEMAIRE;

  await openScreen(page, 'PatientForm', { patientResourceId });
  const street = page.getByTestId('streetInput');
  await street.fill('Dijk');
  await page.getByTestId('mediaPicker').last().click();
  await endAppBehindCamera(page);
  await openVisit(page, 'Lemaire');
  await openScreen(page, 'PatientForm', { patientResourceId });
  await expect.poll(() => street.inputValue()).toBe('Dijk');
  await waitForMessage(page, /staat weer in dit formulier/);
  const photo = page.getByTestId('mediaPicker_avatarphotoAvatar').locator('img');
  // A blob address means that the picture comes from a photo held in the browser and not from the
  // server.
  await expect.poll(() => photo.getAttribute('src')).toMatch(/^blob:/);
  await goBack(page);
  await press(page, 'Terug zonder opslaan');

  await openScreen(page, 'UploadFile', { patientResourceId });
  const note = page.getByRole('textbox', { name: 'Notitie' });
  await note.fill('Van de huisarts');
  await page.getByTestId('uploadFile.uploadButton').click();
  await endAppBehindCamera(page);
  await openVisit(page, 'Lemaire');
  await openScreen(page, 'UploadFile', { patientResourceId });
  expect(await note.inputValue()).toBe('Van de huisarts');
  await page.getByTestId('uploadFile.attachmentItem_0').waitFor();

  // What she has left herself doesn't come back.
  await goBack(page);
  await press(page, 'Ok');
  await openScreen(page, 'PatientForm', { patientResourceId });
  await street.waitFor();
  // She chose to leave without saving, so the typed street must be gone. Whatever the patient's
  // own street is doesn't matter here.
  expect(await street.inputValue()).not.toBe('Dijk');
  expect(errors).toEqual([]);
});

test('what she was entering in any other form is there again when the phone has ended the app', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  const { GOOSSENS: patient, WOUTERS } = namedPatients(new Clock());
  const { resourceId: patientResourceId } = patient;
  // The forms get a care plan with nothing but its id, which the cast lets pass as a whole one.
  const carePlan = { resourceId: GOOSSENS_PLAN } as CarePlan;
  const client = await TestClient.signIn(server.url);
  const latest = await client.read<{ key: ObservationSetEntry; value?: Observation }[]>(
    `/api/patient/${patientResourceId}/observation/observationSet/BASIC/latest`,
  );
  // The form for an observation takes the key and the value from its route, so both are read from
  // the server first. Without an entry for the weight, the test stops here.
  const { key: observationKey, value: observation } = latest.find(({ key }) => key.code === WEIGHT_CODE)!;
  const plan = { patientResourceId, carePlanId: GOOSSENS_PLAN, carePlanResourceId: GOOSSENS_PLAN, carePlan };
  // Returns a function, so that building the table below opens nothing and both loops can open the
  // form again. The type parameter ties the parameters to the chosen route. `press` names a button
  // that has to be pressed before the field appears.
  const open =
    <Name extends keyof Routes & string>(name: Name, params: Routes[Name], press?: string) =>
    async () => {
      await openScreen(page, name, params);
      if (press) {
        await page.getByRole('button', { name: press }).last().click();
      }
    };
  const text = (name: string) => page.getByRole('textbox', { name }).last();
  const time = page.getByLabel('Tijdstip').last();
  const score = page.getByRole('radio').last();
  // One row for each form, used once to fill it in and once to check it. A row without `entry` is
  // a radio button that is clicked, and `lost` is the path of a save whose answer gets lost.
  const forms: { form: () => Promise<void>; field: Locator; entry?: string; lost?: string }[] = [
    {
      form: open('PatientNoteForm', { patientResourceId }),
      field: text('Notitie'),
      entry: 'Slaapt slecht',
      lost: '/patientNote',
    },
    {
      form: open('ObservationDetailsForm', { patientResourceId, observationKey, observation }),
      field: text('Gewicht'),
      entry: '70',
    },
    { form: open('GordonForm', { patientResourceId }, 'Gezondheid'), field: text('Aantal keer gevallen'), entry: '7' },
    { form: open('AnamnesisSelector', { patientResourceId }, 'Vrije tekst'), field: text('Vrije tekst'), entry: 'Ja' },
    { form: open('KatzForm', { patientResourceId }), field: score },
    { form: open('NortonForm', { patientResourceId }), field: score },
    { form: open('PainadForm', { patientResourceId }), field: score },
    { form: open('ProblemForm', plan), field: text('Omschrijving'), entry: 'Slaapt slecht' },
    { form: open('GoalForm', plan), field: text('Omschrijving'), entry: 'Slaapt goed' },
    { form: open('ResultForm', { ...plan, goals: [] }), field: text('Omschrijving'), entry: 'Sliep goed' },
    { form: open('TreatmentForm', { ...plan, index: 1 }), field: text('Posologie'), entry: '2 tabletten' },
    { form: open('WoundCareForm', plan), field: text('Omschrijving'), entry: 'Diep' },
    { form: open('CreateVisitForm', { patient }), field: time, entry: '20:15' },
    {
      form: open('ContactPersonForm', { patientResourceId }),
      field: page.getByRole('combobox').last(),
      entry: 'family',
    },
    { form: open('EditVisitForm', { visitResourceId: seedVisitId(0, '11:15', WOUTERS) }), field: time, entry: '07:45' },
  ];
  for (const { form, field, entry, lost } of forms) {
    await form();
    // The contact person's field is a list, so it needs an option selected instead of text.
    // Without an entry, the click marks the last score.
    await (entry === 'family' ? field.selectOption(entry) : entry ? field.fill(entry) : field.click());
    if (lost) {
      // The server stores it, but its answer is lost.
      await server.disturb({ path: lost, times: 99, acts: true, drop: true });
      await titleAction(page).click();
      await waitForMessage(page, /Er kwam geen antwoord/);
      await server.endFaults();
    }
  }
  // The last one asks whether to merge, before anything is sent.
  const visitEligibleForMerge = await client.read<Visit>(`/api/visit/${seedVisitId(0, '18:30', patient)}`);
  // The server's own check is replaced by an answer that proposes the patient's 18:30 visit for
  // merging. The app then ends while that question is open, with the new time still unsaved.
  await server.disturb({ path: '/visit/validate', status: 200, body: { visitEligibleForMerge } });
  await press(page, 'Bewaren');
  await page.getByText(/Er staat al een bezoek gepland/).waitFor();
  await endApp(page);
  await openVisit(page, 'Goossens');
  for (const { form, field, entry, lost } of forms) {
    await form();
    // Text fields must hold what was typed. A row without an entry is checked by its radio button,
    // whose `aria-checked` must be "true".
    await expect.poll(() => (entry ? field.inputValue() : field.getAttribute('aria-checked'))).toBe(entry ?? 'true');
    // The wording has to differ: a save without an answer may have succeeded, while the other
    // forms were certainly not saved yet.
    await waitForMessage(page, lost ? /of het al bewaard is/ : /nog niet bewaard/);
  }
  expect(errors).toEqual([]);
});

test('what she was saving is there again, although the photo on a card was being sent too', async () => {
  const { page, errors } = await startAtVisit('Wouters');
  await server.disturb({ path: '/photo$', hold: true });
  await cardReader(page, 'insert', 'Wouters');
  await server.untilHit();
  const openForm = () =>
    openScreen(page, 'EditVisitForm', { visitResourceId: seedVisitId(0, '11:15', namedPatients(new Clock()).WOUTERS) });
  const time = page.getByLabel('Tijdstip').last();
  await openForm();
  await time.fill('07:45');
  await server.disturb({ path: '/visit/validate', hold: true });
  await press(page, 'Bewaren');
  // The first hit was the photo from the card, so this waits for the second request. Both are then
  // under way when the app ends.
  await server.untilHit(2);
  await endApp(page);
  // Another patient's visit is opened on purpose: the form belongs to its own visit and must
  // return its input wherever it is opened from.
  await openVisit(page, 'Goossens');
  await openForm();
  await expect.poll(() => time.inputValue()).toBe('07:45');
  expect(errors).toEqual([]);
});
