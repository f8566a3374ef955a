/*
 * Follows nurses through choosing a PIN, locking, unlocking, restarting and signing out, and
 * checks what stays hidden, what is kept and which day is shown afterwards. The steps come from
 * the support helpers; each test opens its own page and most end by checking that `errors` stayed
 * empty. Hours pass by moving a clock installed in the page, and the app is reloaded after the
 * installation so that it starts with that time. Where somebody else's actions matter, a second
 * client changes visits directly on the server.
 */
import { expect, test } from 'vitest';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { cardReader } from './support/cardReader.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { setupApp } from './support/setupApp.ts';
import {
  addData,
  chooseReader,
  choosePin,
  enterPin,
  enterValue,
  executeVisit,
  identifyWithoutCard,
  openVisit,
  pickPhoto,
  press,
  restart,
  signIn,
  startDay,
  titleAction,
  unlock,
  waitForLock,
} from './support/nurse.ts';

const { server, openPhone, startAtVisit } = setupApp();
const { GODELIEVE_PEETERS } = namedPatients(new Clock());

test('the PIN that a nurse chooses keeps everybody else out, and brings her back to where she was', async () => {
  const { page, errors } = await openPhone();
  // At night, her first screen is the day that has begun.
  const night = new Date().setHours(2, 0, 0, 0);
  // setHours returns the moment as a number, which the clock takes as its start. The reload lets
  // the app begin at two in the morning.
  await page.clock.install({ time: night });
  await page.reload();
  await chooseReader(page);
  await signIn(page);

  // A value of 0 means that no digit is filled in. Typing before that could lose the first digits
  // of the next attempt.
  const dotsAreEmpty = () => page.locator('[aria-valuenow="0"]').waitFor();
  await enterPin(page, '1234');
  await page.clock.pauseAt(night + 60_000);
  // Nothing of what she types on with begins the next attempt.
  for (const digit of '12431234') {
    // '1243' is a wrong repetition of the chosen PIN. The four digits after it arrive 200 ms apart
    // on the stopped clock and must all be ignored.
    await press(page, digit);
    await page.clock.runFor(200);
  }
  await page.getByText('Je gaf een foute pincode in.').waitFor();
  await page.clock.resume();
  await dotsAreEmpty();
  // After the failed repetition the choice starts over, so the PIN is entered twice again.
  await enterPin(page, '1234');
  await enterPin(page, '1234');

  // What was open when the app locked is hidden until she unlocks it.
  const patient = page.getByText(/Peeters/).first();
  await patient.waitFor();
  // Typing counts as activity.
  await press(page, 'Zoeken');
  // Twenty minutes pass in all, but each letter comes after ten and starts the waiting again. The
  // sixteen minutes without typing that follow do lock the app.
  for (const letter of 'Wi') {
    await page.clock.fastForward('10:00');
    await page.keyboard.type(letter);
  }
  expect(await patient.isVisible()).toBe(true);
  await page.clock.fastForward('16:00');
  await page.getByRole('button', { name: 'Welkom terug' }).waitFor();
  expect(await patient.isVisible()).toBe(false);
  // Only the button of the lock screen can be reached; nothing of the screen below it is offered.
  expect(await page.getByRole('button').count()).toBe(1);
  await press(page, 'Welkom terug');
  // A wrong PIN gives a message and empties the dots, and the patient must stay hidden until the
  // right one is entered.
  await enterPin(page, '4321');
  await page.getByText('Probeer je even opnieuw?').waitFor();
  await dotsAreEmpty();
  expect(await patient.isVisible()).toBe(false);
  await enterPin(page, '1234');
  await patient.waitFor();

  // After a restart the app is locked, and no patient data is rendered.
  await restart(page);
  await page.getByRole('button', { name: 'Welkom terug' }).waitFor();
  // Counts elements instead of checking visibility: after a restart the name may not even be
  // present in the document.
  expect(await patient.count()).toBe(0);
  await unlock(page);
  await patient.waitFor();

  // Setting the clock back must not delay the lock.
  await page.clock.setSystemTime(Date.now() - 3_600_000);
  await page.clock.runFor('00:06');
  await page.getByRole('button', { name: 'Welkom terug' }).waitFor();
  expect(errors).toEqual([]);
});

test('the keys stand where the nurse found them last time, and fit into small and low windows', async () => {
  const { page, errors } = await openPhone();
  await chooseReader(page);
  await signIn(page);
  // Gives position and size together, so the comparison after the restart fails if the key has
  // moved or has another size.
  const findKey = () => page.getByRole('button', { name: '5', exact: true }).boundingBox();
  const place = await findKey();
  // Entered once to choose the PIN and once to confirm it.
  await enterPin(page);
  await enterPin(page);
  await page.getByRole('tab', { name: 'Menu' }).waitFor();
  await restart(page);
  await press(page, 'Welkom terug');
  await expect.poll(findKey).toEqual(place);

  for (const size of [
    { width: 320, height: 568 },
    { width: 640, height: 360 },
  ]) {
    await page.setViewportSize(size);
    // The whole button must lie inside the window, not just its corner. A button without a box
    // throws here, and the poll around it tries again.
    const isInside = async (name: string) => {
      const { x, y, width, height } = (await page.getByRole('button', { name, exact: true }).boundingBox())!;
      return x >= 0 && y >= 0 && x + width <= size.width && y + height <= size.height;
    };
    for (const name of ['1', '3', '0', 'Gebruiker verwijderen']) {
      await expect.poll(() => isInside(name), { message: `${name} at ${size.width}` }).toBe(true);
    }
  }
  // The window is still at its last size, 640 by 360, so this also shows that the PIN can be
  // entered there.
  await enterPin(page);
  await page.getByRole('tab', { name: 'Menu' }).waitFor();
  expect(errors).toEqual([]);
});

test('a sheet that was opening when the app locked is open after the PIN', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  // Runs inside the page, so that the return to the app comes 100 ms after the press, without
  // delays between test and browser.
  await page.getByTestId('visitForm.addDataToVisitButton').evaluate(async button => {
    (button as HTMLElement).click();
    await new Promise(resolve => setTimeout(resolve, 100));
    // She returns to the app after an hour.
    const { now } = Date;
    // Listeners run during dispatchEvent itself, so the false time is needed only for that call.
    // The original function is put back right after it.
    Date.now = () => now() + 3_600_000;
    document.dispatchEvent(new Event('visibilitychange'));
    Date.now = now;
  });
  await unlock(page);
  // Nothing here presses the button again: the sheet must be there by itself after the PIN. The
  // short limit makes a lost sheet fail soon.
  await page.getByTestId('addDataToVisitActions.notes').click({ timeout: 5_000 });
  await page.getByRole('textbox').waitFor();
  expect(errors).toEqual([]);
});

test('unsent work survives a sign-out, in the menu as on the PIN screen, and is sent when its nurse returns', async () => {
  const { page, errors } = await startAtVisit('Peeters Godelieve');
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  await addData(page, 'documents');
  await page.getByTestId('uploadFile.uploadButton').click();
  await pickPhoto(page);
  await page.getByTestId('uploadFile.attachmentItem_0').waitFor();
  await titleAction(page).click();
  // From here on nothing can reach the server, so both the document and the visit remain unsent
  // when she signs out.
  await goOffline(page);
  await identifyWithoutCard(page);
  await executeVisit(page);
  // Shared by both ways to sign out. Each must first tell that unsent work is kept, and each ends
  // at the button to sign in.
  const deleteUser = async () => {
    await page.getByText(/^Werk dat nog niet verzonden is, blijft bewaard/).waitFor();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Gebruiker verwijderen' }).click();
    await page.getByRole('button', { name: 'Aanmelden', exact: true }).waitFor();
  };
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Afmelden');
  await deleteUser();
  // The connection is back before the colleague signs in, so anything sent under his name would
  // show up in the ledger.
  await restoreConnection(page);

  await signIn(page, /Pieter Nollet/);
  await choosePin(page);
  await server.untilDayIsLoaded('PNO');
  await restart(page);
  // The second way to remove a user starts on the PIN screen, without knowing the PIN.
  await press(page, 'Welkom terug');
  await press(page, 'Gebruiker verwijderen');
  await deleteUser();
  // Reduces each change to its user and the last part of its path: '/api/visit/12/execute' by MVE
  // becomes 'MVE execute'. Changes ending in 'selected' are left out, as they aren't the work in
  // question.
  const changes = async () =>
    (await server.readLedger())
      .map(({ user, path }) => `${user} ${path.split('/').at(-1)}`)
      .filter(change => !change.endsWith('selected'));
  expect(await changes()).toEqual([]);

  await signIn(page);
  await choosePin(page);
  // The work goes out under the name of the nurse who did it, first the visit and then its
  // document.
  await expect.poll(changes).toEqual(['MVE execute', 'MVE upload']);
  expect(errors).toEqual([]);
});

test('an open visit keeps what was entered when the nurse locks the app herself', async () => {
  const { page, errors } = await startAtVisit('Lemaire Achille');
  await addData(page, 'notes');
  await page.getByRole('textbox').fill('Bel twee keer');
  await press(page, 'Bewaren');
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64');
  await titleAction(page).click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await press(page, 'Contactpersonen');
  await page.getByRole('button', { name: /^Lemaire Sabine/ }).click();
  // Locks through the menu and enters the PIN at once. It can be used from any screen that shows
  // the Menu tab.
  const lock = async () => {
    await page.getByRole('tab', { name: 'Menu' }).click();
    await press(page, 'App vergrendelen');
    await unlock(page);
  };
  await lock();
  // She looks at tomorrow, and finds today after the PIN.
  await page.getByTestId('workList.datePicker_next_day').click();
  await lock();
  // The visit was not carried out, so its note and weight can come only from what was kept through
  // both locks.
  await openVisit(page, 'Lemaire Achille');
  await page.getByText('Bel twee keer').waitFor();
  await page.getByText('64 kg').waitFor();
  expect(errors).toEqual([]);
});

test("the first unlock of a day leads to today's worklist, and yesterday's visit keeps what was entered", async () => {
  const { page, errors } = await openPhone();
  const midnight = new Date().setHours(24, 0, 0, 0);
  /** Her day ends at four. */
  const lockAt = (hour: number) => waitForLock(page, (midnight - Date.now()) / 60_000 + hour * 60);
  // Five minutes before midnight: the day she starts is about to become yesterday. The reload
  // makes the app begin at that time.
  await page.clock.install({ time: midnight - 5 * 60_000 });
  await page.reload();
  await startDay(page);
  const act = page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true });
  await openVisit(page, 'Peeters Godelieve');
  await act.click();
  // The card belongs to another patient than the open visit, which gives a message that has to be
  // gone once the app is locked.
  await cardReader(page, 'insert', 'Wouters');
  const message = page.getByRole('alert').filter({ hasText: 'komt niet overeen' });
  await message.waitFor();
  // The draft is written a second after a change.
  await page.clock.runFor(2000);
  // The minutes are counted from the test's own clock. When it runs at 20:00, midnight is 240
  // minutes away and three o'clock 420. That is before four, so the evening's day must still be
  // shown.
  await lockAt(3);
  expect(await message.count()).toBe(0);
  const office = await TestClient.signIn(server.url, 'JDE');
  // The office moves the visit and adds a note while the nurse's app is locked. After unlocking
  // she must see the new time, be told about the change, and still find her own tick.
  await office.change(`/api/visit/${seedVisitId(0, '07:50', GODELIEVE_PEETERS)}`, { time: '11:30', note: 'Bel eerst' });
  await unlock(page);
  await page.getByText('Interventies & taken - 11:30').waitFor();
  await page.getByRole('status').getByText('Een collega heeft dit bezoek intussen gewijzigd.').waitFor();
  expect(await act.isChecked()).toBe(true);
  // Android may have ended the app: her evening's list is still the one to go on with.
  await restart(page);
  await unlock(page);
  await page.getByText('11:30', { exact: true }).waitFor();

  // Five o'clock is past the end of her day, so this unlock must lead to the new date instead of
  // the evening's list.
  await lockAt(5);
  await unlock(page);
  const today = await page.evaluate(() => new Date().toLocaleDateString('nl-BE', { day: 'numeric', month: 'long' }));
  await page.getByText(today).waitFor();
  await page.getByTestId('workList.datePicker_previous_day').click();
  await openVisit(page, 'Peeters Godelieve');
  // The app asks what to do with the entries of the earlier day. Choosing to keep them must bring
  // the tick back.
  await press(page, 'Behouden');
  await expect.poll(() => act.isChecked()).toBe(true);
  expect(errors).toEqual([]);
});

test("after midnight, an evening's list is shown only while it has planned visits", async () => {
  const { page, errors } = await openPhone();
  const midnight = new Date().setHours(24, 0, 0, 0);
  await page.clock.install({ time: midnight - 5 * 60_000 });
  await page.reload();
  /** Her day is read after each unlock. A colleague who changes it meanwhile would change what the next one finds. */
  const untilDayIsRead = async (enter: () => Promise<void>) => {
    // Both answers are awaited from before the step that causes them, because a quick one would
    // otherwise be missed. Planned and cancelled visits are asked for separately.
    const answers = ['PLANNED', 'CANCELLED'].map(status =>
      page.waitForResponse(new RegExp(`/api/visit\\?.*${status}`)),
    );
    await enter();
    await Promise.all(answers);
  };
  await untilDayIsRead(() => startDay(page, /Pieter/));
  const date = page.getByTestId('workList.datePicker_date_label');
  const evening = await date.innerText();
  const lockAndUnlock = async (hour: number) => {
    await waitForLock(page, (midnight - Date.now()) / 60_000 + hour * 60);
    await untilDayIsRead(() => unlock(page));
    await page.getByRole('tab', { name: /^Gepland/ }).waitFor();
  };
  // An hour after midnight there are still planned visits, so the evening's date stays.
  await lockAndUnlock(1);
  expect(await date.innerText()).toBe(evening);

  const colleague = await TestClient.signIn(server.url, 'PNO');
  const { BAERT, CLAES, JOZEF_PEETERS } = namedPatients(new Clock());
  // These are the planned visits that the nurse has left. Cancelling all three empties her list,
  // which the tab confirms with 'Gepland 0'.
  for (const [time, patient] of [
    ['08:00', CLAES],
    ['08:45', BAERT],
    ['19:00', JOZEF_PEETERS],
  ] as const) {
    const path = `/api/visit/${seedVisitId(0, time, patient)}`;
    await colleague.change(path, { statusReasonCodeText: 'Op reis' }, { action: '/cancel' });
  }
  await lockAndUnlock(2);
  await page.getByRole('tab', { name: 'Gepland 0' }).waitFor();
  // The unlock at two found the list empty. The next one must move on to the new day, although it
  // is not yet four o'clock.
  await lockAndUnlock(3);
  await expect.poll(() => date.innerText()).not.toBe(evening);
  expect(errors).toEqual([]);
});
