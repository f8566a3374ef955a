/*
 * Runs the app in a browser page against a test server and signs nurses in with an identity card
 * in a simulated reader. The first test follows one nurse from a refused PIN to an unlocked app
 * after a restart. The second checks that a visit recorded offline stays with its owner while a
 * colleague uses the phone. Both compare the screen with what the server recorded.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { cardReader } from './support/cardReader.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  cardPinField,
  choosePin,
  chooseReader,
  executeVisit,
  identifyWithoutCard,
  press,
  restart,
  signInWithCard,
  startDay,
  unlock,
} from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const CARD_PIN = '739164';

const { server, openPhone } = setupApp();

/** A tap into the field keeps its text. */
async function typeCardPin(page: Page, pin: string) {
  await cardPinField(page).click({ delay: 100 });
  await page.keyboard.type(pin);
}

/**
 * Counts requests for a token, so a double click that sent two would show up as 2.
 */
async function countSignIns() {
  const requests = await server.readRequests();
  return requests.filter(({ path }) => path.endsWith('/eid/token')).length;
}

test('a nurse signs in with her card after one wrong PIN, and stays signed in over a restart', async () => {
  const { page, errors } = await openPhone();
  // The server checks the age of the signed token, and the clock of this phone is slow.
  await page.clock.setSystemTime(Date.now() - 15 * 60_000);
  // Listens from before the first PIN entry, so the check at the end covers the whole sign-in.
  const logged: string[] = [];
  page.on('console', message => logged.push(message.text()));
  await chooseReader(page);
  await press(page, 'Aanmelden met eID');
  await cardReader(page, 'setPin', CARD_PIN);
  await cardReader(page, 'insert', 'MVE');
  await typeCardPin(page, '0000');
  await press(page, 'Bevestigen');
  await page.getByText('er blijven nog 2 pogingen over').waitFor();

  // The refused PIN is still in the field, and typing replaces it.
  await typeCardPin(page, CARD_PIN);
  await page.getByRole('button', { name: 'Bevestigen' }).dblclick();
  await page.getByText('Geef je nieuwe pincode in').waitFor();
  await choosePin(page);
  // One request in total: the refused PIN 0000 must not have reached the token path, and the
  // double click must not have sent the right PIN twice.
  expect(await countSignIns()).toBe(1);

  await restart(page);
  await unlock(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Hallo Marijke').waitFor();
  expect(logged.join('\n')).not.toContain(CARD_PIN);
  expect(errors).toEqual([]);
});

test('an unsent visit waits for the nurse who executed it when a colleague signs in with a card', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  await goOffline(page);
  await page.getByText('Peeters Godelieve').first().click();
  await page.getByRole('checkbox', { name: 'Niet uitgevoerd: Toilet' }).click();
  await identifyWithoutCard(page);
  await executeVisit(page);

  // With the refresh token expired as well, the first nurse cannot simply resume her session when
  // the connection returns.
  await server.control('POST', 'expire', { refreshToken: true });
  await page.reload();
  await restoreConnection(page);
  await unlock(page);
  await signInWithCard(page, 'PNO');
  await choosePin(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Afmelden');
  await press(page, 'Gebruiker verwijderen');

  const findExecutions = async () => {
    const ledger = await server.readLedger();
    return ledger.filter(({ path }) => path.endsWith('/execute')).map(({ user }) => user);
  };
  await page.getByRole('button', { name: 'Aanmelden met eID' }).waitFor();
  // An execution in the ledger here would have gone out during the colleague's session.
  expect(await findExecutions()).toEqual([]);
  await signInWithCard(page, 'MVE');
  await choosePin(page);
  // Polled, as the visit goes out some time after the sign-in. A list with a single MVE proves
  // both the owner and that it was sent once.
  await expect.poll(findExecutions).toEqual(['MVE']);
  expect(errors).toEqual([]);
});
