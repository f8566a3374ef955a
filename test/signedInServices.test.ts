/*
 * Watches the page's web sockets and console to check that a tenant's feature flags reach a
 * signed-in app while it runs. Both listeners are attached before startDay, so that nothing is
 * missed, and the last console message gives the shield's current state.
 */
import type { WebSocket } from 'playwright-core';
import { expect, test } from 'vitest';
import { setupApp } from './support/setupApp.ts';
import { press, restart, startDay, unlock } from './support/nurse.ts';

const { server, openPhone } = setupApp();

test('what the tenant changes takes effect at once, over one connection that ends with the sign-in', async () => {
  const { page, errors } = await openPhone();
  const sockets: WebSocket[] = [];
  const countOpen = () => sockets.filter(socket => !socket.isClosed()).length;
  page.on('websocket', socket => sockets.push(socket));
  const shield: string[] = [];
  page.on('console', message => message.text().startsWith('[ScreenshotShield]') && shield.push(message.text()));

  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  // A restart renews the token, and opens a new socket.
  await restart(page);
  // Forgets the sockets from before the restart, so that the count of one concerns the connection
  // made after unlocking.
  sockets.length = 0;
  await unlock(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  await expect.poll(countOpen).toBe(1);
  expect(shield.at(-1)).toBe('[ScreenshotShield] Off');

  // An open socket may not be subscribed yet, so each poll sends the change again until the shield
  // reacts.
  const subscribed = () => server.control('PUT', 'tenant', { featureFlags: [] }).then(() => shield.at(-1));
  await expect.poll(subscribed).toBe('[ScreenshotShield] On');
  await server.control('PUT', 'tenant', { featureFlags: ['nurse.ui.screenshots_allowed'] });
  await expect.poll(() => shield.at(-1)).toBe('[ScreenshotShield] Off');

  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Afmelden');
  await press(page, 'Gebruiker verwijderen');
  await page.getByRole('button', { name: 'Aanmelden', exact: true }).waitFor();
  await expect.poll(countOpen).toBe(0);
  expect(errors).toEqual([]);
});
