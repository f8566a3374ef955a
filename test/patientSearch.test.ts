/*
 * Tests the search for patients, and how taps that come too quickly are handled on the way to and
 * from a patient. Without a connection, or when the server fails, only the patients on the device
 * can be searched, and the nurse has to be told so until the server has answered. The last two
 * tests are about navigation: a second tap may not act on the screen that the first one brought
 * up. The small helpers look up their elements again at each call, so they can be used before and
 * after a change of screen.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goOffline, restoreConnection } from './support/connection.ts';
import { chooseReader, enterPin, goBack, press, signIn, startDay } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startAtVisit, startOnline } = setupApp();

const DEVICE_ONLY = 'Enkel de patiënten op dit toestel werden doorzocht.';
const search = (page: Page, text: string) => page.getByRole('searchbox').fill(text);
/**
 * The label only has to begin with the name, so whatever follows it in the button doesn't matter.
 * The name becomes part of a regular expression, so a character with a special meaning there would
 * have to be escaped.
 */
const found = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });

async function openSearch(page: Page) {
  await page.getByRole('tab', { name: 'Meer' }).click();
  await press(page, 'Patiënten');
}

test('a patient is found by name, and without a connection the nurse reads that only this device was searched', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openSearch(page);
  // The last name and one letter of the first name are enough, in lower case.
  await search(page, 'peeters g');
  await found(page, 'Peeters Godelieve').click();
  await page.getByRole('tab', { name: 'Patiënt', selected: true }).waitFor();
  await page.getByText('Hopveldstraat 27', { exact: true }).first().waitFor();
  await goBack(page);
  expect(await page.getByText(DEVICE_ONLY).count()).toBe(0);

  await goOffline(page);
  // This word isn't part of the name that is found, so the search on the device must look at more
  // than names, and ignore case.
  await search(page, 'GOOIK');
  await found(page, 'Lemaire Achille').waitFor();
  await page.getByText(DEVICE_ONLY).waitFor();
  await search(page, 'nobody');
  await page.getByText('Geen resultaten gevonden').waitFor();
  // Finding nothing on the device doesn't mean that the patient is unknown, so the notice has to
  // stay next to the empty result.
  await page.getByText(DEVICE_ONLY).waitFor();
  // The search is repeated on the server once the app is online.
  await restoreConnection(page);
  await page.getByText(DEVICE_ONLY).waitFor({ state: 'detached' });
  // Two letters are too few to search for, and the instructions come back instead of a result.
  await search(page, 'no');
  await page.getByTestId('searchPatientScreen.instructions').waitFor();
  expect(errors).toEqual([]);
});

test('when the server fails to search, the nurse reads that only this device was searched', async () => {
  const { page, errors } = await startOnline();
  await openSearch(page);
  // The high count makes repeated attempts fail as well, until endFaults is called.
  await server.disturb({ path: 'search/sliced', status: 500, times: 100 });
  await search(page, 'zzz');
  await page.getByText(DEVICE_ONLY).waitFor();
  await server.endFaults();
  await press(page, 'Vernieuwen');
  // The notice has to go first. Only then does the empty result speak for the server too.
  await page.getByText(DEVICE_ONLY).waitFor({ state: 'detached' });
  await page.getByText('Geen resultaten gevonden').waitFor();
  expect(errors).toEqual([]);
});

test('who has no worklist begins with the search, and sees no care', async () => {
  const { page, errors } = await openPhone();
  await chooseReader(page);
  await signIn(page, /Ingrid Maertens/);
  await enterPin(page);
  await enterPin(page);
  await page.getByRole('tab', { name: 'Zoeken', selected: true }).waitFor();
  expect(await page.getByRole('tab').allInnerTexts()).toHaveLength(2);
  // The search is the first screen here, so there is nothing to go back to.
  expect(await page.getByTestId('lgooHeaderBackIcon').count()).toBe(0);
  await search(page, 'goossens');
  await found(page, 'Goossens Maria').first().click();
  await page.getByTestId('patientDetailInfoCard').waitFor();
  // The patient's details open, but nothing about care may show for this nurse.
  expect(await page.getByText('Vitale parameters').count()).toBe(0);
  expect(errors).toEqual([]);
});

test("a hasty second tap doesn't reach the screen that the first one opened", async () => {
  const { page, errors } = await openPhone();
  await page.clock.install();
  // The reload lets the app start under the replaced clock. Code that was already running could
  // have kept the real one.
  await page.reload();
  await startDay(page);
  await openSearch(page);
  await search(page, 'peeters g');
  await found(page, 'Peeters Godelieve').waitFor();
  await found(page, 'Peeters Godelieve').click();
  // The position is measured once, so both taps land on the same spot, whatever screen lies under
  // it by then.
  const back = await page.getByTestId('patientHeaderBackIcon').boundingBox();
  const tap = () => page.touchscreen.tap(back!.x + back!.width / 2, back!.y + back!.height / 2);
  // With the clock stopped, exactly 100 ms pass between the taps, however slow the machine is.
  await page.clock.pauseAt(Date.now() + 60_000);
  // The first tap closes the patient. The second comes 100 ms later on the search screen and must
  // be ignored: if it went back once more, the result awaited below would be gone.
  await tap();
  await page.clock.runFor(100);
  await tap();
  await page.clock.resume();
  await found(page, 'Peeters Godelieve').waitFor();
  // A later tap isn't taken for a double tap.
  await page.waitForTimeout(400);
  await tap();
  await page.getByTestId('moreScreen.patients').waitFor();
  expect(errors).toEqual([]);
});

test('a double tap on an option or the back arrow chooses once and closes one screen', async () => {
  const { page, errors } = await startAtVisit('Declercq Simonne');
  // Both clicks happen within one call in the page, so no timer or other queued task can run in
  // between. This is stricter than two clicks sent from the test.
  const tapTwice = (target: Locator) =>
    target.evaluate((element: HTMLElement) => {
      element.click();
      element.click();
    });
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await press(page, 'Contactpersonen');
  await page.getByTestId('button').click();
  await press(page, 'Contactpersoon');
  await page.getByRole('combobox', { name: 'Type' }).selectOption('Familie');
  await page.getByTestId('relationshipOption').click();
  await tapTwice(page.getByText('Kleinkind'));
  // If the second click had closed another screen, this form and its field would no longer be
  // there.
  await page.getByTestId('relationshipOption').getByText('Kleinkind').waitFor();
  await goBack(page);
  // The form has unsaved changes, so leaving it has to be confirmed.
  await press(page, 'Ok');
  await page.getByTestId('relationshipOption').waitFor({ state: 'detached' });

  await page.getByRole('tab', { name: /^Bezoek/ }).click();
  const address = page.getByTestId('visitDetailTab.locationSection.content');
  const title = page.getByText('Selecteer locatie');
  await address.click();
  await title.waitFor();
  await tapTwice(page.getByTestId('patientHeaderBackIcon').last());
  await title.waitFor({ state: 'detached' });
  // The address can be pressed again only if the double tap closed the choice of location and left
  // the visit open.
  await address.click();
  // The patient tab, which is hidden, contains the same text.
  await tapTwice(page.getByText('Domicilie').filter({ visible: true }));
  await title.waitFor({ state: 'detached' });
  await address.getByText('Lindeveld').waitFor();
  expect(errors).toEqual([]);
});
