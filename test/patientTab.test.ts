/*
 * Tests the patient tab: the notes that several nurses may edit, the details that arrive late, and
 * the layout of its buttons. In the notes test a colleague changes the same patient through
 * TestClient while the form is open, so the order of opening, changing and saving matters. The
 * layout tests measure positions in the page, under a held request, an emulated phone bar and
 * several screen sizes. They poll where the layout may still be moving, and measure directly once
 * it has settled.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Patient } from '#/foundation/records/Patient.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { goBack, press, startDay, titleAction, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startAtVisit } = setupApp();
const PATH = `/api/patient/${namedPatients(new Clock()).GOOSSENS.resourceId}`;

/**
 * Kept apart from openPatient because the notes test comes back here when the day has already been
 * started.
 */
async function openFromWorkList(page: Page) {
  await page.getByText('Goossens Maria').first().click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
}

async function openPatient(page: Page) {
  await startDay(page);
  await openFromWorkList(page);
}

test('notes about a patient are kept when a colleague changed her meanwhile, and without a connection', async () => {
  const { page, errors } = await openPhone();
  await openPatient(page);
  const pencil = page.getByTestId('pressableIconpatientDetailInfo.notesSection.content');
  await pencil.click();
  const text = page.getByRole('textbox', { name: 'Opmerkingen' });
  await text.fill('Spreekt liever Frans.');

  const colleague = await TestClient.signIn(server.url, 'PNO');
  // Made while the text above is still unsaved, so that the form is working from an older version
  // of the patient.
  await colleague.change(PATH, { cellphone: '0400 99 99 99', notes: 'Allergisch aan latex.' });

  // The first save is stopped with an alert and leaves the text as it was. The second goes through
  // and keeps both notes, the nurse's own first and the colleague's on the next line.
  await press(page, 'Bewaren');
  await page.getByRole('alert').last().waitFor();
  expect(await text.inputValue()).toBe('Spreekt liever Frans.');
  await press(page, 'Bewaren');
  await page.getByText('0400 99 99 99').waitFor();
  await page.getByText('Spreekt liever Frans.\nAllergisch aan latex.').first().waitFor();

  await pencil.click();
  const [own, theirs] = ['Bel aan. '.repeat(20).trim(), 'Klop aan. '.repeat(20).trim()];
  await text.fill(own);
  await colleague.change(PATH, { notes: `${theirs}🙂` });
  await press(page, 'Bewaren');
  await page.getByRole('alert').last().waitFor();
  await press(page, 'Bewaren');
  // The two texts have 179 and 199 characters, and with the line break between them 379. Being 124
  // too long puts the limit at 255. The emoji is absent from the combined text, so it isn't
  // counted.
  await waitForMessage(page, /124 tekens te lang/);
  expect(await text.inputValue()).toBe(`${own}\n${theirs}`);
  // The combined text is too long to save, so it stays in the field for the nurse to shorten.
  await text.fill('Bel of klop aan.');
  await press(page, 'Bewaren');
  await text.waitFor({ state: 'detached' });
  await page.getByText('Bel of klop aan.').first().waitFor();

  await goOffline(page);
  await goBack(page);
  await openFromWorkList(page);
  // The photo was stored when the worklist showed it.
  await page.getByTestId('patientDetailInfoCard').locator('img').first().waitFor();
  await pencil.click();
  await text.fill('Spreekt alleen Frans.');
  await press(page, 'Bewaren');
  await text.waitFor({ state: 'detached' });
  await page.getByText('Spreekt alleen Frans.').first().waitFor();
  await restoreConnection(page);
  // The offline edit reaches the server after the connection returns, hence the poll. It may
  // replace the notes but not the phone number that the colleague entered.
  await expect
    .poll(() => colleague.read(PATH))
    .toMatchObject({ notes: 'Spreekt alleen Frans.', cellphone: '0400 99 99 99' });

  // Saving an unchanged text must not overwrite the colleague's.
  await pencil.click();
  await text.waitFor();
  // The field must be open before this change, or the form would start from the colleague's text
  // and the test would prove nothing.
  await colleague.change(PATH, { notes: 'Klop niet aan.' });
  await press(page, 'Bewaren');
  await text.waitFor({ state: 'detached' });
  expect((await colleague.read<Patient>(PATH)).notes).toBe('Klop niet aan.');
  expect(errors).toEqual([]);
});

test('the medical file holder is "?" until the insurance answers, and the phone icon shows the numbers', async () => {
  await server.disturb({ path: '/coverage/sync', hold: true });
  const { page, errors } = await openPhone();
  await openPatient(page);
  const holder = page.getByTestId('patientDetailInfoCard.generalPractitioner');
  // Without this wait, the question mark could be seen before the insurance was even asked. The
  // request is held, so the state can't change during the check.
  await server.untilHit();
  expect(await holder.innerText()).toMatch(/\?$/);
  await expect.poll(() => page.getByTestId('patientDetailInfoCard.forfait').innerText()).toMatch(/N$/);
  await server.endFaults();
  await expect.poll(() => holder.innerText()).toMatch(/[a-z]$/);

  // A low screen pushes the phone number below the part that shows. The first check confirms this,
  // so that the second one proves that the button scrolled to it.
  await page.setViewportSize({ width: 360, height: 480 });
  const number = page.getByText('0400 00 10 01');
  const isInView = async () => (await number.boundingBox())!.y < 440;
  expect(await isInView()).toBe(false);
  await page.getByTestId('patientDetailInfoCard.shortcuts').getByRole('button').nth(1).click();
  await expect.poll(isInView).toBe(true);
  await page.getByTestId('button').click();
  await page.getByRole('button', { name: 'Notitie' }).waitFor();
  // Another tab closes the menu.
  await page.getByRole('tab', { name: 'Zorgdossier' }).click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await page.getByRole('button', { name: 'Notitie' }).waitFor({ state: 'detached' });
  await page.getByTestId('button').click();
  await press(page, 'Notitie');
  await page.getByRole('textbox', { name: 'Notitie' }).fill('Bel twee keer.');
  await titleAction(page).click();
  await waitForMessage(page, 'Bewaard in het zorgdossier');
  expect(errors).toEqual([]);
});

test("the call buttons don't move while the server lists the care addresses", async () => {
  await server.disturb({ path: '/executedLocation', hold: true, times: 9 });
  const { page } = await startAtVisit('Declercq Simonne');
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  const getTop = async () => (await page.getByTestId('detailInfoLine.touchable.telephone').boundingBox())!.y;
  const before = await getTop();
  // The wait begins before the held requests are let go. Started afterwards, it could miss the
  // answer and never end.
  const answer = page.waitForResponse(/executedLocation/);
  await server.endFaults();
  await answer;
  // The new address must have been drawn before the position is measured again, or the comparison
  // would be between two identical screens.
  await page.getByText('Vlierbeslaan 40', { exact: true }).waitFor();
  expect(await getTop()).toBe(before);
});

test("the phone's own bar covers no button, and leaves no empty strip above it", async () => {
  const { page, context } = await openPhone();
  const bar = 48;
  // The inset is set through the DevTools protocol, which needs a Chromium browser.
  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: bar } });
  await openPatient(page);
  // Gives the space between the lower edge of an element and the bottom of the screen. On a screen
  // 740 high, a button 56 high at y 626 leaves 740 - 626 - 56 = 58, which is the bar of 48 and a
  // margin of 10.
  const getRoomBelow = async (testId: string) => {
    const { y, height } = (await page.getByTestId(testId).boundingBox())!;
    return page.viewportSize()!.height - y - height;
  };
  await expect.poll(() => getRoomBelow('button')).toBe(bar + 10);
  await page.getByRole('tab', { name: /Bezoek/ }).click();
  // Together with the next line this allows more than 48 and less than 68: above the bar, but
  // without a second strip as wide as the bar.
  await expect.poll(() => getRoomBelow('visitForm.readIdButton')).toBeLessThan(bar + 20);
  expect(await getRoomBelow('visitForm.readIdButton')).toBeGreaterThan(bar);
});

test.each([
  ['a phone', { width: 360, height: 740 }],
  ['a phone in landscape', { width: 667, height: 375 }],
  ['a tablet', { width: 1280, height: 800 }],
])('on %s the floating button stands near the edge and covers no other button', async (_, size) => {
  const { page } = await openPhone();
  await page.setViewportSize(size);
  await openPatient(page);
  const button = page.getByTestId('button');
  // The button is 56 wide and stands 30 from the right edge, so x is 274 on a screen 360 wide and
  // 1194 on one 1280 wide.
  await expect.poll(async () => Math.round((await button.boundingBox())!.x)).toBe(size.width - 30 - 56);
  const covered = await button.evaluate(floating => {
    const place = floating.getBoundingClientRect();
    let list = document.querySelector('[data-testid="patientDetailInfoCard"]')!;
    // Climbs from the card to the nearest element that scrolls. Without such an ancestor,
    // parentElement would end as null and getComputedStyle would throw, so the test can't pass by
    // accident.
    while (getComputedStyle(list).overflowY !== 'auto') {
      list = list.parentElement!;
    }
    const end = list.getBoundingClientRect().bottom;
    // Counts the controls that overlap the floating button. The left edge needs no check, as the
    // button stands at the right side of the screen. Heights are cut off at the end of the list,
    // because what has scrolled past it can't be seen: with the list ending at 690, a control from
    // 700 to 760 doesn't count.
    return [...list.querySelectorAll('[role="button"]')].filter(control => {
      const { right, top, bottom } = control.getBoundingClientRect();
      return right > place.left && top < Math.min(end, place.bottom) && Math.min(end, bottom) > place.top;
    }).length;
  });
  expect(covered).toBe(0);
});
