import type { Browser, BrowserContext, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, beforeEach } from 'vitest';
import { WEB_FOLDER } from '../../scripts/exportWeb.ts';
import { launchChromium } from './chromium.ts';
import { openCareFile, openVisit, startDay } from './nurse.ts';
import { setupServer } from './setupServer.ts';
import { checkAccessibility } from './checkAccessibility.ts';

const PHONE = { width: 360, height: 800 };

/**
 * On a phone, a press goes to the element that was touched. Without this, the browser drops it when another element
 * covers that one before the pointer is released.
 */
const holdPresses = () =>
  addEventListener('pointerdown', ({ target, pointerId }) => (target as Element).setPointerCapture(pointerId), true);

/**
 * On a phone, a dialog that fades out takes no more keys or presses. In the browser it does, and a test is faster than
 * the animation: so here it ends at once. Not in no time: the browser then leaves out some `animationend` events, on which
 * a closed dialog waits to be removed.
 */
const shortenAnimations = () => {
  const sheet = new CSSStyleSheet();
  sheet.replaceSync('* { animation-duration: 1ms !important }');
  document.adoptedStyleSheets = [sheet];
};

/** A phone ends the app without telling it. */
const endWithoutNotice = () => {
  if (navigator.maxTouchPoints > 0) {
    addEventListener('beforeunload', event => event.stopImmediatePropagation(), true);
  }
};

/** Ignores the errors of routes that were still handling a request when the test ended. */
async function closePhone(context: BrowserContext) {
  const routed = [context, ...context.pages()];
  await Promise.all(routed.map(each => each.unrouteAll({ behavior: 'ignoreErrors' })));
  await context.close();
}

/** Starts a back end that serves the exported app, and a browser in which each test opens its own phones. */
export function setupApp(chromiumArgs: string[] = []) {
  const server = setupServer({ webRoot: WEB_FOLDER });
  // Banners cover the headers. They have a test of their own.
  beforeEach(() => server.control('PUT', 'banners', []));
  let browser: Browser | undefined;
  const seenScreens = new Set<string>();
  let endChecks: (() => Promise<string[]>)[] = [];
  beforeAll(async () => {
    browser = await launchChromium(chromiumArgs);
  });
  afterAll(() => browser?.close());
  // An open page would keep sending requests, and use up the faults that the next test sets.
  afterEach(async () => {
    const violations = await Promise.all(endChecks.map(end => end()));
    endChecks = [];
    await Promise.all(browser?.contexts().map(closePhone) ?? []);
    expect(violations.flat(), 'accessibility violations').toEqual([]);
  });

  async function openPhone(
    path = '/',
    settings: BrowserContextOptions = {},
  ): Promise<{ page: Page; context: BrowserContext; errors: string[] }> {
    const context = await browser!.newContext({
      viewport: PHONE,
      deviceScaleFactor: 2,
      hasTouch: true,
      locale: 'nl-BE',
      // Windows' browsers take no notice of the variable.
      timezoneId: process.env.TZ,
      ...settings,
    });
    await context.addInitScript(holdPresses);
    await context.addInitScript(shortenAnimations);
    await context.addInitScript(endWithoutNotice);
    endChecks.push(await checkAccessibility(context, seenScreens));
    const page = await context.newPage();
    const errors: string[] = [];
    page.on('pageerror', error => errors.push(error.message));
    await page.goto(server.url + path);
    return { page, context, errors };
  }

  /** Opens a new phone, signs in, and waits until what needs a connection can be opened. */
  async function startOnline() {
    const phone = await openPhone();
    await startDay(phone.page);
    await server.untilDayIsLoaded();
    return phone;
  }

  /** Opens a new phone, signs in, and opens a patient of today. */
  const startAt = (open: typeof openVisit) => async (patient: string, nurse?: RegExp) => {
    const phone = await openPhone();
    await startDay(phone.page, nurse);
    await open(phone.page, patient);
    return phone;
  };

  return { server, openPhone, startOnline, startAtVisit: startAt(openVisit), startAtCareFile: startAt(openCareFile) };
}
