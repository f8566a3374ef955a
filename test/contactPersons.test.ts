/*
 * Checks that contact persons survive lost connections, reloads and changes by a colleague at the
 * same time. The page plays the nurse, while a TestClient signed in to the same server plays the
 * colleague or reads what was really stored. Most tests therefore follow one pattern: change
 * something on both sides in a fixed order, then poll the server or the screen until the two
 * changes stand together. Faults set on the server, and the connection of the page, decide when an
 * answer or a queued change gets through.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { RelatedPerson } from '#/foundation/records/ContactPerson.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { goBack, press, startDay, unlock, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
/**
 * The list of Lemaire's contact persons on the server. With a slash and a resourceId behind it, it
 * is the address of one record.
 */
const PATH = `/api/patient/${namedPatients(new Clock()).LEMAIRE.resourceId}/relatedPerson`;

async function openContacts(page: Page, name = 'Lemaire Achille') {
  await page.getByText(name).first().click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await press(page, 'Contactpersonen');
}

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * Matches on the beginning, as the button may hold more text than the name. The name becomes part
 * of a pattern, so it should have no characters with a special meaning there.
 */
const person = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });

/**
 * Fills the fields but doesn't save. The caller presses Bevestigen, or first lets something else
 * happen.
 */
async function edit(page: Page, name: string, changes: Record<string, string>) {
  await person(page, name).click();
  await press(page, 'Aanpassen');
  for (const [label, text] of Object.entries(changes)) {
    await field(page, label).fill(text);
  }
}

test('a contact person added and edited without a connection is on the server once after a restart', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openContacts(page);
  await person(page, 'Lemaire Sabine').waitFor();
  await goOffline(page);

  await page.getByTestId('button').click();
  await press(page, 'Contactpersoon');
  await page.getByRole('combobox', { name: 'Type' }).selectOption('Familie');
  await page.getByTestId('relationshipOption').click();
  // Waits until the choices are drawn. Without this, the count of 0 below could come from a list
  // that is still empty.
  await page.getByText('Kleinkind').waitFor();
  expect(
    await page
      .getByTestId(/^optionItem/)
      .getByText('Buur')
      .count(),
  ).toBe(0);
  await page.getByText('Kleinkind').click();
  await field(page, 'Achternaam').fill('Ost');
  await field(page, 'Voornaam').fill('Ada');
  await press(page, 'Bevestigen');
  // The server doesn't know Ada yet, so this change has to end up in the same person as the
  // addition that is still waiting.
  await edit(page, 'Ost Ada', { Gsm: '0400 00 77 77' });
  await press(page, 'Bevestigen');
  await page.getByTestId('detailInfoLine.value.cellphone').getByText('0400 00 77 77').waitFor();

  // Reloaded before the connection returns, so both changes must come from what was kept on the
  // device.
  await page.reload();
  await restoreConnection(page);
  await unlock(page);
  const client = await TestClient.signIn(server.url, 'PNO');
  // Returns a list and not the first match: an Ada that was sent twice gives two entries, and the
  // comparison below fails.
  const findAda = async () => (await client.read<RelatedPerson[]>(PATH)).filter(({ firstName }) => firstName === 'Ada');
  await expect.poll(findAda).toMatchObject([{ relationship: 'GRANDCHILD', cellphone: '0400 00 77 77' }]);
  await openContacts(page);
  await expect.poll(() => person(page, 'Ost Ada').count()).toBe(1);
  expect(errors).toEqual([]);
});

/** A colleague gives Sabine, a contact person of Lemaire, another number. Returns a function that reads her record. */
async function changeSabine(changes: Partial<RelatedPerson>) {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const find = async () =>
    (await colleague.read<RelatedPerson[]>(PATH)).find(({ firstName }) => firstName === 'Sabine')!;
  // Read just before the change, so the colleague works from the newest record and her change
  // isn't based on an old one.
  const sabine = await find();
  await colleague.change(`${PATH}/${sabine.resourceId}`, changes, { record: sabine });
  return find;
}

test('a new number arrives although the list was left, a refused save keeps what was typed, and the next one also keeps what a colleague changed', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openContacts(page);
  await person(page, 'Lemaire Sabine').click();
  await changeSabine({ telephone: '02 000 66 66' });
  // Set after the colleague's change, which uses the same path and could otherwise be held too.
  await server.disturb({ path: 'relatedPerson', hold: true });
  await goBack(page);
  // The request must have reached the server before Sabine is opened. Its answer then arrives when
  // the list that asked for it has been left.
  await server.untilHit();
  await person(page, 'Lemaire Sabine').click();
  await page.getByText('Contactpersoon', { exact: true }).waitFor();
  await server.endFaults();
  await page.getByText('02 000 66 66').waitFor();

  await press(page, 'Aanpassen');
  await field(page, 'Gsm').fill('0400 00 88 88');
  // The form still stands on the record with 02 000 66 66, so the save that follows is based on an
  // old version and is refused.
  const findSabine = await changeSabine({ telephone: '02 000 88 88' });

  await press(page, 'Bevestigen');
  await page.getByRole('alert').last().waitFor();
  // The refused form takes over the number that the nurse didn't touch, and keeps the one she
  // typed. Her second save then has both.
  await expect.poll(() => field(page, 'Telefoon').inputValue()).toBe('02 000 88 88');
  expect(await field(page, 'Gsm').inputValue()).toBe('0400 00 88 88');
  await press(page, 'Bevestigen');
  await expect.poll(findSabine).toMatchObject({ telephone: '02 000 88 88', cellphone: '0400 00 88 88' });
  expect(errors).toEqual([]);
});

test("what a colleague changed stays when the nurse's change from the queue is refused while she makes the next", async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openContacts(page);
  await person(page, 'Lemaire Sabine').waitFor();
  await goOffline(page);
  await edit(page, 'Lemaire Sabine', { Telefoon: '02 000 77 77' });
  await press(page, 'Bevestigen');
  await press(page, 'Aanpassen');
  await field(page, 'Achternaam').fill('Lemaire-Ost');
  // Goes straight to the server, so it gets through while the page has no connection. The queued
  // change is then out of date.
  const findSabine = await changeSabine({ cellphone: '0400 00 88 88' });

  // The choices are open when the refusal comes in, and picking one afterwards must still work.
  await page.getByTestId('relationshipOption').click();
  await restoreConnection(page);
  await waitForMessage(page, /geweigerd/);
  await page.getByText('Kleinkind').click();
  await press(page, 'Bevestigen');
  await expect.poll(findSabine).toMatchObject({
    lastName: 'Lemaire-Ost',
    relationship: 'GRANDCHILD',
    cellphone: '0400 00 88 88',
  });
  expect(errors).toEqual([]);
});

test('contact persons that could not be loaded are not "none"', async () => {
  // Fails up to 99 requests, so that repeated attempts by the app don't succeed before the message
  // is checked.
  await server.disturb({ path: 'relatedPerson', status: 500, times: 99 });
  const { page, errors } = await openPhone();
  await startDay(page);
  await openContacts(page, 'Goossens Maria');
  await page.getByText('Ophalen van privécontacten mislukt').waitFor();
  expect(await page.getByText('Geen verwanten gevonden').count()).toBe(0);
  await server.endFaults();
  await press(page, 'Vernieuwen');
  // Now the server has answered, and the same patient really has no contact persons.
  await page.getByText('Geen verwanten gevonden').waitFor();
  expect(errors).toEqual([]);
});
