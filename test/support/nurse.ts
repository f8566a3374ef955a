import { readFile } from 'node:fs/promises';
import type { Locator, Page } from 'playwright-core';
import { cardReader } from './cardReader.ts';

export const PIN = '1234';

export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** A long press on a visit of the worklist, until that is selected. */
export async function hold(page: Page, visit: Locator) {
  await visit.waitFor();
  // In a browser, a closing dialog takes and returns the focus, which ends a press. On a phone it doesn't.
  await page.locator('[aria-modal]').waitFor({ state: 'detached' });
  await visit.hover();
  await page.mouse.down();
  await page.getByTestId('multiSelect.container').first().waitFor();
  await page.mouse.up();
}

export async function enterPin(page: Page, pin = PIN) {
  for (const digit of pin) {
    await press(page, digit);
  }
}

/** The first screen on a new phone. */
export const chooseReader = (page: Page) => page.getByTestId('optionItem.image').first().click();

/** From the sign-in screen to the choice of a PIN. */
export async function signIn(page: Page, nurse = /Marijke Verhelst/) {
  const opening = page.waitForEvent('popup');
  await press(page, 'Aanmelden');
  await (await opening).getByRole('button', { name: nurse }).click();
  await page.getByText('Geef je nieuwe pincode in').waitFor();
}

export const cardPinField = (page: Page) => page.getByRole('textbox', { name: 'Voer uw PIN-code in' });

/** The same, with the nurse's own card. */
export async function signInWithCard(page: Page, nurse: string) {
  await press(page, 'Aanmelden met eID');
  await cardReader(page, 'insert', nurse);
  await cardPinField(page).fill(PIN);
  await press(page, 'Bevestigen');
  await page.getByText('Geef je nieuwe pincode in').waitFor();
}

/** Ends a first sign-in, which leads to the worklist. */
export async function choosePin(page: Page) {
  await enterPin(page);
  await enterPin(page);
  await page.getByRole('tab').first().waitFor();
}

/** Signs in on a new phone. */
export async function startDay(page: Page, nurse?: RegExp) {
  await chooseReader(page);
  await signIn(page, nurse);
  await choosePin(page);
}

/** Restarts the app once its state is persisted. Tests about a killed app call `page.reload()` instead. */
export async function restart(page: Page) {
  await page.evaluate(async () => {
    await new Promise(resolve => setTimeout(resolve));
    const stored = (await indexedDB.databases()).find(({ name }) => name?.startsWith('visitra'));
    const database = await new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open(stored!.name!);
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error);
    });
    // Transactions run one after the other, and what changes during one is written by the next.
    for (const _ of ['present', 'next']) {
      await new Promise(resolve => {
        database.transaction('state', 'readwrite').objectStore('state').count().onsuccess = resolve;
      });
    }
    database.close();
  });
  await page.reload();
}

/** Waits until the app locks itself. The page's clock must have been installed before the page was loaded. */
export async function waitForLock(page: Page, minutes = 16) {
  // Sets the clock without running timers: otherwise pending requests would time out.
  await page.clock.setSystemTime(Date.now() + minutes * 60_000);
  await page.clock.runFor('00:06');
  await page.getByRole('button', { name: 'Welkom terug' }).waitFor();
}

export async function unlock(page: Page) {
  await press(page, 'Welkom terug');
  await enterPin(page);
}

/** In the worklist. By its role, so that a visit in another tab, which lies beside the screen, isn't found. */
const pressVisit = (page: Page, patient: string) => page.getByRole('button', { name: patient }).first().click();

/** From the worklist to the care file of a patient who is visited today. */
export async function openCareFile(page: Page, patient: string) {
  await pressVisit(page, patient);
  await page.getByRole('tab', { name: 'Zorgdossier' }).click();
}

/** From the worklist to a visit of today. */
export async function openVisit(page: Page, patient: string) {
  await pressVisit(page, patient);
  await page.getByText('Interventies & taken').waitFor();
}

/** On an open visit. */
export async function identifyWithoutCard(page: Page) {
  await press(page, 'Lees kaart in');
  await page.getByRole('checkbox', { name: 'Geen document beschikbaar' }).click();
  await press(page, 'Doorgaan');
  await page.getByRole('button', { name: 'Manuele ingave' }).waitFor();
}

/** On a visit that is filled in: leads back to the worklist. */
export async function executeVisit(page: Page) {
  await press(page, 'Bezoek uitvoeren');
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).waitFor();
}

/** On an open visit: opens the form for one kind of data. */
export async function addData(page: Page, entry: 'notes' | 'parameters' | 'katz' | 'interventions' | 'documents') {
  await page.getByTestId('visitForm.addDataToVisitButton').click();
  await page.getByTestId(`addDataToVisitActions.${entry}`).click();
}

/** Expands a field in the form for vital signs or wounds, and types a value. */
export async function enterValue(page: Page, name: string, value: string) {
  await page.getByRole('button', { name: new RegExp(`^${name}( \\(|$)`) }).click();
  await page.getByRole('textbox', { name, exact: true }).fill(value);
}

/** In the open dialog for a photo's source. `meanwhile` happens before the photo is there. */
export async function pickPhoto(
  page: Page,
  name = 'ankle1.jpg',
  from: 'Library' | 'Camera' = 'Library',
  meanwhile?: () => Promise<void>,
) {
  const choosing = page.waitForEvent('filechooser');
  await page.getByTestId(`mediaPicker${from}Option`).click();
  const chooser = await choosing;
  await meanwhile?.();
  const buffer = await readFile(new URL(`../../server/seed/files/${name}`, import.meta.url));
  await chooser.setFiles({ name, mimeType: 'image/jpeg', buffer });
}

/** Presses the arrow in the visible header. */
export const goBack = (page: Page) =>
  page
    .getByTestId(/HeaderBackIcon$/)
    .filter({ visible: true })
    .last()
    .click();

/** The button at the right of the title, which saves, confirms or adds. Absent while that is running. */
export const titleAction = (page: Page) =>
  page.getByTestId('titleWithActionsRightIcon').filter({ visible: true }).last();

/** Neither scrolled away nor covered. */
export const isInView = (element: Locator) =>
  element.evaluate(seen => {
    const { left, top, width, height } = seen.getBoundingClientRect();
    return seen.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  });

export const waitForMessage = (page: Page, text: string | RegExp) =>
  page.getByRole('alert').getByText(text).last().waitFor();
