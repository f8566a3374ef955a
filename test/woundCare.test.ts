/*
 * Fills in the wound form in the browser and then asks the server what was stored. The form is
 * opened directly with `openScreen`, from within a visit of the patient, and `fillIn` enters the
 * values that `CREATED` expects back. The tests break the saving at different moments: offline,
 * refused, stored without an answer, locked, or overtaken by someone else. In each case the wound
 * must end up stored once, or the typed text must stay in the form.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Patient } from '#/foundation/records/Patient.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import type { WoundCondition } from '#/foundation/records/WoundCondition.ts';
import { Clock } from '../server/Clock.ts';
import { LEMAIRE_WOUND, WOUND_PLANS } from '../server/seed/carePlanIds.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { cutConnection, goOffline, restoreConnection } from './support/connection.ts';
import { goBack, openVisit, startDay, unlock, waitForLock, waitForMessage } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

const getPatient = (name: 'DECLERCQ' | 'LEMAIRE') => namedPatients(new Clock())[name];
const save = (page: Page) => page.getByTestId('form.save').last().click();
/**
 * Looks for the button to leave the document, not merely to be hidden, so a form that stays open
 * behind another screen doesn't count as closed.
 */
const untilClosed = (page: Page) => page.getByTestId('form.save').waitFor({ state: 'detached' });
/**
 * Matches the start of the name, as the chosen value may follow the label.
 */
const field = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
const description = (page: Page) => page.getByRole('textbox', { name: 'Omschrijving' });
const search = (page: Page) => page.getByRole('searchbox').last();
const refusal = (text: string) => ({ uniqueId: '1', code: 'REFUSED', message: text });

/**
 * Without a `woundCondition` the form adds a wound to the care plan; with one it changes that
 * wound.
 */
async function openForm({ lastName, resourceId }: Patient, carePlanId: string, woundCondition?: WoundCondition) {
  const phone = await openPhone();
  const { page } = phone;
  // `waitForLock` needs a clock that was installed before the page was loaded.
  await page.clock.install();
  // The second load starts the page with the installed clock, and the day is started only after
  // it.
  await page.reload();
  await startDay(page);
  await openVisit(page, lastName!);
  await openScreen(page, 'WoundCareForm', { patientResourceId: resourceId, carePlanId, woundCondition });
  await page.getByText('Wondzorgdossier').waitFor();
  return phone;
}

async function fillIn(page: Page) {
  await field(page, 'Type wonde').click();
  // No result is picked: going back keeps the typed text as the type of the wound. The place below
  // is picked from the results instead.
  await search(page).fill('Kattenbeet');
  await goBack(page);
  await field(page, 'Plaats van de wonde').click();
  await search(page).fill('knie');
  await page.getByText('Linker knie').click();
  await description(page).fill('Klein maar diep');
}

const read = async <Body>(path: string) => (await TestClient.signIn(server.url)).read<Body>(path);

/** Returns the created wound. Fails when there isn't exactly one. */
async function findCreatedWound(): Promise<WoundCondition> {
  // Reads the ledger once, without waiting, so a caller must first be sure that the wound has
  // arrived.
  const created = (await server.readLedger()).filter(
    ({ method, path }) => method === 'POST' && path.endsWith('/woundCondition'),
  );
  expect(created).toHaveLength(1);
  const { woundConditions } = await read<{ woundConditions: WoundCondition[] }>(
    `/api/patient/${getPatient('DECLERCQ').resourceId}/carePlan/${WOUND_PLANS.DECLERCQ}`,
  );
  // The care plan is checked besides the ledger, since a wound could be there twice after a single
  // logged request.
  expect(woundConditions).toHaveLength(1);
  return woundConditions[0]!;
}

/**
 * `fillIn` enters the first three; the status is added without the nurse choosing it.
 */
const CREATED = {
  identification: { codeText: 'Kattenbeet' },
  location: { codeText: 'Linker knie' },
  note: 'Klein maar diep',
  clinicalStatus: 'ACTIVE',
};

test('a wound added offline is on the server once after a restart, and the act of the visit refers to it', async () => {
  const { page, errors } = await openForm(getPatient('DECLERCQ'), WOUND_PLANS.DECLERCQ);
  // An unchanged form closes without asking.
  await goBack(page);
  await untilClosed(page);
  const patientResourceId = getPatient('DECLERCQ').resourceId;
  await openScreen(page, 'WoundCareForm', { patientResourceId, carePlanId: WOUND_PLANS.DECLERCQ });
  await cutConnection(page);
  await save(page);
  // The second such message is awaited, so both the type and the place must be reported as
  // missing.
  await page.getByText('Dit is een verplicht veld').nth(1).waitFor();
  await field(page, 'Type wonde').click();
  // Twelve times 22 characters makes 264, just over the limit of 255.
  await search(page).fill('Een beet van een kat. '.repeat(12));
  await goBack(page);
  await page.getByRole('alert').getByText(/255/).waitFor();
  await fillIn(page);
  await save(page);
  await untilClosed(page);

  // Reloads before the connection is back, so the wound has to survive on the phone until it can
  // be sent.
  await page.reload();
  await restoreConnection(page);
  await unlock(page);
  await expect
    .poll(async () => (await server.readLedger()).some(({ path }) => path.endsWith('/woundCondition')))
    .toBe(true);
  const wound = await findCreatedWound();
  // The form was left without a date, and the wound then gets today's.
  expect(wound).toMatchObject({ ...CREATED, onsetDate: new Clock().today() });
  const visit = await read<Visit>(`/api/visit/${seedVisitId(0, '10:30', getPatient('DECLERCQ'))}`);
  expect(visit.interventions).toContainEqual(expect.objectContaining({ woundConditionResourceId: wound.resourceId }));
  expect(errors).toEqual([]);
});

test('a wound is stored once although the answer is lost, and a refused one stays in the form', async () => {
  const { page, errors } = await openForm(getPatient('DECLERCQ'), WOUND_PLANS.DECLERCQ);
  await fillIn(page);
  // The pattern ends in `$`, so requests for a single wound, whose path continues with an id, are
  // not affected.
  await server.disturb({ path: '/woundCondition$', status: 403, body: refusal('Geen toegang') });
  await save(page);
  await waitForMessage(page, 'Geen toegang');
  expect(await description(page).inputValue()).toBe('Klein maar diep');

  // With `acts` the server does store the wound but answers 504, so the app can't know whether it
  // succeeded. Sending it again must not make a second one.
  await server.disturb({ path: '/woundCondition$', acts: true, status: 504 });
  await save(page);
  await untilClosed(page);
  // Waits until the app no longer takes itself to be offline, and only then counts the wounds.
  await expect.poll(() => page.getByText('Je bent offline').filter({ visible: true }).count()).toBe(0);
  expect(await findCreatedWound()).toMatchObject(CREATED);
  expect(errors).toEqual([]);
});

test('the form of a wound is closed after the PIN when the wound was stored while the app was locked', async () => {
  const { page } = await openForm(getPatient('DECLERCQ'), WOUND_PLANS.DECLERCQ);
  await fillIn(page);
  await server.disturb({ path: '/woundCondition$', hold: true });
  await save(page);
  // The save must have reached the server before the app locks; otherwise the test would lock a
  // form that is still unsent.
  await server.untilHit();
  await waitForLock(page);
  await server.endFaults();
  await unlock(page);
  await untilClosed(page);
  expect(await findCreatedWound()).toMatchObject(CREATED);
});

test('opening the lists of a wound changes nothing in them, and the typed text stays until it is saved', async () => {
  const { resourceId } = getPatient('LEMAIRE');
  const path = `/api/patient/${resourceId}/woundCondition/${LEMAIRE_WOUND}`;
  const before = await read<WoundCondition>(path);
  const { page, errors } = await openForm(getPatient('LEMAIRE'), WOUND_PLANS.LEMAIRE, before);
  // Each list is opened and left without typing. The comparison with `before` at the end shows
  // whether that has cleared or replaced a choice.
  for (const name of ['Oorzaak', 'Type wonde', 'Plaats']) {
    await field(page, name).click();
    await search(page).waitFor();
    await goBack(page);
  }
  await description(page).fill('Bijna dicht');

  const client = await TestClient.signIn(server.url);
  const registrationDate = `${before.registrationDate}T08:30:00`;
  // Someone else changes the wound after the form was opened, so the nurse's save rests on an
  // outdated version.
  await client.change(path, { registrationDate });
  // Asks for a GET, since other requests may use the same path. The app reads the wound anew after
  // the refusal.
  const reading = page.waitForResponse(
    response => response.request().method() === 'GET' && response.url().endsWith(path),
  );
  await save(page);
  await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
  // The new version must have arrived before the connection goes, as the last save builds on it.
  await reading;
  await goOffline(page);
  // A change of an existing wound is refused offline, whereas a new wound is kept and sent later.
  await save(page);
  await waitForMessage(page, 'Deze functie werkt niet offline');
  expect(await description(page).inputValue()).toBe('Bijna dicht');

  await restoreConnection(page);
  await page.getByText('Je bent offline').filter({ visible: true }).waitFor({ state: 'detached' });
  await save(page);
  await untilClosed(page);
  const { identification, location, cause } = before;
  // Both changes survive: the other person's registration date and the nurse's note. The exact
  // version shows that the failed attempts left no change of their own.
  expect(await read(path)).toMatchObject({
    identification,
    location,
    cause,
    registrationDate,
    note: 'Bijna dicht',
    version: 3,
  });
  expect(errors).toEqual([]);
});
