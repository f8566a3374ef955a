import type { Page } from 'playwright-core';

/** All requests except those for the app itself, so that the page can be reloaded offline. */
const SERVER = /\/(api|oauth|clientVersion|offlineReport)\b/;

/** Cuts the connection. The app only notices at its next request or check. */
export const cutConnection = (page: Page) => page.context().route(SERVER, route => route.abort('internetdisconnected'));

/** Reports a network change, as a phone does, so that the app checks its connection at once. */
const reportChange = (page: Page) =>
  page.evaluate(() => {
    const { connection } = navigator as unknown as { connection: EventTarget };
    connection.dispatchEvent(new Event('change'));
  });

/** Cuts the connection, and waits until the app says that it is offline. */
export async function goOffline(page: Page) {
  await cutConnection(page);
  await reportChange(page);
  const notice = page.getByText(/^(Je bent offline|Vous êtes hors ligne)/);
  await notice.filter({ visible: true }).first().waitFor();
}

export async function restoreConnection(page: Page) {
  await page.context().unroute(SERVER);
  await reportChange(page);
}
