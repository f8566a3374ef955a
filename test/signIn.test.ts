/*
 * Takes a nurse through the sign-in popup and out again, and checks that the app stays usable when
 * this goes wrong. Server faults are set with server.disturb, token answers are altered with
 * page.route, and cancel plays the part of a sign-in server that reports a refusal. Closing the
 * popup or cancelling must pass without a message, whereas a failed token request must show one.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { setupApp } from './support/setupApp.ts';
import { chooseReader, enterPin, press, signIn, startDay } from './support/nurse.ts';

const { server, openPhone } = setupApp();

test('a nurse signs in through the authorisation page and out again', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Hallo Marijke').waitFor();

  await press(page, 'Afmelden');
  await press(page, 'Annuleren');
  await press(page, 'Afmelden');
  // Holding the revocation keeps the sign-out unfinished long enough to see the notice. The
  // sign-in button may be awaited only after endFaults.
  await server.disturb({ path: '/oauth/revoke', hold: true, times: 2 });
  await press(page, 'Gebruiker verwijderen');
  // On a bad line, she can enter nothing any more that would be lost.
  await page.getByText('Bezig met bewaren...').waitFor();
  await server.endFaults();
  await page.getByRole('button', { name: 'Aanmelden', exact: true }).waitFor();
  expect(errors).toEqual([]);
});

test('with a server whose tokens live for five minutes, moving through the app renews none', async () => {
  const { page, errors } = await openPhone();
  // Passes on the server's real answer with only the lifetime replaced: 300 seconds are five
  // minutes. The route must exist before startDay, which fetches the first token.
  await page.route('**/oauth/token', async route => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), expires_in: 300 } });
  });
  await startDay(page);
  await server.untilDayIsLoaded();
  // The number of the latest request serves as a mark, so that the token request of the sign-in
  // itself stays out of the second reading.
  const { number } = (await server.readRequests()).at(-1)!;
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Hallo Marijke').waitFor();
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await page.getByText('Peeters Godelieve').first().click();
  await page.getByText('Interventies & taken').waitFor();
  const paths = (await server.readRequests(number)).map(({ path }) => path);
  expect(paths).not.toContain('/oauth/token');
  expect(errors).toEqual([]);
});

/** "Cancel" on the page of another sign-in server. */
async function cancel(popup: Page) {
  await popup.getByText('Wie ben je?').waitFor();
  const query = new URL(popup.url()).searchParams;
  // The state goes back as it was received, because an OAuth client uses it to match the answer to
  // its own request.
  const answer = new URLSearchParams({ error: 'access_denied', state: query.get('state')! });
  // Listening starts before the address changes, as the popup may close as soon as the app has its
  // answer.
  const closing = popup.waitForEvent('close');
  await popup.evaluate(address => location.assign(address), `${query.get('redirect_uri')}?${answer}`);
  await closing;
}

test('the nurse can go on after a sign-in that she closed, that failed, or that she left before the PIN', async () => {
  const { page, errors } = await openPhone();
  await chooseReader(page);
  const failure = page.getByText('Aanmelden is niet gelukt');
  for (const leave of [(popup: Page) => popup.close(), cancel]) {
    const opening = page.waitForEvent('popup');
    await press(page, 'Aanmelden');
    await leave(await opening);
    // An enabled button shows that the app has noticed the end of the attempt. Only then does a
    // count of zero failures mean something.
    await page.getByRole('button', { name: 'Aanmelden', exact: true, disabled: false }).waitFor();
    expect(await failure.count()).toBe(0);
  }

  await server.disturb({ path: '/oauth/token', status: 500 });
  const nextOpening = page.waitForEvent('popup');
  await press(page, 'Aanmelden');
  await (await nextOpening).getByRole('button', { name: /Marijke Verhelst/ }).click();
  await failure.waitFor();

  await signIn(page);
  // The reload drops her between the sign-in and the PIN. One press must then lead to the PIN
  // again, without choosing a nurse anew.
  await page.reload();
  await press(page, 'Aanmelden');
  await page.getByText('Geef je nieuwe pincode in').waitFor();
  expect(errors).toEqual([]);
});

test('who may not use the app is told so, and can sign in as somebody else', async () => {
  const { page, errors } = await openPhone();
  await chooseReader(page);
  await signIn(page, /Greet/);
  // The PIN is entered twice before the refusal appears. After "Ok", signIn must work again, now
  // for the default nurse.
  await enterPin(page);
  await enterPin(page);
  await page.getByRole('alertdialog').getByText('Je hebt geen toegang tot deze app').waitFor();
  await press(page, 'Ok');
  await signIn(page);
  expect(errors).toEqual([]);
});
