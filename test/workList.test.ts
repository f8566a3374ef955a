import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { setupApp } from './support/setupApp.ts';
import { press, startDay, unlock } from './support/nurse.ts';

const { server, openPhone } = setupApp();

const getTab = (page: Page, title: string) => page.getByRole('tab', { name: new RegExp(`^${title}`) });
const showNextDay = (page: Page) => page.getByTestId('workList.datePicker_next_day').click();

/** What the shown tab lists, once it is as expected: the names in their order. */
const expectNames = (page: Page, ...names: string[]) =>
  expect.poll(() => page.getByRole('button').getByTestId('worklistItem.patientName').allInnerTexts()).toEqual(names);

/** Waits for a tab's number of visits. */
const waitForCount = (page: Page, title: string, count: number) =>
  page.getByRole('tab', { name: `${title} ${count}`, exact: true }).waitFor();

test('a nurse sees her day by what is done and what is not, and finds a visit in it', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await waitForCount(page, 'Gepland', 9);
  await waitForCount(page, 'Uitgevoerd', 2);
  await getTab(page, 'Geannuleerd').click();
  await expectNames(page, 'Maes Gaston');

  // Tomorrow nothing is cancelled yet: that tab goes, and the planned visits are back.
  await showNextDay(page);
  await waitForCount(page, 'Gepland', 8);
  await expect.poll(() => getTab(page, 'Geannuleerd').count()).toBe(0);
  await page.getByTestId('workList.datePicker_date_label').click();
  await press(page, 'vandaag');
  await waitForCount(page, 'Gepland', 9);

  await press(page, 'Zoeken');
  await page.getByRole('searchbox').fill('peet');
  await expectNames(page, 'Peeters Godelieve');
  await getTab(page, 'Uitgevoerd').click();
  await expectNames(page, 'Peeters Jozef');
  await press(page, 'Sluiten');
  // The latest comes first.
  await expectNames(page, 'Peeters Jozef', 'Goossens Maria');
  expect(errors).toEqual([]);
});

test('visits that could not be read are not taken for none', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await waitForCount(page, 'Gepland', 9);
  await server.disturb({ path: 'summary/paged', status: 500, times: 100 });
  await server.disturb({ path: 'summary/statusCount', status: 200, times: 100, body: { EXECUTED: 2, INVOICED: 1 } });

  await showNextDay(page);
  await page.getByText(/op uw toestel bewaard/).waitFor();
  await page.getByText('Lemaire Achille').first().waitFor();
  // A status that the server leaves out has no visits.
  await waitForCount(page, 'Gepland', 0);
  await waitForCount(page, 'Uitgevoerd', 3);

  for (let day = 0; day < 9; day++) {
    await showNextDay(page);
  }
  await page.getByText('De bezoeken konden niet geladen worden.').waitFor();
  await server.endFaults();
  await press(page, 'Vernieuwen');
  await page.getByText('Geen geplande bezoeken').waitFor();
  expect(errors).toEqual([]);
});

test('visits that were merged into another can no longer be opened', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await showNextDay(page);
  await waitForCount(page, 'Gepland', 8);
  const visits = page.getByText('Goossens Maria').filter({ visible: true });
  await visits.first().click({ delay: 800 });
  await visits.last().click();
  await press(page, 'Samenvoegen');
  await press(page, 'Ja');
  await waitForCount(page, 'Gepland', 7);
  await expect.poll(() => visits.count()).toBe(1);
  expect(errors).toEqual([]);
});

test('without a connection the day is there after a restart, and can be searched by place', async () => {
  const { page, context, errors } = await openPhone();
  await startDay(page);
  // The rows come once the phone has all that it keeps of the day.
  await page.getByText('Peeters Godelieve').waitFor();
  const place = await getTab(page, 'Gepland').boundingBox();
  await context.route(/\/(api|oauth|clientVersion)\b/, route => route.abort());
  await page.reload();
  await unlock(page);

  await page.getByText('Je bent offline').waitFor();
  await waitForCount(page, 'Gepland', 9);
  // A network that comes and goes moves nothing away from under her finger.
  await expect.poll(() => getTab(page, 'Gepland').boundingBox()).toEqual(place);
  await press(page, 'Zoeken');
  await page.getByRole('searchbox').fill('gooik');
  await expectNames(page, 'Lemaire Achille');
  await waitForCount(page, 'Gepland', 1);

  // Of a day that the phone doesn't keep it claims nothing.
  await press(page, 'Sluiten');
  for (let day = 0; day < 9; day++) {
    await showNextDay(page);
  }
  await page.getByText(/Geen geplande bezoeken. Deze zijn misschien nog niet/).waitFor();
  await page.getByRole('tab', { name: 'Gepland', exact: true }).waitFor();
  expect(errors).toEqual([]);
});
