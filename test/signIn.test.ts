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

test('a sign-in that was closed, failed or left before the PIN is taken up where it was, and a failure is told', async () => {
  const { page, errors } = await app.openPhone();
  await chooseReader(page);
  const opening = page.waitForEvent('popup');
  await press(page, 'Aanmelden');
  await (await opening).close();
  await page.getByRole('button', { name: 'Aanmelden', disabled: false }).waitFor();

  const failure = page.getByText('Aanmelden is niet gelukt');
  expect(await failure.count()).toBe(0);

  await fetch(`${app.server.url}/control/faults`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ path: '/oauth/token', status: 500 }),
  });
  const nextOpening = page.waitForEvent('popup');
  await press(page, 'Aanmelden');
  await (await nextOpening).getByRole('button', { name: /Marijke Verhelst/ }).click();
  await failure.waitFor();

  await signIn(page);
  await page.reload();
  await press(page, 'Aanmelden');
  await page.getByText('Geef je nieuwe pincode in').waitFor();
  expect(errors).toEqual([]);
});
