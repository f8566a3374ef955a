/*
 * Drives the care file screens in a browser page against a test server, and checks how they behave
 * when requests fail, come back empty or carry an incomplete record. One setupApp call gives the
 * tests a shared server and two starting points, the care file and a visit. A test first sets up
 * its faults, flags or intercepted answers, because these must be in place before the press that
 * sends the request, and then looks at what the page shows. Where the page alone can't prove the
 * outcome, the test also reads what the server stored or was asked. Each test ends by expecting
 * that the page reported no errors.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { goBack, press, titleAction } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startAtCareFile, startAtVisit } = setupApp();

/**
 * The locator is resolved anew at each use, so its count falls as parts of a screen recover. A
 * click on it without first() or last() needs exactly one match.
 */
const retry = (page: Page) => page.getByRole('button', { name: 'Vernieuwen' });

test('the file of a wound offers to load again what failed, and shows a change at once', async () => {
  const { page, errors } = await startAtVisit('Lemaire');
  // Ticked before the wound is edited, so that the end of the test can see whether the tick
  // outlives the change of the wound.
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Complexe wondzorg', exact: true }).click();
  await page.getByRole('tab', { name: 'Zorgdossier' }).click();
  await page.getByTestId('careFileTab.careplan').click();
  await page.getByText('Wondzorg linkerenkel').click();
  // Two separate requests fail, one for the records and one for the evaluations, which gives the
  // two retry buttons expected below. Each part has to recover on its own.
  await server.disturb({ path: '/record', status: 500 });
  await server.disturb({ path: '/latest/items', status: 500 });
  await page.getByRole('button', { name: /^Wondzorgdossier/ }).click();
  await expect.poll(() => retry(page).count()).toBe(2);
  // A list that could not be loaded must not claim that it is empty.
  expect(await page.getByText(/^Geen (anamnese|evaluaties)/).count()).toBe(0);
  await retry(page).first().click();
  await page.getByTestId('patientRecord.anamnese').first().waitFor();
  // One retry button is left once the anamnesis has loaded, so this click needs no first(). It
  // would fail if the first retry had left both buttons standing.
  await retry(page).click();
  await page.getByTestId('woundCareFileScreen.evaluations').first().waitFor();
  const photo = page.getByTestId('woundEvaluation.photo').locator('img').first();
  // The naturalWidth of an image is 0 until its data has arrived and could be read. An img element
  // with a broken source would pass a mere check for presence.
  await expect.poll(() => photo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);

  await page.getByRole('button', { name: /: Antecedenten/ }).click();
  await page.getByTestId('patientRecord.antecedents').first().waitFor();
  await page.getByRole('button', { name: /: Omschrijving/ }).click();
  await page.getByRole('button', { name: /^Oorzaak/ }).click();
  await page.getByRole('searchbox').last().fill('Schoenen');
  // The cause is free text: going back keeps what was typed in the search box. The place, below,
  // is chosen from the results instead.
  await goBack(page);
  await page.getByRole('button', { name: /^Plaats/ }).click();
  await page.getByRole('searchbox').last().fill('Rechter hiel');
  await page.getByText('Rechter hiel').last().click();
  await press(page, 'Bewaren');
  // The new cause must show here and on the screen before it, and the new place in the visit, all
  // without a reload.
  await page.getByTestId('woundCareFileScreen.description').getByText('Schoenen').waitFor();
  await goBack(page);
  await page.getByTestId('woundCareContent.woundOrigin').getByText('Schoenen').waitFor();
  await goBack(page);
  await goBack(page);
  await page.getByRole('tab', { name: 'Bezoek' }).click();
  await page.getByText(/ - Rechter hiel$/).waitFor();
  // The changed place alters the text at the visit, but the act must still count as done.
  expect(await page.getByRole('checkbox', { name: 'Uitgevoerd: Complexe wondzorg', exact: true }).isChecked()).toBe(
    true,
  );
  expect(errors).toEqual([]);
});

test('attention points that are being typed survive a lost connection, and are stored once', async () => {
  const { page, errors } = await startAtCareFile('Françotte');
  await page.getByTestId('careFileTab.careElements').click();
  await page.getByText('Palliatieve zorg').click();
  await server.disturb({ path: '/meeting', status: 500 });
  await press(page, 'Palliatief dossier');
  await retry(page).click();
  await page.getByText('Afspraken over pijnstilling').click();
  await page.getByText('Start van de palliatieve zorg').click();
  // Two meetings have been pressed, yet the content of just one may show. It is polled because the
  // page may need a moment to settle.
  await expect.poll(() => page.getByTestId('meetings.content').count()).toBe(1);

  await page.getByRole('button', { name: /: Aandachtspunten/ }).click();
  const wishes = page.getByRole('textbox').first();
  await wishes.fill('Het raam open');
  await goOffline(page);
  await restoreConnection(page);
  // With the visible filter, "detached" means that no visible copy of the message is left. A copy
  // on a hidden screen doesn't hold up the test.
  await page.getByText('Je bent offline').filter({ visible: true }).waitFor({ state: 'detached' });
  expect(await wishes.inputValue()).toBe('Het raam open');

  // The delay keeps the first save under way when the second click of the double click lands,
  // which is the moment when a form could store its answers twice.
  await server.disturb({ method: 'POST', path: '/questionnaireResponse$', delay: 500 });
  await titleAction(page).dblclick();
  await page.getByTestId('palliativeFile.attentionPoints').getByText('Het raam open').waitFor();
  const stored = (await server.readLedger()).filter(({ path }) => path.endsWith('/questionnaireResponse'));
  expect(stored).toHaveLength(1);
  const { resourceId } = namedPatients(new Clock()).FRANCOTTE;
  // A separate client reads the answer back, so the check doesn't rest on what the page itself
  // remembers.
  const client = await TestClient.signIn(server.url);
  const path = `/api/patient/${resourceId}/questionnaireResponse/ATTENTION_POINTS/latest`;
  expect((await client.read<QuestionnaireResponse>(path)).item[0]?.answer?.valueString).toBe('Het raam open');
  expect(errors).toEqual([]);
});

test('a file asks only for what the nurse may see', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['nurse.voruvezoz.check'] });
  // None of these permissions is about records or questionnaires. The care plan and the
  // antecedents must still open with them.
  const body = ['PATIENT_READ', 'CAREPLAN_READ', 'MEDICAL_CONDITION_READ'];
  // The path is a regular expression, and String.raw keeps the backslash that makes the question
  // mark literal.
  await server.disturb({ path: String.raw`permissions\?patientResourceId`, status: 200, body, times: 9 });
  const { page, errors } = await startAtCareFile('Lemaire');
  await page.getByTestId('careFileTab.careplan').click();
  await page.getByText('Wondzorg linkerenkel').click();
  await page.getByRole('button', { name: /^Wondzorgdossier/ }).click();
  await page.getByRole('button', { name: /: Antecedenten/ }).click();
  await page.getByTestId('patientRecord.antecedents').first().waitFor();
  // Read only after the antecedents have shown, when the screen has had its chance to send
  // requests. Any earlier, an empty list would prove little.
  const asked = (await server.readRequests()).map(({ path }) => path);
  expect(asked.filter(path => /record|questionnaireResponse/.test(path))).toEqual([]);
  expect(errors).toEqual([]);
});

// Two ways to have nothing to fill in: an answer without a body, and a questionnaire whose item is
// null. Both must lead to the same message.
test.each([
  ['GordonForm', { status: 204 }],
  ['NortonForm', { status: 200, body: { questionnaire: 'NORTON', item: null } }],
] as const)(
  'a questionnaire that the server does not have, or without questions, is no failure: %s',
  async (form, answer) => {
    const { page, errors } = await startAtCareFile('Goossens');
    await server.disturb({ path: '/latest$', ...answer });
    await openScreen(page, form, { patientResourceId: namedPatients(new Clock()).GOOSSENS.resourceId });
    await page.getByText('Er is geen vragenlijst om in te vullen').waitFor();
    // Loading again can't bring a questionnaire that isn't there, so no retry may be offered.
    expect(await retry(page).count()).toBe(0);
    // An empty form closes without asking.
    await goBack(page);
    await page.getByTestId('careFileTab.careplan').waitFor();
    expect(errors).toEqual([]);
  },
);

test('an allergy or proposal without a code does not hide the others', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.prescriptionProposal'] });
  const { page, errors } = await startAtCareFile('Goossens');
  await page.route(/\/(allergyIntolerance|interventionRequest\/proposed)\b/, async route => {
    // The real answer is fetched and only the code of its first item is blanked, so the rest is
    // what the server sent. On an empty page, first would be undefined and the spread would still
    // yield one item, { code: null }.
    const answer = (await (await route.fetch()).json()) as { page: { content: object[] } };
    const [first, ...others] = answer.page.content;
    await route.fulfill({ json: { page: { ...answer.page, content: [{ ...first, code: null }, ...others] } } });
  });
  await page.getByTestId('careFileTab.allergy').click();
  await page.getByText('Wespengif').waitFor();
  await goBack(page);
  await page.getByTestId('careFileTab.prescriptions').click();
  await page.getByText('Voorschriftvoorstellen').waitFor();
  expect(errors).toEqual([]);
});

test('prescriptions are "none" only when all has been read', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.prescriptionProposal'] });
  const { page, errors } = await startAtCareFile('Goossens');
  const none = page.getByText('Geen voorschriften gevonden');
  // The literal question mark right after the name keeps this pattern from matching the path of
  // the proposals, which goes on with a slash.
  const active = { path: String.raw`/interventionRequest\?` };
  const proposed = { path: '/interventionRequest/proposed' };
  const nothing = { status: 200, body: { page: { content: [], hasMore: false } } };

  // One list fails and the other is empty. There is nothing to show, but "none" can't be concluded
  // from half an answer.
  await server.disturb({ ...active, status: 500 });
  await server.disturb({ ...proposed, ...nothing });
  await page.getByTestId('careFileTab.prescriptions').click();
  await page.getByText('Misschien niet meer juist').waitFor();
  await server.disturb({ ...active, ...nothing });
  await server.disturb({ ...proposed, hold: true });
  await retry(page).last().click();
  // Four faults have been set by now, two for each load. Waiting for the fourth hit makes sure
  // that the proposals have been asked for and are being held when the text is counted. Before
  // that, its absence would prove nothing.
  await server.untilHit(4);
  expect(await none.count()).toBe(0);
  await server.endFaults();
  await page.getByText('Voorschriftvoorstellen').waitFor();
  await page.getByRole('button', { name: 'Toevoegen' }).click();
  await page.getByTestId('prescriptionProposalForm.interventionSelect').waitFor();
  // Set while the form is open, because going back to the list loads the proposals again. That
  // failure must bring back the warning that the list may be out of date.
  await server.disturb({ ...proposed, status: 500 });
  await goBack(page);
  await page.getByText('Misschien niet meer juist').waitFor();
  expect(errors).toEqual([]);
});
