import { expect, test } from 'vitest';
import { press, startDay } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const SERVER = /\/(api|oauth|clientVersion|offlineReport)\b/;

const { server, openPhone } = setupApp();

test('the handover of the day is read patient by patient, also after it failed at first', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.handoverSummary'] });
  const { page, context, errors } = await openPhone();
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
  await context.route(SERVER, route => route.abort('internetdisconnected'));
  await page.getByTestId('workList.fabHandover').click();
  await failure.waitFor();
  await page.getByText('Je bent offline').filter({ visible: true }).first().waitFor();
  await context.unroute(SERVER);
  await page.getByRole('heading', { name: 'Maria Goossens' }).waitFor();
  expect(errors).toEqual([]);
});
