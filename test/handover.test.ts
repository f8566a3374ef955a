/*
 * Takes the handover screen through two setbacks: an answer with status 500, followed by a retry,
 * and a connection that drops while an answer is slow. Each disturbance is set on the server
 * before the button that sends the request is pressed.
 */
import { expect, test } from 'vitest';
import { goOffline, restoreConnection } from './support/connection.ts';
import { press, startDay } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

test('the handover of the day is read patient by patient, also after it failed at first', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.handoverSummary'] });
  const { page, errors } = await openPhone();
  await startDay(page);
  await server.disturb({ path: '/handover\\?', status: 500 });
  await page.getByTestId('workList.fabHandover').click();
  await page.getByText('Er ging iets mis bij het aanmaken van de overdracht.').waitFor();
  await press(page, 'Vernieuwen');
  await page.getByRole('heading', { name: 'Maria Goossens' }).waitFor();
  await page.getByText('Inspuiting van insuline').first().waitFor();
  await page.getByTestId('headerBackIcon').click();

  // Going offline ends the loading, and coming back online starts it again.
  await server.disturb({ path: '/handover\\?', delay: 30_000 });
  await page.getByTestId('workList.fabHandover').click();
  await page.getByTestId('handoverSummary.spinner').waitFor();
  // The connection must drop while the server is busy with the request. Going offline before it
  // arrived would test a request that was not sent.
  await server.untilHit(2);
  await goOffline(page);
  await page.getByText('Gelieve eerst online te gaan om te hervatten').waitFor();
  await restoreConnection(page);
  await page.getByRole('heading', { name: 'Maria Goossens' }).waitFor();
  expect(errors).toEqual([]);
});
