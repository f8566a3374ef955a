/*
 * Plays one working day of two nurses on two phones that share a test server, then checks that
 * both phones and the server agree. Marijke registers a patient, works and restarts offline, and
 * hands a visit to Pieter once her queue is sent. The steps build on each other: the patient from
 * the first part gets the second visit, which Pieter executes later. At the end the server's
 * ledger is compared with WRITES, and the care files are read on both phones.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { cardReader } from './support/cardReader.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  addData,
  choosePin,
  chooseReader,
  enterValue,
  executeVisit,
  goBack,
  hold,
  identifyWithoutCard,
  openVisit,
  pickPhoto,
  press,
  signInWithCard,
  startDay,
  titleAction,
  unlock,
} from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

/**
 * Each number is the position of the answer within its question, counted from 1. The order of the
 * keys matters too: the care file shows the answers as one score, so 2, 3, 1, 1, 1, 1 is expected
 * as '23 11 11' at the end of the test.
 */
const KATZ = {
  'Zich wassen': 2,
  'Zich kleden': 3,
  'Transfer en verplaatsingen': 1,
  'Toilet bezoek': 1,
  Continentie: 1,
  Eten: 1,
};
/** All writes that must reach the server, one line for each. */
const WRITES = [
  'MVE POST /api/patient',
  'MVE POST /api/patient/ID/contractualCareRequestQuestionnaire',
  'MVE POST /api/patient/ID/observation/createObservationValues',
  'MVE POST /api/patient/ID/observation/createObservationValues',
  'MVE POST /api/patient/ID/photo',
  'MVE POST /api/patient/ID/woundCondition',
  'MVE POST /api/visit',
  'MVE POST /api/visit',
  'MVE POST /api/visit/ID/execute',
  'MVE POST /api/visit/ID/execute',
  'MVE POST /api/visit/transfer',
  'MVE PUT /api/patient/ID/document/ID/upload',
  'MVE PUT /api/patient/ID/document/ID/upload',
  'PNO POST /api/patient/ID/observation/createObservationValues',
  'PNO POST /api/visit/ID/execute',
];

/**
 * Matches only the beginning of the name, so text after it, such as a counter, does no harm. The
 * name goes into the pattern unescaped. With several matches the last one in the document is
 * taken.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) }).last();
const save = (page: Page) => page.getByTestId('form.save').last().click();
const confirm = (page: Page) => titleAction(page).click();
/**
 * Without exact, Playwright would accept any checkbox whose name contains this text.
 */
const mark = (page: Page, act: string) =>
  page.getByRole('checkbox', { name: `Uitgevoerd: ${act}`, exact: true }).click();

/**
 * The title action closes the selection of acts, and only then is the form behind it saved.
 */
async function planActs(page: Page, ...acts: string[]) {
  await press(page, 'Interventies toevoegen');
  for (const act of acts) {
    await page.getByText(act, { exact: true }).last().click();
  }
  await confirm(page);
  await save(page);
}

/**
 * Needs a card in the reader before it is called, since it reads the card itself.
 */
async function registerConsent(page: Page) {
  await press(page, 'Doorgaan');
  await page.getByTestId('informedConsent.toggle').click();
  await press(page, 'Lees kaart in');
  await press(page, 'Registreer');
}

/**
 * Answers count from 1 and nth counts from 0, so answer 3 to 'Zich kleden' clicks the radio with
 * index 2.
 */
async function evaluate(page: Page, answers: Record<string, number>) {
  for (const [question, answer] of Object.entries(answers)) {
    await page
      .getByRole('radiogroup', { name: question })
      .getByRole('radio')
      .nth(answer - 1)
      .click();
  }
}

/**
 * A reload throws away everything the page holds in memory, so what the app still knows afterwards
 * comes from storage. The test calls this while offline, with unsent changes waiting.
 */
async function restart(page: Page) {
  await page.reload();
  await unlock(page);
  await tab(page, 'Werklijst').waitFor();
}

/**
 * The text of the button has to start with the name. If two buttons match, the click fails instead
 * of picking one.
 */
async function findPatient(page: Page, entry: 'patients' | 'newVisit', name: string) {
  await page.getByTestId(`moreScreen.${entry}`).click();
  await page.getByRole('searchbox').last().fill(name);
  await page
    .getByRole('button')
    .filter({ hasText: new RegExp(`^${name}`) })
    .click();
}

/** Opens the care file of a patient without a visit today. */
async function openFile(page: Page, name: string) {
  await tab(page, 'Meer').click();
  await findPatient(page, 'patients', name);
  await tab(page, 'Zorgdossier').click();
}

/** Opens a section of the care file, waits for the given texts, and goes back. */
async function expectSection(page: Page, section: string, rows: string | RegExp, ...texts: (string | RegExp)[]) {
  await page.getByTestId(`careFileTab.${section}`).last().click();
  const shown = page.getByTestId(rows);
  // Comparing the number of rows first catches a record that is shown twice, which the search for
  // each text below would not notice. It polls because the rows may still be loading.
  await expect.poll(() => shown.count()).toBe(texts.length);
  for (const text of texts) {
    // The name of a photo is only in its accessibility label.
    await shown
      .getByText(text)
      .or(shown.getByRole('button', { name: text }))
      .first()
      .waitFor();
  }
  await goBack(page);
  // Waits until no row is left, so that a next call with the same pattern can't count the rows of
  // the screen that is closing.
  await page.getByTestId(rows).first().waitFor({ state: 'detached' });
}

/** The successful writes, without those that the app sends by itself when a patient is opened. */
async function listWrites() {
  // The writes of registerConsent are dropped here as well, which is why WRITES doesn't have them.
  // Ids differ in each run, so every run of 36 hexadecimal digits and dashes becomes ID. The
  // result is sorted because the order of arrival may vary; WRITES must therefore be kept in the
  // same order.
  const rows = (await server.readLedger()).filter(({ path }) => !/selected$|consent|therapeutic-link/.test(path));
  return rows.map(({ user, method, path }) => `${user} ${method} ${path.replace(/[\da-f-]{36}/g, 'ID')}`).sort();
}

// Takes under a minute on an idle machine, several when all tests run at once.
test('after a long day on and offline, the server and the phones of both nurses have the same records', async () => {
  const marijke = await openPhone();
  const pieter = await openPhone();
  const { page } = marijke;
  const startWithCard = async () => {
    await chooseReader(page);
    await signInWithCard(page, 'MVE');
    await choosePin(page);
  };
  await Promise.all([startWithCard(), startDay(pieter.page, /Pieter Nollet/)]);
  // Both phones need their day before the test goes on: Marijke later opens a visit offline, and
  // Pieter's list must date from before the new visit exists.
  await Promise.all([server.untilDayIsLoaded('MVE'), server.untilDayIsLoaded('PNO')]);

  // A new patient.
  await cardReader(page, 'insert', 'Ost');
  await page.getByTestId('mediaPicker_avatarphotoAvatar').waitFor();
  await save(page);
  await planActs(page, 'Toilet', 'Opvolging van parameters');
  await registerConsent(page);
  await mark(page, 'Alle interventies uitgevoerd?');
  await addData(page, 'parameters');
  await enterValue(page, 'Systolische bloeddruk', '135');
  await enterValue(page, 'Diastolische bloeddruk', '85');
  // Entered with a decimal comma, but expected as '37.2 °C' in the care file.
  await enterValue(page, 'Temperatuur', '37,2');
  await confirm(page);
  await addData(page, 'katz');
  await evaluate(page, KATZ);
  await confirm(page);
  await addData(page, 'documents');
  await press(page, 'Document/foto opladen');
  await pickPhoto(page, 'prescription.jpg');
  // The picked .jpg is listed as .jpeg. Confirming waits until it is there, or the document could
  // be left out.
  await page.getByText('prescription.jpeg').waitFor();
  await confirm(page);
  await executeVisit(page);

  // A visit offline, with restarts.
  await goOffline(page);
  await openVisit(page, 'Declercq');
  await mark(page, 'Eenvoudige wondzorg');
  await page.getByRole('button', { name: /^Type wonde/ }).click();
  await page.getByText('Decubitus graad 2').click();
  await page.getByRole('button', { name: /^Plaats van de wonde/ }).click();
  await page.getByRole('searchbox').last().fill('hiel');
  await page.getByText('Linker hiel').click();
  await save(page);
  await page.getByText('Wondbeoordeling').waitFor();
  await enterValue(page, 'Lengte', '2,5');
  await page.getByRole('button', { name: 'Camera' }).last().click();
  await pickPhoto(page, 'heel1.jpg');
  // The name of the photo ends with the place of the wound chosen above, not with the name of the
  // picked file.
  await page.getByText(/_Linker hiel\.jpeg$/).waitFor();
  await confirm(page);
  await identifyWithoutCard(page);
  await executeVisit(page);
  // The executed visit and the wound photo are still unsent here, so they have to survive the
  // restart to reach the server later.
  await restart(page);

  // A second visit for the new patient, planned offline.
  await tab(page, 'Meer').click();
  await findPatient(page, 'newVisit', 'Ost Lucienne');
  // The patient already had a visit today, so this time is what tells the new one apart on both
  // phones.
  await page.getByLabel('Tijdstip').fill('20:15');
  await planActs(page, 'Toilet');
  await page.getByText('Bezoek aangemaakt').waitFor();
  await restart(page);

  // A colleague takes over that visit.
  await restoreConnection(page);
  // Photos are sent last, so all queued changes have arrived by then.
  await expect.poll(async () => (await listWrites()).filter(write => write.endsWith('/upload')).length).toBe(2);
  await hold(page, page.getByText('20:15'));
  await press(page, 'Doorgeven');
  await page.getByRole('button', { name: /Nollet Pieter$/ }).click();
  // Pieter refreshes only after the visit has left Marijke's list.
  await page.getByText('20:15').waitFor({ state: 'detached' });

  // Pieter's phone loaded its day before this visit was planned, so it has to fetch the list
  // again.
  await press(pieter.page, 'Vernieuwen');
  await pieter.page.getByText('20:15').waitFor();
  await cardReader(pieter.page, 'insert', 'Ost');
  await pieter.page.getByText('Chip ingelezen').waitFor();
  await mark(pieter.page, 'Toilet');
  await addData(pieter.page, 'parameters');
  await enterValue(pieter.page, 'Gewicht', '62');
  await confirm(pieter.page);
  await executeVisit(pieter.page);

  // Because duplicates stay in the list, a write that was sent twice fails just like one that was
  // lost. The two visits by MVE are the first one of the new patient and the one at 20:15.
  await expect.poll(listWrites).toEqual(WRITES);
  for (const phone of [page, pieter.page]) {
    await openFile(phone, 'Ost Lucienne');
    // The weight was entered by Pieter and the rest by Marijke, so each phone must show records
    // from the other. Systolic 135 and diastolic 85 share one row, which makes four rows.
    const values = ['135 / 85 mmHg', '37.2 °C', '62 kg', '23 11 11'];
    await expectSection(phone, 'vitalParameters', /^vitalParameterOverviewScreen\.item/, ...values);
    await expectSection(phone, 'documents', /^documentOverview\.item_\d+$/, 'prescription.jpeg');
    // openFile starts at the 'Meer' tab, so the screens opened on the way to this care file are
    // left first.
    await goBack(phone);
    await goBack(phone);
    await openFile(phone, 'Declercq Simonne');
    await expectSection(phone, 'documents', /^documentOverview\.item_\d+$/, /_Linker hiel\.jpeg$/);
    await phone.getByTestId('careFileTab.careplan').last().click();
    await phone.getByTestId('carePlanItem.item').click();
    await phone.getByTestId('woundCareContent.card').getByText('Decubitus graad 2').waitFor();
  }
  expect([...marijke.errors, ...pieter.errors]).toEqual([]);
}, 300_000);
