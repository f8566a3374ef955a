import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll } from 'vitest';
import { launchChromium } from './chromium.ts';
import { setupServer } from './setupServer.ts';

/** WEB_FOLDER names an export of one's own, for work beside others on the same machine. */
const WEB_FOLDER = process.env.WEB_FOLDER ?? 'dist/web';
const PHONE = { width: 360, height: 800 };

/** A back end with the exported app, and phone-size browsers on it, each for one test. */
export function setupApp() {
  const server = setupServer({ webRoot: WEB_FOLDER });
  let browser: Browser | undefined;
  beforeAll(async () => {
    browser = await launchChromium();
  });
  afterAll(() => browser?.close());
  // A phone left open would go on asking the back end, and run into the faults meant for the next one.
  afterEach(() => Promise.all(browser?.contexts().map(context => context.close()) ?? []));

  return {
    server,
    async openPhone(path = '/'): Promise<{ page: Page; context: BrowserContext; errors: string[] }> {
      const context = await browser!.newContext({
        viewport: PHONE,
        deviceScaleFactor: 2,
        hasTouch: true,
        locale: 'nl-BE',
      });
      const page = await context.newPage();
      const errors: string[] = [];
      page.on('pageerror', error => errors.push(error.message));
      await page.goto(server.url + path);
      return { page, context, errors };
    },
  };
}
