/*
 * Takes a visit through cancelling, another reason and planning again, and then through the cases
 * where a colleague changes the same visit meanwhile. The page is driven in the browser, while a
 * second client, signed in on the server, plays the colleague or reads back what was stored. The
 * ledger of the server tells which writes arrived and in what order. Server faults keep the
 * phone's data older than the server's for as long as a test needs that.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  addData,
  enterValue,
  goBack,
  hold,
  openVisit,
  press,
  startDay,
  titleAction,
  unlock,
  waitForMessage,
} from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startAtVisit, startOnline } = setupApp();

const getTab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) });
const chooseReason = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).click();
/**
 * This gives a locator that matches only while the box is checked, not a boolean, so callers have
 * to wait for it.
 */
const isChosen = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true, checked: true });

async function openCancelled(page: Page, patient: string) {
  await getTab(page, 'Geannuleerd').click();
  await page.getByText(patient).filter({ visible: true }).first().click();
  await page.getByText('Reden van annulatie').waitFor();
}

/** The writes to one visit that reached the server, in order. */
async function findWrites(lastName: string) {
  const client = await TestClient.signIn(server.url);
  const writes = (await server.readLedger()).filter(({ path }) => path.startsWith('/api/visit/'));
  // Each write is matched to a patient by reading its visit, so `visit` is the state at the time
  // of this call, not at the time of the write.
  const found = await Promise.all(
    writes.map(async ({ method, path }) => {
      // '/api/visit/7/cancel' splits into '', 'api', 'visit', '7' and 'cancel'. A plain PUT has no
      // fifth part, and the trim then leaves just 'PUT'.
      const [, , , id, action = ''] = path.split('/');
      const visit = await client.read<Visit>(`/api/visit/${id}`);
      return { visit, change: `${method} ${action}`.trim() };
    }),
  );
  const own = found.filter(({ visit }) => visit.patient.lastName === lastName);
  // Without a write for this name, `changes` is empty and `visit` undefined, so a caller can poll
  // until the writes arrive.
  return { changes: own.map(({ change }) => change), visit: own[0]?.visit };
}

test.each(['online', 'offline'])('%s, a visit is cancelled, gets another reason and is planned again', async where => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  // The reload makes the next step depend on what the device has stored instead of on what is in
  // memory.
  const restart = async () => {
    if (where === 'offline') {
      await page.reload();
      await unlock(page);
    }
  };
  // The connection goes only after the visit has appeared in the list, since the phone can't fetch
  // it later.
  if (where === 'offline') {
    await goOffline(page);
  }

  await page.getByText('Wouters Firmin').first().click();
  // Cancelling the visit drops marked acts without asking, but not what was measured.
  await page
    .getByLabel(/^Uitgevoerd: /)
    .first()
    .click();
  await addData(page, 'parameters');
  await enterValue(page, 'Temperatuur', '39,4');
  await titleAction(page).click();
  await press(page, 'Acties');
  await press(page, 'Bezoek annuleren');
  await press(page, 'Wijzigingen niet bewaren');
  await isChosen(page, 'Patiënt niet thuis').waitFor();
  await chooseReason(page, 'Patiënt weigert de zorg');
  await press(page, 'Bevestigen');
  await getTab(page, 'Geannuleerd').waitFor();
  await restart();

  await openCancelled(page, 'Wouters Firmin');
  await isChosen(page, 'Patiënt weigert de zorg').waitFor();
  // Nothing has been changed on this screen yet, so it may not warn of a loss. `count()` doesn't
  // wait, hence the wait for the chosen reason before it.
  expect(await page.getByText(/gaan verloren/).count()).toBe(0);
  await chooseReason(page, 'Andere reden');
  // This press is refused because the other reason has no text yet; the one after `fill` goes
  // through.
  await press(page, 'Reden aanpassen');
  await page.getByText('Gelieve een reden in te vullen').waitFor();
  await page.getByTestId('cancelVisitScreen.input').fill('Bij de kapper');
  await press(page, 'Reden aanpassen');
  await getTab(page, 'Geannuleerd').waitFor();
  await restart();

  await openCancelled(page, 'Wouters Firmin');
  await isChosen(page, 'Andere reden').waitFor();
  expect(await page.getByTestId('cancelVisitScreen.input').inputValue()).toBe('Bij de kapper');
  if (where === 'online') {
    // The list can't be read again: the older one, which lacks the visit, must not be shown as current.
    await server.disturb({ path: 'summary/paged', status: 500, times: 100 });
  }
  await press(page, 'Terug naar gepland');
  await getTab(page, 'Gepland').click();
  await page.getByText('Wouters Firmin').filter({ visible: true }).first().waitFor();

  // The reload comes before the connection is back, so the unsent writes have to survive it.
  if (where === 'offline') {
    await page.reload();
    await restoreConnection(page);
    await unlock(page);
  }
  // The writes may arrive some time after the last press, so this polls. The exact list also rules
  // out a write that is sent twice or out of order.
  await expect.poll(async () => (await findWrites('Wouters')).changes).toEqual(['POST cancel', 'PUT', 'POST reset']);
  // The act that was marked at the start has to be planned again as well.
  expect((await findWrites('Wouters')).visit).toMatchObject({
    status: 'PLANNED',
    interventions: [{ status: 'PLANNED' }],
  });
  expect(errors).toEqual([]);
});

test('a reason that was chosen in another language keeps its code', async () => {
  // The reason of this visit comes second, so a screen that simply took the first one would fail
  // the test.
  const reasons = [
    { code: 'PLANNING_ERROR', description: 'Erreur de planification' },
    { code: 'PATIENT_ABSENT', description: 'Patient absent' },
  ];
  await server.disturb({ path: 'encounter-status-reason', status: 200, body: reasons, times: 100 });
  const { page, errors } = await openPhone();
  await startDay(page);
  await openCancelled(page, 'Maes Gaston');
  await isChosen(page, 'Patient absent').waitFor();
  await press(page, 'Reden aanpassen');
  await getTab(page, 'Geannuleerd').waitFor();
  const { changes, visit } = await findWrites('Maes');
  // The visit was already cancelled at the start, so only the changed record is sent and no second
  // cancellation.
  expect(changes).toEqual(['PUT']);
  expect(visit).toMatchObject({ status: 'CANCELLED', statusReasonCodes: [{ code: 'PATIENT_ABSENT' }] });
  expect(visit?.statusReasonCodeText).toBeUndefined();
  expect(errors).toEqual([]);
});

const path = `/api/visit/${seedVisitId(0, '11:15', namedPatients(new Clock()).WOUTERS)}`;
const cancelAsColleague = async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  // A reason with a text but no code is shown as 'Andere reden' in the app, which a test below
  // relies on.
  const reason = { statusReasonCodes: [], statusReasonCodeText: 'Overleden' };
  await colleague.change(path, reason, { action: '/cancel' });
  return colleague;
};

test('when a colleague cancels the visit while the nurse chooses a reason, no second press plans it again', async () => {
  const { page, errors } = await startAtVisit('Wouters Firmin');
  await press(page, 'Acties');
  await press(page, 'Bezoek annuleren');
  await isChosen(page, 'Patiënt niet thuis').waitFor();
  // The colleague cancels only once the reasons are on the screen, so that the nurse confirms
  // something that has just become outdated.
  const colleague = await cancelAsColleague();
  await press(page, 'Bevestigen');
  await page
    .getByRole('alertdialog')
    .getByText(/Gaf u de zorg toch/)
    .waitFor();
  expect(await page.getByText('Reden van annulatie').count()).toBe(0);
  // She has entered nothing, so the last button closes the visit, and has the focus.
  await page.getByRole('alertdialog').getByRole('button').last().and(page.locator(':focus')).waitFor();
  await page.keyboard.press('Enter');
  await getTab(page, 'Geannuleerd').waitFor();
  // The colleague's text is still there, so the nurse's own reason has not replaced it.
  expect(await colleague.read(path)).toMatchObject({ status: 'CANCELLED', statusReasonCodeText: 'Overleden' });
  expect(errors).toEqual([]);
});

test('a visit from "Geannuleerd" is only shown as cancelled, and closes once a colleague has planned it again', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  // The phone has to have the visit as planned first; otherwise the cancellation could already be
  // part of what it loads.
  await server.untilDayIsLoaded();
  const colleague = await cancelAsColleague();
  // The list has it by then, the phone doesn't.
  await server.disturb({ path: '/api/visit\\?', status: 500, times: 100 });
  // These two faults serve the two openings below: the first reading fails, and the second gets no
  // answer until the faults end. The `$` leaves out paths that go on with an action, such as
  // '/cancel'.
  await server.disturb({ path: `${path}$`, status: 500 });
  await server.disturb({ path: `${path}$`, hold: true, times: 1 });
  await press(page, 'Vernieuwen');
  await getTab(page, 'Geannuleerd').click();
  const open = () => page.getByText('Wouters Firmin').filter({ visible: true }).first().click();
  await open();
  // Not that a colleague has planned it again.
  await page.getByText('Bezoek niet gevonden...').waitFor();
  await press(page, 'Ga terug');
  // Listening starts before the press, as the request could otherwise have gone out before anyone
  // waits for it.
  const reading = page.waitForRequest(request => request.url().endsWith(path));
  await open();
  await reading;
  // The visit is still being read here, so the phone may not yet present it as cancelled.
  expect(await page.getByText('Reden van annulatie').count()).toBe(0);
  await server.endFaults();
  await isChosen(page, 'Andere reden').waitFor();
  await colleague.change(path, {}, { action: '/reset' });
  await press(page, 'Terug naar gepland');
  await waitForMessage(page, 'Een collega heeft dit bezoek intussen terug naar gepland gezet.');
  await getTab(page, 'Geannuleerd').waitFor();
  expect(errors).toEqual([]);
});

// Each row holds the end of the title and the way in which the nurse uses the visit. Both ways
// need a visit that can be edited, which a cancelled one is not.
test.each<[string, (page: Page) => Promise<unknown>]>([
  [
    'opens',
    async page => {
      await openVisit(page, 'Wouters Firmin');
      await page.getByLabel(/^Uitgevoerd: /).click();
    },
  ],
  [
    'can be changed',
    async page => {
      await hold(page, page.getByText('Wouters Firmin').filter({ visible: true }).first());
      await press(page, 'Aanpassen');
      await page.getByLabel('Tijdstip').fill('11:45');
    },
  ],
])('a visit that the office has planned again %s, although the phone has it as cancelled', async (_, useVisit) => {
  // The cancellation comes before the phone starts, so that the phone gets the visit as cancelled;
  // the reset follows only after it has been opened that way.
  const colleague = await cancelAsColleague();
  const { page, errors } = await startOnline();
  await openCancelled(page, 'Wouters Firmin');
  // From now on, only the list is newer.
  await server.disturb({ path: '/api/visit\\?', status: 500, times: 100 });
  await colleague.change(path, {}, { action: '/reset' });
  await goBack(page);
  await press(page, 'Vernieuwen');
  await getTab(page, 'Gepland').click();
  await useVisit(page);
  expect(errors).toEqual([]);
});
