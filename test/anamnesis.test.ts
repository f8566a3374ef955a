/*
 * Drives the app in a browser against a test server, and checks how patient questionnaires are
 * filled in, merged and sent. The first two tests change the questionnaire on its way to the page,
 * then open it through openAnamnesis. The last two edit the free text from the care file while the
 * server fails or holds requests. What the nurse sees is read from the page, what was sent or
 * stored from the server's own records. Faults and routes have to be in place before the press or
 * navigation that sends the request.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { isInView, openCareFile, openVisit, press, startDay, unlock, waitForLock } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
/**
 * Captures the 36 characters after /patient/. The closing slash is part of the match, so a path
 * that ends with the id is passed over.
 */
const PATH = /\/patient\/([^/]{36})\//;

/** Opens the anamnesis of the patient whose visit is opened first. */
async function openAnamnesis(page: Page, nurse?: RegExp) {
  await startDay(page, nurse);
  await openVisit(page, 'Goossens');
  // The id comes from the traffic: the last matching request belongs to the visit just opened, so
  // this must follow openVisit. Without a match it throws here.
  const path = (await server.readRequests()).findLast(request => PATH.test(request.path))!.path;
  await openScreen(page, 'GordonForm', { patientResourceId: PATH.exec(path)![1]! });
}

/** Nests the group "Slapen" in another group. */
const deepen = (items: QuestionnaireItem[]): QuestionnaireItem[] =>
  items.map(item =>
    item.linkId === '40'
      ? { linkId: 'rust', type: 'GROUP', text: 'Rust', items: [item] }
      : { ...item, items: item.items && deepen(item.items) },
  );

/**
 * Searches depth first and returns the first answer that is set. An empty object is truthy, so {}
 * is found and differs from undefined, which means no such item or no answer.
 */
const findAnswer = (items: QuestionnaireItem[], linkId: string): QuestionnaireItem['answer'] =>
  items.map(item => (item.linkId === linkId ? item.answer : findAnswer(item.items ?? [], linkId))).find(Boolean);

test('an anamnesis keeps decimals, units and a 0, also three groups deep, and forgets what was hidden', async () => {
  const { page, errors } = await openPhone();
  await page.route('**/GORDON/latest', async route => {
    const response = (await (await route.fetch()).json()) as QuestionnaireResponse;
    await route.fulfill({ json: { ...response, item: deepen(response.item) } });
  });
  await openAnamnesis(page);

  await press(page, 'Gezondheid');
  await page.getByRole('textbox', { name: 'Aantal keer gevallen dit jaar' }).fill('0');
  await press(page, 'Voeding');
  await page.getByRole('textbox', { name: 'Vocht per dag (l)' }).fill('1,5');
  // The field has to be seen before "Goed" is chosen. Otherwise the wait for its removal would
  // also pass if it had never been there.
  await page.getByRole('textbox', { name: 'Wat helpt om beter te eten?' }).waitFor();
  await page.getByRole('radiogroup', { name: 'Eetlust' }).getByRole('radio', { name: 'Goed' }).click();
  await page.getByRole('textbox', { name: 'Wat helpt om beter te eten?' }).waitFor({ state: 'detached' });
  await press(page, 'Beweging en rust');
  await page.getByRole('textbox', { name: 'Uren slaap per nacht' }).fill('7,5');
  await press(page, 'Rust');
  await press(page, 'Slapen');
  // A locator is looked up anew at each use, so this one still works after other groups have been
  // opened.
  const howOften = page.getByRole('textbox', { name: 'Specificeer' });
  await howOften.fill('');
  await press(page, 'Voeding');
  await press(page, 'Bevestigen');
  await page.getByText('Gelieve alle verplichte velden in te vullen a.u.b.').waitFor();
  // Matches only if this very field has the focus, although another group was opened before
  // confirming.
  await howOften.and(page.locator(':focus')).waitFor();
  // Takes the focus away, so that the next check can't pass on what the first attempt left behind.
  await howOften.blur();
  await press(page, 'Bevestigen');
  await howOften.and(page.locator(':focus')).waitFor();
  // Types into whatever has the focus, without naming the field. The 0 comes back below as
  // valueInteger 0.
  await page.keyboard.type('0');
  await press(page, 'Gezondheid');
  expect(await page.getByRole('textbox', { name: 'Aantal keer gevallen dit jaar' }).inputValue()).toBe('0');
  await page.getByRole('button', { name: 'Bevestigen' }).dblclick();
  await page.getByText('Interventies & taken').waitFor();

  const sent = (await server.readRequests()).filter(
    ({ method, path }) => method === 'POST' && path.endsWith('/questionnaireResponse'),
  );
  // "Bevestigen" was pressed twice with a required field empty and then double-clicked; all of
  // that may send one request only.
  expect(sent).toHaveLength(1);
  const { item } = sent[0]!.body as QuestionnaireResponse;
  expect(findAnswer(item, '15')).toMatchObject({ valueInteger: 0 });
  // The typed "1,5" has become the number 1.5, with its unit beside it.
  expect(findAnswer(item, '28')).toEqual({ valueQuantity: { value: 1.5, unit: 'l' } });
  expect(findAnswer(item, '29')).toEqual({});
  expect(findAnswer(item, '39')).toEqual({ valueBigDecimal: 7.5 });
  expect(findAnswer(item, '44')).toEqual({ valueBoolean: true, valueInteger: 0 });
  expect(errors).toEqual([]);
});

test('an answer that unfolds a field moves nothing, and a group that opens is seen from its header', async () => {
  const { page, errors } = await openPhone();
  await page.route('**/GORDON/latest', async route => {
    const response = (await (await route.fetch()).json()) as QuestionnaireResponse;
    const item: QuestionnaireItem[] = [{ linkId: 'all', type: 'GROUP', text: 'Patronen', items: response.item }];
    await route.fulfill({ json: { ...response, item } });
  });
  await openAnamnesis(page);
  await press(page, 'Patronen');
  await press(page, 'Beweging en rust');
  await press(page, 'Slapen');
  await page.getByRole('radio', { name: 'Niet altijd' }).click();
  const answer = page.getByRole('radio', { name: 'Iets anders' });
  // A click scrolls to its target if need be. Doing that first keeps it out of the comparison of
  // positions.
  await answer.scrollIntoViewIfNeeded();
  const before = await answer.boundingBox();
  await answer.click();
  await page.getByRole('textbox', { name: 'Specificeer' }).first().waitFor();
  // The field can be in the page before the layout has come to rest, so a late shift must get time
  // to show.
  await page.waitForTimeout(500);
  expect(await answer.boundingBox()).toEqual(before);

  // Room for one group only.
  await page.setViewportSize({ width: 360, height: 400 });
  const next = page.getByRole('button', { name: 'Omgeving' });
  await next.click();
  await page.getByText('Wie helpt er dagelijks?').waitFor();
  await page.waitForTimeout(500);
  expect(await isInView(next)).toBe(true);
  expect(errors).toEqual([]);
});

test('the free text of an anamnesis is stored once, with what a colleague has written meanwhile', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openCareFile(page, 'Goossens');
  await page.getByTestId('careFileTab.anamnesis').click();
  await page.getByTestId('anamnesis.freeText').click();
  const text = page.getByRole('textbox', { name: 'Vrije tekst' });
  expect(await text.inputValue()).toBe('Woont alleen sinds 2015, kookt zelf.');
  await text.fill('Woont bij haar zoon.');
  const colleague = await TestClient.signIn(server.url, 'PNO');
  // The id is worked out from the seed data, so it has to equal the one the server was seeded
  // with.
  const path = `/api/patient/${namedPatients(new Clock()).GOOSSENS.resourceId}/questionnaireResponse`;
  const latest = await colleague.read<QuestionnaireResponse>(`${path}/ANAMNESIS_FREE_TEXT/latest`);
  // Adds a line to the stored text while the nurse's form still holds her unsaved version. The
  // merged result has her sentence in place of the old one, followed by the colleague's line.
  const valueString = `${latest.item[0]!.answer!.valueString}\nLeest graag.`;
  await colleague.send(path, {
    method: 'POST',
    body: { ...latest, item: [{ ...latest.item[0], answer: { valueString } }] },
  });
  // The server saves it, but the app can't know.
  await server.disturb({ path: '/questionnaireResponse$', acts: true, status: 504, times: 2 });
  await server.disturb({ path: '/latest$', status: 504, skip: 1 });
  await press(page, 'Bewaren');
  await page.getByRole('alert').last().waitFor();
  // A failed save leaves the form open with the typed text, ready for another try.
  expect(await text.inputValue()).toBe('Woont bij haar zoon.');
  await server.endFaults();
  // It can't be read again afterwards.
  await server.disturb({ path: '/latest$', status: 500, skip: 1 });
  await press(page, 'Bewaren');

  await page.getByTestId('anamnesis.freeText').click();
  expect(await text.inputValue()).toBe('Woont bij haar zoon.\nLeest graag.');
  const stored = (await server.readLedger()).filter(row => row.path === path);
  // One row is the colleague's, the other the nurse's, although she pressed "Bewaren" twice.
  expect(stored).toHaveLength(2);
  expect(errors).toEqual([]);
});

test('the form of a free text is closed after the PIN when the text was stored while the app was locked', async () => {
  const { page, errors } = await openPhone();
  // The page is reloaded after this so that the app starts on the fake clock.
  await page.clock.install();
  await page.reload();
  await startDay(page);
  await openCareFile(page, 'Goossens');
  await page.getByTestId('careFileTab.anamnesis').click();
  await page.getByTestId('anamnesis.freeText').click();
  await page.getByRole('textbox', { name: 'Vrije tekst' }).fill('Woont bij haar zoon.');
  await server.disturb({ path: '/questionnaireResponse$', hold: true });
  await press(page, 'Bewaren');
  // The request must have reached the server before the lock, or this wouldn't test a save under
  // way.
  await server.untilHit();
  await waitForLock(page);
  // Starts listening before the held request is released, as the answer could otherwise pass
  // unnoticed. It is awaited before unlocking, so it arrives while the app is locked.
  const answer = page.waitForResponse(/questionnaireResponse$/);
  await server.endFaults();
  await answer;
  await unlock(page);
  await page.getByTestId('anamnesis.freeText').waitFor();
  // count() doesn't wait, so it relies on the wait above for the screen to be back.
  expect(await page.getByRole('button', { name: 'Bewaren' }).count()).toBe(0);
  expect(errors).toEqual([]);
});
