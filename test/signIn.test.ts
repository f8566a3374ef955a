import { expect, test } from 'vitest';
import { setupApp } from './support/setupApp.ts';
import { chooseReader, enterPin, press, signIn, startDay } from './support/nurse.ts';

const { server, openPhone } = setupApp();

test('a nurse signs in through the authorisation page and out again', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Hallo Marijke').waitFor();

  await press(page, 'Afmelden');
  await press(page, 'Annuleren');
  await press(page, 'Afmelden');
  await press(page, 'Gebruiker verwijderen');
  await page.getByRole('button', { name: 'Aanmelden', exact: true }).waitFor();
  expect(errors).toEqual([]);
});

test('the nurse can go on after a sign-in that she closed, that failed, or that she left before the PIN', async () => {
  const { page, errors } = await openPhone();
  await chooseReader(page);
  const opening = page.waitForEvent('popup');
  await press(page, 'Aanmelden');
  await (await opening).close();
  await page.getByRole('button', { name: 'Aanmelden', exact: true, disabled: false }).waitFor();

  const failure = page.getByText('Aanmelden is niet gelukt');
  expect(await failure.count()).toBe(0);

  await server.disturb({ path: '/oauth/token', status: 500 });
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

test('who may not use the app is told so, and can sign in as somebody else', async () => {
  const { page, errors } = await openPhone();
  await chooseReader(page);
  await signIn(page, /Greet/);
  await enterPin(page);
  await enterPin(page);
  await page.getByRole('alertdialog').getByText('Je hebt geen toegang tot deze app').waitFor();
  await press(page, 'Ok');
  await signIn(page);
  expect(errors).toEqual([]);
});
