/*
 * Checks what happens when nurses work on each other's visits: handing them over, taking them
 * over, changing them, and finding colleagues in the list. Several tests hold or drop the answers
 * of the server right after a write, to prove that the app updates its lists by itself before it
 * can fetch them again. Counts in the tab names, such as 9 planned visits that become 6, show the
 * outcome on the page. The server's ledger and a `TestClient` show which writes arrived and what
 * was stored. The coordinator's app is in French and the other nurses' in Dutch, so shared helpers
 * accept labels in both languages where they need to.
 */
import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { ROLES } from '../server/seed/people.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { addPhotoOfWound } from './support/addPhotoOfWound.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { openScreen } from './support/openScreen.ts';
import { goBack, hold, isInView, openVisit, press, startDay, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

/**
 * Without `exact`, "Gepland 6" would also match "Gepland 60". The label is Dutch, so tests with
 * the French app write out their own.
 */
const waitForPlanned = (page: Page, count: number) =>
  page.getByRole('tab', { name: `Gepland ${count}`, exact: true }).waitFor();
/**
 * The name becomes part of a regular expression, so callers may pass a pattern, as in "Desmet
 * Roger.* 21:40".
 */
const visitOf = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(name) }).first();
/**
 * Expects three word characters, perhaps a space, and then the name up to the end: "ABC Hoste
 * Lien" matches, and a button such as "Werklijst: Hoste Lien" doesn't.
 */
const colleague = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^\\w{3} ?${name}$`) });
/** The entry is disabled until the app is online, which takes a moment after signing in. */
async function openColleagues(page: Page, prepare?: () => Promise<unknown>) {
  await page.getByRole('tab', { name: /^(Meer|Plus)$/ }).click();
  const entry = page.getByTestId('moreScreen.colleagues');
  await expect.poll(() => entry.evaluate(element => getComputedStyle(element).opacity)).toBe('1');
  // Runs when the entry is enabled but not yet pressed. A fault set here meets the requests of the
  // list and not those by which the app comes online.
  await prepare?.();
  await entry.click();
}

test('three planned visits go to a colleague, who finds them in her worklist', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await waitForPlanned(page, 9);
  // A long press starts the selection; after that, a simple press adds a visit to it.
  await hold(page, visitOf(page, 'Wouters Firmin'));
  await visitOf(page, 'Desmet Roger').click();
  await visitOf(page, 'Benhaddou').click();
  await press(page, 'Doorgeven');
  // The list starts with those who work today. This switch also brings in the others, such as the
  // colleague awaited next.
  await page.getByRole('switch', { name: 'Werkt vandaag' }).click();
  await colleague(page, 'Hoste Lien').waitFor();
  // A care assistant has a worklist, the office staff hasn't.
  expect(await colleague(page, 'El Amrani Fatima').count()).toBe(1);
  expect(await colleague(page, 'Maertens Ingrid').count()).toBe(0);
  expect(await colleague(page, 'Verhelst Marijke').count()).toBe(0);
  // Her list of colleagues has no buttons to open their worklists, unlike the coordinator's in the
  // tests below.
  expect(await page.getByRole('button', { name: /^Werklijst: / }).count()).toBe(0);
  // The connection is lost before the worklist could be refetched.
  await server.disturb({ path: 'summary/paged', hold: true, times: 100 });
  // Limited to GET, so that this fault doesn't drop writes to the same path. The high number of
  // times also covers repeated attempts.
  await server.disturb({ method: 'GET', path: '/visit', drop: true, times: 100 });
  await colleague(page, 'Nollet Pieter').click();
  await waitForMessage(page, 'Nollet Pieter neemt 3 bezoeken over.');
  // After 15 seconds, the request would have failed, and the stored day been shown in any case.
  await visitOf(page, 'Wouters Firmin').waitFor({ state: 'detached', timeout: 10_000 });
  await goOffline(page);
  // 9 visits less the 3 that were given away. The phone is offline, so the app must have worked
  // out the number itself.
  await waitForPlanned(page, 6);
  await server.endFaults();

  const other = await openPhone();
  await startDay(other.page, /Pieter Nollet/);
  await waitForPlanned(other.page, 6);
  await visitOf(other.page, 'Wouters Firmin').waitFor();
  // The three visits have to go in one transfer, not in three.
  expect((await server.readLedger()).filter(({ path }) => path.includes('transfer'))).toHaveLength(1);
  expect([...errors, ...other.errors]).toEqual([]);
});

test("a colleague's worklist opens in the tab that can show it, and Back stays in that tab", async () => {
  const { page, errors } = await openPhone();
  await startDay(page, /Nathalie Delvaux/);
  // Puts her in the visit tab first, so that the jump to the colleagues starts from a tab that
  // isn't theirs.
  await visitOf(page, 'Lemaire Achille').click();
  await page.getByRole('tab', { name: /^Visite/, selected: true }).waitFor();
  await openScreen(page, 'ColleagueOverview', undefined);
  await press(page, 'Liste de travail: Verhelst Marijke');
  await page.getByRole('tab', { name: 'Plus', selected: true }).waitFor();
  await page.getByRole('tab', { name: 'Planifiées 9', exact: true }).waitFor();
  // Her visits stay visible offline.
  await visitOf(page, 'Wouters Firmin').waitFor();
  await goOffline(page);
  // `isVisible` answers at once, so this checks what is shown right after the connection is lost.
  expect(await visitOf(page, 'Wouters Firmin').isVisible()).toBe(true);
  await goBack(page);
  // Back leads to the menu of this tab, not to the visit that was open in the other one.
  await page.getByTestId('moreScreen.patients').waitFor();
  expect(errors).toEqual([]);
});

test('a coordinator takes over a visit from the list of a colleague, and has it without a connection', async () => {
  const { page, errors } = await openPhone();
  await startDay(page, /Nathalie Delvaux/);
  await page.getByRole('tab', { name: 'Planifiées 4', exact: true }).waitFor();
  await openColleagues(page);
  await press(page, 'Liste de travail: Verhelst Marijke');
  // In landscape, her visits must still be visible.
  await page.setViewportSize({ width: 800, height: 360 });
  // A press only selects here, so selection mode can't be closed.
  await visitOf(page, 'Wouters Firmin').click();
  expect(await page.getByTestId('multiSelect.closeButton').count()).toBe(0);
  // The worklist opens, and is refetched, before the visit was transferred.
  await page.route(/visit\/transfer/, async route => {
    // Holds the transfer for a second, which gives the app time to open the worklist and ask for
    // it too early.
    await pause(1000);
    await route.continue();
  });
  await press(page, 'Transférer');
  // From here on summaries get no answer until `endFaults`. Both lists in between, 4 visits that
  // become 5 and 9 that become 8, must come from what the app already knows.
  await server.disturb({ path: '/visit/summary', hold: true, times: 100 });
  // She chooses herself as the receiver, which makes this handover a takeover.
  await colleague(page, 'Delvaux Nathalie').click();
  await page.getByRole('tab', { name: 'Liste de travail', selected: true }).waitFor();
  await page.getByRole('tab', { name: 'Planifiées 5', exact: true }).waitFor();
  await visitOf(page, 'Wouters Firmin').waitFor({ timeout: 10_000 });
  // Her colleague's list shows what is left, before the server has answered.
  await page.getByRole('tab', { name: 'Plus' }).click();
  await page.getByRole('tab', { name: 'Planifiées 8', exact: true }).waitFor();
  await visitOf(page, 'Lemaire Achille').waitFor();
  // The visit before this line is awaited first, so the list is known to be filled when the
  // absence is checked.
  expect(await visitOf(page, 'Wouters Firmin').count()).toBe(0);
  await server.endFaults();
  await page.setViewportSize({ width: 360, height: 800 });
  await page.getByRole('tab', { name: 'Liste de travail' }).click();
  // A request without a status is still unanswered. Going offline before the last answer could cut
  // off the loading of the visit that is opened next.
  await expect.poll(async () => (await server.readRequests()).every(({ status }) => status)).toBe(true);

  await goOffline(page);
  await visitOf(page, 'Wouters Firmin').click();
  await page.getByRole('tab', { name: /^Visite/, selected: true }).waitFor();
  expect(errors).toEqual([]);
});

test('a coordinator changes the visit of a colleague, and plans one of her own from the file of a patient', async () => {
  const { page, errors } = await openPhone();
  // The fake clock has to be there before the app starts using dates and timers, hence the reload.
  // Fixing the time later stops the date but lets the timers run.
  await page.clock.install();
  await page.reload();
  await startDay(page, /Nathalie Delvaux/);
  await page.getByRole('tab', { name: 'Planifiées 4', exact: true }).waitFor();
  await openColleagues(page);
  // With the clock stopped, the cached visits don't expire, however slow the machine is.
  await page.clock.setFixedTime(Date.now());
  await press(page, 'Liste de travail: Verhelst Marijke');
  await visitOf(page, 'Wouters Firmin').waitFor();
  // Her list still has it when Marijke has cancelled it.
  const cancelled = `/api/visit/${seedVisitId(0, '11:15', namedPatients(new Clock()).WOUTERS)}`;
  const marijke = await TestClient.signIn(server.url);
  await marijke.change(cancelled, { statusReasonCodeText: 'Opname' }, { action: '/cancel' });
  // The cached list still offers the cancelled visit. Pressing "Modifier" must bring up the
  // cancellation instead of the form.
  await visitOf(page, 'Wouters Firmin').click();
  await press(page, 'Modifier');
  await page.getByText('Visite annulée').waitFor();
  await press(page, 'Ok');
  await visitOf(page, 'Desmet Roger').click();
  await press(page, 'Modifier');
  await page.getByLabel('Heure').fill('21:40');
  // After a conflict the form stays open, and the next press saves.
  await server.disturb({ method: 'PUT', path: '/visit/', status: 409 });
  // Both waits are set up before the press, as the answers could otherwise come too soon to be
  // noticed.
  const refusal = page.waitForResponse(response => response.status() === 409);
  // Starts looking after the refusal, so that an earlier reading isn't taken for the new one. The
  // pattern wants an id of 36 characters at the end, which leaves out paths such as
  // `/visit/validate`.
  const reading = refusal.then(() =>
    page.waitForResponse(
      response => response.request().method() === 'GET' && /\/visit\/[^/]{36}$/.test(response.url()),
    ),
  );
  await page.getByTestId('form.save').click();
  // The second save has to be based on the visit as read after the conflict, so it waits for that
  // answer.
  await reading;
  await page.getByTestId('form.save').click();
  await visitOf(page, 'Desmet Roger.* 21:40').waitFor();
  await goBack(page);
  await page.getByRole('searchbox').waitFor();
  await goBack(page);
  await page.getByTestId('moreScreen.patients').click();
  await page.getByRole('searchbox').fill('maes');
  await page.getByRole('button', { name: /^Maes Gaston/ }).click();
  await page.getByTestId('patientDetailInfoCard').waitFor();
  await press(page, 'Ajouter');
  // The patient's location loads only after Save was pressed.
  await server.disturb({ path: '/executedLocation/calculate', hold: true, times: 9 });
  await press(page, 'Nouvelle visite');
  await page.getByLabel('Heure').fill('21:50');
  await press(page, 'Ajouter des interventions');
  await page.getByText('Toilette', { exact: true }).click();
  await press(page, 'Confirmer');
  await page.getByTestId('form.save').click();
  // The save is already waiting for the location at this point. Releasing it lets the form finish
  // and return to the patient's file.
  await server.endFaults();
  await page.getByTestId('patientDetailInfoCard').waitFor();

  await page.getByRole('tab', { name: 'Liste de travail' }).click();
  await page.getByRole('tab', { name: 'Planifiées 5', exact: true }).waitFor();
  await visitOf(page, 'Maes Gaston').waitFor();
  // Changing a colleague's visit must not move it to the coordinator's own list.
  expect(await visitOf(page, 'Desmet Roger').isVisible()).toBe(false);
  // Leaves out the cancellation that was made through the other nurse's client. What remains is
  // one change and one new visit: the refused PUT is not expected in the ledger.
  const writes = (await server.readLedger()).filter(
    ({ user, path }) => user !== 'MVE' && path.startsWith('/api/visit'),
  );
  expect(writes.map(({ method }) => method)).toEqual(['PUT', 'POST']);
  expect(errors).toEqual([]);
});

// Each case brings its own `openForm`, which opens the form for the hour and decides when
// `addPhoto` runs. The shared test then fills in the hour, saves once and checks that both photos
// are still there.
test.each([
  {
    whose: "a colleague's visit",
    nurse: /Nathalie Delvaux/,
    // Her first attempt to save is lost just before the photo arrives.
    openForm: async (page: Page, visitResourceId: string, addPhoto: () => Promise<unknown>) => {
      await openColleagues(page);
      await press(page, 'Liste de travail: Verhelst Marijke');
      await visitOf(page, 'Lemaire Achille').click();
      await press(page, 'Modifier');
      await page.getByLabel('Heure').waitFor();
      // Remembers that one PUT was lost, so that just the first is cut off and the next goes
      // through to the server.
      let isLost = false;
      await page.route(`**/visit/${visitResourceId}`, async route => {
        if (isLost || route.request().method() !== 'PUT') {
          return route.continue();
        }
        isLost = true;
        // The upload has to finish before the connection breaks, so that the visit on the server
        // is newer than the one in the form.
        await addPhoto();
        // The test presses save a single time, so the attempt that succeeds is made by the app
        // itself, and it must not write back the old list of photos.
        return route.abort('connectionreset');
      });
    },
  },
  {
    whose: 'her own visit',
    nurse: /Marijke Verhelst/,
    // The app is still reading the visit again when she presses Save.
    openForm: async (page: Page, visitResourceId: string, addPhoto: () => Promise<unknown>) => {
      // A function, because each call has to wait for a new response: one before the photo and one
      // after it.
      const waitForReading = () =>
        page.waitForResponse(response => response.url().endsWith(`/visit/${visitResourceId}`));
      const firstReading = waitForReading();
      await openVisit(page, 'Lemaire');
      // `finished` waits for the body too. The photo is added after that, so the app's first copy
      // of the visit surely lacks it.
      await (await firstReading).finished();
      await addPhoto();
      await server.disturb({ method: 'GET', path: `/visit/${visitResourceId}$`, hold: true });
      const reading = waitForReading();
      // The app validates before it writes. Holding that step until the second reading is complete
      // makes the newer visit arrive between the press and the PUT.
      await page.route('**/visit/validate', async route => {
        await server.endFaults();
        await (await reading).finished();
        await route.continue();
      });
      await openScreen(page, 'EditVisitForm', { visitResourceId });
    },
  },
])('a photo that arrives while a nurse changes the hour of $whose stays', async ({ nurse, openForm }) => {
  // The first photo, `a.jpeg`, is stored before the phone opens; `openForm` adds `b.jpeg` to the
  // same document.
  await addPhotoOfWound(server);
  const { page, errors } = await openPhone();
  await startDay(page, nurse);
  const client = await TestClient.signIn(server.url);
  const { LEMAIRE } = namedPatients(new Clock());
  const visitResourceId = seedVisitId(0, '08:30', LEMAIRE);
  const readVisit = () => client.read<Visit>(`/api/visit/${visitResourceId}`);
  const [document] = (await readVisit()).documents!;
  await openForm(page, visitResourceId, () =>
    client.upload(`/api/patient/${LEMAIRE.resourceId}/document/${document!.resourceId}/upload`, 'b.jpeg', 'b'),
  );
  await page.getByLabel(/^(Heure|Tijdstip)$/).fill('08:40');
  await page.getByTestId('form.save').click();
  await expect.poll(async () => (await readVisit()).time).toBe('08:40');
  // The lengths of the lists are compared too, so a missing photo or a doubled document fails.
  const documents = [{ attachment: [{ fileName: 'a.jpeg' }, { fileName: 'b.jpeg' }] }];
  expect((await readVisit()).documents).toMatchObject(documents);
  // Another server may take a missing list for an empty one.
  expect((await server.readRequests()).findLast(({ method }) => method === 'PUT')).toMatchObject({
    body: { documents },
  });
  expect(errors).toEqual([]);
});

test('a search in a large team shows its results from the first one', async () => {
  const { PIETER, LIEN } = ROLES;
  // Ids 0 to 29 belong to one colleague and 30 to 59 to the other, so a search for the first must
  // leave exactly the lower half.
  const body = Array.from({ length: 60 }, (_, index) => ({ ...(index < 30 ? PIETER : LIEN), resourceId: `${index}` }));
  await server.disturb({ path: 'practitionerRole/visitsAtDate', status: 200, body });
  const { page, errors } = await openPhone();
  await startDay(page);
  await openColleagues(page);
  // Scrolls down before searching. If the list kept that position, the first result would be out
  // of view.
  await page.getByTestId('29').scrollIntoViewIfNeeded();
  await page.getByRole('searchbox').fill('pieter');
  // Row 30 belongs to the other colleague, so its removal shows that the search has taken effect.
  await page.getByTestId('30').waitFor({ state: 'detached' });
  await expect.poll(() => isInView(page.getByTestId('0'))).toBe(true);
  expect(errors).toEqual([]);
});

test('colleagues that could not be loaded are not "none": they come with the connection', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  // The failure is set through `prepare`, after the app has come online, so it strikes the list
  // and not the start of the app.
  await openColleagues(page, () => server.disturb({ path: 'practitionerRole/', status: 500, times: 100 }));
  await page.getByText(/^Ophalen van collega's mislukt/).waitFor();
  await server.endFaults();
  await press(page, 'Vernieuwen');
  await colleague(page, 'Nollet Pieter').waitFor();
  // She isn't among those who work today, which the switch below relies on: showing her needs a
  // list that wasn't loaded yet.
  expect(await colleague(page, 'Hoste Lien').count()).toBe(0);

  await goOffline(page);
  await page.getByRole('switch', { name: 'Werkt vandaag' }).click();
  // Offline, the longer list can't be fetched. The app must say so, and load it after the
  // reconnection without another press on the switch.
  await page.getByText('Gelieve eerst online te gaan om te hervatten').waitFor();
  await restoreConnection(page);
  // The accent is deliberate: "lièn" has to find "Lien".
  await page.getByRole('searchbox').fill('lièn');
  await colleague(page, 'Hoste Lien').click();
  await page.getByText('0400 00 01 05').waitFor();
  expect(errors).toEqual([]);
});
