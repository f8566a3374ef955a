/*
 * Fills in scored questionnaires in a patient's care file and compares the score on screen, the
 * overview list and the writes in the server's ledger. The tests share one pattern: open the
 * evaluations, choose answers by position, save while the connection or the server misbehaves,
 * then check that exactly one result was stored. Faults are set before the press they should hit,
 * and the overview is polled, because it refreshes some time after a save.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Clock } from '../server/Clock.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { openCareFile, press, startDay, waitForMessage } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

const KATZ = ['Zich wassen', 'Zich kleden', 'Transfer en verplaatsingen', 'Toilet bezoek', 'Continentie', 'Eten'];
const SAVE = 'Bevestigen';

async function openEvaluations(page: Page, patient: string) {
  await startDay(page);
  await openCareFile(page, patient);
  await press(page, 'Evaluaties');
}

/** Chooses an answer, and returns the score shown beside the question. */
async function choose(page: Page, question: string, option: number) {
  await page.getByRole('radiogroup', { name: question }).getByRole('radio').nth(option).click();
  return page.getByRole('button', { name: question }).getByTestId('evaluation.header.value').textContent();
}

/**
 * Compares the end of the path, so the ids in front of it do not matter. Repeats of one write each
 * count when the ledger lists them.
 */
const findWrites = async (path: string) => (await server.readLedger()).filter(row => row.path.endsWith(path));

/**
 * Takes the last matching POST, so after a repeated save this is the body of the repeat. It is
 * undefined when none was sent.
 */
const findBody = async (path: string) =>
  (await server.readRequests()).findLast(row => row.method === 'POST' && row.path.endsWith(path))?.body;

/**
 * Reads the values of one code in screen order, and gives an empty list while none are shown, so
 * callers poll it after a save.
 */
const readValues = (page: Page, code: string) =>
  page.getByTestId(`vitalParameterOverviewScreen.item${code}`).getByTestId('valueLabel').allTextContents();

test('a Katz of a visit is stored once, although the answers to its first attempts are lost', async () => {
  const { page, errors } = await openPhone();
  await openEvaluations(page, 'Goossens');
  await press(page, 'KATZ-evaluatie');
  await press(page, 'Toevoegen');
  const incontinence = page.getByRole('switch', { name: 'Urine-incontinentie' });
  const seen = [];
  for (const [index, question] of KATZ.entries()) {
    // Options count from 0 and Katz scores from 1: option 1 for washing shows '2', and option 3
    // for the toilet shows '4'.
    seen.push(await choose(page, question, [1, 2, 0, 3, 1, 0][index]!));
  }
  expect(seen).toEqual(['2', '3', '1', '4', '2', '1']);
  await incontinence.click();

  const path = '/contractualCareRequestQuestionnaire';
  // The server carries out the write but its answer is lost, so the phone cannot know whether the
  // Katz was stored.
  await server.disturb({ path, acts: true, drop: true, times: 9 });
  await press(page, SAVE);
  await waitForMessage(page, 'Misschien is het toch gelukt: probeer het opnieuw voor u iets wijzigt.');
  await server.endFaults();
  // The request contains the time in seconds. The server only recognises a repeat that is identical.
  await page.waitForTimeout(1100);
  // Reading the latest Katz back fails too, and the save must still be reported as done.
  await server.disturb({ path: 'KATZ/latest', status: 504 });
  await press(page, SAVE);
  await waitForMessage(page, 'Bewaard in het zorgdossier.');
  await press(page, 'Toevoegen');
  await press(page, 'Terug');

  // The six scores are shown in pairs: 2 and 3, 1 and 4, 2 and 1 become '23 14 21'.
  await expect.poll(() => readValues(page, '10595')).toContain('23 14 21');
  // Its incontinence answer stands below it, as with the older scores.
  const newest = page.getByTestId(/^vitalParameterOverviewScreen\.item/).getByTestId('valueLabel');
  expect((await newest.allTextContents()).slice(0, 3)).toEqual(['23 14 21', 'Ja', '21 11 21']);
  // Counts distinct keys and not rows: however many attempts are in the ledger, they must all
  // carry the same key.
  expect(new Set((await findWrites(path)).map(({ key }) => key)).size).toBe(1);
  expect((await readValues(page, '10595')).filter(score => score === '23 14 21')).toHaveLength(1);
  expect(await findBody(path)).toMatchObject({ visitResourceId: expect.stringMatching(/^.{36}$/) });
  expect(errors).toEqual([]);
});

test('a stored Katz is corrected in its place', async () => {
  const { page, errors } = await openPhone();
  await openEvaluations(page, 'Goossens');
  await press(page, 'KATZ-evaluatie');
  await page.getByText('21 11 21').click();
  // A date with a time but no zone is read as local time. A bare date would be read as UTC, and
  // could show as the day before in some zones.
  const day = new Date(`${new Clock().day(-33)}T09:00`).toLocaleDateString('nl-BE', { dateStyle: 'long' });
  await page.getByText(day, { exact: true }).waitFor();
  const scores = page.getByTestId('evaluation.header.value');
  // Waits until the stored answers, '21 11 21' in the list, are filled in before one of them is
  // changed.
  await expect.poll(() => scores.allTextContents()).toEqual(['2', '1', '1', '1', '2', '1']);
  await choose(page, 'Zich wassen', 3);
  // The answer is the last one before the connection drops.
  await page.route(/\/BASIC$/, async route => {
    // The order matters: the server handles the correction first, then the connection drops, and
    // then the page receives the answer that was fetched.
    const response = await route.fetch();
    await goOffline(page);
    await route.fulfill({ response });
  });
  await page.getByRole('button', { name: SAVE }).dblclick();
  // Option 3 turns the first score into 4, so 21 11 21 becomes 41 11 21. There are still three
  // rows, so the correction has added none.
  await expect.poll(() => readValues(page, '10595')).toEqual(['41 11 21', '21 11 11', '11 11 11']);
  expect(await findWrites('/BASIC')).toHaveLength(1);
  expect(await page.getByText('Deze functie werkt niet offline').count()).toBe(0);
  expect(errors).toEqual([]);
});

// The test alternates between options 0 and 1. Norton counts from 1, so five questions give
// 1+2+1+2+1 = 7; PAINAD counts from 0 and gives 0+1+0+1+0 = 2.
test.each([
  { scale: 'Norton', overview: 'NortonOverview', form: 'NortonForm', code: '11606', scores: '12121', total: '7 /20' },
  { scale: 'PAINAD', overview: 'PainadOverview', form: 'PainadForm', code: '10887', scores: '01010', total: '2 /10' },
] as const)('a $scale score entered outside a visit is linked to none, and waits for a connection', async scale => {
  const { page, errors } = await openPhone();
  await openEvaluations(page, 'Goossens');
  // The screens below are opened directly and need the patient's id, which is cut from the path of
  // the latest observation request.
  const [, patientResourceId = ''] =
    /patient\/([^/]{36})\//.exec(
      (await server.readRequests()).findLast(({ path }) => /observation/.test(path))!.path,
    ) ?? [];
  const questions: string[] = [];
  // The previous answers were given during a visit.
  await page.route('**/latest', async route => {
    const response = await (await route.fetch()).json();
    // Keeps the question texts in the server's order, so one loop can answer both scales.
    questions.push(...response.item.map(({ text }: { text: string }) => text));
    await route.fulfill({ json: { ...response, visitResourceId: patientResourceId } });
  });
  await openScreen(page, scale.overview, { patientResourceId });
  await page.getByTestId(`vitalParameterOverviewScreen.item${scale.code}`).first().waitFor();

  await goOffline(page);
  await openScreen(page, scale.form, { patientResourceId });
  // A form opened offline shows this notice, and must load by itself once the connection is back.
  await page.getByText('Gelieve eerst online te gaan om te hervatten').last().waitFor();
  await restoreConnection(page);
  await page.getByRole('radiogroup').waitFor();
  let seen = '';
  for (const [index, question] of questions.entries()) {
    seen += await choose(page, question, index % 2);
  }
  expect(seen).toBe(scale.scores);
  await page.getByRole('button', { name: SAVE }).dblclick();

  // Opens a second form and leaves it without saving, so the one write counted below must come
  // from the double click.
  await press(page, 'Toevoegen');
  await page.getByRole('radiogroup').waitFor();
  await press(page, 'Terug');
  await press(page, 'Ok');
  await expect.poll(() => readValues(page, scale.code)).toContain(scale.total);
  expect(await findWrites('/questionnaireResponse')).toHaveLength(1);
  // The previous answers did carry a visit id, put in by the route above. Copying it into the new
  // score would fail here.
  expect(await findBody('/questionnaireResponse')).not.toHaveProperty('visitResourceId');
  expect(errors).toEqual([]);
});
