/*
 * Checks in the browser that a list of the care file which could not be read isn't presented as an
 * empty one, and that "Vernieuwen" asks for it again. Each test makes the server delay, refuse or
 * replace an answer before it opens the list.
 */
import { expect, test } from 'vitest';
import { goBack, press } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startAtCareFile } = setupApp();

test('allergies are "none" only when the server says so', async () => {
  const { page, errors } = await startAtCareFile('Goossens');
  const open = () => page.getByTestId('careFileTab.allergy').click();
  const none = page.getByText('Geen allergieën gevonden');

  await server.disturb({ path: '/allergyIntolerance', hold: true });
  await open();
  // Leaving before the request has arrived would test nothing: the page must be closed while its
  // request is pending. The next opening then meets a failure instead.
  await server.untilHit();
  await goBack(page);
  await server.endFaults();
  await server.disturb({ path: '/allergyIntolerance', status: 500 });
  await open();
  await page.getByRole('button', { name: 'Vernieuwen' }).waitFor();
  // `count` doesn't wait, so the button that comes with the failure has to be there first.
  expect(await none.count()).toBe(0);

  await press(page, 'Vernieuwen');
  await page.getByText('Latex').click();
  await page.getByText('Wespengif').click();
  await page.getByText('Handschoenen van nitril gebruiken.').click();
  await expect.poll(() => page.getByTestId('allergy.touchable').allInnerTexts()).toHaveLength(1);
  expect(await page.getByTestId('allergy.touchable').innerText()).toContain('Geen omschrijving gevonden');

  await goBack(page);
  // A successful answer without content is the one case in which the text may appear.
  await server.disturb({ path: '/allergyIntolerance', status: 200, body: { page: { content: [], hasMore: false } } });
  await open();
  await none.waitFor();
  expect(errors).toEqual([]);
});

test('care elements show what is known of each, and ask again after a failure', async () => {
  const { page, errors } = await startAtCareFile('Françotte');
  await server.disturb({ path: '/medicalCondition', status: 503 });
  await page.getByTestId('careFileTab.careElements').click();
  await press(page, 'Vernieuwen');
  await page.getByText('Palliatieve zorg').click();
  await page.getByText('Hoge bloeddruk').click();
  const contents = page.getByTestId('careElementsScreen.itemContent');
  await expect.poll(() => contents.count()).toBe(2);
  // `[^]*` also matches line breaks, which `.` would not.
  expect(await contents.first().innerText()).toMatch(/Geen einddatum[^]*Actief/);
  expect(errors).toEqual([]);
});
