/*
 * Drives the nurse app in a browser page to check how vital signs are entered, shown, corrected,
 * deleted and stored. The tests share one server and the start helpers that setupApp returns, and
 * a page reaches its patient through openOverview or openScreen. What the screen shows and what
 * the server holds are read separately, because a value entered at an open visit appears in the
 * overview before it is sent. Faults, held replies and changes by a colleague are set on the
 * server before the step that should meet them. Each test ends by checking that the page collected
 * no errors.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Observation } from '#/foundation/records/Observation.ts';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  addData,
  enterValue,
  goBack,
  identifyWithoutCard,
  isInView,
  openVisit,
  press,
  startDay,
  titleAction,
  waitForMessage,
} from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { recordValues } from './support/recordValues.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startAtCareFile, startAtVisit } = setupApp();

/**
 * Looked up anew on each call, with a fresh Clock, so no patient id is kept between tests.
 */
const getPatientId = () => namedPatients(new Clock()).GOOSSENS.resourceId;

const openOverview = (page: Page) => openScreen(page, 'ObservationOverview', { patientResourceId: getPatientId() });
/**
 * The code is the same one the server uses as key.code. Row 5 shows both halves of a blood
 * pressure, although the server keeps them apart as 5 (systolic) and 4 (diastolic).
 */
const row = (page: Page, code: string) => page.getByTestId(`vitalParameterOverviewScreen.item${code}`);
/**
 * The action in the title bar depends on the screen: it opens the form from the overview or a
 * graph, and saves when the form itself is open.
 */
const pressRight = (page: Page) => titleAction(page).click();
/**
 * Without exact, Playwright also accepts a name that merely contains the text, in any case.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** Returns the server's latest values of these parameters. */
async function readServer(...codes: string[]) {
  const client = await TestClient.signIn(server.url);
  const path = `/api/patient/${getPatientId()}/observation/observationSet/BASIC/latest`;
  const latest = await client.read<{ key: { code: string }; value?: Observation }[]>(path);
  // The answer follows the order of the codes asked for, not that of the server's list. A code
  // without a value gives undefined, so positions still match.
  return codes.map(code => latest.find(({ key }) => key.code === code)?.value);
}
/**
 * Keeps the order and the gaps of readServer. A stored 0 comes back as 0 and a missing value as
 * undefined, so the two can be told apart.
 */
const readNumbers = async (...codes: string[]) =>
  (await readServer(...codes)).map(observation => observation?.value?.valueQuantity?.value);

test.each(['online', 'offline'])(
  'vital signs entered at a visit are shown before it is saved, and stored once with it: %s',
  async where => {
    const { page, errors } = await startAtVisit('Goossens');
    if (where === 'offline') {
      await goOffline(page);
    }
    await openOverview(page);
    await row(page, '1').waitFor();
    await pressRight(page);
    await enterValue(page, 'Gewicht', '81');
    await enterValue(page, 'Lengte', '180');
    // The BMI is derived from the two fields above: 81 / (1.80 × 1.80) = 25. It is never typed,
    // yet it is stored with the rest as code 7.
    await page.getByRole('button', { name: /^BMI.* 25 kg/ }).waitFor();
    // Zero is a real score. It must survive as a value in the graph and on the server, and not be
    // taken for an empty field.
    await enterValue(page, 'Pijn', '0');
    // Typed with a decimal comma, shown with a point and stored as the number 37.9.
    await enterValue(page, 'Temperatuur', '37,9');
    await enterValue(page, 'Systolische bloeddruk', '155');
    // Only half of the blood pressure is filled in, so this press must leave the form open with a
    // message. The same press succeeds once 95 is added.
    await pressRight(page);
    await waitForMessage(page, 'Gelieve zowel de systolische als de diastolische bloeddrukwaarde in te geven.');
    await enterValue(page, 'Diastolische bloeddruk', '95');
    await pressRight(page);

    await row(page, '5').getByText('155 / 95 mmHg').waitFor();
    await row(page, '9').getByText('37.9 °C').waitFor();
    await row(page, '11').click();
    await page.getByTestId('vitalParameterGraph.graph').getByText('0', { exact: true }).last().waitFor();
    await goBack(page);
    await row(page, '5').click();
    const graph = page.getByTestId('vitalParameterGraph.graph');
    // This wait has to come before the count below, because count() reads the page at once and
    // would see a graph that is still being drawn.
    await graph.getByText('155', { exact: true }).last().waitFor();
    // Two of the dates are today's.
    expect(await graph.getByText(/^\d\d\/\d\d$/).count()).toBe(5);
    // The overview already shows 37.9, but the server must not have it until the visit is carried
    // out.
    expect(await readNumbers('9')).not.toEqual([37.9]);
    // Two steps back: from the graph to the overview, and from there to the visit.
    await goBack(page);
    await goBack(page);

    await page.getByRole('checkbox', { name: 'Uitgevoerd: Inspuiting van insuline', exact: true }).click();
    await identifyWithoutCard(page);
    await press(page, 'Bezoek uitvoeren');
    if (where === 'online') {
      // Refuses to merge with this morning's visit.
      await press(page, 'Nee');
    }
    await page.getByRole('tab', { name: /^Uitgevoerd/ }).waitFor();
    await restoreConnection(page);
    // Polled, since sending goes on after the screen has changed, and offline it can only start
    // once the connection is back.
    await expect.poll(() => readNumbers('1', '3', '7', '11', '9', '5', '4')).toEqual([81, 180, 25, 0, 37.9, 155, 95]);
    // Equal values alone wouldn't reveal a second sending, so the ledger is checked too: seven
    // values, one write.
    const writes = (await server.readLedger()).filter(({ path }) => path.endsWith('createObservationValues'));
    expect(writes).toHaveLength(1);
    expect(errors).toEqual([]);
  },
);

test('Enter moves to the next field, and the field of a form with a single one has the focus', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  // Polled because the focus may move a moment after the key press. It compares the aria-label of
  // the focused element, so a field must have both the focus and the right name.
  const isTypedInto = (name: string) =>
    expect.poll(() => page.evaluate(() => document.activeElement?.getAttribute('aria-label'))).toBe(name);
  const patientResourceId = getPatientId();
  await addData(page, 'parameters');
  await page.getByRole('button', { name: /^Systolische bloeddruk/ }).click();
  for (const [name, value] of [
    ['Systolische bloeddruk', '135'],
    ['Diastolische bloeddruk', '80'],
    ['Hartslag', '72'],
  ] as const) {
    await isTypedInto(name);
    // Typed through the keyboard and not filled into a named field, so the text lands wherever
    // Enter has put the focus.
    await page.keyboard.type(value);
    await page.keyboard.press('Enter');
  }
  await isTypedInto('Temperatuur');
  // Goes back to an earlier field, from which Enter leads on again.
  await field(page, 'Diastolische bloeddruk').fill('85');
  await page.keyboard.press('Enter');
  // Hartslag already holds 72, so Enter goes to the next field in order and not to the next empty
  // one.
  await isTypedInto('Hartslag');
  await pressRight(page);

  await addData(page, 'notes');
  await isTypedInto('Observatie bij bezoek');
  await goBack(page);
  await openOverview(page);
  await row(page, '5').getByText('135 / 85 mmHg').waitFor();
  await row(page, '6').getByText('72 /min').click();
  await pressRight(page);
  await isTypedInto('Hartslag');
  await openScreen(page, 'PatientNoteForm', { patientResourceId });
  await isTypedInto('Notitie');
  expect(errors).toEqual([]);
});

test('the message that a value is saved with the visit lets a press through to the button below', async () => {
  const { page, errors } = await startAtCareFile('Goossens');
  await openOverview(page);
  await row(page, '6').click();
  await pressRight(page);
  await field(page, 'Hartslag').fill('72');
  await pressRight(page);
  const message = page.getByRole('alert').filter({ hasText: 'samen met het bezoek bewaard' });
  const add = titleAction(page);
  // Compares heights only: the message covers the button when the button's vertical middle lies
  // within it. With a button from 10 to 50 the middle is 30, so a message from 0 to 45 covers it
  // and one from 0 to 25 doesn't. A message that isn't on screen has no box and counts as not
  // covering.
  const isCovered = async () => {
    const [over, button] = [await message.boundingBox(), (await add.boundingBox())!];
    const middle = button.y + button.height / 2;
    return over !== null && over.y < middle && over.y + over.height > middle;
  };
  // For a moment after the form has closed, the app ignores a press where the last one was.
  await expect.poll(async () => (await isInView(add)) && (await isCovered())).toBe(true);
  // Playwright clicks only when the button itself would receive the press, so a message that
  // caught it would hold up this line.
  await add.click();
  await field(page, 'Hartslag').waitFor();
  expect(errors).toEqual([]);
});

test('a single value is stored without an empty text beside it', async () => {
  const { page, errors } = await openPhone();
  // Passes on the server's real reply with each entry's specificationType changed to TEXT. It has
  // to be set before the day starts, since a route doesn't affect requests already made.
  await page.route(/observationSetTemplate\/BASIC/, async route => {
    const response = await route.fetch();
    const { entries } = (await response.json()) as { entries: ObservationSetEntry[] };
    const json = { entries: entries.map(entry => ({ ...entry, specificationType: 'TEXT' })) };
    await route.fulfill({ response, json });
  });
  await startDay(page);
  await openVisit(page, 'Goossens');
  await openOverview(page);
  await row(page, '6').click();
  await pressRight(page);
  await field(page, 'Hartslag').fill('72');
  await pressRight(page);
  await goBack(page);
  await goBack(page);
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Inspuiting van insuline', exact: true }).click();
  await identifyWithoutCard(page);
  await press(page, 'Bezoek uitvoeren');
  await press(page, 'Nee');
  // Reads the whole value object and not just its number, so that an extra empty text next to the
  // quantity makes the comparison fail.
  const readPulse = async () => (await readServer('6'))[0]?.value;
  await expect.poll(readPulse).toEqual({ valueQuantity: { value: 72, unit: '/min' } });
  expect(errors).toEqual([]);
});

test('who may not change values reads them by keyboard too, and every field has a name', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['nurse.voruvezoz.check'] });
  const body = ['PATIENT_READ', 'OBSERVATION_READ', 'OBSERVATION_CREATE'];
  // Set before the app starts, so that it begins with rights to read and create, but none to
  // change. The path is a pattern, hence the escaped question mark.
  await server.disturb({ path: String.raw`permissions\?patientResourceId`, status: 200, body, times: 9 });
  const { page, errors } = await startAtCareFile('Goossens');
  await openOverview(page);
  // The list is open before its first page is there, and then loads on until it fills the screen.
  await server.disturb({ path: 'observationSetCodes', delay: 500 });
  await row(page, '5').click();
  await page.getByRole('tab', { name: 'Overzicht' }).last().click();
  await page.getByTestId('container20').waitFor();
  // A count of 0 would also hold for a list that is still empty, so the wait for a row further
  // down comes first. Hidden buttons are left out.
  expect(await page.getByRole('button', { name: /mmHg/ }).filter({ visible: true }).count()).toBe(0);
  await page.getByTestId('vitalParameterDetailOverviewTab.list').press('End');
  // The first row leaves the page only once the list has scrolled well past it, which shows that
  // the End key worked.
  await page.getByTestId('container0').waitFor({ state: 'detached' });
  await openScreen(page, 'ObservationForm', { patientResourceId: getPatientId() });
  await page.getByRole('button', { name: /^Stoelgang/ }).click();
  await page
    .getByTestId('observationValueForm.select')
    .and(page.getByRole('button', { name: 'Stoelgang' }))
    .waitFor();
  expect(errors).toEqual([]);
});

test('a stored blood pressure is corrected, also when half of it fails at first, and another deleted', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  await openScreen(page, 'ObservationForm', { patientResourceId: getPatientId() });
  await enterValue(page, 'Systolische bloeddruk', '150');
  await enterValue(page, 'Diastolische bloeddruk', '90');
  await pressRight(page);
  await openOverview(page);
  await row(page, '5').getByText('150 / 90 mmHg').click();
  await page.getByRole('tab', { name: 'Overzicht' }).last().click();
  // These locators stand for positions in the list and are looked up again at each use. Position 0
  // holds the values just entered at the open visit, followed by the stored ones.
  const [entered, today, yesterday] = [0, 1, 2].map(index => page.getByTestId(`container${index}`));

  await today!.click();
  await field(page, 'Systolische bloeddruk').fill('');
  // With one half emptied, the form can't be saved.
  await expect.poll(() => titleAction(page).isDisabled()).toBe(true);
  await field(page, 'Systolische bloeddruk').fill('133');
  await field(page, 'Diastolische bloeddruk').fill('83');
  // Lets the first PUT through and refuses the second, so one half of the pair is stored and the
  // other isn't. Saving again must then complete the pair.
  await server.disturb({
    method: 'PUT',
    path: '/observation/',
    skip: 1,
    status: 400,
    body: { uniqueId: '', code: '', message: 'Te druk' },
  });
  await pressRight(page);
  await page.getByRole('alert').last().waitFor();
  await pressRight(page);
  await today!.getByText('133 / 83 mmHg').waitFor();
  // The server's latest is the corrected pair, as the 150 / 90 of the open visit hasn't been sent.
  expect(await readNumbers('5', '4')).toEqual([133, 83]);

  const deleted = await yesterday!.innerText();
  await yesterday!.click();
  await press(page, 'Verwijderen');
  await press(page, 'Ok');
  // Once the row is gone, another may take its position, so the test waits for different text
  // there and not for an empty place.
  await expect.poll(() => yesterday!.innerText()).not.toBe(deleted);
  await goBack(page);
  await pressRight(page);
  await enterValue(page, 'Temperatuur', '38,4');
  await pressRight(page);
  await row(page, '9').getByText('38.4 °C').waitFor();
  await row(page, '5').click();
  await page.getByRole('tab', { name: 'Overzicht' }).last().click();
  // The values entered on the open visit weren't deleted.
  await entered!.getByText('150 / 90 mmHg').waitFor();
  await goBack(page);
  await row(page, '9').getByText('38.4 °C').waitFor();
  expect(errors).toEqual([]);
});

test('a saved value cannot be emptied in the form, and what was typed stays when newer values arrive', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).click();
  // A colleague corrects a value after the sync. The app receives it while the nurse is typing.
  await server.untilDayIsLoaded();
  // Read after the day has loaded, so the phone already has the old temperature when the
  // colleague's change is made.
  const [temperature] = await readServer('9');
  const client = await TestClient.signIn(server.url);
  const path = `/api/patient/${getPatientId()}/observation/${temperature!.resourceId}/BASIC`;
  await client.change(path, { value: { valueQuantity: { value: 38.2, unit: '°C' } } }, { record: temperature });
  // Holds back the reply with the newer values until endFaults. The pattern needs a question mark
  // right after the word, so paths that go on with a slash aren't held.
  await server.disturb({ path: '/observation\\?', hold: true });
  await page
    .getByText(/Goossens/)
    .last()
    .click();
  await page.getByText('Interventies & taken').waitFor();
  await server.untilHit();
  await openScreen(page, 'ObservationForm', { patientResourceId: getPatientId() });
  // The old 36.7 shows that the form opened before the newer value came in.
  await page.getByRole('button', { name: /^Temperatuur.*36.7 °C/ }).waitFor();
  await enterValue(page, 'Hartslag', '99');
  await server.endFaults();
  await page.getByRole('button', { name: /^Temperatuur.*38.2 °C/ }).waitFor();
  // The arriving values replace 36.7 by 38.2 but must leave the typed 99 alone.
  await page.getByRole('button', { name: /^Hartslag.*99 \/min/ }).waitFor();

  await enterValue(page, 'Temperatuur', '');
  // On a phone, a press outside the field doesn't blur it. A click in the browser would.
  await titleAction(page).dispatchEvent('click');
  await waitForMessage(page, 'Deze waarde is al bewaard. U kan ze verwijderen in het overzicht van de parameter.');
  // Moving the focus away from the emptied field is what brings the saved value back, along with a
  // second message.
  await field(page, 'Hartslag').focus();
  await expect.poll(() => field(page, 'Temperatuur').inputValue()).toBe('38.2');
  await waitForMessage(page, /Ze staat er opnieuw/);
  expect(errors).toEqual([]);
});

test('vital signs that could not be loaded are not "none", and can be loaded again', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  // This patient has no values, so a failed load could easily be mistaken for an empty overview.
  // The two must give different messages.
  const patientResourceId = namedPatients(new Clock()).FRANCOTTE.resourceId;
  await server.disturb({ path: '/observation/observationSet/', status: 500 });
  await openScreen(page, 'ObservationOverview', { patientResourceId });
  await page.getByText('Ophalen van parameters van de patiënt is mislukt. Probeer het later opnieuw.').last().waitFor();
  // The fault no longer applies to this second request, so the overview can now truly say that
  // there are none.
  await press(page, 'Vernieuwen');
  await page.getByText('Er werden nog geen parameters ingegeven voor deze patiënt').waitFor();
  expect(errors).toEqual([]);
});

test('the overview and a graph open for a patient with 4,000 values', async () => {
  // Recorded before the app starts, so the full history is there when it first loads the patient.
  await recordValues(server.url, getPatientId(), 4000);
  const { page, errors } = await startAtVisit('Goossens');
  await openOverview(page);
  await row(page, '5').click();
  await page.getByTestId('vitalParameterGraph.graph').waitFor();
  expect(errors).toEqual([]);
});
