/*
 * Plays the nurse in a browser to check how the visit screen guards unsaved input, marks and
 * executes acts, and follows the rights on a patient. The tests share one app setup and one
 * `server`, and each begins with a phone from `openPhone` or `startAtVisit` and ends by expecting
 * an empty `errors` list. Locators are resolved again at each use, so the same one serves before
 * and after a screen changes. Where a test depends on timing, it places a fault on the server
 * first, then taps, waits with `untilHit` until the request is there, and lets the answer go with
 * `endFaults`.
 */
import { expect, test } from 'vitest';
import { FeatureFlags } from '#/core/tenant/FeatureFlags.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { cardReader } from './support/cardReader.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { setupApp } from './support/setupApp.ts';
import {
  addData,
  enterValue,
  goBack,
  identifyWithoutCard,
  isInView,
  openCareFile,
  openVisit,
  press,
  startDay,
  titleAction,
} from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';

const { server, openPhone, startAtVisit } = setupApp();
const { DESMET, WOUTERS } = namedPatients(new Clock());

test('a changed visit is left only when the nurse says so', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  const back = page.getByTestId('patientHeaderBackIcon');
  const question = page.getByText('Niet-bewaarde wijzigingen');

  await page.getByText('Wouters Firmin').first().click();
  const performed = page.getByLabel(/^Uitgevoerd: /).first();
  // Marking and unmarking leaves the form as it was, so the back button must lead straight to the
  // work list, where the visit is opened again for the real change.
  await performed.click();
  await performed.click();
  await back.click();
  await page.getByText('Wouters Firmin').first().click();

  await performed.click();
  // Changes survive a look at the patient tab.
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await page.getByText('0400 00 10 09').waitFor();
  await back.click();
  await question.waitFor();
  await press(page, 'Annuleren');
  // The phone number stands on the patient tab, so seeing it again shows that cancelling keeps her
  // on the tab she was on.
  await page.getByText('0400 00 10 09').waitFor();
  await back.click();
  await press(page, 'Wijzigingen niet bewaren');
  await page.getByRole('tab', { name: 'Werklijst' }).waitFor();
  await expect.poll(() => question.count()).toBe(0);

  await openVisit(page, 'Wouters');
  await addData(page, 'parameters');
  await enterValue(page, 'Temperatuur', '39,4');
  await titleAction(page).click();
  await page.getByText('39.4 °C').waitFor();
  const message = page.getByRole('alert').filter({ hasText: 'komt niet overeen' });
  // The card belongs to another patient than the visit, which brings up the message that they
  // don't match.
  await cardReader(page, 'insert', 'Goossens');
  // A hidden message stays in the page.
  await message.and(page.locator('[tabindex="0"]')).waitFor();
  await goBack(page);
  await question.waitFor();
  // With the question open, the message behind it must not take the focus: its tabindex has gone
  // from 0 to -1.
  expect(await message.getAttribute('tabindex')).toBe('-1');
  expect(errors).toEqual([]);
});

test('executing a visit with unmarked acts shows the first one, and no row moves while they are marked', async () => {
  const { page, errors } = await startAtVisit('Claes', /Pieter/);
  await identifyWithoutCard(page);
  // The first box marks all rows, the next two belong to single acts. That is why one message is
  // left after the first act is marked, and none after the second.
  const [all, first, second] = await page.getByLabel(/^Uitgevoerd: /).all();
  const place = await all!.boundingBox();
  const refuse = async () => {
    // Listening starts before the press, because a console message that comes before the listener
    // is there would be missed.
    const refusal = page.waitForEvent('console', message => message.text().includes('fields are invalid'));
    await press(page, 'Bezoek uitvoeren');
    await refusal;
  };
  // In landscape, only a few rows fit on the screen.
  await page.setViewportSize({ width: 800, height: 360 });
  await refuse();
  const messages = page.getByRole('alert').filter({ hasText: /^Gelieve aan te duiden/ });
  await expect.poll(() => isInView(messages.first())).toBe(true);

  // On a screen where all rows fit, nothing scrolls.
  await page.setViewportSize({ width: 360, height: 1000 });
  await refuse();
  // Measured while both messages are showing, so that the row would be seen to move if the first
  // message took its space along when it goes.
  const before = await second!.boundingBox();
  await first!.click();
  await expect.poll(() => messages.count()).toBe(1);
  expect([await all!.isChecked(), await second!.boundingBox()]).toEqual([false, before]);
  await second!.click();
  await expect.poll(() => page.getByRole('alert').count()).toBe(0);
  // The bar above the rows leaves no gap.
  expect(await all!.boundingBox()).toEqual(place);
  expect(errors).toEqual([]);
});

test('a visit is executed once, also when the question before it was asked twice', async () => {
  const { page, errors } = await startAtVisit('Peeters Godelieve');
  await page.getByLabel(/^Uitgevoerd: /).click();
  await page.getByTestId('visitForm.moreActionsButton').click();
  // Both clicks happen within one call in the page. Two separate Playwright clicks would each wait
  // for the entry, and the second could find the menu gone.
  await page.getByTestId('moreActions.saveWithoutIdentityValidation').evaluate((entry: HTMLElement) => {
    entry.click();
    entry.click();
  });
  await press(page, 'Bevestigen');
  await page.getByRole('tab', { name: 'Werklijst' }).waitFor();
  // A button to confirm is still there after the work list has come back, and pressing it must not
  // send the visit again.
  await press(page, 'Bevestigen');
  // A request that should stay away can't be waited for, so a wrong second one gets half a second
  // to arrive.
  await page.waitForTimeout(500);
  const requests = await server.readRequests();
  // Comparing the list of statuses checks the number and the outcome together: a second request
  // would make it two entries long, whatever its answer.
  expect(requests.filter(({ path }) => path.endsWith('/execute')).map(({ status }) => status)).toEqual([200]);
  expect(errors).toEqual([]);
});

test('another visit takes the place of a changed one only when the nurse says so', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  const other = seedVisitId(0, '09:30', DESMET);
  const performed = page.getByLabel(/^Uitgevoerd: /).first();
  await page.getByText('Wouters Firmin').first().click();
  await performed.click();

  // Goes to the other visit by its route, without the back button, so the question has to come
  // from the change of visit itself.
  await openScreen(page, 'VisitDetail', { visitResourceId: other });
  await press(page, 'Annuleren');
  const name = page.getByTestId('patientInformationFullName');
  expect(await name.innerText()).toBe('Wouters Firmin');
  expect(await performed.getAttribute('aria-checked')).toBe('true');

  // After she has refused once, the same visit can be opened again.
  await openScreen(page, 'VisitDetail', { visitResourceId: other });
  await press(page, 'Wijzigingen niet bewaren');
  await expect.poll(() => name.innerText()).toBe('Desmet Roger');
  expect(errors).toEqual([]);
});

test('a visit shows what the nurse may see of its own patient, not of the one before', async () => {
  await server.control('PUT', 'tenant', { featureFlags: [FeatureFlags.PATIENT_PERMISSIONS] });
  const { page, errors } = await openPhone();
  await startDay(page);
  const visitTab = page.getByRole('tab', { name: /^Bezoek/ });

  await page.getByText('Declercq Simonne').first().click();
  await visitTab.waitFor();
  await goBack(page);

  // The path is matched as a pattern, so the question mark is escaped to stand for itself.
  const path = `permissions\\?patientResourceId=${WOUTERS.resourceId}`;
  // This answer grants less than the visit tab needs, and `hold` keeps it back so that the loading
  // state can be looked at.
  const fault = { path, status: 200, body: ['PATIENT_READ'], hold: true };
  await server.disturb(fault);
  await page.getByText('Wouters Firmin').first().click();
  await server.untilHit();
  // The visit can be filled in while the rights are still loading.
  await page
    .getByLabel(/^Uitgevoerd: /)
    .first()
    .waitFor();
  await page.getByRole('tab', { name: 'Zorgdossier' }).click();
  const spinner = page.getByTestId('anamnesis.spinner');
  await spinner.waitFor();
  await server.endFaults();
  await page.getByText('0400 00 10 09').waitFor();
  // With the answer in, the visit tab has to go. If it stayed, the rights of the patient opened
  // before would still be in use.
  expect(await visitTab.count()).toBe(0);
  await goBack(page);

  await page.getByText('Declercq Simonne').first().click();
  await visitTab.waitFor();

  // A file that she opened offline stays as it is.
  await goBack(page);
  await goOffline(page);
  await openCareFile(page, 'Desmet Roger');
  await page.getByTestId('careFileTab.vitalParameters').waitFor();
  await server.disturb({ path: `permissions\\?patientResourceId=${DESMET.resourceId}`, hold: true });
  await restoreConnection(page);
  await server.untilHit(2);
  // The request for the rights is still held at this point, and the open file must not give way to
  // a spinner meanwhile.
  expect(await spinner.count()).toBe(0);
  expect(errors).toEqual([]);
});

test('the way to a patient is one tap away, and a phone without a map says so', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  const domicile = page.getByRole('button', { name: /^Domicilie/ });
  await domicile.waitFor();

  const opened: string[] = [];
  await page.exposeFunction('noteLink', (link: string) => opened.push(link));
  // Replaces the browser's own function, so the link is noted in the test instead of being opened.
  // It is passed as text because TypeScript knows no `noteLink` on the window.
  await page.evaluate('window.open = link => void window.noteLink(link)');
  await domicile.click();
  await expect.poll(() => opened).toEqual(['geo:0,0?q=Pepingen+Beekstraat%2033']);

  // An exception here stands for a phone on which no app can open the link.
  await page.evaluate('window.open = () => { throw new Error("No map") }');
  await domicile.click();
  await page.getByText('De navigatie kon niet worden geopend.').waitFor();

  await goBack(page);
  await page.getByRole('tab', { name: 'Meer' }).click();
  await press(page, 'Patiënten');
  await page.getByRole('searchbox').fill('maes');
  await page.getByText('Maes Gaston').last().click();
  await page.getByText('Geen zorgadressen gevonden').waitFor();
  // Screens underneath stay in the page, so the button is looked for among the visible ones, and
  // the last of those is taken.
  expect(await page.getByRole('button', { name: 'Locatie' }).filter({ visible: true }).last().isDisabled()).toBe(true);
  expect(errors).toEqual([]);
});
