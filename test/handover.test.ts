import { expect, test } from 'vitest';
import { cutConnection, restoreConnection } from './support/connection.ts';
import { press, startDay } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

test('the handover of the day is read patient by patient, also after it failed at first', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.handoverSummary'] });
  const { page, errors } = await openPhone();
  await startDay(page);
  await server.disturb({ path: '/handover\\?', status: 500 });
  await page.getByTestId('workList.fabHandover').click();
  const failure = page.getByText('Er ging iets mis bij het aanmaken van de overdracht.');
  await failure.waitFor();
  await press(page, 'Vernieuwen');
  await page.getByRole('heading', { name: 'Maria Goossens' }).waitFor();
  await page.getByText('Inspuiting van insuline').first().waitFor();
  await page.getByTestId('headerBackIcon').click();

  // Without a connection it doesn't go on waiting, and it comes by itself once there is one.
  await cutConnection(page);
  await page.getByTestId('workList.fabHandover').click();
  await failure.waitFor();
  await page.getByText('Je bent offline').filter({ visible: true }).first().waitFor();
  await restoreConnection(page);
  await page.getByRole('heading', { name: 'Maria Goossens' }).waitFor();
  expect(errors).toEqual([]);
});
