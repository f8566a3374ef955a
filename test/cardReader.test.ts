/*
 * Puts identity cards into a simulated reader and checks which patient the app opens, changes or
 * refuses. `cardReader` inserts and removes cards, slows the reader down or turns it off, which
 * lets a test swap a card or lock the app in the middle of a reading. The tests first wait for the
 * day's visits, because a card on the worklist is matched with them. Whether an identity was
 * proved is checked on the screen and, where something is sent, in the writes that reached the
 * server.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { TestClient } from '../server/TestClient.ts';
import { cardReader } from './support/cardReader.ts';
import { findCard } from './support/findCard.ts';
import { press, startDay, unlock, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
const GOOSSENS = findCard('Goossens');
const CONNECTED = 'Kaartlezer verbonden. Steek de kaart in.';
const PROVED = 'Chip ingelezen';

/** Signs in, and waits until today's visits are stored. */
async function begin(page: Page) {
  await startDay(page);
  await page.getByText('Goossens Maria').first().waitFor();
}
/**
 * Resolves once the patient's name is in the heading and fails after a timeout; it doesn't answer
 * with a boolean.
 */
const isOpen = (page: Page, patient: string) =>
  page.getByTestId('patientInformationFullName').getByText(patient).waitFor();
const reading = (page: Page) => page.getByTestId('eid.loadingModal');

test("a card on the worklist opens its patient's visit, whose identity is proved for good", async () => {
  const { page, errors } = await openPhone();
  await begin(page);
  await page.getByRole('button', { name: CONNECTED }).waitFor();
  await cardReader(page, 'insert', 'Goossens');
  await isOpen(page, 'Goossens Maria');
  await page.getByText(PROVED).waitFor();
  await page.getByRole('checkbox', { name: /^Uitgevoerd: / }).click();
  await press(page, 'Bezoek uitvoeren');
  // Refuses to merge with this morning's visit.
  await press(page, 'Nee');
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).waitFor();

  // The proof has to be stored with the visit, so the test takes the path of the single execution
  // from the ledger and reads that visit back.
  const executed = (await server.readLedger()).filter(({ path }) => path.endsWith('/execute'));
  expect(executed).toHaveLength(1);
  const client = await TestClient.signIn(server.url);
  expect(await client.read(executed[0]!.path.replace('/execute', ''))).toMatchObject({
    patient: { lastName: 'Goossens' },
    identityValidation: { type: 'CHIP', ssin: GOOSSENS.ssin, documentSerialNumber: GOOSSENS.cardNumber },
  });
  expect(errors).toEqual([]);
});

test("at a visit only its own patient's card counts", async () => {
  const { page, errors } = await openPhone();
  await begin(page);
  await page.getByText('Goossens Maria').first().click();
  await isOpen(page, 'Goossens Maria');
  await cardReader(page, 'insert', 'Wouters');
  await waitForMessage(page, /komt niet overeen .+ Dit is de kaart van Firmin Wouters\.$/);
  await isOpen(page, 'Goossens Maria');
  // The message has been seen by now, so the wrong card has been dealt with and this count is not
  // taken too early.
  expect(await page.getByText(PROVED).count()).toBe(0);
  await press(page, 'Lees kaart in');
  await cardReader(page, 'insert', 'Goossens');
  await page.getByText(PROVED).waitFor();
  // The card must not open the visit a second time.
  expect(await page.getByTestId('patientInformationFullName').count()).toBe(1);
  expect(errors).toEqual([]);
});

test('a card that is swapped too early is read after the former, whose visit is open by then', async () => {
  const { page, errors } = await openPhone();
  await begin(page);
  // Otherwise, a form that reads no card may open over the visit first.
  await server.disturb({ path: '/ehealth-', hold: true, times: 9 });
  // The delay keeps the first card busy for two seconds, during which the second one goes in.
  await server.disturb({ method: 'PUT', path: '/patient/', delay: 2000 });
  await cardReader(page, 'insert', 'Wouters');
  // The swap waits until the request for the first card has arrived; sooner, that card might not
  // have been read at all.
  await server.untilHit();
  await cardReader(page, 'insert', 'Goossens');
  await waitForMessage(page, /komt niet overeen/);
  await page.getByText('Wouters Firmin').last().waitFor();
  // The second card is refused at the open visit, so it may not bring up its own patient either.
  expect(await page.getByText('Goossens Maria').filter({ visible: true }).count()).toBe(0);
  expect(errors).toEqual([]);
});

test("a question about one card doesn't give the patient the number of the next", async () => {
  const { page, errors } = await openPhone();
  await begin(page);
  await page.getByText('Desmet Roger').first().click();
  await isOpen(page, 'Desmet Roger');
  await cardReader(page, 'insert', 'Desmet');
  await page.getByText('Patiënt bijwerken').waitFor();
  // With the reader off, the cards change places while the question about the first one is still
  // open.
  await cardReader(page, 'turn', 'off');
  await cardReader(page, 'insert', 'Wouters');
  await page.waitForTimeout(300);
  await cardReader(page, 'turn', 'on');
  await waitForMessage(page, /komt niet overeen/);
  // This answers the question about the first card while the second one is in the reader.
  await press(page, 'Ok');
  await waitForMessage(page, /kaart van uw patiënt/);
  expect(await page.getByText(PROVED).count()).toBe(0);
  // No PUT at all may have been sent, or the patient could have received the number of someone
  // else's card.
  expect((await server.readLedger()).filter(({ method }) => method === 'PUT')).toEqual([]);

  // With the right card back in the reader, the same answer is accepted and the app goes on to the
  // consent.
  await cardReader(page, 'insert', 'Desmet');
  await press(page, 'Ok');
  await page.getByText('Geïnformeerde toestemming').waitFor();
  expect(errors).toEqual([]);
});

test('a card that comes out too early is read once it is back', async () => {
  const { page, errors } = await openPhone();
  await begin(page);
  // A minute is long enough to take the card out in the middle of the reading; the delay is
  // shortened before the card goes back in.
  await cardReader(page, 'slow', 60_000);
  await cardReader(page, 'insert', 'Goossens');
  await reading(page).waitFor();
  await cardReader(page, 'remove');
  await page.getByText(CONNECTED).waitFor();
  await cardReader(page, 'slow', 50);
  await cardReader(page, 'insert', 'Goossens');
  await isOpen(page, 'Goossens Maria');
  await page.getByText(PROVED).waitFor();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  expect(errors).toEqual([]);
});

test('a card that is read while the app locks shows nobody', async () => {
  const { page, errors } = await openPhone();
  await page.clock.install();
  // The app has to start again under the installed clock, so that its timers follow the jumps
  // below.
  await page.reload();
  await begin(page);
  // The reader answers only after the app has locked itself.
  await cardReader(page, 'slow', 20 * 60_000);
  await cardReader(page, 'insert', 'Goossens');
  await reading(page).waitFor();
  // The reader needs 20 minutes. After 16 the app is locked and the reading still runs; 10 more
  // make 26, so the answer falls due behind the lock.
  await page.clock.fastForward('16:00');
  await page.getByRole('button', { name: 'Welkom terug' }).waitFor();
  await reading(page).waitFor({ state: 'detached' });
  await page.clock.fastForward('10:00');
  // Lets two more seconds pass step by step, so that timers set by the late answer run too.
  await page.clock.runFor('00:02');
  expect(await page.getByText('Goossens').filter({ visible: true }).count()).toBe(0);
  await unlock(page);
  await page.getByRole('tab', { name: 'Werklijst' }).waitFor();
  // The card may not open its patient after the unlocking either.
  expect(await page.getByTestId('patientInformationFullName').count()).toBe(0);
  expect(errors).toEqual([]);
});

test("a patient's photo comes from her own card", async () => {
  const { page, errors } = await openPhone();
  await begin(page);
  await page.getByText('Wouters Firmin').first().click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await page.getByTestId('patientDetailInfoCard.edit').click();
  const takePhoto = async () => {
    await page.getByTestId('mediaPicker').click();
    await page.getByTestId('mediaPickerEidOption').click();
  };
  await cardReader(page, 'insert', 'Goossens');
  await takePhoto();
  await page.getByRole('alert').getByText('komt niet overeen').first().waitFor();
  await cardReader(page, 'remove');
  // The button is back once the app has noticed that the card is out, and its disappearance below
  // shows that the next card is in.
  await page.getByRole('button', { name: CONNECTED }).last().waitFor();
  await cardReader(page, 'insert', 'Wouters');
  await page.getByRole('button', { name: CONNECTED }).last().waitFor({ state: 'detached' });
  await cardReader(page, 'slow', 1000);
  await takePhoto();
  await page.getByTestId('form.save').last().click();
  // The photo may arrive after the save, hence the poll. Exactly one means that the refused card
  // has sent none.
  await expect
    .poll(async () => (await server.readLedger()).filter(({ path }) => path.endsWith('/photo')).length)
    .toBe(1);
  expect(errors).toEqual([]);
});
