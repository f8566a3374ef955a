/*
 * Checks when a nurse can open a patient's medication scheme and what she is told when that fails.
 * Faults are set on the test server with disturb before the step that triggers the request, and
 * untilHit and endFaults control how long an answer is held back. The tests cover a missing
 * therapeutic relation, one that failed to load, and the permissions that decide whether the care
 * file is shown.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Page } from 'playwright-core';
import { goOffline } from './support/connection.ts';
import { goBack, openCareFile, press, startDay, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
const WARNING = 'Er bestaat geen therapeutische relatie met de patiënt.';

const openScheme = (page: Page) => page.getByTestId('careFileTab.medicationScheme').click();
const download = (page: Page) => page.getByTestId('medicationScheme.download');
const choose = (page: Page, source: string) => page.getByTestId('medicationScheme.type_picker').selectOption(source);
const error = (page: Page) => page.getByTestId('medicationScheme.error').innerText();

// Runs before each test opens a phone. The last test sends its own list of flags and therefore
// repeats this one.
beforeEach(() => server.control('PUT', 'tenant', { featureFlags: ['visitra.medicationScheme'] }));

test('without a therapeutic relation only the local scheme opens', async () => {
  const { page, context, errors } = await openPhone();
  await startDay(page);
  await openCareFile(page, 'Goossens Maria');
  await openScheme(page);
  await page.getByText(WARNING).waitFor();
  expect(await download(page).isDisabled()).toBe(true);

  await choose(page, 'Lokaal');
  await page.getByText(WARNING).waitFor({ state: 'detached' });
  // Starts listening before the button is pressed, so a page that opens quickly isn't missed.
  const tab = context.waitForEvent('page');
  // Holding back the file keeps the first download busy while the button is pressed a second time.
  await server.disturb({ path: '/medicationScheme/file', hold: true });
  await press(page, 'Openen');
  await server.untilHit();
  // The download doesn't hold the button, but the same scheme isn't opened twice.
  await press(page, 'Openen');
  await server.endFaults();
  await tab;
  // Two presses, but one request: the second press came while the first was still being handled.
  expect((await server.readRequests()).filter(({ path }) => path.includes('/medicationScheme/local'))).toHaveLength(1);

  // A failing file gives a passing message, while the failures of the scheme itself below appear
  // in the error field. A 504 asks to try again, and a successful answer with an empty object
  // means that there is no scheme.
  await server.disturb({ path: '/medicationScheme/file', status: 500 });
  await press(page, 'Openen');
  await waitForMessage(page, 'Probleem bij het downloaden');
  await server.disturb({ path: '/medicationScheme/local', status: 504, body: 'Time-out' });
  await press(page, 'Openen');
  await expect.poll(() => error(page)).toBe('Gelieve opnieuw te proberen');
  await server.disturb({ path: '/medicationScheme/local', status: 200, body: {} });
  await press(page, 'Openen');
  await expect.poll(() => error(page)).toBe('Geen medicatieschema beschikbaar');
  // Changing the source must also clear the error that belonged to the local scheme.
  await choose(page, 'Kluis');
  await page.getByText(WARNING).waitFor();
  expect(await page.getByTestId('medicationScheme.error').count()).toBe(0);
  expect(errors).toEqual([]);
});

test("a therapeutic relation that could not be loaded isn't called missing and doesn't block the scheme", async () => {
  // Set before the phone opens, and repeated often enough that a retry fails too.
  await server.disturb({ path: 'hubs-therapeutic-link', status: 500, times: 100 });
  const { page, errors } = await openPhone();
  await startDay(page);
  await openCareFile(page, 'Wouters Firmin');
  await openScheme(page);
  // Makes sure that the failing request was really made; otherwise the absence of the warning
  // would prove nothing.
  await server.untilHit();
  await press(page, 'Openen');
  await expect.poll(() => error(page)).toBe('Er is geen gedeeld medicatieschema.');
  expect(await page.getByText(WARNING).count()).toBe(0);

  await goBack(page);
  await goOffline(page);
  await openScheme(page);
  await page.getByRole('alert').getByText('Deze functie werkt niet offline').waitFor();
  expect(errors).toEqual([]);
});

test('the care file shows only what the nurse may see and the tenant uses', async () => {
  const featureFlags = ['nurse.voruvezoz.check', 'visitra.medicationScheme'];
  await server.control('PUT', 'tenant', { featureFlags });
  // The path is a pattern, hence the escaped question mark. Call this before opening a patient,
  // because the permissions are asked for with the patient's id.
  const allow = (...body: string[]) =>
    server.disturb({ path: 'permissions\\?patientResourceId', status: 200, body: ['PATIENT_READ', ...body] });
  const { page, errors } = await openPhone();
  await startDay(page);
  const careFile = page.getByRole('tab', { name: 'Zorgdossier' });

  await allow('MEDICATION_SCHEME_READ');
  await page.getByText('Wouters Firmin').first().click();
  // Waits for the patient's details, as a count of 0 would also be found on a screen that is still
  // empty.
  await page.getByText('0400 00 10 09').waitFor();
  expect(await careFile.count()).toBe(0);
  await goBack(page);

  // JOURNAL_READ is the permission that was lacking above: the right to read the scheme alone
  // didn't bring up the care file.
  await allow('MEDICATION_SCHEME_READ', 'JOURNAL_READ');
  await page.getByText('Declercq Simonne').first().click();
  await careFile.click();
  await page.getByTestId('careFileTab.medicationScheme').waitFor();
  expect(errors).toEqual([]);
});
