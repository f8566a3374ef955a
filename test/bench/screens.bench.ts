/* oxlint-disable vitest/expect-expect -- these measure; scripts/bench.ts judges */
import type { CDPSession, Page } from 'playwright-core';
import { it } from 'vitest';
import { WEB_FOLDER } from '../../scripts/exportWeb';
import { startServer } from '../../server/server';
import { Clock } from '../../server/Clock';
import { namedPatients } from '../../server/seed/patients';
import { launchChromium } from '../support/chromium';
import { openVisit, startDay } from '../support/nurse';
import { openScreen } from '../support/openScreen';
import { recordValues } from '../support/recordValues';

/** A day of some 35 visits. */
const SCALE = 6;
/** Some 700 visits, 230 patients and 4,000 values in store. */
const FULL_SCALE = 17;
/** Eight vital signs a day for more than a year. */
const VALUES = 4000;
/** Long enough for a busy machine. */
const TIMEOUT_MS = 400_000;
const SETTLING_MS = 2500;
/** Pixels for each frame: about 600 a second. */
const STEP = 10;
const FRAMES = 120;

async function atWorkList(
  measure: (page: Page, phone: CDPSession) => Promise<number>,
  scale = SCALE,
  prepare?: (url: string) => Promise<void>,
): Promise<number> {
  const server = await startServer({ port: 0, webRoot: WEB_FOLDER, scale });
  await prepare?.(server.url);
  const browser = await launchChromium();
  try {
    const context = await browser.newContext({
      viewport: { width: 360, height: 800 },
      hasTouch: true,
      locale: 'nl-BE',
      timezoneId: process.env.TZ,
    });
    const page = await context.newPage();
    await page.goto(server.url);
    await startDay(page);
    await page.getByText('Peeters Godelieve').first().waitFor();
    await page.waitForTimeout(2 * SETTLING_MS);
    return await measure(page, await context.newCDPSession(page));
  } finally {
    await browser.close();
    await server.close();
  }
}

/** Returns how many functions of the app are called. Unlike times, that doesn't depend on how busy the machine is. */
async function countCalls(phone: CDPSession, act: () => Promise<unknown>): Promise<number> {
  await phone.send('Profiler.enable');
  await phone.send('Profiler.startPreciseCoverage', { callCount: true });
  await phone.send('Profiler.takePreciseCoverage');
  await act();
  const { result } = await phone.send('Profiler.takePreciseCoverage');
  // Scripts of the test itself have no URL.
  const calls = result
    .filter(({ url }) => url !== '')
    .flatMap(({ functions }) => functions.map(({ ranges }) => ranges[0]?.count ?? 0));
  return calls.reduce((sum, count) => sum + count, 0);
}

/** Returns the function calls until a visit is open. */
async function measureVisit(page: Page, phone: CDPSession): Promise<number> {
  const row = page.getByText('Peeters Godelieve').first();
  // Otherwise the click would scroll the list, and the rendering of its rows would count too.
  await row.scrollIntoViewIfNeeded();
  await page.waitForTimeout(SETTLING_MS);
  return countCalls(phone, async () => {
    await row.click();
    await page.getByRole('checkbox').first().waitFor();
    await page.waitForTimeout(SETTLING_MS);
  });
}

it('open', { timeout: TIMEOUT_MS }, async ({ task }) => {
  task.meta.ratio = await atWorkList(measureVisit);
});

/** The same with many stored records, divided by that with few: no press may search through all of them. */
it('full', { timeout: TIMEOUT_MS }, async ({ task }) => {
  task.meta.ratio = (await atWorkList(measureVisit, FULL_SCALE)) / (await atWorkList(measureVisit, 1));
});

/** The function calls for each frame while the worklist scrolls, once all its rows are rendered. */
it('scroll', { timeout: TIMEOUT_MS }, async ({ task }) => {
  task.meta.ratio = await atWorkList(async (page, phone) => {
    const rows = page.getByTestId(/^worklistItem_/);
    for (let known = -1; known !== (await rows.count()); await page.waitForTimeout(SETTLING_MS)) {
      known = await rows.count();
    }
    const scroll = () =>
      page.evaluate(
        async ([frames, step]) => {
          const list = [...document.querySelectorAll('[data-testid="workList.plannedList"] *')].find(
            element => element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto',
          )!;
          for (let frame = 0; frame < frames; frame++) {
            list.scrollTop += step;
            await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)));
          }
        },
        [FRAMES, STEP] as const,
      );
    return (await countCalls(phone, scroll)) / FRAMES;
  });
});

/** The function calls for each of a patient's values, until their overview and then a graph are there. */
it('values', { timeout: TIMEOUT_MS }, async ({ task }) => {
  const patientResourceId = namedPatients(new Clock()).GOOSSENS.resourceId;
  const openGraph = async (page: Page, phone: CDPSession) => {
    await openVisit(page, 'Goossens');
    await page.waitForTimeout(SETTLING_MS);
    return countCalls(phone, async () => {
      await openScreen(page, 'ObservationOverview', { patientResourceId });
      await page.getByTestId('vitalParameterOverviewScreen.item5').click();
      await page.getByTestId('vitalParameterGraph.graph').waitFor();
      await page.waitForTimeout(SETTLING_MS);
    });
  };
  const calls = await atWorkList(openGraph, 1, url => recordValues(url, patientResourceId, VALUES));
  task.meta.ratio = calls / VALUES;
});
