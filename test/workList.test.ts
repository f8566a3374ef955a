/*
 * Drives the worklist as a nurse would, by pressing and reading the page, while TestClient changes
 * the same visits through the server's API as a colleague would. Faults come from `server.disturb`
 * or from routes in the browser, and must be in place before the press that sends the request.
 * `server.endFaults` or `unrouteAll` lifts them when a test needs true answers again. Counts in
 * the tabs show that a list has settled, so most steps wait for one before they go on. Each test
 * ends by checking that the page has collected no errors.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { seedConcept } from '../server/seed/interventions.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { ROLES } from '../server/seed/people.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { cutConnection, goOffline, restoreConnection } from './support/connection.ts';
import { setupApp } from './support/setupApp.ts';
import {
  executeVisit,
  goBack,
  hold,
  identifyWithoutCard,
  openVisit,
  press,
  restart,
  startDay,
  unlock,
  waitForMessage,
} from './support/nurse.ts';

const { server, openPhone, startOnline } = setupApp();
/**
 * Their ids make the API paths. Together with a day and a time they also point to a seeded visit:
 * `seedVisitId(0, '11:15', WOUTERS)` is today's, and 2 as the first argument means the day after
 * tomorrow.
 */
const { GODELIEVE_PEETERS, LEMAIRE, MAES, VAN_DEN_BOSSCHE, WOUTERS } = namedPatients(new Clock());

/**
 * Matches the start of the name, since a number may follow the title, as in "Gepland 9". The title
 * goes into the pattern unescaped, so it must not hold characters with a meaning there.
 */
const getTab = (page: Page, title: string) => page.getByRole('tab', { name: new RegExp(`^${title}`) });
const showNextDay = (page: Page) => page.getByTestId('workList.datePicker_next_day').click();

/** Waits until the open tab lists these patients, in this order. */
const expectNames = (page: Page, ...names: string[]) =>
  expect.poll(() => page.getByRole('button').getByTestId('worklistItem.patientName').allInnerTexts()).toEqual(names);

// The first value completes the test's name; the second is a function that runs inside the page.
// Playwright sends it there as source text, so it can't use variables of this file.
test.each([
  [
    'is never idle',
    () => {
      // The callback runs only when its timeout has passed, and then hears that no time remains. A
      // request without a timeout is dropped: it gets 0 as its handle and never runs.
      window.requestIdleCallback = (run, { timeout } = {}) =>
        timeout ? window.setTimeout(run, timeout, { didTimeout: true, timeRemaining: () => 0 }) : 0;
    },
  ],
  ["can't tell when it is idle", () => void Reflect.deleteProperty(window, 'requestIdleCallback')],
])('a browser that %s prepares the rows below the screen too', async (_, changeBrowser) => {
  const { page, errors } = await openPhone();
  // Comes before the day is started, so that the rows are prepared in the changed browser.
  await page.evaluate(changeBrowser);
  await startDay(page);
  // "attached" asks for the row to be in the document, even if it isn't visible.
  await page.getByText('Goossens Maria').waitFor({ state: 'attached' });
  expect(errors).toEqual([]);
});

/** Waits for a tab's number of visits. */
const waitForCount = (page: Page, title: string, count: number) =>
  page.getByRole('tab', { name: `${title} ${count}`, exact: true }).waitFor();

test('a nurse sees her day by what is done and what is not, and finds a visit in it', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  // The numbers are those of the seeded day: nine planned, two executed and, in the next tab, one
  // cancelled visit.
  await waitForCount(page, 'Gepland', 9);
  await waitForCount(page, 'Uitgevoerd', 2);
  await getTab(page, 'Geannuleerd').click();
  await expectNames(page, 'Maes Gaston');

  // Tomorrow has no cancelled visits: their tab disappears, and the planned visits are shown.
  await showNextDay(page);
  await waitForCount(page, 'Gepland', 8);
  await expect.poll(() => getTab(page, 'Geannuleerd').count()).toBe(0);
  // The date label opens a picker, whose "vandaag" leads back to today in one step.
  await page.getByTestId('workList.datePicker_date_label').click();
  await press(page, 'vandaag');
  await waitForCount(page, 'Gepland', 9);

  await press(page, 'Zoeken');
  // Part of a name is enough, in lower case too. The search also holds for the other tab: "peet"
  // finds Godelieve among the planned visits and Jozef among the executed ones.
  await page.getByRole('searchbox').fill('peet');
  await expectNames(page, 'Peeters Godelieve');
  await getTab(page, 'Uitgevoerd').click();
  await expectNames(page, 'Peeters Jozef');
  await page.getByRole('searchbox').fill('niemand');
  await page.getByText('Geen resultaten gevonden', { exact: true }).first().waitFor();
  // Closing the search drops its text but keeps the open tab, so both executed visits return.
  await press(page, 'Sluiten');
  // The latest visit comes first.
  await expectNames(page, 'Peeters Jozef', 'Goossens Maria');
  expect(errors).toEqual([]);
});

test("a reused row doesn't show the former patient's photo while the next one's can't be read", async () => {
  const colleague = await TestClient.signIn(server.url, 'JDE');
  // Both patients have a photo on the server. Without one for Wouters, an empty avatar would say
  // nothing about the failed reading.
  for (const { resourceId } of [MAES, WOUTERS]) {
    await colleague.upload(`/api/patient/${resourceId}/photo`, 'photo.jpeg', 'photo', { method: 'POST' });
  }
  await server.disturb({ path: `/patient/${WOUTERS.resourceId}/photo`, status: 404, times: 9 });
  const { page, errors } = await openPhone();
  // The clock is installed before the day starts, so that the app measures the age of what it has
  // read with the clock that is moved below.
  await page.clock.install();
  await startDay(page);
  const photos = page.getByRole('button').getByTestId('photoAvatar');
  await getTab(page, 'Geannuleerd').click();
  await expectNames(page, 'Maes Gaston');
  await expect.poll(() => photos.count()).toBe(1);

  // The reset takes Maes out of the cancelled tab and the cancellation puts Wouters in. The tab
  // keeps one row, which passes from one patient to the other.
  await colleague.change(`/api/visit/${seedVisitId(0, '13:30', MAES)}`, {}, { action: '/reset' });
  const reason = { statusReasonCodeText: 'Op reis' };
  await colleague.change(`/api/visit/${seedVisitId(0, '11:15', WOUTERS)}`, reason, { action: '/cancel' });
  await page.getByRole('tab', { name: 'Menu' }).click();
  // A list that was read a moment ago isn't read again.
  await page.clock.setSystemTime(Date.now() + 10_000);
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await expectNames(page, 'Wouters Firmin');
  // Counted once, without polling: a poll would also pass if Maes's photo were shown at first and
  // disappeared later.
  expect(await photos.count()).toBe(0);

  // A colleague may have replaced a photo that was read more than ten minutes ago.
  await page.clock.setSystemTime(Date.now() + 11 * 60_000);
  // Listens before the presses that cause the request, since an answer that came earlier would be
  // missed. Any status will do, as what matters is that the photo is asked for again.
  const reading = page.waitForResponse(new RegExp(`${VAN_DEN_BOSSCHE.resourceId}/photo`));
  await getTab(page, 'Gepland').click();
  await openVisit(page, 'Van den Bossche');
  await getTab(page, 'Patiënt').click();
  await reading;
  expect(errors).toEqual([]);
});

test('a nurse who comes home from another time zone sees today, and not the day before', async () => {
  // The context gets no time zone of its own, because the test sets the zone through the browser's
  // debugging protocol and changes it while the app is open.
  const { page, context, errors } = await openPhone('/', { timezoneId: undefined });
  const phone = await context.newCDPSession(page);
  const travelTo = (timezoneId: string) => phone.send('Emulation.setTimezoneOverride', { timezoneId });
  const home = process.env.TZ!;
  // The number in the zone's name grows to the west, so one less is an hour to the east. From
  // "Etc/GMT+5" it is 5 and the phone starts in "Etc/GMT+4"; from "Etc/GMT-3" it is -3 and the
  // phone starts in "Etc/GMT-4". A negative number brings its own sign.
  const west = Number(home.replace('Etc/GMT', ''));
  // An hour to the east, where it is the same day.
  await travelTo(`Etc/GMT${west > 0 ? '+' : ''}${west - 1}`);
  await startDay(page);
  await waitForCount(page, 'Gepland', 9);
  const day = page.getByTestId('workList.datePicker_date_label');
  const today = await day.innerText();
  // Midnight in the eastern zone is 23:00 of the day before at home. A day kept as that moment
  // would now be shown as yesterday.
  await travelTo(home);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await getTab(page, 'Uitgevoerd').click();
  await waitForCount(page, 'Gepland', 9);
  // The label is compared with its own earlier text, so the test doesn't depend on how a date is
  // written.
  expect(await day.innerText()).toBe(today);
  expect(errors).toEqual([]);
});

test("the phone's back button ends the selection, the search or an open menu, and not the screen", async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  const visit = page.getByText('Wouters Firmin').first();
  await hold(page, visit);
  // In the browser, Escape stands in for the phone's back button.
  await page.keyboard.press('Escape');
  await page.getByTestId('multiSelect.container').waitFor({ state: 'detached' });

  await press(page, 'Zoeken');
  const search = page.getByRole('searchbox');
  await search.waitFor();
  await page.keyboard.press('Escape');
  await search.waitFor({ state: 'detached' });

  // This press opens the visit only if the worklist is still there and the selection has ended:
  // during a selection, a press selects the row instead.
  await visit.click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await press(page, 'Toevoegen');
  const action = page.getByRole('button', { name: 'Contactpersoon', exact: true });
  // The menu must be open before Escape is pressed, or the key would reach the screen behind it.
  await action.waitFor();
  await page.keyboard.press('Escape');
  await action.waitFor({ state: 'detached' });
  expect(errors).toEqual([]);
});

test('visits that could not be loaded are not "none"', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await waitForCount(page, 'Gepland', 9);
  // The list fails while the count still answers, with numbers that differ from the stored day.
  // That tells apart where the rows and the numbers in the tabs come from.
  await server.disturb({ path: 'summary/paged', status: 500, times: 100 });
  await server.disturb({ path: 'summary/statusCount', status: 200, times: 100, body: { EXECUTED: 2, INVOICED: 1 } });

  await showNextDay(page);
  await page.getByText(/op uw toestel bewaard/).waitFor();
  // This row comes from what the phone has stored for tomorrow, as the server's list fails.
  await page.getByText('Lemaire Achille').first().waitFor();
  // A status that the server leaves out has no visits.
  await waitForCount(page, 'Gepland', 0);
  // Executed and invoiced visits share this tab: 2 + 1 = 3.
  await waitForCount(page, 'Uitgevoerd', 3);

  // Ends ten days after today, where the phone has no stored visits to fall back on.
  for (let day = 0; day < 9; day++) {
    await showNextDay(page);
  }
  const failed = page.getByText('De bezoeken konden niet geladen worden.');
  await failed.waitFor();
  // The faults must end before the refresh, so that the server can truly answer that this day is
  // empty.
  await server.endFaults();
  await press(page, 'Vernieuwen');
  const none = page.getByText('Geen geplande bezoeken');
  await none.waitFor();

  // The next time, that is an old answer.
  const answers = Promise.withResolvers<void>();
  // Requests wait here until `answers` is resolved and then fail, so the test decides how long the
  // app is left without an answer.
  await page.route('**/visit/summary/**', async route => {
    await answers.promise;
    await route.fulfill({ status: 500 });
  });
  // Leaving the day and coming back makes the app ask again for a day that it has just found
  // empty.
  await page.getByTestId('workList.datePicker_previous_day').click();
  await showNextDay(page);
  await page.getByTestId('skeletonLoader.visitSummaryList').first().waitFor();
  // While the answer is awaited, the earlier "none" must not be repeated as if it were still
  // known.
  expect(await none.count()).toBe(0);
  answers.resolve();
  await failed.waitFor();
  expect(errors).toEqual([]);
});

test("what the office plans appears although one of the nurse's changes can't be sent", async () => {
  const { page, errors } = await startOnline();
  // The execution below stays unsent, as the server keeps refusing it for longer than this test
  // needs.
  await server.disturb({ path: '/execute', status: 500, times: 99 });
  await openVisit(page, 'Peeters Godelieve');
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  await identifyWithoutCard(page);
  await executeVisit(page);
  // One of the nine planned visits is now executed on the phone, though not on the server.
  await waitForCount(page, 'Gepland', 8);

  const coordinator = await TestClient.signIn(server.url, 'NDE');
  const body = [{ resourceId: seedVisitId(0, '16:00', LEMAIRE), executor: ROLES.MARIJKE }];
  await coordinator.send('/api/visit/transfer', { method: 'POST', body });
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  // The transferred visit makes up for the executed one: 8 + 1 = 9. Had the server's list replaced
  // the unsent change, there would be ten.
  await waitForCount(page, 'Gepland', 9);
  await page.getByText('16:00').waitFor({ state: 'attached' });
  await waitForCount(page, 'Uitgevoerd', 3);

  // So does what it changes in a visit that she has open.
  await openVisit(page, 'Wouters Firmin');
  // The change is made while the phone can't hear of it, so the message must come from what the
  // app reads once it is connected again.
  await goOffline(page);
  await coordinator.change(`/api/visit/${seedVisitId(0, '11:15', WOUTERS)}`, { note: 'Bel eerst' });
  await restoreConnection(page);
  await page.getByText('Een collega heeft dit bezoek intussen gewijzigd.').waitFor();
  expect(errors).toEqual([]);
});

test('a row shows what a colleague has changed while the nurse had no connection', async () => {
  const { page, errors } = await startOnline();
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const path = `/api/visit/${seedVisitId(0, '11:15', WOUTERS)}`;
  // The visit is read first because a changed address or act is sent with the rest of its location
  // or list around it.
  const { location, interventions } = await colleague.read<Visit>(path);
  const code = seedConcept('MEDIC_1');
  // Each pair holds a change and the text that the row must show for it: another time, another
  // street, another act.
  const changes: [Partial<Visit>, string][] = [
    [{ time: '11:25' }, '11:25'],
    [{ location: { ...location!, address: { ...location!.address, street: 'Lindedreef' } } }, 'Lindedreef'],
    [{ interventions: interventions.map(act => ({ ...act, code })) }, code.nameCode!],
  ];
  // Each change has its own time offline. If they were sent together, one refreshed row could hide
  // that another kind of change goes unnoticed.
  for (const [change, shown] of changes) {
    await goOffline(page);
    await colleague.change(path, change);
    await restoreConnection(page);
    await page.getByRole('button', { name: 'Wouters Firmin' }).getByText(shown).waitFor();
  }
  expect(errors).toEqual([]);
});

test('on a later day too, the tabs keep their numbers when counting fails or takes long, and an empty one says so', async () => {
  const coordinator = await TestClient.signIn(server.url, 'NDE');
  const reason = { statusReasonCodeText: 'Op reis' };
  // Cancelled before the phone opens, so that the day after tomorrow has a cancelled visit besides
  // its four planned ones.
  await coordinator.change(`/api/visit/${seedVisitId(2, '09:00', MAES)}`, reason, { action: '/cancel' });
  const { page, errors } = await openPhone();
  await startDay(page);
  await showNextDay(page);
  await waitForCount(page, 'Gepland', 8);
  // Only the count fails; the list still answers, so the numbers below can be had from the visits
  // themselves.
  await server.disturb({ path: 'summary/statusCount', status: 500 });
  await showNextDay(page);
  await waitForCount(page, 'Gepland', 4);
  await waitForCount(page, 'Geannuleerd', 1);

  // Offline, a day that no sync brings may lack visits.
  const isPartial = page.getByText('Misschien zijn nog niet alle bezoeken gesynchroniseerd.');
  await goOffline(page);
  await isPartial.waitFor();
  await page.getByTestId('workList.datePicker_previous_day').click();
  await waitForCount(page, 'Gepland', 8);
  // Tomorrow is among the days that a sync brings, so offline it is shown without the warning.
  expect(await isPartial.count()).toBe(0);
  await restoreConnection(page);
  await showNextDay(page);

  // Lifts what `passOnAll` has held and waits for a new count, so that the next round starts from
  // a fresh answer of the server.
  const showDay = async (step: 'previous' | 'next') => {
    await server.endFaults();
    const counted = page.waitForResponse(/statusCount/);
    await page.getByTestId(`workList.datePicker_${step}_day`).click();
    await counted;
  };
  // Passes on the planned visits of the shown day while later readings of visits get no answer.
  // The app must then decide by itself what is left of the day, and `minutesLater` sets how old
  // its last answer seems.
  const passOnAll = async (minutesLater = 0) => {
    await hold(page, page.getByText('Goossens Maria').filter({ visible: true }).first());
    await press(page, 'Selecteer alle');
    await press(page, 'Doorgeven');
    // Holds `/visit/summary...` and `/visit?...` but not `/visit/transfer`, so visits can be
    // handed over while the lists stay unanswered.
    await server.disturb({ path: String.raw`/visit(/summary|\?)`, hold: true, times: 100 });
    // Only now, since the app needs a moment for the last answer.
    await page.evaluate(minutes => {
      // The former function is kept apart, since the new one would otherwise call itself without
      // end. With 2 minutes it returns 120,000 milliseconds more than before.
      const { now } = Date;
      Date.now = () => now() + minutes * 60_000;
    }, minutesLater);
    await page.getByText('Nollet Pieter', { exact: true }).click();
  };
  const none = page.getByText('Geen geplande bezoeken');
  // Tomorrow, no visit is left.
  for (const step of ['previous', 'next'] as const) {
    await showDay(step);
    await passOnAll();
    // After 15 seconds, the requests would have failed.
    await none.waitFor({ timeout: 10_000 });
    await waitForCount(page, 'Gepland', 0);
  }
  // Passing on the planned visits leaves the cancelled one where it was.
  await waitForCount(page, 'Geannuleerd', 1);

  // Two minutes after the last answer, the office may have planned another one.
  await showDay('previous');
  // The loop ended on the day after tomorrow, so two steps back lead to today.
  await showDay('previous');
  await passOnAll(2);
  await page.getByTestId('skeletonLoader.visitSummaryList').first().waitFor({ timeout: 10_000 });
  expect(await none.count()).toBe(0);
  expect(errors).toEqual([]);
});

test('two visits of one patient are merged into one, visits of two patients are not', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await showNextDay(page);
  await waitForCount(page, 'Gepland', 8);
  const visits = page.getByText('Goossens Maria').filter({ visible: true });
  // The later visit is selected first, so that the order of selection differs from the order of
  // the day.
  await hold(page, visits.last());
  await visits.first().click();
  const merge = page.getByRole('button', { name: 'Samenvoegen', exact: true });
  const other = page.getByText('Lemaire Achille').filter({ visible: true }).first();
  await expect.poll(() => merge.isEnabled()).toBe(true);
  // Visits of two patients can't be merged.
  await other.click();
  // The button can still be pressed with a third visit selected; the app then answers with a
  // message and merges nothing.
  await merge.click();
  await waitForMessage(page, /alleen met bezoeken van dezelfde patiënt/);
  // A second press takes the other patient's visit out of the selection and leaves the two that
  // may be merged.
  await other.click();
  await press(page, 'Samenvoegen');
  await press(page, 'Ja');
  await waitForCount(page, 'Gepland', 7);
  await expect.poll(() => visits.count()).toBe(1);
  // The earliest stays, in whatever order she has selected them.
  await page
    .getByRole('button', { name: /Goossens Maria/ })
    .getByText('07:00')
    .waitFor();
  expect(errors).toEqual([]);
});

test('without a connection the day is there after a restart, and can be searched by place', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  // The rows appear once the whole day is stored.
  await page.getByText('Peeters Godelieve').waitFor();
  // Measured while the phone is online, to compare with the tab's place under the offline notice.
  const place = await getTab(page, 'Gepland').boundingBox();
  await cutConnection(page);
  // The connection is cut before the restart, so what appears afterwards can only come from the
  // phone.
  await restart(page);
  await unlock(page);

  await page.getByText('Je bent offline').waitFor();
  await waitForCount(page, 'Gepland', 9);
  // The offline notice must not move the tabs.
  await expect.poll(() => getTab(page, 'Gepland').boundingBox()).toEqual(place);
  await getTab(page, 'Geannuleerd').click();
  await expectNames(page, 'Maes Gaston');
  await press(page, 'Zoeken');
  await page.getByRole('searchbox').fill('gooik');
  // "gooik" is in no name here but finds a visit by its place. The search leaves the open
  // cancelled tab empty, so that tab goes and the planned visits are shown.
  await expectNames(page, 'Lemaire Achille');
  // The numbers follow the search: one of the nine planned visits matches.
  await waitForCount(page, 'Gepland', 1);
  await expect.poll(() => getTab(page, 'Geannuleerd').count()).toBe(0);
  await page.getByRole('searchbox').fill('niemand');
  await page
    .getByText(/^Geen resultaten gevonden. Misschien zijn nog niet alle bezoeken/)
    .first()
    .waitFor();
  await press(page, 'Sluiten');
  await waitForCount(page, 'Geannuleerd', 1);

  // For a day that isn't stored, the app doesn't claim that there are no visits.
  for (let day = 0; day < 9; day++) {
    await showNextDay(page);
  }
  await page.getByText(/Geen geplande bezoeken. Deze zijn misschien nog niet/).waitFor();
  // The exact name has no number: for an unknown day the tab leaves it out, where a 0 would claim
  // that nothing is planned.
  await page.getByRole('tab', { name: 'Gepland', exact: true }).waitFor();
  expect(errors).toEqual([]);
});

test('after a restart the stored day is shown only once the server has answered, or after ten seconds', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').waitFor();
  const coordinator = await TestClient.signIn(server.url, 'NDE');
  // Holds the request for a token, so that after the restart the app waits for the server without
  // being offline.
  await server.disturb({ path: '/oauth/token', hold: true });
  await restart(page);
  const body = [{ resourceId: seedVisitId(0, '07:50', GODELIEVE_PEETERS), executor: ROLES.PIETER }];
  // The status is checked because the stored day must really be out of date: Godelieve's visit is
  // now someone else's, and the phone doesn't know it yet.
  expect((await coordinator.send('/api/visit/transfer', { method: 'POST', body })).status).toBe(200);
  await unlock(page);
  // Only once the app's request is being held does the missing row say anything about waiting.
  await server.untilHit();
  await page.getByTestId('skeletonLoader.visitSummaryList').waitFor();
  expect(await page.getByText('Peeters Godelieve').count()).toBe(0);
  // When the server doesn't answer, the stored day appears after ten seconds.
  await page.getByText('Peeters Godelieve').waitFor();
  await server.endFaults();
  await page.getByText('Wouters Firmin').waitFor();
  // Nine planned visits less the one that was passed on. The late answer replaces the stored day
  // that was shown meanwhile.
  await waitForCount(page, 'Gepland', 8);
  await expect.poll(() => page.getByText('Peeters Godelieve').count()).toBe(0);
  expect(errors).toEqual([]);
});

/** Replaces each record that has a patient in the answers of this path. */
const damageVisits = (page: Page, path: RegExp, damage: (name: string, visit: Record<string, unknown>) => object) =>
  page.context().route(path, async route => {
    const response = await route.fetch();
    const body = await response.text();
    // The reviver gets inner values before the ones around them, so visits are replaced at
    // whatever depth an answer holds them. It also gets texts, numbers and null, which have no
    // patient and pass unchanged.
    const json = JSON.parse(body, (_, value: Record<string, unknown> | null) => {
      const patient = value?.patient as { lastName?: string } | undefined;
      return patient?.lastName ? damage(patient.lastName, value!) : value;
    }) as object;
    // Status and headers stay those of the server; only the body is replaced.
    await route.fulfill({ response, json });
  });

test('a visit without its acts or its patient leaves the rest of the day as it is', async () => {
  const { page, errors } = await openPhone();
  // Covers both the sync and the separate readings of visits, and is set before the day starts, so
  // that the damaged records are also what the phone stores.
  await damageVisits(page, /\/api\/(sync|visit)/, (name, visit) => {
    switch (name) {
      case 'Peeters':
        return { ...visit, interventions: null };
      case 'Wouters':
        return { ...visit, patient: null };
      case 'Declercq':
        return { ...visit, interventions: [{ resourceId: 'act', code: null }] };
      default:
        return visit;
    }
  });
  await startDay(page);
  await page.getByText('Declercq Simonne').first().waitFor();
  // A visit without a patient is left out of the list, while those without usable acts stay.
  expect(await page.getByText('Wouters Firmin').count()).toBe(0);
  await openVisit(page, 'Peeters Godelieve');
  await goBack(page);
  // After the reload the app starts again with the damaged records that it has met before.
  await page.reload();
  await unlock(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  expect(errors).toEqual([]);
});

test('when a visit or a day cannot be drawn, the menu and the rest of the worklist can still be opened', async () => {
  const { page, errors } = await startOnline();
  const failure = page.getByText('Er is een fout opgetreden');

  // Rendering an object as text throws.
  await damageVisits(page, /\/api\/visit\/[^/?]+$/, (_, visit) => ({
    ...visit,
    note: {},
    patient: { ...(visit.patient as object), notes: {} },
  }));
  await page.getByText('Peeters Godelieve').first().click();
  await failure.waitFor();
  // Waits for handlers that are still running, so that no damaged answer arrives after this line.
  await page.context().unrouteAll({ behavior: 'wait' });
  await press(page, 'Terug naar werklijst');
  await page.getByText('Wouters Firmin').first().waitFor();

  await damageVisits(page, /summary\/paged/, (_, visit) => ({
    ...visit,
    time: {},
  }));
  await showNextDay(page);
  await failure.waitFor();
  // The failure must stay within the worklist: the tabs around it still work.
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Afmelden' }).waitFor();
  await page.context().unrouteAll({ behavior: 'wait' });
  // Pressing the tab again shows today.
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await waitForCount(page, 'Gepland', 9);
  await page.getByText('Wouters Firmin').first().waitFor();
  // One press is enough, also while the list is still loading.
  await server.disturb({ path: 'summary/paged', hold: true });
  await showNextDay(page);
  await press(page, 'Vernieuwen');
  await server.endFaults();
  await waitForCount(page, 'Gepland', 8);
  expect(await failure.count()).toBe(0);
  expect(errors).toEqual([]);
});
