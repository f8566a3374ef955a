/*
 * Shows codes to the app through a fake camera and checks which proof of identity ends up with the
 * saved visit. camera.holdCode sets what the camera sees, so it comes before the press that starts
 * the scan. openVisit brings the app to the choice of how to identify the patient, and findProof
 * reads the result back from the server instead of trusting the screen. The cases cover a wrong
 * code, a code without the whole card number, another person's card and a visit of an earlier day.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { setupCamera } from './support/fakeCamera.ts';
import { findCard } from './support/findCard.ts';
import { isInView, press, startDay } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

/**
 * The camera has to exist first, since the browser that setupApp prepares needs its arguments.
 */
const camera = setupCamera();
const { server, openPhone } = setupApp(camera.chromiumArgs);

const foreigner = findCard('Benhaddou');
const belgian = findCard('Wouters');

/** The QR code of a foreigner's card lacks the first letter of the card number. */
const foreignerQrCode = ['1', foreigner.ssin, foreigner.cardNumber!.slice(1), '20491231', '20240101'].join(';');
/** The barcode of an eID card lacks the first three digits of the card number. */
const eidBarcode = belgian.ssin + belgian.cardNumber!.slice(3);

/**
 * Ticks the first act before going to the identification, so that the visit can be executed once
 * the proof is there.
 */
async function openVisit(page: Page, patient: string) {
  await page.getByText(patient).first().click();
  await page
    .getByLabel(/^Uitgevoerd: /)
    .first()
    .click();
  await press(page, 'Lees kaart in');
}

/** Returns the identity check of the saved visit, as the server has it. */
async function findProof(path = '/execute') {
  // A client separate from the app's page, so the answer is what the server has stored.
  const client = await TestClient.signIn(server.url);
  // Takes the first ledger entry that fits both ends of the path. As long as there is none, the
  // function returns undefined, and the polling tests try again.
  const saved = (await server.readLedger()).find(
    entry => entry.path.startsWith('/api/visit/') && entry.path.endsWith(path),
  );
  // The visit is read at its own address: /api/visit/17/execute becomes /api/visit/17. A path that
  // ends in the visit's id has nothing to strip.
  return saved && (await client.read<Visit>(saved.path.replace('/execute', ''))).identityValidation;
}

test("a foreigner's card proves who he is by its QR code, at the second try", async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openVisit(page, 'Benhaddou Driss');
  await page.getByRole('checkbox', { name: 'Vreemdelingenkaart' }).click();

  await camera.holdCode('QRCode', 'https://example.org');
  await press(page, 'QR-code');
  await page.getByRole('alert').filter({ hasText: 'niet geldig voor het gekozen documenttype' }).waitFor();
  // The code is exchanged before the scanner is opened again, so that the second try can't read
  // the first code.
  await camera.holdCode('QRCode', foreignerQrCode);
  await press(page, 'Terug');
  await press(page, 'QR-code');

  // The whole number has to appear although the code lacks its first letter: from B1234567, the
  // code holds only 1234567.
  await page.getByText(foreigner.cardNumber!).waitFor();
  await press(page, 'Doorgaan');
  await page.getByText('Code gescand').waitFor();
  await press(page, 'Bezoek uitvoeren');
  // The press doesn't wait for the server, hence the polling. Fields of the proof that aren't
  // listed here are not compared.
  await expect
    .poll(() => findProof())
    .toMatchObject({
      type: 'QR_CODE',
      documentType: 'FOREIGNER_CARD',
      ssin: foreigner.ssin,
      documentSerialNumber: foreigner.cardNumber,
    });
  expect(errors).toEqual([]);
});

test('the barcode of an eID card proves the identity once the nurse has added the missing digits', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openVisit(page, 'Wouters Firmin');
  await camera.holdCode('Code128', eidBarcode);
  await press(page, 'Barcode');

  const prefix = page.getByRole('combobox', { name: 'Prefix kaartnummer' });
  const goOn = page.getByRole('button', { name: 'Doorgaan' });
  await prefix.waitFor();
  expect(await goOn.isDisabled()).toBe(true);
  // This prefix can be chosen, but doesn't fit the digits that were read, so going on must give an
  // alert. With 592, the number is that of the card again.
  await prefix.selectOption('590');
  await goOn.click();
  await page.getByRole('alert').filter({ hasText: 'kaartnummer' }).waitFor();
  await prefix.selectOption('592');
  await goOn.click();
  await press(page, 'Bezoek uitvoeren');
  await expect
    .poll(() => findProof())
    .toMatchObject({
      type: 'BARCODE',
      documentType: 'EID_CARD',
      ssin: belgian.ssin,
      documentSerialNumber: belgian.cardNumber,
    });
  expect(errors).toEqual([]);
});

test("somebody else's card leaves the visit without a proof", async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await openVisit(page, 'Wouters Firmin');
  // The chosen document type fits the code, which leaves the person as the only mismatch.
  await page.getByRole('checkbox', { name: 'Vreemdelingenkaart' }).click();
  await camera.holdCode('QRCode', foreignerQrCode);
  await press(page, 'QR-code');
  await press(page, 'Doorgaan');
  await page.getByRole('alert').filter({ hasText: 'komt niet overeen' }).waitFor();
  // The count below is taken at once and doesn't retry. Waiting for this button first makes sure
  // that the app is back at the visit.
  await page.getByRole('button', { name: 'Lees kaart in' }).waitFor();
  expect(await page.getByText('Code gescand').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('on a later day a scan needs a reason, and a number that the code lacks is typed in', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  // Builds the patient from the seed code to get his ssin for the barcode and to work out the id
  // of his visit.
  const { JOZEF_PEETERS: patient } = namedPatients(new Clock());
  await press(page, 'Vorige');
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).click();
  await page.getByText('Peeters Jozef').first().click();
  await page.getByText('Geen kaartlezing uitgevoerd').click();
  await page.getByRole('combobox', { name: 'Kaarttype' }).selectOption('FOREIGNER_CARD');
  // The code holds only the ssin, so the card number has to come from the keyboard.
  await camera.holdCode('PDF417', patient.ssin!);
  await press(page, 'Barcode');

  const goOn = page.getByRole('button', { name: 'Doorgaan' });
  const cardNumber = page.getByRole('textbox', { name: 'Kaartnummer' });
  // On a screen this low, the message about the unfinished number must still be in view while she
  // types.
  await page.setViewportSize({ width: 360, height: 560 });
  await cardNumber.pressSequentially('B1');
  await expect.poll(() => isInView(page.getByText('Ongeldig kaartnummer'))).toBe(true);
  await cardNumber.fill(foreigner.cardNumber!);
  // A valid number isn't enough: the button stays disabled until a reason has been chosen.
  expect(await goOn.isDisabled()).toBe(true);
  await page.getByRole('radio', { name: /vergeten/ }).click();
  await goOn.click();
  await page.getByText('Manuele ingave').waitFor();
  await press(page, 'Bewaren');
  // This visit is saved by "Bewaren" and not executed, so the ledger is searched for its id: the
  // visit of 07:30 on the day before. The type is MANUAL, even though the ssin was scanned.
  await expect
    .poll(() => findProof(seedVisitId(-1, '07:30', patient)))
    .toMatchObject({
      type: 'MANUAL',
      documentType: 'FOREIGNER_CARD',
      ssin: patient.ssin,
      documentSerialNumber: foreigner.cardNumber,
      reasonManualInput: 'READ_FORGOTTEN',
    });
  expect(errors).toEqual([]);
});
