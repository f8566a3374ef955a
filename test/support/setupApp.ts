import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, beforeEach } from 'vitest';
import { launchChromium } from './chromium.ts';
import { openCareFile, openVisit, startDay } from './nurse.ts';
import { setupServer } from './setupServer.ts';
import { watchScreens } from './watchScreens.ts';

/** WEB_FOLDER names an export of one's own, for work beside others on the same machine. */
const WEB_FOLDER = process.env.WEB_FOLDER ?? 'dist/web';
const PHONE = { width: 360, height: 800 };

/**
 * On a phone, a press belongs to what the finger came down on; a browser loses it when something comes to lie over that
 * before the finger is up.
 */
const holdPresses = () =>
  addEventListener('pointerdown', ({ target, pointerId }) => (target as Element).setPointerCapture(pointerId), true);

/** An answer that a test was still changing when it ended is no failure. */
async function closePhone(context: BrowserContext) {
  const routed = [context, ...context.pages()];
  await Promise.all(routed.map(each => each.unrouteAll({ behavior: 'ignoreErrors' })));
  await context.close();
}

/** A back end with the exported app, and phone-size browsers on it, each for one test. */
export function setupApp(chromiumArgs: string[] = []) {
  const server = setupServer({ webRoot: WEB_FOLDER });
  // They lie over the headers, which is the business of their own test.
  beforeEach(() => server.control('PUT', 'banners', []));
  let browser: Browser | undefined;
  const seenScreens = new Set<string>();
  let endWatches: (() => Promise<string[]>)[] = [];
  beforeAll(async () => {
    browser = await launchChromium(chromiumArgs);
  });
  afterAll(() => browser?.close());
  // A phone left open would go on asking the back end, and run into the faults meant for the next one.
  afterEach(async () => {
    const faults = await Promise.all(endWatches.map(end => end()));
    endWatches = [];
    await Promise.all(browser?.contexts().map(closePhone) ?? []);
    expect(faults.flat(), 'what a screen reader stumbles over').toEqual([]);
  });

  async function openPhone(path = '/'): Promise<{ page: Page; context: BrowserContext; errors: string[] }> {
    const context = await browser!.newContext({
      viewport: PHONE,
      deviceScaleFactor: 2,
      hasTouch: true,
      locale: 'nl-BE',
    });
    await context.addInitScript(holdPresses);
    endWatches.push(await watchScreens(context, seenScreens));
    const page = await context.newPage();
    const errors: string[] = [];
    page.on('pageerror', error => errors.push(error.message));
    await page.goto(server.url + path);
    return { page, context, errors };
  }

  /** A new phone, on which the nurse has gone to a patient of today. */
  const startAt = (open: typeof openVisit) => async (patient: string, nurse?: RegExp) => {
    const phone = await openPhone();
    await startDay(phone.page, nurse);
    await open(phone.page, patient);
    return phone;
  };

  return { server, openPhone, startAtVisit: startAt(openVisit), startAtCareFile: startAt(openCareFile) };
}
