/*
 * Tests the notes about a patient in the care file: writing, changing and deleting them, and
 * reading them with fewer permissions or no connection. openNotes leads from the start of the day
 * to the notes tab, after which each test looks at what the list shows. Faults are set just before
 * the step that they should strike, since a refusal, a lost answer and a failed reload each need
 * their own reaction. The ledger of the server then tells whether each change was made once.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goOffline } from './support/connection.ts';
import { openCareFile, press, startDay, titleAction, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
/**
 * The text of a note that the server already holds. Its appearance shows that the real list has
 * been loaded.
 */
const KEYS = 'De sleutel ligt bij de buren op nummer 6.';

/**
 * It doesn't wait for the list after opening the tab, because the callers expect different
 * outcomes: an empty list in one test and a failed load in the other.
 */
async function openNotes(page: Page) {
  await startDay(page);
  await openCareFile(page, 'Goossens Maria');
  await page.getByTestId('careFileTab.patientNotes').click();
}
const text = (page: Page) => page.getByRole('textbox', { name: 'Notitie' });

test('a note is written once, changed and deleted, and a refusal loses nothing of it', async () => {
  const none = { page: { content: [], hasMore: false } };
  // Only the first list is answered as empty. The note that the patient already has turns up with
  // a later answer.
  await server.disturb({ path: '/patientNote\\?', status: 200, body: none });
  const { page, errors } = await openPhone();
  await openNotes(page);
  await page.getByText('Geen notities').waitFor();
  await titleAction(page).click();
  // Spaces alone don't make a note, so it can't be saved.
  await text(page).fill('   ');
  expect(await titleAction(page).isDisabled()).toBe(true);
  await text(page).fill('Bel twee keer.');
  await server.disturb({
    path: '/patientNote$',
    status: 403,
    body: { message: 'Vandaag niet.', uniqueId: '', code: '' },
  });
  await titleAction(page).click();
  await waitForMessage(page, 'Vandaag niet.');
  // After a refusal the form stays open with the text in it, so the nurse can try again without
  // typing it anew.
  expect(await text(page).inputValue()).toBe('Bel twee keer.');
  // The note is saved, but the answer is lost.
  await server.disturb({ path: '/patientNote$', acts: true, status: 504 });
  // skip lets one request for the list through before the failure strikes, so the list fails at a
  // later reload and offers the retry that is pressed below.
  await server.disturb({ path: '/patientNote\\?', status: 500, skip: 1 });
  await titleAction(page).dblclick();
  // The saved note appears, although the list could not be refetched before.
  await press(page, 'Vernieuwen');

  await page.getByRole('button', { name: /^Bel twee keer/ }).click();
  await text(page).fill('Bel drie keer.');
  await page.getByRole('combobox').selectOption('Auteur');
  await server.disturb({ path: '/patientNote\\?', status: 500, skip: 1 });
  await titleAction(page).click();
  await press(page, 'Vernieuwen');
  await page.getByText('Bel drie keer.').waitFor();
  // One match proves two things: the new text replaced the old one, and the lost answer didn't
  // lead to a second note.
  await expect.poll(() => page.getByText(/^Bel /).count()).toBe(1);

  await page.getByText('Bel drie keer.').click();
  // This refusal comes with status 200, so the app has to look at success and not just at the
  // status. Both errors must reach the nurse, joined as "Nog niet. Wacht even."
  await server.disturb({
    path: '/patientNote/',
    status: 200,
    body: { success: false, errors: ['Nog niet.', 'Wacht even.'] },
  });
  await press(page, 'Verwijderen');
  await press(page, 'Ok');
  await waitForMessage(page, 'Nog niet. Wacht even.');
  await press(page, 'Verwijderen');
  await press(page, 'Ok');
  await page.getByText(KEYS).waitFor();
  await page.getByText(/^Bel /).waitFor({ state: 'detached' });
  const changes = (await server.readLedger()).filter(({ path }) => path.includes('/patientNote'));
  // The two refused attempts leave no row. Each change is there once, in spite of the double click
  // and the lost answer.
  expect(changes.map(({ method }) => method)).toEqual(['POST', 'PUT', 'DELETE']);
  expect(errors).toEqual([]);
});

test('notes that could not be loaded are not "none", and who may not change them only reads', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['nurse.voruvezoz.check'] });
  // Notes may be read but not changed. The note is then plain text instead of a button, and the
  // title bar offers no action.
  const body = ['PATIENT_READ', 'PATIENT_NOTE_READ'];
  await server.disturb({ path: 'permissions\\?patientResourceId', status: 200, body });
  await server.disturb({ path: '/patientNote\\?', status: 500 });
  const { page, errors } = await openPhone();
  await openNotes(page);
  await press(page, 'Vernieuwen');
  await page.getByText(KEYS).waitFor();
  expect(await page.getByRole('button', { name: KEYS }).count()).toBe(0);
  expect(await titleAction(page).count()).toBe(0);

  await goOffline(page);
  // Losing the connection must not take away notes that were already on the screen.
  expect(await page.getByText(KEYS).isVisible()).toBe(true);
  expect(errors).toEqual([]);
});
