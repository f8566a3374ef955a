import type { Page } from 'playwright-core';

/** All that the back end answers but the app itself, which can so be loaded anew without a connection. */
const SERVER = /\/(api|oauth|clientVersion|offlineReport)\b/;

/** The phone loses its connection, and hasn't noticed yet. */
export const cutConnection = (page: Page) => page.context().route(SERVER, route => route.abort('internetdisconnected'));

/** As a phone does when its network changes: the app then asks the server at once, and not seconds later. */
const reportChange = (page: Page) =>
  page.evaluate(() => {
    const { connection } = navigator as unknown as { connection: EventTarget };
    connection.dispatchEvent(new Event('change'));
  });

/** The same, once the nurse has been told. */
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
