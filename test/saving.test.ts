/*
 * Drives the app in a browser page to check that a save survives impatient input. While a request
 * is held, clicks, keys and text must change nothing, a second tap on the same spot must not hit
 * what has just appeared there, and quick presses by a practised nurse must still count. Two
 * tables feed their steps to test.each. Requests are held through server.disturb until
 * server.endFaults, or through page.route. Tests about timing begin with startWithClock, because
 * they stop the page's clock and move it by hand. Each test ends by expecting an empty list of
 * page errors.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { cardReader } from './support/cardReader.ts';
import { findCard } from './support/findCard.ts';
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
  unlock,
  waitForLock,
} from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startOnline } = setupApp();
const PATIENT = 'Peeters Godelieve';

/** The test can then stop the page's time, so that it doesn't depend on the machine's speed. */
async function startWithClock() {
  const phone = await openPhone();
  // Installing replaces the page's Date and timers. The reload must follow, so that the app starts
  // again under this clock and no timer from the first load keeps running on real time.
  await phone.page.clock.install();
  await phone.page.reload();
  await startDay(phone.page);
  await server.untilDayIsLoaded();
  return phone;
}

/**
 * Shared by the form and the deletion. Playwright refuses to click a locator with several matches,
 * hence first() for a name that can occur more than once.
 */
const openActions = async (page: Page) => {
  await page.getByText(PATIENT).first().click();
  await press(page, 'Acties');
};

/** What the nurse does up to the press that saves, and the request that this sends. */
const saves: [string, string, (page: Page) => Promise<void>][] = [
  [
    'a visit',
    '/execute$',
    async page => {
      // The act is ticked and the identity settled before the last press, which is the one that
      // sends /execute.
      await page.getByText(PATIENT).first().click();
      await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
      await identifyWithoutCard(page);
      await press(page, 'Bezoek uitvoeren');
    },
  ],
  [
    'a form',
    '/api/visit/[^/]+$',
    async page => {
      // The pattern allows a single segment after /api/visit/, so /api/visit/17 matches and
      // /api/visit/17/execute doesn't.
      await openActions(page);
      await page.getByTestId('moreActions.edit').click();
      await page.getByTestId('form.save').click();
    },
  ],
  [
    'a questionnaire',
    '/patientNote$',
    async page => {
      await openCareFile(page, PATIENT);
      await page.getByTestId('careFileTab.patientNotes').click();
      // The title action is looked up afresh at each call: this click leads to the text box, and
      // the one after the text has been filled in sends the note.
      await titleAction(page).click();
      await page.getByRole('textbox', { name: 'Notitie' }).fill('Bel twee keer.');
      await titleAction(page).click();
    },
  ],
  [
    'a consent',
    'ehealth-consent/create$',
    async page => {
      await page.getByText('Wouters Firmin').first().click();
      await page.getByRole('tab', { name: 'Patiënt' }).click();
      await page.getByTestId('privacy.icon').click();
      await page.getByTestId('privacy.informedConsent.registerButton').click();
      await press(page, 'Doorgaan');
      await page.getByRole('switch').click();
      await page.getByTestId('informedConsent.cardNumber').fill(findCard('Wouters').cardNumber!);
      await page.getByTestId('informedConsent.confirm').click();
    },
  ],
  [
    'a report',
    '/WOUND_CARE_REPORT/save$',
    async page => {
      await openCareFile(page, 'Lemaire');
      await page.getByTestId('careFileTab.careplan').click();
      await page.getByText('Wondzorg linkerenkel').click();
      await press(page, 'Toevoegen');
      await press(page, 'Maak wondzorgverslag');
    },
  ],
  [
    'a deletion',
    '/api/visit/[^/]+$',
    async page => {
      // The path pattern equals that of the form, and the HTTP method isn't compared, so only
      // these steps tell the two cases apart.
      await openActions(page);
      await page.getByTestId('moreActions.delete').click();
      // Role names match on a part of the text, so the search stays inside the dialog to keep
      // other buttons with "Verwijder" in their name out of it.
      await page.getByRole('alertdialog').getByRole('button', { name: 'Verwijder' }).click();
    },
  ],
];

test.each(saves)('while %s is being saved, the app takes no press, no key and no text', async (_, path, save) => {
  const { page, errors } = await startOnline();
  // The hold must be in place before save runs; otherwise the answer could arrive before the
  // notice has been seen.
  await server.disturb({ path, hold: true, times: 9 });
  await save(page);
  const notice = page.getByText('Bezig met bewaren...');
  await notice.waitFor();

  // Taken only once the notice is showing, because the notice is part of the text that is compared
  // after the input.
  const shown = await page.locator('body').innerText();
  const arrow = await page
    .getByTestId(/HeaderBackIcon$/)
    .last()
    .boundingBox();
  // A click on the locator would wait until nothing covers the icon. The raw mouse hits whatever
  // lies at its centre, as a finger does: an icon at x 16 with width 24 is clicked at x 28.
  await page.mouse.click(arrow!.x + arrow!.width / 2, arrow!.y + arrow!.height / 2);
  for (const key of ['Escape', 'Tab', 'Space']) {
    await page.keyboard.press(key);
  }
  // The text goes to whatever has the focus after the three keys, so a field that is still
  // reachable by keyboard would receive it.
  await page.keyboard.type('Late');
  expect(await page.locator('body').innerText()).toBe(shown);

  // Lets the held request go on. The ledger is read only after the notice has left the page, when
  // the save is over.
  await server.endFaults();
  await notice.waitFor({ state: 'detached' });
  const sent = (await server.readLedger()).filter(row => new RegExp(path).test(row.path));
  // One row means that the input during the wait neither lost the request nor sent it twice.
  expect(sent).toHaveLength(1);
  expect(errors).toEqual([]);
});

/**
 * Returns the save button unpressed, as the test itself does the tapping. The act and the identity
 * are dealt with first, so that the visit below is ready and a stray second tap on "Bezoek
 * uitvoeren" would really execute it.
 */
const openNotes = async (page: Page) => {
  await openVisit(page, PATIENT);
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  await identifyWithoutCard(page);
  await addData(page, 'notes');
  await page.getByRole('textbox', { name: 'Observatie' }).fill('Rustig');
  return page.getByTestId('form.save');
};

const openEvaluation = async (page: Page, name: string) => {
  await openCareFile(page, 'Goossens');
  await press(page, 'Evaluaties');
  await page.getByText(name).first().click();
};

/**
 * What she presses, after how many milliseconds she presses the same spot again, and what the screen must then still show.
 */
const repeated: [string, number, (page: Page) => Promise<Locator>, (page: Page) => Locator][] = [
  [
    'executes no visit below a saved note',
    200,
    openNotes,
    page => page.getByRole('button', { name: 'Bezoek uitvoeren' }),
  ],
  [
    'keeps the visit in front below saved measurements',
    200,
    async page => {
      await openVisit(page, PATIENT);
      await addData(page, 'parameters');
      await enterValue(page, 'Temperatuur', '37,4');
      return titleAction(page);
    },
    page => page.getByRole('button', { name: 'Lees kaart in' }),
  ],
  [
    'answers no second question',
    500,
    async page => {
      await openEvaluation(page, 'Katz');
      await press(page, 'Toevoegen');
      // The first tap picks the second option of the first question. The locator below matches the
      // group "Zich kleden" only while none of its radios is checked, so an answer given by the
      // second tap would leave it without a match.
      return page.getByRole('radio').nth(1);
    },
    page =>
      page
        .getByRole('radiogroup', { name: 'Zich kleden' })
        .filter({ hasNot: page.getByRole('radio', { checked: true }) }),
  ],
  [
    'confirms no last answers',
    500,
    async page => {
      await openEvaluation(page, 'Norton');
      // Here the title action leads to the radio groups, which must still be there after the
      // second tap. The next case starts from such a screen and presses its title action.
      return titleAction(page);
    },
    page => page.getByRole('radiogroup'),
  ],
  [
    'begins no second Norton after a slow answer',
    500,
    async page => {
      await openEvaluation(page, 'Norton');
      await press(page, 'Toevoegen');
      await page.getByRole('radiogroup').waitFor();
      // Lets 400 ms of page time pass before the request goes on. With the pause of 500 ms, the
      // second touch comes about 900 ms after the first, so this case separates the time since the
      // press from the time since the screen changed.
      await page.route(/questionnaireResponse$/, route => page.clock.runFor(400).then(() => route.continue()));
      return titleAction(page);
    },
    page => page.getByRole('button', { name: 'Toevoegen' }),
  ],
  [
    'chooses nothing from the list that has opened',
    200,
    async page => {
      await openCareFile(page, 'Goossens');
      await page.getByTestId('careFileTab.careplan').click();
      await page.getByText('Veilig thuis blijven').click();
      await page.getByRole('button', { name: /: Bloeddruk/ }).click();
      // The search box stands for the list that this tap opens, and has to be in view after the
      // second tap as well.
      return page.getByTestId('treatmentForm.medication');
    },
    page => page.getByRole('searchbox'),
  ],
  [
    'removes no second act',
    200,
    async page => {
      await page.getByText('Françotte').first().click();
      await press(page, 'Acties');
      await page.getByTestId('moreActions.edit').click();
      // Once the first act is gone, the button of the next one can move under the finger. A button
      // that is still in view shows that an act was left.
      return page.getByRole('button', { name: /^Interventie verwijderen/ }).first();
    },
    page => page.getByRole('button', { name: /^Interventie verwijderen/ }),
  ],
  [
    "doesn't merge two visits",
    500,
    async page => {
      await openVisit(page, 'Goossens');
      // Without first(), this click succeeds only if the visit has exactly one act.
      await page.getByLabel(/^Uitgevoerd: /).click();
      await press(page, 'Acties');
      await page.getByTestId('moreActions.saveWithoutIdentityValidation').click();
      // The first tap brings up the question about merging with the visit of 07:12. It must still
      // be open after the second, which would otherwise have answered it.
      return page.getByRole('button', { name: 'Bevestigen' });
    },
    page => page.getByText(/samenvoegen met het bezoek op 07:12/),
  ],
];

test.each(repeated)('who presses the same spot again %s', async (_, pause, prepare, find) => {
  const { page, errors } = await startWithClock();
  // Measured once, before the first touch: both touches go to the same coordinates, even if
  // another screen lies there by then. A box at x 300, y 20 of 60 by 40 is tapped at 330, 40.
  const { x, y, width, height } = (await (await prepare(page)).boundingBox())!;
  const touch = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  // For the page, this time passes between the touches, however busy the machine is.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await touch();
  // This waits in real time while the page's clock stands still, so answers can arrive and the new
  // screen can be drawn. Only runFor then adds the pause: with 200, the app sees 200 ms between
  // the touches, not 1200.
  await page.waitForTimeout(1000);
  await page.clock.runFor(pause);
  await touch();
  // Gives the effects of the second touch real time to come out before the clock runs again.
  await page.waitForTimeout(500);
  await page.clock.resume();
  await expect.poll(() => isInView(find(page))).toBe(true);
  expect(errors).toEqual([]);
});

test('who knows the visit by heart loses no press', async () => {
  const { page, errors } = await startWithClock();
  await openVisit(page, PATIENT);
  // The clock can only be moved forward, and it runs on between reading the time and pausing. A
  // target one second ahead is still in the future when the pause takes effect.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  // One press takes 60 + 290 = 350 ms of page time, however long the machine needs. A guard that
  // dropped every press for 500 ms after a change of screen could satisfy the cases above, but
  // would lose presses here.
  const touch = async (target: Locator) => {
    await expect.poll(() => isInView(target)).toBe(true);
    await target.hover();
    await page.mouse.down();
    await page.clock.runFor(60);
    await page.mouse.up();
    await page.waitForTimeout(300);
    await page.clock.runFor(290);
  };
  const execute = page.getByRole('button', { name: 'Bezoek uitvoeren' });
  await touch(page.getByRole('button', { name: 'Lees kaart in' }));
  await touch(page.getByRole('checkbox', { name: 'Geen document beschikbaar' }));
  await touch(page.getByRole('button', { name: 'Doorgaan' }));
  // Pressed with no act ticked yet: the act's checkbox must come into view afterwards, and the
  // second press on the same locator then completes the visit.
  await touch(execute);
  await touch(page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }));
  await touch(execute);
  await page.clock.resume();
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).waitFor();
  expect(errors).toEqual([]);
});

test('a double tap on the next patient marks none of her acts, also right after a save', async () => {
  const { page, errors } = await startWithClock();
  await openVisit(page, 'Lemaire Achille');
  const act = page.getByRole('checkbox', { name: 'Uitgevoerd: Complexe wondzorg', exact: true });
  // The position of the act is noted in her opened visit and kept for later, when both taps on the
  // list go to exactly this place.
  const { x, y } = (await act.boundingBox())!;
  await goBack(page);
  await openVisit(page, PATIENT);
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  await identifyWithoutCard(page);
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await press(page, 'Bezoek uitvoeren');
  // Moves the page's time in steps of 10 ms and checks after each, so that the test stops close to
  // the first moment at which the condition holds.
  const runUntil = (isReached: () => Promise<boolean>) =>
    expect.poll(() => page.clock.runFor(10).then(isReached)).toBe(true);
  const next = page.getByRole('button', { name: 'Lemaire Achille' });
  // She moves up, to where her visit will show the act.
  await runUntil(async () => (await isInView(next)) && (await next.boundingBox())!.y < y);
  // Ten pixels inside the act's box. With y at 400, the tap waits while her row starts at 404 and
  // falls at 410 once the row starts at 396.
  await page.touchscreen.tap(x + 10, y + 10);
  await runUntil(() => act.isVisible());
  // Falls as soon as the act is visible, without further page time, which is when a double tap
  // would most easily tick it.
  await page.touchscreen.tap(x + 10, y + 10);
  await page.clock.resume();
  await press(page, 'Acties');
  expect(await act.isChecked()).toBe(false);
  expect(errors).toEqual([]);
});

test('neither a late card nor the lock opens a way out of a visit before all of it is saved', async () => {
  const { page, errors } = await startWithClock();
  await server.disturb({ method: 'PUT', path: '/api/patient/', hold: true });
  await cardReader(page, 'insert', 'Wouters');
  // The card's request must have reached the server before the nurse goes on; only then is its
  // answer a late one.
  await server.untilHit();
  await press(page, 'Annuleren');
  await openVisit(page, PATIENT);
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  await addData(page, 'parameters');
  await enterValue(page, 'Temperatuur', '39,4');
  await titleAction(page).click();
  await identifyWithoutCard(page);
  // A gate of its own for /execute: endFaults has to release the card's request while the visit is
  // still being saved.
  const answers = Promise.withResolvers<void>();
  await page.route(/\/execute$/, route => answers.promise.then(() => route.continue()));
  // Waiting starts before the press, so that a quickly sent request isn't missed. The same holds
  // for cardStored and endFaults.
  const saving = page.waitForRequest(/\/execute$/);
  await press(page, 'Bezoek uitvoeren');
  await saving;

  const cardStored = page.waitForResponse(response => response.request().method() === 'PUT');
  await server.endFaults();
  await cardStored;
  await waitForLock(page);
  await unlock(page);
  // The notice must be back after unlocking, as the gate is still closed. Escape may then bring up
  // no dialog that offers to leave.
  await page.getByText('Bezig met bewaren...').waitFor();
  await page.keyboard.press('Escape');
  expect(await page.getByRole('alertdialog').count()).toBe(0);
  answers.resolve();
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).waitFor();
  const sent = (await server.readLedger()).filter(({ path }) => path.endsWith('createObservationValues'));
  // The temperature travels in a request other than /execute. One row shows that neither the card
  // nor the lock dropped or repeated it.
  expect(sent).toHaveLength(1);
  expect(errors).toEqual([]);
});
