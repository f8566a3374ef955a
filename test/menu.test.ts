/*
 * Tests the menu and the things that can appear over any screen: the queue of unsent changes, the
 * manual, the question after shaking the phone, version notices and banners. Each test opens its
 * own phone and steers the server through control, for lasting settings, or disturb, for faulty
 * answers. Checks that something is absent come after a wait for something else, so that they
 * don't pass on a screen that is still loading.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { expo } from '#/app.json';
import { setupApp } from './support/setupApp.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { executeVisit, goBack, identifyWithoutCard, openCareFile, press, startDay } from './support/nurse.ts';

const { server, openPhone } = setupApp();

/**
 * Both languages get the same text. Unless permanent is set, the nurse can close the banner.
 */
const banner = (id: string, nl: string, permanent = false) => ({
  id,
  type: 'WARNING',
  message: { nl, fr: nl },
  permanent,
});

/**
 * The act is the full name of the checkbox, including 'Uitgevoerd: '. The visit is looked up in
 * the work list, so that has to be on screen.
 */
async function execute(page: Page, patient: string, act: string) {
  await page.getByText(patient).first().click();
  await page.getByRole('checkbox', { name: act, exact: true }).click();
  await identifyWithoutCard(page);
  await executeVisit(page);
}

test('the menu lists unsent changes, undoes one, and shows which one was refused and why', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  // The work list has to be loaded before the connection goes, as both visits are opened from it
  // offline.
  await page.getByText('Peeters Godelieve').first().waitFor();
  await goOffline(page);
  await execute(page, 'Peeters Godelieve', 'Uitgevoerd: Toilet');
  await execute(page, 'Benhaddou Driss', 'Uitgevoerd: Oogdruppels of oogzalf');

  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Offline data');
  const undo = page.getByRole('button', { name: /^Actie ongedaan maken: Bezoek aanpassen/ });
  await expect.poll(() => undo.count()).toBe(2);
  // Opening a patient is queued as an action of its own, next to the change of the visit.
  expect(await page.getByRole('button', { name: /: Patiënt geselecteerd, Benhaddou Driss, / }).count()).toBe(1);
  // Synchronising is refused as long as changes are waiting.
  await press(page, 'Start synchronisatie');
  await page.getByText('De uitgaande queue moet eerst leeg zijn').waitFor();
  // The first entry is the visit of Peeters Godelieve, which was executed first. The one of
  // Benhaddou Driss stays in the queue and is refused below.
  await undo.first().click();
  await press(page, 'Ok');
  await expect.poll(() => undo.count()).toBe(1);

  const body = { uniqueId: 'a1b2', code: 'CONFLICT', message: 'Het bezoek is intussen gewijzigd.' };
  // Has to be in place before the connection returns, because the queue is sent from then on. The
  // fault repeats so that a retry is refused as well.
  await server.disturb({ path: '/execute', status: 409, times: 9, body });
  await restoreConnection(page);
  await page.getByRole('alert').getByText('Bezoek aanpassen: Benhaddou Driss').waitFor();
  // The message of the server is shown with its uniqueId in brackets, so the nurse can pass it on.
  await page.getByText('Het bezoek is intussen gewijzigd. (a1b2)').waitFor();
  await page.getByText('Aantal wachtende acties: 0').waitFor();
  await page.getByText('Aantal mislukte acties: 1').waitFor();
  // Neither visit may be recorded as executed: one was undone before it was sent, the other was
  // refused.
  expect(await server.readLedger()).not.toContainEqual(
    expect.objectContaining({ path: expect.stringContaining('/execute') }),
  );
  await goBack(page);
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  // Undoing has put the visit back among the planned ones.
  await page.getByRole('tab', { name: /^Gepland/ }).click();
  await page.getByText('Peeters Godelieve').first().waitFor();
  expect(errors).toEqual([]);
});

test("the manual opens outside the app, in the nurse's language", async () => {
  const { page, context, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Help');
  // The listener has to exist before the click, or the new page could open unnoticed.
  const opening = context.waitForEvent('page');
  await page.getByTestId('manual').click();
  expect((await opening).url()).toBe(`${server.url}/help/handleiding`);
  expect(errors).toEqual([]);
});

/**
 * Runs inside the page and imitates a shake with eight motion events, 50 ms apart, about 400 ms in
 * all.
 */
const shake = (page: Page) =>
  page.evaluate(async () => {
    for (let turn = 0; turn < 8; turn++) {
      // Even turns give -30 and odd turns 30, so the direction reverses with every event. The 9.8
      // on the z axis is the gravity that a phone lying flat measures.
      const acceleration = { x: turn % 2 ? 30 : -30, y: 0, z: 9.8 };
      window.dispatchEvent(new DeviceMotionEvent('devicemotion', { accelerationIncludingGravity: acceleration }));
      await new Promise(resolve => setTimeout(resolve, 50));
    }
  });

test('a shaken phone asks whether there is a problem to report, unless it is locked, saving or asking already', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  const question = page.getByRole('alertdialog', { name: 'Meld een bug' });
  // The second round proves that cancelling the question doesn't silence it for the next shake.
  for (const _ of ['first', 'second']) {
    await shake(page);
    await question.waitFor();
    await press(page, 'Annuleren');
  }
  await page.getByRole('tab', { name: 'Menu' }).click();
  // Signing out asks for confirmation, and while that question is open a shake must not add
  // another.
  await press(page, 'Afmelden');
  await shake(page);
  expect(await question.count()).toBe(0);
  await press(page, 'Annuleren');
  await page.getByRole('tab', { name: 'Werklijst' }).click();

  await server.disturb({ path: '/execute$', hold: true });
  // Not awaited yet: the server holds the request, so this can't finish before endFaults. Awaiting
  // it here would block the test.
  const saving = execute(page, 'Peeters Godelieve', 'Uitgevoerd: Toilet');
  await server.untilHit();
  await shake(page);
  expect(await question.count()).toBe(0);
  await server.endFaults();
  await saving;
  // After a reload the app is locked, which the 'Welkom terug' button shows.
  await page.reload();
  await page.getByRole('button', { name: 'Welkom terug' }).waitFor();
  await shake(page);
  expect(await question.count()).toBe(0);
  expect(errors).toEqual([]);
});

test('a newer version is offered, or demanded', async () => {
  // The lowest version allowed is the app's own, so the update is only offered and can be
  // declined.
  await server.control('PUT', 'clientVersion', { minVersion: expo.version, targetVersion: '99.0.0' });
  const { page } = await openPhone();
  await page.getByText('Er is een nieuwe versie beschikbaar').waitFor();
  await press(page, 'Annuleren');
  await startDay(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Tik om de nieuwste versie te installeren').waitFor();

  // Now the app's own version is below the minimum. Escape must not close the dialog, and its
  // single button leaves no way to decline.
  await server.control('PUT', 'clientVersion', { minVersion: '99.0.0', targetVersion: '99.0.0' });
  await page.reload();
  await page.getByText('Werk deze versie bij').waitFor();
  await page.keyboard.press('Escape');
  expect(await page.getByRole('dialog').getByRole('button').count()).toBe(1);
});

test('a notice, banner or card dialog that cannot be drawn is left out, and everything else is shown', async () => {
  await server.control('PUT', 'clientVersion', { minVersion: null, targetVersion: '99.0.0' });
  await server.control('PUT', 'banners', [banner('a', 'status.visitra.be'), banner('b', 'Helpdesk gesloten')]);
  const { page, errors } = await openPhone();
  // First seen without the fault, which proves that the notice would appear if it could be drawn.
  await page.getByText('Er is een nieuwe versie beschikbaar').waitFor();
  const undrawable = ['Er is een nieuwe versie beschikbaar', 'status.visitra.be', 'Geen eID-kaart gevonden'];
  // An init script runs in each new document before the app's own code, so it takes effect with
  // the reload below.
  await page.addInitScript(texts => {
    // Keeps the getter and the other attributes of the property and replaces only the setter.
    const { set, ...rest } = Object.getOwnPropertyDescriptor(Node.prototype, 'textContent')!;
    // A regular function, since an arrow function would not receive the node as this.
    const write = function (this: Node, text: string) {
      // Only a text that matches completely is refused, so everything else is still written.
      if (texts.includes(text)) {
        throw new Error(`"${text}" can't be drawn`);
      }
      set!.call(this, text);
    };
    Object.defineProperty(Node.prototype, 'textContent', { ...rest, set: write });
  }, undrawable);
  await page.reload();
  await startDay(page);
  await page.getByText('Helpdesk gesloten').waitFor();
  // Pressing this without a card in the reader is what asks for the third text, 'Geen eID-kaart
  // gevonden'.
  await page.getByRole('button', { name: /^Kaartlezer verbonden/ }).click();
  // Long enough for a dialog to appear.
  await page.waitForTimeout(1_000);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Hallo Marijke').waitFor();
  for (const text of undrawable) {
    expect(await page.getByText(text).count()).toBe(0);
  }
  expect(errors).toEqual([]);
});

test('banners cover nothing, and one that was closed stays away', async () => {
  // Banner b is permanent, so it gets no close button; banner a does.
  await server.control('PUT', 'banners', [banner('a', 'Vannacht onderhoud'), banner('b', 'Helpdesk gesloten', true)]);
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByTestId('banner.notification_a_close').click();
  expect(await page.getByTestId('banner.notification_b_close').count()).toBe(0);
  await openCareFile(page, 'Peeters Godelieve');
  await goOffline(page);
  await page.getByRole('button', { name: 'Allergieën' }).click();
  const message = page.getByRole('alert').filter({ hasText: 'Deze functie werkt niet offline' });
  // Waits until the message has finished sliding in.
  await (await message.elementHandle())!.waitForElementState('stable');
  const header = await page
    .getByTestId(/HeaderBackIcon$/)
    .filter({ visible: true })
    .boundingBox();
  const { y } = (await message.boundingBox())!;
  // y grows downwards, so the message has to start below the bottom edge of the back button: with
  // a button at y 20 and 24 high, below 44.
  expect(y).toBeGreaterThan(header!.y + header!.height);
  // Fails when the message covers the back button.
  await goBack(page);
  // The closed banner has to stay away after a restart too. Waiting for the permanent one first
  // shows that the banners have been loaded.
  await page.reload();
  await page.getByText('Helpdesk gesloten').waitFor();
  expect(await page.getByText('Vannacht onderhoud').count()).toBe(0);
  expect(errors).toEqual([]);
});
