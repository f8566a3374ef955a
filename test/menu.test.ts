import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { setupApp } from './support/setupApp.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { goBack, identifyWithoutCard, press, startDay } from './support/nurse.ts';

const { server, openPhone } = setupApp();

async function execute(page: Page, patient: string, act: string) {
  await page.getByText(patient).first().click();
  await page.getByRole('checkbox', { name: act, exact: true }).click();
  await identifyWithoutCard(page);
  await press(page, 'Bezoek uitvoeren');
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).waitFor();
}

test('the menu shows what waits, takes one change back, and tells what was refused and why', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  await goOffline(page);
  await execute(page, 'Peeters Godelieve', 'Uitgevoerd: Toilet');
  await execute(page, 'Benhaddou Driss', 'Uitgevoerd: Oogdruppels of oogzalf');

  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Offline data');
  const undo = page.getByRole('button', { name: /^Actie ongedaan maken: Bezoek aanpassen/ });
  await expect.poll(() => undo.count()).toBe(2);
  await press(page, 'Start synchronisatie');
  await page.getByText('De uitgaande queue moet eerst leeg zijn').waitFor();
  await undo.first().click();
  await press(page, 'Ok');
  await expect.poll(() => undo.count()).toBe(1);

  const body = { uniqueId: 'a1b2', code: 'CONFLICT', message: 'Het bezoek is intussen gewijzigd.' };
  await server.disturb({ path: '/execute', status: 409, times: 9, body });
  await restoreConnection(page);
  await page.getByRole('alert').getByText('Bezoek aanpassen: Benhaddou Driss').waitFor();
  await page.getByText('Het bezoek is intussen gewijzigd. (a1b2)').waitFor();
  await page.getByText('Aantal wachtende acties: 0').waitFor();
  await page.getByText('Aantal mislukte acties: 1').waitFor();
  expect(await server.readLedger()).not.toContainEqual(
    expect.objectContaining({ path: expect.stringContaining('/execute') }),
  );
  await goBack(page);
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await page.getByRole('tab', { name: /^Gepland/ }).click();
  await page.getByText('Peeters Godelieve').first().waitFor();
  expect(errors).toEqual([]);
});

test('the help pages are those of the nurse, and lead out of the app', async () => {
  const { page, context, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Help');
  const opening = context.waitForEvent('page');
  await page.getByTestId('manual').click();
  expect((await opening).url()).toBe(`${server.url}/help/handleiding`);
  expect(errors).toEqual([]);
});

test('a newer version is offered, or demanded', async () => {
  await server.control('PUT', 'clientVersion', { minVersion: '2.15.2', targetVersion: '2.16.0' });
  const { page } = await openPhone();
  await page.getByText('Er is een nieuwe versie beschikbaar').waitFor();
  await press(page, 'Annuleren');
  await startDay(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await page.getByText('Tik om de nieuwste versie te installeren').waitFor();

  await server.control('PUT', 'clientVersion', { minVersion: '2.16.0', targetVersion: '2.16.0' });
  await page.reload();
  await page.getByText('Werk deze versie bij').waitFor();
  await page.keyboard.press('Escape');
  expect(await page.getByRole('dialog').getByRole('button').count()).toBe(1);
});

test('banners cover nothing, and one that was closed stays away', async () => {
  const banner = (id: string, nl: string, permanent = false) => ({
    id,
    type: 'WARNING',
    message: { nl, fr: nl },
    permanent,
  });
  await server.control('PUT', 'banners', [banner('a', 'Vannacht onderhoud'), banner('b', 'Helpdesk gesloten', true)]);
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByTestId('banner.notification_a_close').click();
  expect(await page.getByTestId('banner.notification_b_close').count()).toBe(0);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Offline data');
  // Fails when anything lies over it.
  await goBack(page);
  await page.reload();
  await page.getByText('Helpdesk gesloten').waitFor();
  expect(await page.getByText('Vannacht onderhoud').count()).toBe(0);
  expect(errors).toEqual([]);
});
