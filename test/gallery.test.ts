/*
 * Checks the elements on the /gallery screen as a user meets them: their names, the area that
 * responds to a tap, the reaction to a finger, and how sheets, menus, sections and long lists
 * behave. The hook opens a new page before each test and waits for its heading, and `click` uses
 * that shared `page`. Some checks run inside the page through evaluate, where nothing from this
 * module is in reach and only plain data comes back. Tests that depend on timing install a clock
 * in the page, stop it, and then move it on themselves.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Page } from 'playwright-core';
import { setupApp } from './support/setupApp.ts';

const { openPhone } = setupApp();
let page: Page;

/**
 * Takes the first match in the document, as several samples have buttons with the same name. A
 * string also matches a part of the name, in upper or lower case.
 */
const click = (role: 'button' | 'switch', name: string | RegExp) => page.getByRole(role, { name }).first().click();

beforeEach(async () => {
  ({ page } = await openPhone('/gallery'));
  await page.getByRole('heading', { name: 'Gallery' }).waitFor();
});

test('the gallery shows every element, light and dark, without an error', async () => {
  const complaints: string[] = [];
  // The listeners are attached before the reload, because errors during the first rendering would
  // otherwise pass unheard. Uncaught errors and console errors end up in the same list.
  page.on('pageerror', error => complaints.push(error.message));
  page.on('console', message => message.type() === 'error' && complaints.push(message.text()));
  await page.reload();
  await page.getByRole('heading', { name: 'Gallery' }).waitFor();

  // Only ids with a capital behind the dot are sections: 'gallery.RecyclingList' matches,
  // 'gallery.list' does not.
  const sections = page.getByTestId(/^gallery\.[A-Z]/);
  for (const section of await sections.all()) {
    expect((await section.innerText()).length).toBeGreaterThan(0);
  }
  await click('switch', 'Dark');
  // Waits until the switch is on, so that errors of the dark rendering are collected before the
  // list is judged.
  await page.getByRole('switch', { name: 'Dark', checked: true }).waitFor();
  expect(complaints).toEqual([]);
});

test('everything to tap has a name, and responds 22 points around its middle', async () => {
  const faults = await page.evaluate(() => {
    // elementFromPoint gives the topmost element, so a point that something else covers doesn't
    // count. A hit on a child does. Outside the window it gives null, which `contains` answers
    // with false.
    const responds = (element: Element, x: number, y: number) => element.contains(document.elementFromPoint(x, y));
    const isFaulty = (element: Element) => {
      // Only points inside the window can be probed, so each element is scrolled to the middle
      // first.
      element.scrollIntoView({ block: 'center' });
      const { left, top, width, height } = element.getBoundingClientRect();
      const [x, y] = [left + width / 2, top + height / 2];
      // Stays just inside the edge. An element 44 wide at left 100 has its middle at 122 and is
      // probed at 101 and 143, between its edges 100 and 144.
      const reach = 21;
      return !(
        (element.ariaLabel || element.textContent) &&
        responds(element, x - reach, y) &&
        responds(element, x + reach, y) &&
        responds(element, x, y - reach) &&
        responds(element, x, y + reach)
      );
    };
    const elements = document.querySelectorAll(
      ':is(button, input, select, textarea, [role=button], [role=checkbox], [role=link], [role=radio], [role=switch], [role=tab]):not(:disabled, [aria-disabled=true], [aria-hidden=true] *)',
    );
    // Elements can't leave the page, so the start of their HTML stands for them in the failure
    // message.
    return [...elements].filter(isFaulty).map(element => element.outerHTML.slice(0, 200));
  });
  expect(faults).toEqual([]);
});

test('everything to press shows at once that a finger is on it', async () => {
  const silent = await page.evaluate(async () => {
    // Differs from the selector of the test above: plain tags need a role to be included, inputs
    // and selects are left out, and so is what is busy.
    const elements = document.querySelectorAll<HTMLElement>(
      ':is([role=button], [role=checkbox], [role=link], [role=radio], [role=switch], [role=tab]):not(input, select, :disabled, [aria-disabled=true], [aria-busy=true], [aria-hidden=true] *)',
    );
    const found: string[] = [];
    for (const target of elements) {
      const touch = new Touch({ identifier: 1, target });
      const send = async (type: string, touches: Touch[]) => {
        // `touches` holds the fingers still on the screen, so it is empty on the cancel, while
        // `changedTouches` names the finger in both cases.
        target.dispatchEvent(new TouchEvent(type, { bubbles: true, touches, changedTouches: [touch] }));
        // Not a timer: the browser delays timers during a touch.
        await Promise.resolve();
      };
      // A computed style is live, so its opacity is copied to a string before the touch. Comparing
      // the object later would show the new value twice.
      const { opacity } = getComputedStyle(target);
      await send('touchstart', [touch]);
      if (getComputedStyle(target).opacity === opacity) {
        found.push(target.outerHTML.slice(0, 200));
      }
      // A cancel lifts the finger without completing a press, so no element runs its action while
      // the loop goes on.
      await send('touchcancel', []);
    }
    return found;
  });
  expect(silent).toEqual([]);
});

test('a sheet slides away on Escape only when it may be closed', async () => {
  await click('button', 'Open sheet');
  await page.getByRole('dialog', { name: 'Foto kiezen' }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  await click('button', 'Open mandatory sheet');
  await page.getByRole('dialog', { name: 'Nieuwe versie' }).waitFor();
  await page.keyboard.press('Escape');
  await page.mouse.click(100, 20);
  // That nothing happens can't be polled for. The pause gives a sheet that was wrongly closing the
  // time to slide away.
  await page.waitForTimeout(500);
  expect(await page.getByRole('dialog').isVisible()).toBe(true);
  await click('button', 'Bijwerken');
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);
});

test('a hasty second tap does not close the menu or sheet that the first one opened', async () => {
  await page.clock.install();
  // With the clock stopped, no time passes for the app between the two taps, however slow the
  // machine is. After a second on this clock, the next tap counts again.
  await page.clock.pauseAt(Date.now() + 60_000);
  const menu = page.getByTestId('gallery.fab');
  await menu.click();
  await menu.click();
  expect(await menu.getAttribute('aria-expanded')).toBe('true');
  await page.clock.runFor(1_000);
  await menu.click();
  expect(await menu.getAttribute('aria-expanded')).toBe('false');

  await click('button', 'Open sheet');
  await page.clock.runFor(100);
  // This tap falls 100 ms after the sheet was opened. The second that follows would let a closing
  // sheet finish, so one that is still visible has ignored the tap.
  await page.mouse.click(180, 60);
  await page.clock.runFor(1_000);
  expect(await page.getByRole('dialog', { name: 'Foto kiezen' }).isVisible()).toBe(true);
});

test('a chosen action closes its sheet or menu and runs', async () => {
  await click('button', 'Open action sheet');
  await click('button', 'Parameters');
  await page.getByRole('alert').getByText('Parameters').waitFor();
  // The action has already run when its message appears; the sheet may take a little longer to go.
  await expect.poll(() => page.getByRole('dialog').count()).toBe(0);

  const menu = page.getByTestId('gallery.fab');
  await menu.click();
  await page.getByTestId('action.Notitie').first().click();
  await page.getByRole('alert').getByText('Notitie').waitFor();
  await expect.poll(() => menu.getAttribute('aria-expanded')).toBe('false');
});

test('a photo from the card needs a card', async () => {
  await click('button', 'eID-foto');
  // No reader or card is set up here, so the press must end in this dialog.
  await expect.poll(() => page.getByRole('alertdialog').innerText()).toContain('Geen kaartlezer en/of kaart');
});

test('a section opens once, wherever its header is pressed', async () => {
  const content = page.getByText('Penicilline');
  // Presses the text in the header, not the button. If both reacted to one press, the section
  // would open and close again at once.
  await page.getByText('Aandachtspunten').click();
  await content.waitFor();
  await click('button', 'Dichtklappen: Aandachtspunten');
  await click('button', 'Openklappen: Aandachtspunten');
  await expect.poll(() => content.isVisible()).toBe(true);
});

test('the day steps over the end of the year, but not offline where that needs the server', async () => {
  const days = page.getByTestId(/_date_label$/);
  await click('button', 'Volgende');
  // One press moves all three samples, so they share their day.
  await expect.poll(() => days.allInnerTexts()).toEqual(Array(3).fill('do 1 januari 2026'));

  await click('switch', 'Offline');
  // The second sample is one that needs the server for another day. Offline it must answer with a
  // message and leave the day as it was.
  await page.getByRole('button', { name: 'Volgende' }).nth(1).click();
  await page.getByRole('alert').getByText('offline').first().waitFor();
  expect(await days.first().innerText()).toBe('do 1 januari 2026');
});

test('a list of 200 patients shows rows after a jump to its end, and can be refreshed', async () => {
  // The browser limits the value to the furthest possible position, so the list jumps to its end
  // without passing the rows between.
  await page.getByTestId('gallery.list').evaluate(element => (element.scrollTop = element.scrollHeight));
  await page.getByText('Patiënt 200').waitFor();

  const refresh = page.getByTestId('gallery.RecyclingList').getByRole('button', { name: 'Vernieuwen' });
  // The sample only loads for a second, which a slow machine could miss.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await refresh.click();
  await expect.poll(() => refresh.isDisabled()).toBe(true);
  await page.clock.resume();
  await expect.poll(() => refresh.isDisabled()).toBe(false);
});

test('a list that gets shorter before its rows are measured causes no error', async () => {
  // Exact, because 'Patiënt 1' is also the beginning of 'Patiënt 10'.
  const press = (row: string) => page.getByText(row, { exact: true }).click();
  await press('Patiënt 1');
  // With the clock stopped, the rows aren't measured yet.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.getByTestId('gallery.RecyclingList').getByRole('button', { name: 'Vernieuwen' }).click();
  await press('Patiënt 3');
  // The list has become shorter while the work that waits for the clock is still to come.
  await page.getByText('Patiënt 2', { exact: true }).waitFor({ state: 'detached' });
  // Runs that waiting work. An error thrown in one of its timers would reject the promise.
  await expect(page.clock.runFor(1000)).resolves.toBeUndefined();
});
