import type { Page } from 'playwright-core';

/** All that the back end answers but the app itself, which can so be loaded anew without a connection. */
const SERVER = /\/(api|oauth|clientVersion|offlineReport)\b/;

/** The phone loses its connection, and hasn't noticed yet. */
export const cutConnection = (page: Page) => page.context().route(SERVER, route => route.abort('internetdisconnected'));

/** The same, once the nurse has been told. */
export async function goOffline(page: Page) {
  await cutConnection(page);
  await page.getByText('Je bent offline').filter({ visible: true }).first().waitFor();
}

export const restoreConnection = (page: Page) => page.context().unroute(SERVER);
