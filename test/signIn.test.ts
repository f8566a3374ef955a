import { afterAll, beforeAll, expect, test } from 'vitest';
import { startApp, type RunningApp } from './support/app.ts';
import { chooseReader, press, signIn, startDay } from './support/nurse.ts';

let app: RunningApp;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.stop());

test('a nurse signs in through the authorisation page and out again', async () => {
  const { page, errors } = await app.openPhone();
  await startDay(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Hallo Marijke').waitFor();

  await press(page, 'Afmelden');
  await press(page, 'Annuleren');
  await press(page, 'Afmelden');
  await press(page, 'Gebruiker verwijderen');
  await page.getByRole('button', { name: 'Aanmelden' }).waitFor();
  expect(errors).toEqual([]);
});

test('who closes the authorisation page, or the app before choosing a PIN, goes on where she was', async () => {
  const { page, errors } = await app.openPhone();
  await chooseReader(page);
  const opening = page.waitForEvent('popup');
  await press(page, 'Aanmelden');
  await (await opening).close();
  await page.getByRole('button', { name: 'Aanmelden', disabled: false }).waitFor();

  await signIn(page);
  await page.reload();
  await press(page, 'Aanmelden');
  await page.getByText('Geef je nieuwe pincode in').waitFor();
  expect(errors).toEqual([]);
});
