import type { BrowserContext, Page } from 'playwright-core';
import { startServer } from '../../server/server.ts';
import { launchChromium } from './chromium.ts';

/** WEB_FOLDER names an export of one's own, for work beside others on the same machine. */
const WEB_FOLDER = process.env.WEB_FOLDER ?? 'dist/web';
const PHONE = { width: 360, height: 800 };

/** A back end of its own with the exported app, and a phone-size browser on it. */
export async function startApp() {
  const server = await startServer({ port: 0, webRoot: WEB_FOLDER });
  const browser = await launchChromium();
  return {
    server,
    async openPhone(): Promise<{ page: Page; context: BrowserContext; errors: string[] }> {
      const context = await browser.newContext({
        viewport: PHONE,
        deviceScaleFactor: 2,
        hasTouch: true,
        locale: 'nl-BE',
      });
      const page = await context.newPage();
      const errors: string[] = [];
      page.on('pageerror', error => errors.push(error.message));
      await page.goto(server.url);
      return { page, context, errors };
    },
    async stop() {
      await browser.close();
      await server.close();
    },
  };
}

export type RunningApp = Awaited<ReturnType<typeof startApp>>;
