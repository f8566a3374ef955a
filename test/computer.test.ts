import { expect, test } from 'vitest';
import { addData, openVisit, pickPhoto, press, startDay, unlock } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { openPhone } = setupApp();

const PATIENT = 'Peeters Godelieve';
const COMPUTER = { viewport: { width: 1280, height: 800 }, hasTouch: false };

test('with a keyboard, a nurse unlocks the app, ticks a care act and closes a list, and reaches nothing hidden', async () => {
  const { page, errors } = await openPhone('/', COMPUTER);
  await startDay(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'App vergrendelen');
  await press(page, 'Welkom terug');
  await page.getByRole('button', { name: '1', exact: true }).waitFor();
  await page.keyboard.type('129');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('34');
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await openVisit(page, PATIENT);

  const act = page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true });
  await act.focus();
  await page.keyboard.press('Space');
  await expect.poll(() => act.getAttribute('aria-checked')).toBe('true');

  await addData(page, 'interventions');
  const list = page.getByRole('searchbox');
  await list.waitFor();
  // All that a page gets of a key that closed a list of the browser's own.
  await page.evaluate(() => document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true })));
  expect(await list.isVisible()).toBe(true);
  await page.keyboard.press('Escape');
  await list.waitFor({ state: 'detached' });

  await page.getByRole('tab', { name: 'Patiënt' }).click();
  const reached = new Set<boolean>();
  for (let count = 0; count < 25; count++) {
    await page.keyboard.press('Tab');
    reached.add(await page.evaluate(() => document.activeElement!.closest('[aria-hidden=true]') === null));
  }
  expect([...reached]).toEqual([true]);
  expect(errors).toEqual([]);
});

test('a page that is loaded anew has kept what stood in an open form', async () => {
  const { page, errors } = await openPhone('/', COMPUTER);
  await startDay(page);
  await openVisit(page, PATIENT);
  await addData(page, 'documents');
  await page.getByTestId('uploadFile.uploadButton').click();
  await pickPhoto(page);
  await page.getByText('ankle1.jpeg').waitFor();
  await page.getByRole('textbox').last().fill('Goed genezen');
  await page.reload();
  await unlock(page);
  await page.getByText(PATIENT).first().click();
  await press(page, 'Verder invullen');
  await page.getByText('ankle1.jpeg').waitFor();
  expect(await page.getByRole('textbox').last().inputValue()).toBe('Goed genezen');
  expect(errors).toEqual([]);
});
