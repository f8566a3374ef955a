/*
 * Tests how visits are planned, changed, merged and executed, and how a patient's domicile is
 * edited, from the screen to what the server stores. The helpers fill in the visit form, and
 * listChanges reduces the ledger to the sequence of visit requests, so that a test can compare it
 * as a whole. Tests that start in the middle of a flow open the form directly with openScreen,
 * after waiting for the worklist to appear. What was saved is then read back through TestClient,
 * which also plays the part of someone else who changes the patient in the meantime.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Observation } from '#/foundation/records/Observation.ts';
import type { Patient } from '#/foundation/records/Patient.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import type { Routes } from '#/core/navigation/routes.ts';
import { Clock } from '../server/Clock.ts';
import { CLAES_WOUNDS } from '../server/seed/carePlanIds.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  addData,
  enterValue,
  executeVisit,
  goBack,
  identifyWithoutCard,
  isInView,
  press,
  startDay,
  unlock,
} from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
const { CLAES, GOOSSENS, MAES, WOUTERS } = namedPatients(new Clock());

/**
 * Returns only when the form shows the location that it worked out, so a caller doesn't fill in a
 * form that is still loading. "attached" is enough, since the text need not be visible for that.
 */
const planFor = async (page: Page, params: Routes['CreateVisitForm']) => {
  await page.getByText('Wouters Firmin').first().waitFor();
  await openScreen(page, 'WorkListStackNavigator', { screen: 'CreateVisitForm', params });
  await page.getByText('Automatisch (Domicilie)').first().waitFor({ state: 'attached' });
};
const save = (page: Page) => page.getByTestId('form.save').click();
const setTime = (page: Page, time: string) => page.getByLabel('Tijdstip').fill(time);

/** Adds acts to the open form, by the texts of their rows. */
async function addActs(page: Page, ...acts: (string | RegExp)[]) {
  // At its lower edge, which the icon below it must leave to it.
  await page.getByRole('button', { name: 'Interventies toevoegen' }).click({ position: { x: 24, y: 41 } });
  for (const act of acts) {
    // last() takes the latest match, because the same text may occur more than once in the page.
    // The exact option applies to strings and has no effect on a regular expression.
    await page.getByText(act, { exact: true }).last().click();
  }
  await press(page, 'Bevestigen');
}

/**
 * flatMap filters and converts in one pass: rows for other paths become an empty list and vanish.
 * A 36-character identifier is replaced, so an execution reads "POST /api/visit/ID/execute"
 * whichever visit it was, while "/api/visit/merge" stays as it is.
 */
const listChanges = async () =>
  (await server.readLedger()).flatMap(({ method, path }) =>
    path.startsWith('/api/visit') ? [`${method} ${path.replace(/[\da-f-]{36}/, 'ID')}`] : [],
  );

// The same steps run with and without a connection, and the checks at the end are the same for
// both. What the server receives may not depend on when the nurse was online.
test.each(['with', 'without'])('a visit is planned, changed and executed %s a connection', async connection => {
  const { page, errors } = await openPhone();
  await startDay(page);
  // The worklist has to be there before the connection goes, since the offline run depends on what
  // was loaded until then.
  await page.getByText('Wouters Firmin').first().waitFor();
  if (connection === 'without') {
    await goOffline(page);
  }

  await page.getByRole('tab', { name: 'Meer' }).click();
  await press(page, 'Nieuw bezoek');
  await page.getByRole('searchbox').fill('wouters');
  await page.getByRole('button', { name: /^Wouters Firmin/ }).click();
  await setTime(page, '20:15');
  await save(page);
  const message = page.getByTestId('interventionsOptionField.interventionsinputField.errorLabel');
  // Saving without any act is refused. The message must also be scrolled into view, or the nurse
  // would see nothing happen.
  await expect.poll(() => isInView(message)).toBe(true);
  await addActs(page, 'Toilet', 'Bloedsuiker meten');
  await save(page);
  await page.getByText('Bezoek aangemaakt').waitFor();
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  if (connection === 'without') {
    // The reload clears the memory of the page while it is offline, so the new visit can only come
    // back from what the device stored.
    await page.reload();
    await unlock(page);
  }

  await page.getByText('20:15', { exact: true }).click();
  await page.getByTestId('visitForm.moreActionsButton').click();
  await page.getByTestId('moreActions.edit').click();
  await setTime(page, '20:45');
  await page.getByRole('button', { name: 'Interventie verwijderen: Toilet' }).click();
  await addActs(page, 'Compressiekousen aantrekken');
  await save(page);

  // The visit is recognised by its time, so finding it here also shows that the changed time has
  // reached the worklist.
  await page.getByText('20:45', { exact: true }).click();
  for (const act of ['Bloedsuiker meten', 'Compressiekousen aantrekken']) {
    await page.getByRole('checkbox', { name: `Uitgevoerd: ${act}`, exact: true }).click();
  }
  await addData(page, 'parameters');
  // Typed with a comma, as a Dutch-speaking nurse would, and expected on the server as the number
  // 81.5.
  await enterValue(page, 'Gewicht', '81,5');
  await enterValue(page, 'Temperatuur', '37,2');
  await press(page, 'Bevestigen');
  await addData(page, 'notes');
  await page.getByRole('textbox').last().fill('Eet weer beter');
  await press(page, 'Bewaren');
  await identifyWithoutCard(page);
  await executeVisit(page);
  if (connection === 'without') {
    // Again reloaded before the connection returns, so the waiting changes have to survive a
    // restart of the app before they are sent.
    await page.reload();
    await restoreConnection(page);
    await unlock(page);
  }

  // The order matters: the server must know the visit before it can change or execute it. The
  // offline run also keeps the three steps apart, rather than folding the edit into the creation.
  await expect.poll(listChanges).toEqual(['POST /api/visit', 'PUT /api/visit/ID', 'POST /api/visit/ID/execute']);
  const path = (await server.readLedger()).find(row => row.path.endsWith('/execute'))!.path;
  const client = await TestClient.signIn(server.url);
  // The visit's own path is the execute path without its last part, so the test needs no
  // identifier from the page.
  const visit = await client.read<Visit>(path.replace('/execute', ''));
  expect(visit).toMatchObject({
    status: 'EXECUTED',
    time: '20:45',
    note: 'Eet weer beter',
    location: { type: 'DOMICILE' },
  });
  // Toilet was removed and the stockings were added in the edit, so exactly these two acts may
  // remain, in this order.
  expect(visit.interventions.map(({ code, status }) => [code.code, status])).toEqual([
    ['GLYC/1', 'EXECUTED'],
    ['COMPR_1', 'EXECUTED'],
  ]);
  const readValues = async () => {
    const { page: values } = await client.read<{ page: { content: Observation[] } }>(
      `/api/patient/${WOUTERS.resourceId}/observation?visitResourceId=${visit.resourceId}&category=vital-signs&page=1`,
    );
    // sort() without a comparison function compares numbers as text. That works for 37.2 and 81.5,
    // which both have two digits before the point, but 100 would come before 37.2.
    return values.content.map(({ value }) => value?.valueQuantity?.value).sort();
  };
  await expect.poll(readValues).toEqual([37.2, 81.5]);
  // Both values travel in one request, and neither the reload nor the return of the connection may
  // send it twice.
  expect((await server.readLedger()).filter(row => row.path.endsWith('createObservationValues'))).toHaveLength(1);
  expect(errors).toEqual([]);
});

test('of two acts with the same name, the nurse removes the one that she means', async () => {
  const { page, errors } = await openPhone();
  await startDay(page, /Ruth Ashby/);
  await page.getByRole('button', { name: 'Claes' }).first().click();
  await page.getByTestId('visitForm.moreActionsButton').click();
  await page.getByTestId('moreActions.edit').click();
  // The label names the wound and its place besides the act. The name of the act alone would fit
  // more than one row.
  await press(page, 'Delete intervention: Complex wound care, Pressure ulcer, stage 3 - Sacrum');
  await save(page);
  await expect.poll(listChanges).toEqual(['PUT /api/visit/ID']);
  const client = await TestClient.signIn(server.url);
  const { interventions } = await client.read<Visit>(`/api/visit/${seedVisitId(0, '08:50', CLAES)}`);
  // The sacral wound is gone, while the act without a wound and the one for the heel remain.
  // Removing by code alone could have taken the wrong act.
  expect(interventions.map(act => act.woundConditionResourceId)).toEqual([undefined, CLAES_WOUNDS.HEEL]);
  expect(errors).toEqual([]);
});

test('the nurse proposes prescriptions for new acts, and merges them into the visit already planned', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.prescriptionProposal'] });
  const { page, errors } = await openPhone();
  await startDay(page);
  await server.disturb({ path: '/referenceData/interventions.*patientResourceId=', status: 500, times: 2 });
  await planFor(page, { patient: GOOSSENS, shouldOpenVisit: true });
  await setTime(page, '19:00');
  await page.getByRole('button', { name: 'Interventies toevoegen' }).click();
  // The list of acts can't be loaded and the nurse is told so. Going back and opening it again
  // must load it afresh, which the next addActs relies on.
  await page.getByRole('alert').first().waitFor();
  await goBack(page);

  await addActs(page, 'Toilet', 'Insulare 100 U/ml, 12 eenheden');
  await page.getByText('- Toilet').waitFor();
  await press(page, 'Volgende');
  await page.getByRole('radio', { name: 'Zonder vaste frequentie' }).click();
  await page.getByRole('radio', { name: 'Aantal keer' }).click();
  await page.getByTestId('prescriptionProposalForm.endAfterTimes').fill('5');
  await press(page, 'Bewaar');
  await page.getByTestId('suggestPrescriptionProposals.saveButton').click();
  // The act now has its proposal, so the wizard doesn't open again, also after the act was removed.
  const toilets = page.getByTestId('deletableItem.labelTOI');
  await toilets.waitFor();
  await press(page, 'Interventie verwijderen: Toilet');
  // After the proposal the row no longer reads just "Toilet" but goes on with a bracket, hence the
  // pattern instead of the plain name.
  await addActs(page, /^Toilet \(/);
  await addActs(page, /^Toilet \(/);
  // The same act may be planned twice in one visit, so the second choice must add a row and not be
  // taken for a repeat.
  await expect.poll(() => toilets.count()).toBe(2);

  const date = page.getByRole('button', { name: /^Bezoek \d/ });
  // This act exists only in the prepared answer. Seeing it in the list proves that the acts were
  // asked for again after the date changed, and the delay makes the screen cope with a late
  // answer.
  const body = [{ code: 'OTHER', description: 'Van een andere dag' }];
  await server.disturb({ path: 'ON_EXECUTE_VISIT_MOBILE', status: 200, body, delay: 1000, times: 9 });
  await date.click();
  // Presses the element that follows the title of the month, in order to leave the current month.
  await page
    .getByRole('button', { name: /^[a-z]+ \d{4}$/ })
    .locator('xpath=following-sibling::*')
    .click();
  // There is a 15th in each month, so this choice works on whatever day the test runs.
  await page.getByRole('button', { name: /^[a-z]+ 15 / }).click();
  await page.getByRole('button', { name: 'Interventies toevoegen' }).click();
  await page.getByText('Van een andere dag').waitFor();
  await goBack(page);
  await date.click();
  // Back to today, where a visit is already planned at 18:30. The new one at 19:00 falls in the
  // same part of the day, which is what raises the question about merging.
  await press(page, 'vandaag');
  await save(page);
  await page.getByText(/^Er staat al een bezoek gepland op dagdeel Avond, 18:30, /).waitFor();
  await press(page, 'Ja');
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).first().waitFor();
  // It is planned there already.
  expect(await page.getByRole('checkbox', { name: 'Uitgevoerd: Inspuiting van insuline', exact: true }).count()).toBe(
    1,
  );
  // One merge and nothing else: no separate visit may have been created first.
  expect(await listChanges()).toEqual(['POST /api/visit/merge']);
  expect(errors).toEqual([]);
});

test("a domicile is replaced and the patient's other addresses stay", async () => {
  const client = await TestClient.signIn(server.url);
  const path = `/api/patient/${MAES.resourceId}`;
  const other = {
    description: 'Zus',
    street: 'Veldweg',
    number: '9',
    postalCode: '1500',
    city: 'Halle',
    country: 'be',
  };
  // The domicile is the one to be edited, and it starts with a room so that clearing that field
  // can be checked. The second address has to come through unchanged.
  const addressList = [{ ...other, description: 'Domicilie', street: 'Oudstraat', room: '14' }, other];
  await client.change(path, { addressList });

  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  await openScreen(page, 'WorkListStackNavigator', {
    screen: 'DomicileForm',
    params: { patientResourceId: MAES.resourceId },
  });
  await page.getByTestId('streetInput').fill('Nieuwstraat');
  await page.getByRole('textbox', { name: 'Kamer' }).fill('');
  await page.getByTestId('countryInput').click();
  // There may be several search boxes in the page, so the one with the focus is meant. The locator
  // is resolved at each use and serves both the list of countries and that of municipalities.
  const search = page.getByRole('searchbox').and(page.locator(':focus'));
  await search.fill('frankrijk');
  await page.getByText('Nederland', { exact: true }).waitFor({ state: 'detached' });
  await search.fill('nergens');
  // A text that matches no country doesn't leave the nurse with an empty list: this country, which
  // the earlier search had hidden, can be chosen again.
  await page.getByText('Nederland', { exact: true }).click();
  // The choice of country changes the form. Here it has a separate field for the postal code,
  // while for Belgium postal code and city are chosen together.
  await page.getByTestId('postalCodeInput').waitFor();
  await page.getByTestId('countryInput').click();
  await page.getByText('België', { exact: true }).last().click();
  await save(page);
  // Changing the country has cleared the municipality, so the form refuses to save until one is
  // chosen again.
  await page.getByText('Kijk aandachtig na').waitFor();
  await page.getByTestId('zipCityInput').click();
  await page.getByText('1000 Brussel').hover();
  // Scrolls so far that the first rows are removed from the page. The search after it must bring
  // its result into view, not leave the list at the old position.
  await page.mouse.wheel(0, 9000);
  await page.getByText('1000 Brussel').waitFor({ state: 'detached' });
  await search.fill('leeuw');
  await expect.poll(() => isInView(page.getByText('1600 Sint-Pieters-Leeuw'))).toBe(true);
  await search.fill('lennik');
  await page.getByText('1750 Lennik', { exact: true }).click();
  // Changes the patient behind the back of the open form. The first save is therefore held up with
  // a message, and the second must keep this note as well as the new address.
  await client.change(path, { notes: 'Blaffende hond' });
  await save(page);
  await page.getByText('Iemand anders heeft dit intussen gewijzigd').waitFor();
  // The button has to be usable again before the second attempt, or that press could be lost.
  await expect.poll(() => page.getByTestId('form.save').isEnabled()).toBe(true);
  await save(page);
  await page.getByTestId('streetInput').waitFor({ state: 'detached' });

  const saved = await client.read<Patient>(path);
  expect(saved.notes).toBe('Blaffende hond');
  // The room is stored as an empty text, so clearing a field really removes its old value. The
  // whole list is compared, which would also reveal a lost or doubled address.
  expect(saved.addressList).toEqual([
    { ...other, description: 'Domicilie', street: 'Nieuwstraat', room: '', postalCode: '1750', city: 'Lennik' },
    other,
  ]);
  expect(errors).toEqual([]);
});
