/*
 * Checks how a patient's informed consent and therapeutic links with eHealth and the hubs are
 * registered and revoked from the app. Tests reach the forms through the privacy icon of the
 * patient, or by opening a visit as if a card had just been read. They compare three things: the
 * status that the section shows, the body that is sent, and the writes that the server recorded as
 * successful. The fake card reader and the faults on the server provide the wrong cards and the
 * refusals.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { goOffline } from './support/connection.ts';
import { cardReader } from './support/cardReader.ts';
import { findCard } from './support/findCard.ts';
import { press, startDay } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
const { WOUTERS } = namedPatients(new Clock());
const CARD = findCard('Wouters').cardNumber!;

const section = (page: Page, name: string) => page.getByTestId(`privacy.${name}.section`);
/**
 * The match is exact because a loose one ignores case and accepts parts of a text, so "Aanwezig"
 * would also be found in "Niet aanwezig".
 */
const says = (page: Page, name: string, words: string) =>
  section(page, name).getByText(words, { exact: true }).waitFor();
const button = (page: Page, name: string) => page.getByTestId(`privacy.${name}Button`);
/**
 * Registering and revoking both pass through this step before their form can be confirmed.
 */
const approve = async (page: Page) => {
  await press(page, 'Doorgaan');
  await page.getByRole('switch').click();
};
/** The successful writes about consents and therapeutic links. */
const readChanges = async () =>
  (await server.readLedger()).flatMap(({ path }) => /(?:ehealth|hubs)-.*$/.exec(path)?.[0] ?? []);
/** The body of the next request to this path. */
const nextBody = async (page: Page, path: string) =>
  (await page.waitForRequest(request => request.url().endsWith(path))).postDataJSON() as unknown;

async function openPrivacy(page: Page) {
  await startDay(page);
  await page.getByText('Wouters Firmin').first().click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await page.getByTestId('privacy.icon').click();
}

test("a consent takes the patient's card, not the nurse's, and a refusal changes nothing", async () => {
  const { page, errors } = await openPhone();
  await openPrivacy(page);
  await says(page, 'informedConsent', 'Ingetrokken');
  await button(page, 'informedConsent.register').click();
  await approve(page);
  const confirm = page.getByTestId('informedConsent.confirm');
  // Without a card number there is nothing to confirm yet.
  expect(await confirm.isDisabled()).toBe(true);
  // The nurse's own card is read but refused, and its number must not end up in the field.
  await cardReader(page, 'insert', 'MVE');
  await page.getByRole('alert').getByText('komt niet overeen').first().waitFor();
  const field = page.getByTestId('informedConsent.cardNumber');
  expect(await field.inputValue()).toBe('');
  await cardReader(page, 'insert', 'Wouters');
  await expect.poll(() => field.inputValue()).toBe(CARD);

  const body = { message: 'Kaart onbekend.', uniqueId: '', code: '' };
  // The message in this body is what the nurse should get to see, instead of a general one.
  await server.disturb({ path: 'ehealth-consent/create', status: 400, body });
  await confirm.click();
  // An earlier alert may still be on the screen, so the last one is taken.
  await page.getByRole('alert').getByText('Kaart onbekend.').last().waitFor();
  await says(page, 'informedConsent', 'Ingetrokken');

  // The card number is still filled in.
  await button(page, 'informedConsent.register').click();
  await approve(page);
  expect(await field.inputValue()).toBe(CARD);
  await page.getByTestId('informedConsent.eid').click();
  // The wait starts before the click and is awaited after it. Started later, it could miss the
  // request.
  const sent = nextBody(page, 'ehealth-consent/create');
  await confirm.click();
  // `toEqual` also fails on extra fields, so the card number is all that is sent.
  expect(await sent).toEqual({ supportCardNumber: CARD });
  await says(page, 'informedConsent', 'Aanwezig');
  // `readChanges` cuts each path down to the part from "ehealth-" or "hubs-" and drops the other
  // writes. The refused attempt is absent, since the ledger holds successful writes.
  expect(await readChanges()).toEqual(['ehealth-consent/create']);
  expect(errors).toEqual([]);
});

test('links are registered and revoked, and one that could not be loaded is not called absent', async () => {
  // Set before the phone opens, so that the first reading already fails, and repeated often enough
  // to outlast retries.
  await server.disturb({ path: 'hubs-therapeutic-link', status: 500, times: 100 });
  const { page, errors } = await openPhone();
  await openPrivacy(page);
  await says(page, 'eHealth', 'Niet aanwezig');
  await says(page, 'hubs', 'Onbekend');
  await button(page, 'eHealth.register').click();
  await approve(page);
  await page.getByText('Kaartnummer of ISI+*', { exact: true }).waitFor();
  // Behind another tab, the form reads no card.
  await page.getByRole('tab', { name: 'Menu' }).click();
  // This card belongs to another patient, so reading it would raise the alert that the cards don't
  // match.
  await cardReader(page, 'insert', 'Goossens');
  // The absence of an alert can't be waited for, so the app gets a second in which it could have
  // appeared.
  await page.waitForTimeout(1000);
  expect(await page.getByText('komt niet overeen').count()).toBe(0);
  // The reader has to be empty before the form is shown again, or the form could still read the
  // wrong card.
  await cardReader(page, 'remove');
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await page.getByTestId('therapeuticRelation.cardNumber').fill(CARD);
  // The double click must lead to one registration, which the ledger confirms further on.
  await page.getByTestId('therapeuticRelation.confirm').dblclick();
  await says(page, 'eHealth', 'Aanwezig');
  await button(page, 'eHealth.revoke').click();
  await approve(page);
  const sent = nextBody(page, 'ehealth-therapeutic-link/revoke');
  // No card number was filled in for revoking, and the request then carries the reason NO_CARD.
  await page.getByTestId('therapeuticRelation.confirm').click();
  expect(await sent).toEqual({ supportCardNumber: '', reason: 'NO_CARD' });
  await says(page, 'eHealth', 'Niet aanwezig');
  expect(await readChanges()).toEqual(['ehealth-therapeutic-link/create', 'ehealth-therapeutic-link/revoke']);

  await button(page, 'eHealth.register').click();
  await approve(page);
  await page.getByTestId('therapeuticRelation.cardNumber').fill(CARD);
  // The connection goes after the number is filled in, to show that the failed attempt leaves it
  // in the field.
  await goOffline(page);
  await page.getByTestId('therapeuticRelation.confirm').click();
  await page.getByRole('alert').getByText('Deze functie werkt niet offline').waitFor();
  expect(await page.getByTestId('therapeuticRelation.cardNumber').inputValue()).toBe(CARD);
  expect(errors).toEqual([]);
});

test("a card read at a visit asks for the missing consent, and registers each of the nurse's links once", async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().click();
  await page.getByRole('tab', { name: /^Bezoek/, selected: true }).waitFor();
  const body = { message: 'Hub gesloten.', uniqueId: '', code: '' };
  await server.disturb({ path: 'hubs-therapeutic-link/create', status: 400, body });
  // These parameters stand for a card read today with the patient's own number, so the app can
  // start on the consent and the links without a card reader.
  await openScreen(page, 'VisitDetail', {
    visitResourceId: seedVisitId(0, '11:15', WOUTERS),
    identityValidation: {
      type: 'CHIP',
      documentType: 'EID_CARD',
      ssin: WOUTERS.ssin,
      documentSerialNumber: CARD,
      dateElectronicReadout: `${new Clock().today()}T10:00:00`,
    },
  });
  await approve(page);
  await page.getByTestId('informedConsent.cardNumber').fill(CARD);
  await page.getByTestId('informedConsent.confirm').click();
  await page.getByRole('alert').getByText('Hub gesloten.').last().waitFor();
  // The hub would accept it now, but the app tries only once for each reading of a card.
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await page.getByText('0400 00 10 09').waitFor();
  // The hub's link is missing because its one attempt was refused. A second attempt would have
  // succeeded and shown up here.
  await expect.poll(readChanges).toEqual(['ehealth-consent/create', 'ehealth-therapeutic-link/create']);
  expect(errors).toEqual([]);
});
