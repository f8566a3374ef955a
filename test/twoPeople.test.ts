/*
 * Plays two people working on the same visit: a nurse in the browser, and a colleague who changes
 * the visit straight on the back end. The tests let the nurse enter something, have the colleague
 * move, execute, cancel, transfer or delete the visit, and then follow what the app asks, shows
 * and saves. `read` and `change` go through the colleague's client, so an expectation on `read` is
 * about the back end and not about the screen. Time jumps apply to the page alone: `clock` keeps
 * giving the day on which the test runs.
 */
import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { WEIGHT_CODE } from '#/foundation/codes/observationCodes.ts';
import type { Observation } from '#/foundation/records/Observation.ts';
import type { PagedContent } from '#/foundation/records/PagedContent.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { ROLES } from '../server/seed/people.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { cardReader } from './support/cardReader.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  addData,
  enterValue,
  executeVisit,
  goBack,
  hold,
  identifyWithoutCard,
  openVisit,
  press,
  restart,
  startDay,
  titleAction,
  unlock,
  waitForMessage,
} from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startAtVisit, startOnline } = setupApp();

const PATIENT = 'Wouters';
const clock = new Clock();
const path = `/api/visit/${seedVisitId(0, '11:15', namedPatients(clock).WOUTERS)}`;
const added = (page: Page, row: string) => page.getByTestId(`visitDetailTab.addedToVisitSection.content_row_${row}`);
const acts = (page: Page) => page.getByRole('checkbox', { name: /^Uitgevoerd: / });
/**
 * Drops the year and keeps the other two parts: month 03 and day 09 make a tab called 'Bezoek
 * 09/03'.
 */
const [, month, day] = clock.today().split('-');
const todaysVisit = (page: Page) => page.getByRole('tab', { name: `Bezoek ${day}/${month}` });
const workList = (page: Page) => page.getByRole('tab', { name: /^Uitgevoerd/ });

let colleague: TestClient;
beforeEach(async () => {
  colleague = await TestClient.signIn(server.url, 'PNO');
});
const read = () => colleague.read<Visit>(path);
const change = (changes: Partial<Visit>, action?: string) => colleague.change(path, changes, { action });

/**
 * Executes the visit with the colleague's own role as executor and with each act marked as not
 * done. The note 'Weigert' differs from the nurse's, so that a test can tell whose input is on the
 * screen.
 */
async function executeAsColleague() {
  const { date, interventions } = await read();
  const { practitionerRole: executor } = await colleague.read<{ practitionerRole: Visit['executor'] }>(
    '/api/user/profile',
  );
  await change(
    {
      executor,
      executionDateTime: `${date}T11:15:00`,
      note: 'Weigert',
      interventions: interventions.map(act => ({ ...act, status: 'NOT_EXECUTED' })),
    },
    '/execute',
  );
}

/**
 * `all()` doesn't wait: the acts must be on the screen already, or the loop ticks nothing. Waiting
 * for the note at the end makes sure that the input has reached the visit before a test goes on.
 */
async function fillIn(page: Page) {
  for (const act of await acts(page).all()) {
    await act.click();
  }
  await identifyWithoutCard(page);
  await addData(page, 'notes');
  await page.getByRole('textbox').last().fill('Slaapt slecht');
  await press(page, 'Bewaren');
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
}

test.each([
  { where: 'on the worklist', isOpen: false },
  { where: 'in the visit again', isOpen: true },
])(
  'a visit executed offline that a colleague has moved to tomorrow is saved with one more press by a nurse $where',
  async each => {
    const { page, errors } = await startAtVisit(PATIENT);
    await goOffline(page);
    await fillIn(page);
    await executeVisit(page);
    // Reopening happens before the change and the reconnection, so the question must appear in a
    // visit that is already open. In the other case the nurse gets there by pressing the alert.
    if (each.isOpen) {
      await workList(page).click();
      await openVisit(page, PATIENT);
      await page.getByRole('button', { name: 'Bewaren' }).waitFor();
    }
    await change({ time: '11:45', date: clock.day(1) });
    await restoreConnection(page);
    if (!each.isOpen) {
      await page.getByRole('alert').getByText('Bezoek nog niet bewaard').click();
    }
    await page.getByText(/^U voerde dit bezoek uit op .* Dit bezoek is intussen verplaatst naar /).waitFor();
    // Her note stays hidden until she has chosen. 'Behouden' then brings it back, but the visit
    // still has to be executed again below.
    expect(await added(page, 'note').count()).toBe(0);
    await press(page, 'Behouden');
    await added(page, 'note').getByText('Slaapt slecht').waitFor();
    await todaysVisit(page).waitFor();
    await executeVisit(page);
    // The result joins both sides: the day and the note are hers, the time 11:45 is the
    // colleague's.
    await expect.poll(read).toMatchObject({
      status: 'EXECUTED',
      date: clock.today(),
      time: '11:45',
      note: 'Slaapt slecht',
    });
    expect(errors).toEqual([]);
  },
);

const DAY_MS = 24 * 3_600_000;
const question = (page: Page, text: RegExp) => page.getByRole('dialog').getByText(text);

/** The app was killed in the evening, and the nurse unlocks it the next morning. */
async function startNextDay(page: Page) {
  // Leaving for an empty page ends the app before the clock jumps, so the new start is the first
  // to see the next day. `clock.day(1)` is then the app's today, and `clock.today()` its
  // yesterday.
  await page.goto('about:blank');
  await page.clock.setSystemTime(Date.now() + DAY_MS);
  await page.goto(server.url);
  await unlock(page);
}

/** The patient has another visit that day. */
async function openByCard(page: Page, time: string) {
  // A locked phone reads no card, and before the app knows both visits, it opens the other one.
  await page.getByText(time).first().waitFor();
  // The card fits two visits, so the app shows a list to choose from. The time may also stand on a
  // hidden screen, hence the filter on what is visible.
  await cardReader(page, 'insert', PATIENT);
  await page.getByText('Bezoeken van vandaag').waitFor();
  await page.getByText(time).filter({ visible: true }).click();
}

async function openOfflineData(page: Page) {
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Offline data').click();
}

test('what was refused overnight is asked about each time the visit opens, until the nurse has saved it', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await goOffline(page);
  await fillIn(page);
  await executeVisit(page);
  await change({ time: '11:45', date: clock.day(1) });
  await page.context().unrouteAll();
  // The patient has another visit that day.
  const openMoved = () => page.getByText('11:45').click();
  await startNextDay(page);

  await openMoved();
  await question(page, /^U voerde dit bezoek uit op .* Dit bezoek is intussen verplaatst naar /).waitFor();
  // The question is left unanswered here, and passing the visit on after the reload must bring it
  // up again instead of a transfer.
  await page.reload();
  await unlock(page);
  // It can't be passed on before she has decided.
  await hold(page, page.getByText('11:45'));
  await press(page, 'Doorgeven');
  await press(page, 'Behouden');
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
  await restart(page);
  await unlock(page);
  await openMoved();
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
  // A dialog with text in it would match `/./`, so this tells that an answer once given isn't
  // asked for again after a restart.
  expect(await question(page, /./).count()).toBe(0);
  // Dropping the kept input puts the question back: when the visit is opened by card, 'Behouden'
  // has to be pressed again.
  await goBack(page);
  await press(page, 'Wijzigingen niet bewaren');
  // Today's card says nothing about the day on which she executed it.
  await openByCard(page, '11:45');
  // A card opens this question too.
  await page.getByText('Geïnformeerde toestemming').waitFor();
  await press(page, 'Behouden');
  await goBack(page);
  await executeVisit(page);
  // The page's clock is a day ahead by now, yet the visit, its execution and the identity check
  // must bear `clock.today()`, the day of the care.
  await expect.poll(read).toMatchObject({
    status: 'EXECUTED',
    date: clock.today(),
    time: '11:45',
    executionDateTime: expect.stringContaining(clock.today()) as string,
    identityValidation: { type: 'MANUAL', dateElectronicReadout: expect.stringContaining(clock.today()) as string },
    note: 'Slaapt slecht',
  });
  await openOfflineData(page);
  await page.getByText('Aantal mislukte acties: 0').waitFor();
  expect(errors).toEqual([]);
});

/** She has filled in the open visit but not saved it, and somebody moves it to the next day. */
async function openFilledInYesterday(page: Page, enter = fillIn) {
  // `enter` is a parameter because one test needs a visit without an identification, which
  // `fillIn` would add.
  await enter(page);
  // The draft is written a second after a change.
  await page.waitForTimeout(2000);
  await change({ time: '11:45', date: clock.day(1) });
  await startNextDay(page);
  await openByCard(page, '11:45');
}

test('a visit that was only filled in yesterday asks the same, and is saved with its own day', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await openFilledInYesterday(page);
  await question(page, /^U vulde dit bezoek in op .* Dit bezoek is intussen verplaatst naar /).waitFor();
  await press(page, 'Behouden');
  await executeVisit(page);
  await expect.poll(read).toMatchObject({
    status: 'EXECUTED',
    date: clock.today(),
    identityValidation: { type: 'MANUAL' },
    note: 'Slaapt slecht',
  });
  expect(errors).toEqual([]);
});

test("the card that opens a visit proves the identity when she doesn't keep what she filled in yesterday", async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  // One tick and no identification, so that the proof of identity has to come from the card.
  await openFilledInYesterday(page, () => acts(page).first().click());
  await press(page, 'Niet behouden');
  await page.getByText('Chip ingelezen').waitFor({ state: 'attached' });
  expect(errors).toEqual([]);
});

test.each([
  { ends: "when she doesn't keep it", isKept: false },
  { ends: 'when she removes it there', isKept: true },
])('a refused visit that a colleague has taken over is reached from the list, and ends $ends', async ({ isKept }) => {
  const { page, errors } = await startAtVisit(PATIENT);
  await goOffline(page);
  await fillIn(page);
  await executeVisit(page);
  // The colleague first changes the acts and then takes the visit over, by a transfer to the role
  // in their own profile. What the nurse executed offline is out of date on both counts.
  await change({ interventions: (await read()).interventions.map(act => ({ ...act, note: 'Nuchter' })) });
  const { practitionerRole: executor } = await colleague.read<{ practitionerRole: object }>('/api/user/profile');
  const { resourceId } = await read();
  await colleague.send('/api/visit/transfer', { method: 'POST', body: [{ resourceId, executor }] });
  await restoreConnection(page);
  await page.getByRole('tab', { name: 'Menu' }).getByText('1').waitFor();

  await openOfflineData(page);
  await page.getByText('Observatie bij bezoek: Slaapt slecht').waitFor();
  await press(page, 'Bezoek openen');
  await question(
    page,
    /^U voerde dit bezoek uit op .* Dit bezoek is intussen doorgegeven aan Nollet Pieter\. /,
  ).waitFor();
  await press(page, isKept ? 'Behouden' : 'Niet behouden');
  await added(page, 'note').waitFor({ state: isKept ? 'visible' : 'detached' });
  // The restart shows that her answer was stored: what she dropped is no longer counted, while
  // what she kept is still listed until she removes it by hand.
  await restart(page);
  await unlock(page);
  await openOfflineData(page);
  if (isKept) {
    await page.getByRole('button', { name: /^Uit de lijst halen/ }).click();
    await press(page, 'Ok');
  }
  await page.getByText('Aantal mislukte acties: 0').waitFor();
  expect(errors).toEqual([]);
});

test('a visit that a colleague moves to tomorrow while the nurse is doing it is saved today with the second press', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await fillIn(page);
  // Just the date changes, after the app has read the visit. The first press is therefore refused,
  // but the tab keeps today's date, and the second press saves the visit on that day.
  await change({ date: clock.day(1) });
  await press(page, 'Bezoek uitvoeren');
  await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
  await todaysVisit(page).waitFor();
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64,5');
  await titleAction(page).click();
  await added(page, 'parameter_0').getByText('64.5 kg').waitFor();
  await cardReader(page, 'insert', PATIENT);
  await page.getByText('Geïnformeerde toestemming').waitFor();
  await goBack(page);
  await executeVisit(page);
  expect(await read()).toMatchObject({ status: 'EXECUTED', date: clock.today(), note: 'Slaapt slecht' });
  expect(errors).toEqual([]);
});

test('what a colleague measured before the visit was hers stays beside what the nurse measures in it', async () => {
  const { patient, resourceId: visitResourceId } = await read();
  const observations = `/api/patient/${patient.resourceId}/observation`;
  const weight = {
    patientResourceId: patient.resourceId,
    visitResourceId,
    category: 'vital-signs',
    code: [{ code: WEIGHT_CODE }],
    startDate: `${clock.today()}T08:00`,
    value: { valueQuantity: { value: 61, unit: 'kg' } },
    author: ROLES.PIETER,
  };
  await colleague.send(`${observations}/createObservationValues`, { method: 'POST', body: [weight] });
  const { page, errors } = await startAtVisit(PATIENT);
  await fillIn(page);
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64');
  await titleAction(page).click();
  await executeVisit(page);
  const query = `?visitResourceId=${visitResourceId}&category=vital-signs&page=1`;
  const { content } = (await colleague.read<PagedContent<Observation>>(observations + query)).page;
  // Both weights belong to the visit: 61 from the colleague and 64 from the nurse, and neither
  // replaces the other. Sorting takes the order of the answer out of the comparison; `toSorted`
  // compares as text, which is fine for two digits.
  expect(content.map(({ value }) => value?.valueQuantity?.value).toSorted()).toEqual([61, 64]);
  expect(errors).toEqual([]);
});

test('a visit of tomorrow can be filled in once a colleague has moved it to today', async () => {
  // Moved before the app starts, so that the nurse finds the visit under the next day. The move
  // back comes when she has it open, and the acts can be ticked once the app has read it again.
  await change({ time: '11:45', date: clock.day(1) });
  const { page, errors } = await startOnline();
  await press(page, 'Volgende');
  await page.getByText('11:45').click();
  await acts(page).first().waitFor();
  await change({ date: clock.today() });
  // This screen reads the visit again.
  await press(page, 'Acties');
  await press(page, 'Bezoek annuleren');
  await page.getByText('Reden van annulatie').waitFor();
  await page
    .getByRole('status')
    .getByText(/^Dit bezoek is intussen verplaatst naar /)
    .waitFor();
  await page.getByText(`Bezoek ${day}/${month}`).waitFor({ state: 'attached' });
  await goBack(page);
  await acts(page).first().click();
  await expect.poll(() => acts(page).first().isChecked()).toBe(true);
  expect(errors).toEqual([]);
});

test('a visit that the nurse was given a moment ago opens, although her day could not be read again', async () => {
  const { page, errors } = await startOnline();
  const body = [{ resourceId: seedVisitId(0, '16:00', namedPatients(clock).LEMAIRE), executor: ROLES.MARIJKE }];
  await colleague.send('/api/visit/transfer', { method: 'POST', body });
  // The escaped question mark limits the fault to the reading of a list; the visit itself, which
  // has its id in the path, can still be read.
  await server.disturb({ path: '/api/visit\\?', status: 500, times: 3 });
  await press(page, 'Vernieuwen');
  await page.getByText('16:00').click();
  await acts(page).first().waitFor();
  expect(errors).toEqual([]);
});

test('a visit of after midnight that the nurse has opened before can be filled in', async () => {
  await change({ time: '00:15', date: clock.day(1) });
  const { page, errors } = await openPhone();
  const midnight = new Date().setHours(24, 0, 0, 0);
  // The page's clock starts at five minutes to midnight, before the nurse starts her day, so that
  // the app lives through the change of day.
  await page.clock.install({ time: midnight - 5 * 60_000 });
  await startDay(page);
  await server.untilDayIsLoaded();
  await press(page, 'Volgende');
  await page.getByText('00:15').click();
  await acts(page).first().click();
  await waitForMessage(page, /toekomst/);
  // One minute past midnight is still earlier than 00:15, so it's the day that decides and not the
  // hour. The first press must have left the box empty, or this second one would clear it again.
  await page.clock.setSystemTime(midnight + 60_000);
  await acts(page).first().click();
  await expect.poll(() => acts(page).first().isChecked()).toBe(true);
  expect(errors).toEqual([]);
});

test('after midnight, the file of a patient whom the nurse has searched stays open', async () => {
  const { page, errors } = await openPhone();
  const midnight = new Date().setHours(24, 0, 0, 0);
  await page.clock.install({ time: midnight - 5 * 60_000 });
  await startDay(page);
  await server.untilDayIsLoaded();
  await page.getByRole('tab', { name: 'Meer' }).click();
  await press(page, 'Patiënten');
  await page.getByRole('searchbox').fill('verbeke');
  await page.getByRole('button', { name: /^Verbeke Emiel/ }).click();
  const name = page.getByTestId('patientInformationFullName');
  await name.getByText('Verbeke Emiel').waitFor();
  // She does nothing, and what the start had to do is done.
  await page.clock.runFor(15_000);
  // Listening starts before the jump, or the response could pass unseen. It is the sign that the
  // app has noticed the new day, and the file is checked after that.
  const synced = page.waitForResponse(/offlineReport\/sync/);
  await page.clock.setSystemTime(midnight + 60_000);
  await synced;
  await name.getByText('Verbeke Emiel').waitFor();
  expect(await page.getByText('Patiënt niet gevonden').count()).toBe(0);
  expect(errors).toEqual([]);
});

test('a nurse learns who has executed the visit that she has open, and may discard her own input', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await fillIn(page);
  await executeAsColleague();
  await press(page, 'Bezoek uitvoeren');
  await page.getByText(/Nollet Pieter heeft dit bezoek intussen uitgevoerd/).waitFor();
  await press(page, 'Niet behouden');
  // With her input gone, the colleague's note appears, and the button to identify by hand is no
  // longer offered in the executed visit.
  await added(page, 'note').getByText('Weigert').waitFor();
  expect(await page.getByRole('button', { name: 'Manuele ingave' }).count()).toBe(0);
  expect(errors).toEqual([]);
});

test.each(['sees that', 'executes it unaware'])(
  'a nurse who gives the care although a colleague cancels the visit, and %s, plans it again and executes it',
  async what => {
    const { page, errors } = await startAtVisit(PATIENT);
    await fillIn(page);
    await addData(page, 'parameters');
    await enterValue(page, 'Temperatuur', '39,4');
    await titleAction(page).click();
    const { resourceId, patient } = await read();
    const readTemperature = async () => {
      const ofVisit = `/api/patient/${patient.resourceId}/observation?visitResourceId=${resourceId}`;
      const { content } = (await colleague.read<PagedContent<Observation>>(ofVisit)).page;
      return content.map(({ value }) => value?.valueQuantity?.value);
    };
    // She is offline when the colleague cancels, so she can execute without knowing it. In the
    // other case she does nothing until the connection is back, and the question then comes up in
    // the open visit.
    await goOffline(page);
    await change({ statusReasonCodeText: 'Opgenomen', statusReasonCodes: [] }, '/cancel');
    if (what === 'executes it unaware') {
      await executeVisit(page);
      await restoreConnection(page);
      await page.getByRole('alert').getByText('Bezoek intussen geannuleerd door iemand anders').click();
      // The temperature arrives although the visit itself was refused. The same check at the end
      // would fail on `[39.4, 39.4]`, so planning and executing again may not store it twice.
      await expect.poll(readTemperature).toEqual([39.4]);
      await press(page, 'Bezoek openen');
    } else {
      await restoreConnection(page);
    }
    await question(page, /Gaf u de zorg toch\? Zet het dan terug naar gepland\.$/).waitFor();
    // The first attempt to plan the visit again is refused with 403, once, so the last button of
    // the error dialog can succeed with a second attempt.
    await server.disturb({ path: '/reset$', status: 403, times: 1 });
    await press(page, 'Terug naar gepland');
    await waitForMessage(page, 'Er ging iets mis');
    // The last button goes on, as everywhere.
    await page.getByRole('alertdialog').getByRole('button').last().click();
    if (what === 'executes it unaware') {
      await press(page, 'Behouden');
    }
    await executeVisit(page);
    const executed = await read();
    expect(executed).toMatchObject({
      status: 'EXECUTED',
      note: 'Slaapt slecht',
      identityValidation: { type: 'MANUAL' },
    });
    expect(executed.interventions.map(({ status }) => status)).not.toContain('PLANNED');
    await expect.poll(readTemperature).toEqual([39.4]);
    expect(errors).toEqual([]);
  },
);

test('an open visit tells what a colleague changes in it, not what the nurse adds on another screen', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  // A locator is looked up on each use: first it must find nothing after the nurse's own addition,
  // later the message about the transfer.
  const news = page.getByRole('status').getByText(/intussen/);
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await page.getByTestId('button').filter({ visible: true }).click();
  await page.getByText('Nieuw bezoek').click();
  await page.getByLabel('Tijdstip').fill('11:30');
  await page.getByRole('button', { name: 'Interventies toevoegen' }).click();
  await page.getByText('Toilet', { exact: true }).last().click();
  await press(page, 'Bevestigen');
  await page.getByTestId('form.save').click();
  await press(page, 'Ja');
  await page.getByText('Bezoek aangemaakt').waitFor();
  await todaysVisit(page).click();
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).waitFor();
  expect(await news.count()).toBe(0);

  await goOffline(page);
  const { practitionerRole: executor } = await colleague.read<{ practitionerRole: object }>('/api/user/profile');
  const { resourceId } = await read();
  await colleague.send('/api/visit/transfer', { method: 'POST', body: [{ resourceId, executor }] });
  await restoreConnection(page);
  await news.getByText('Dit bezoek is intussen doorgegeven aan Nollet Pieter.').waitFor();
  expect(errors).toEqual([]);
});

test('a nurse who changes the plan of a visit learns that a colleague has executed it', async () => {
  const { page, errors } = await startOnline();
  // Her day is read again while the form is open, and lacks the visit by then.
  const execution = Promise.withResolvers<void>();
  // Holds back the reading of her day until the colleague has executed the visit; once the promise
  // is settled, later requests pass straight through.
  await page.route(/\/api\/visit\?/, route => execution.promise.then(() => route.continue()));
  await press(page, 'Vernieuwen');
  await hold(page, page.getByText('11:15'));
  const opening = page.waitForResponse(response => response.url().endsWith(path));
  await press(page, 'Aanpassen');
  await page.getByLabel('Tijdstip').fill('11:45');
  // The form must have read the visit while it was still planned. Without this wait the colleague
  // could be first, and there would be no difference to discover on saving.
  await opening;
  await executeAsColleague();
  const executed = await read();
  const reading = page.waitForResponse(/\/api\/visit\?/);
  execution.resolve();
  await reading;
  await press(page, 'Bewaren');
  await waitForMessage(page, 'Nollet Pieter heeft dit bezoek intussen uitgevoerd.');
  await workList(page).waitFor();
  // Nothing of hers may reach the back end: with the new time 11:45 the visit would differ from
  // what was read right after the execution.
  expect(await read()).toEqual(executed);
  expect(errors).toEqual([]);
});

test('what was entered in a visit that a colleague has deleted is listed', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await fillIn(page);
  // With the visit gone there is nothing left to save into, so her note must turn up in the list
  // that the alert leads to.
  await colleague.send(path, { method: 'DELETE' });
  await press(page, 'Bezoek uitvoeren');
  await waitForMessage(page, 'Intussen verwijderd door iemand anders');
  await page.getByRole('alert').getByText('Intussen verwijderd door iemand anders').click();
  await page.getByText('Observatie bij bezoek: Slaapt slecht').waitFor();
  expect(errors).toEqual([]);
});
