/*
 * Drives the app in a browser page against a test server to check how a nurse marks acts of care
 * as given or not, what the server's validation does to those marks, and how the place of a visit
 * is settled. The tests reach a visit, press what the nurse would press, and compare the page, or
 * the record on the server, with the expected outcome. Faults and altered answers are set up
 * before the step that causes the request, since they can't affect one that was already answered.
 * Each test ends by requiring that the `errors` list that came with the page is empty.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { CarePlan } from '#/foundation/records/CarePlan.ts';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest.ts';
import type { PagedContent } from '#/foundation/records/PagedContent.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { setupApp } from './support/setupApp.ts';
import { addData, goBack, identifyWithoutCard, openVisit, press, startDay, unlock } from './support/nurse.ts';

const { server, openPhone, startAtVisit } = setupApp();

/**
 * `exact` matters for string names: by default Playwright matches a part of the name and ignores
 * case, so "Uitgevoerd: Toilet" would also find "Niet uitgevoerd: Toilet". It has no effect on a
 * RegExp, which needs its own `^`.
 */
const mark = (page: Page, act: string | RegExp) => page.getByRole('checkbox', { name: act, exact: true });

test('an act that a care assistant may not give stays open, and tells her why', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['nurse.enableCareAssistant'] });
  // Validation is kept waiting until `endFaults`, so the Ok below is pressed before the server has
  // judged the act.
  await server.disturb({ path: 'validateInterventions', hold: true });
  const { page, errors } = await startAtVisit('Goossens', /Fatima/);
  await mark(page, 'Uitgevoerd: Inspuiting van insuline').click();
  await press(page, 'Ok');
  await server.endFaults();
  await page.getByText('Een zorgkundige mag deze zorg niet uitvoeren.', { exact: true }).waitFor();
  await mark(page, 'Uitgevoerd: Inspuiting van insuline').click();
  await page.getByText(/^De interventie kan niet worden uitgevoerd/).waitFor();
  await press(page, 'Ok');
  // The refused mark must end up unchecked. Marking the same act as not given has to remain
  // possible, which the next lines check.
  await expect.poll(() => mark(page, 'Uitgevoerd: Inspuiting van insuline').isChecked()).toBe(false);
  await mark(page, 'Niet uitgevoerd: Inspuiting van insuline').click();
  await expect.poll(() => mark(page, 'Niet uitgevoerd: Inspuiting van insuline').isChecked()).toBe(true);
  expect(errors).toEqual([]);
});

test('a press between the two marks of an act sets the nearer one', async () => {
  const { page, errors } = await startAtVisit('Wouters');
  const notDone = mark(page, /^Niet uitgevoerd: /);
  // `boundingBox` gives null for an element that isn't visible. The pattern has to match a single
  // checkbox, because a Playwright locator refuses to act on several.
  const box = (await notDone.boundingBox())!;
  // Presses at raw coordinates, 8 pixels past the right edge and halfway down. A mark at x 200
  // that is 40 wide is pressed at x 248, which is outside its box.
  await page.mouse.click(box.x + box.width + 8, box.y + box.height / 2);
  await expect.poll(() => notDone.isChecked()).toBe(true);
  expect(errors).toEqual([]);
});

test('supervision is added and checked when wound care is not given, and removed when it is given', async () => {
  const { page, errors } = await startAtVisit('Lemaire');
  // The wait starts before the press, because it sees just the requests sent after it was called.
  // It passes over validations whose body lacks the code of the added act; `postData` is null for
  // a request without a body.
  const checked = page.waitForRequest(
    request =>
      request.url().endsWith('/validateInterventions') && (request.postData()?.includes('WO_TOE_COM_1') ?? false),
  );
  await mark(page, 'Niet uitgevoerd: Complexe wondzorg').click();
  await press(page, 'Ja');
  await checked;
  await expect.poll(() => mark(page, 'Uitgevoerd: Toezicht op complexe wondzorg').isChecked()).toBe(true);

  await mark(page, 'Uitgevoerd: Alle interventies uitgevoerd?').click();
  // Detached means that the row itself is gone; an unchecked mark would not be enough.
  await mark(page, 'Uitgevoerd: Toezicht op complexe wondzorg').waitFor({ state: 'detached' });
  await expect.poll(() => mark(page, 'Uitgevoerd: Complexe wondzorg').isChecked()).toBe(true);
  expect(errors).toEqual([]);
});

test('an act that is added after an observation was saved empty is checked by the server', async () => {
  const { page, errors } = await startAtVisit('Wouters');
  await addData(page, 'notes');
  await press(page, 'Bewaren');
  await addData(page, 'interventions');
  await page.getByText('Toilet', { exact: true }).click();
  await page.getByRole('searchbox').fill('bloedsuiker');
  await page.getByText('Toilet', { exact: true }).waitFor({ state: 'detached' });
  // "Toilet" was chosen before the search hid it. Its disappearance shows that the filter has been
  // applied, and its mark further down shows that the choice outlived the filter.
  await page.getByText('Bloedsuiker meten', { exact: true }).click();
  const checked = page.waitForResponse(response => response.url().endsWith('/validateInterventions'));
  await press(page, 'Bevestigen');
  expect((await checked).status()).toBe(200);
  // In the order of the list.
  await mark(page, 'Uitgevoerd: Toilet').waitFor();
  // `evaluateAll` reads what is there at that moment without waiting, hence the wait just before
  // it. The last two names are compared, so acts that the visit already had don't matter.
  const names = await mark(page, /^Uitgevoerd: /).evaluateAll(marks => marks.map(each => each.ariaLabel));
  expect(names.slice(-2)).toEqual(['Uitgevoerd: Toilet', 'Uitgevoerd: Bloedsuiker meten']);
  expect(errors).toEqual([]);
});

test('an act leads to its wound when the reference data say that it comes with wound care', async () => {
  const { page, errors } = await startAtVisit('Claes', /Pieter/);
  await page.getByTestId('Compressiekousen aantrekken.1_taskOption.woundcare').click();
  await page.getByText('Wondbeoordeling').waitFor();
  expect(errors).toEqual([]);
});

test('what a visit could not load offline appears once there is a connection', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.reminder'] });
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Lemaire').first().waitFor();
  // Another prescription for the same medicine has begun since.
  await page.route('**/carePlan/*', async route => {
    // Fetches the real plan and extends it, so the app gets the prescription from the server plus
    // a copy that differs in id, start date and description. An activity without a medicine keeps
    // none.
    const plan = (await (await route.fetch()).json()) as CarePlan;
    const [own] = plan.interventionRequests!;
    const activities = own!.activities!.map(({ codeText, medicationRequest }) => ({
      codeText,
      medicationRequest: medicationRequest && { ...medicationRequest, description: 'Een dikke laag' },
    }));
    const later = { ...own, resourceId: 'later', startDate: new Clock().today(), activities };
    return route.fulfill({ json: { ...plan, interventionRequests: [own, later] } });
  });
  await goOffline(page);
  await openVisit(page, 'Lemaire');
  const treatments = page.getByTestId(/option.*medication/i);
  // `count` doesn't wait: with the connection gone before the visit was opened, there is no
  // treatment yet. The click after the reconnection does wait for one to appear.
  expect(await treatments.count()).toBe(0);
  await restoreConnection(page);
  await treatments.first().click();
  await page.getByText('Zinkalva 100 mg/g, dun op de wondranden').waitFor();
  // The copy that starts today carries this description, so finding it would mean that the wrong
  // prescription was used.
  expect(await page.getByText('Een dikke laag').count()).toBe(0);
  await page.getByRole('button', { name: 'Taken', exact: true }).waitFor();

  // Whatever changes in the prescription of an open visit may have ended it.
  const warn = async (message: string) => {
    // `record` is declared further down, so `warn` may not be called before that line has run; it
    // would throw a ReferenceError.
    const validationErrors = [
      { interventionCode: record!.code.code, validationErrors: [{ level: 'WARNING', message }] },
    ];
    await server.disturb({ path: 'validateInterventions', status: 200, body: { validationErrors } });
  };
  // The colleague changes the prescription while the phone is offline, so the app can learn of it
  // no sooner than at the reconnection. The warning has to be in place by then.
  await goOffline(page);
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const path = `/api/patient/${namedPatients(new Clock()).LEMAIRE.resourceId}/interventionRequest`;
  const [record] = (await colleague.read<PagedContent<InterventionRequest>>(path)).page.content;
  await colleague.change(`${path}/${record!.resourceId}`, { duration: 45 }, { record });
  await warn('Het voorschrift is gewijzigd.');
  await restoreConnection(page);
  await page.getByText('Het voorschrift is gewijzigd.').waitFor();
  await page.getByRole('tab', { name: 'Zorgdossier' }).click();
  // The pattern asks for a question mark after the name, so it matches the list with its query and
  // not the address of a single prescription. `String.raw` keeps the backslash.
  await server.disturb({
    path: String.raw`/interventionRequest\?`,
    status: 200,
    body: { page: { content: [], hasMore: false } },
  });
  await warn('Het voorschrift is stopgezet.');
  // Opening the prescriptions makes the app read the list, which is now empty. Back at the visit,
  // the second warning has to appear without another press.
  await page.getByTestId('careFileTab.prescriptions').click();
  await goBack(page);
  await page.getByRole('tab', { name: 'Bezoek' }).click();
  await page.getByText('Het voorschrift is stopgezet.').waitFor();
  expect(errors).toEqual([]);
});

test("the nurse chooses where she gives the care, also when the server can't list the addresses", async () => {
  const { page, errors } = await startAtVisit('Declercq');
  const address = page.getByRole('button', { name: 'Vlierbeslaan 40, Roosdaal' });
  await address.waitFor();
  // One request is refused and later ones reach the server. The domicile must still be selectable
  // after the message.
  await page.route('**/executedLocation', route => route.fulfill({ status: 500 }), { times: 1 });
  await address.click();
  await page.getByText('Ophalen van locaties van de patiënt mislukt. Probeer het later opnieuw.').last().waitFor();
  await page.getByRole('button', { name: /^Domicilie/ }).click();
  await page.getByRole('button', { name: 'Lindeveld 15, Roosdaal' }).waitFor();
  expect(errors).toEqual([]);
});

test('a visit for which she chose the domicile takes place at the corrected one', async () => {
  const { page, errors } = await startAtVisit('Declercq');
  await page.getByRole('button', { name: 'Vlierbeslaan 40, Roosdaal' }).click();
  await page.getByRole('button', { name: /^Domicilie/ }).click();
  await page.getByRole('button', { name: 'Lindeveld 15, Roosdaal' }).waitFor();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await page.getByTestId('patientDetailInfoCard.edit').click();
  // Turns number 15 into 51 in the patient's details. The visit refers to the domicile, so its
  // button must follow the correction.
  await page.getByTestId('numberInput').fill('51');
  await page.getByTestId('form.save').click();
  await page.getByRole('tab', { name: 'Bezoek' }).click();
  await page.getByRole('button', { name: 'Lindeveld 51, Roosdaal' }).waitFor();
  await mark(page, /^Niet uitgevoerd: /).click();
  await press(page, 'Nee');
  await identifyWithoutCard(page);
  await press(page, 'Bezoek uitvoeren');
  const { DECLERCQ } = namedPatients(new Clock());
  const client = await TestClient.signIn(server.url);
  const read = () => client.read<Visit>(`/api/visit/${seedVisitId(0, '10:30', DECLERCQ)}`);
  // Polls because the visit may reach the server some time after the press. `toMatchObject`
  // compares the named fields and ignores the rest.
  await expect
    .poll(read)
    .toMatchObject({ status: 'EXECUTED', location: { type: 'DOMICILE', address: { number: '51' } } });
  expect(errors).toEqual([]);
});

test('a visit to a patient without an address asks for one, and keeps it', async () => {
  const { DESMET } = namedPatients(new Clock());
  const client = await TestClient.signIn(server.url);
  // Done before the app is opened, so that it gets to know the patient without an address.
  await client.change(`/api/patient/${DESMET.resourceId}`, { addressList: [] });

  const { page, errors } = await startAtVisit('Desmet');
  // Limited to the location section, so that the same text elsewhere on the page doesn't count.
  const address = page.getByTestId('visitDetailTab.locationSection.content').getByText('Nieuwstraat 7, Lennik');
  // The list of addresses opens until the app knows that there are none.
  await page.getByTestId('pressableIconvisitDetailTab.locationSection.content').waitFor({ state: 'detached' });
  await page.getByText(/^Geen zorgadres/).click();
  await page.getByTestId('streetInput').fill('Nieuwstraat');
  await page.getByTestId('numberInput').fill('7');
  await page.getByTestId('zipCityInput').click();
  await page.getByRole('searchbox').fill('lennik');
  await page.getByText('1750 Lennik', { exact: true }).click();
  await page.getByTestId('form.save').click();
  await address.waitFor();
  // A reload drops what the page held in memory, so the address seen afterwards must have been
  // kept elsewhere.
  await page.reload();
  await unlock(page);
  await openVisit(page, 'Desmet');
  await address.waitFor();
  expect(errors).toEqual([]);
});
