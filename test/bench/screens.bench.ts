/* oxlint-disable vitest/expect-expect -- these measure; scripts/bench.ts judges */
import type { CDPSession, ElementHandle, Page } from 'playwright-core';
import { it } from 'vitest';
import { startServer } from '../../server/server';
import { launchChromium } from '../support/chromium';
import { startDay } from '../support/nurse';

const WEB_FOLDER = process.env.WEB_FOLDER ?? 'dist/web';
/** A day of some 35 visits. */
const SCALE = 6;
/** Some 700 visits, 230 patients and 4,000 values in store. */
const FULL_SCALE = 17;
/** A nurse's phone is about so much slower than the machine of a developer. */
const SLOWNESS = 4;
/** For a machine that is busy with other things too. */
const PATIENCE_MS = 400_000;
const ROUNDS = 4;
const SETTLING_MS = 2500;
/** At a calm speed: 600 points in a second. */
const STEP = 10;
const FRAMES = 120;
const FRAME_SECONDS = 1 / 60;

/** Whatever else the machine does can only make a run slower. */
const fastest = (times: number[]) => Math.min(...times);

async function atWorkList(measure: (page: Page, phone: CDPSession) => Promise<number>, scale = SCALE): Promise<number> {
  const server = await startServer({ port: 0, webRoot: WEB_FOLDER, scale });
  const browser = await launchChromium();
  try {
    const context = await browser.newContext({
      viewport: { width: 360, height: 800 },
      hasTouch: true,
      locale: 'nl-BE',
    });
    const page = await context.newPage();
    await page.goto(server.url);
    await startDay(page);
    await page.getByText('Peeters Godelieve').first().waitFor();
    await page.waitForTimeout(2 * SETTLING_MS);
    const phone = await context.newCDPSession(page);
    // The page's own processor time: that of others on the machine isn't counted.
    await phone.send('Performance.enable', { timeDomain: 'threadTicks' });
    await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
    return await measure(page, phone);
  } finally {
    await browser.close();
    await server.close();
  }
}

async function workOf(phone: CDPSession, act: () => Promise<unknown>): Promise<number> {
  const read = async () =>
    (await phone.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration')!.value;
  const before = await read();
  await act();
  return (await read()) - before;
}

/** The functions that run for each element on the screen of a visit, from the tap until all is quiet. */
async function openVisit(page: Page, phone: CDPSession): Promise<number> {
  const row = page.getByText('Peeters Godelieve').first();
  // A tap would scroll the list first, and its rows would count too.
  await row.scrollIntoViewIfNeeded();
  await page.waitForTimeout(SETTLING_MS);
  await phone.send('Profiler.enable');
  await phone.send('Profiler.startPreciseCoverage', { callCount: true });
  await phone.send('Profiler.takePreciseCoverage');
  await row.click();
  await page.getByRole('checkbox').first().waitFor();
  await page.waitForTimeout(SETTLING_MS);
  const { result } = await phone.send('Profiler.takePreciseCoverage');
  // The test's own way of looking at the page has no address.
  const calls = result
    .filter(({ url }) => url !== '')
    .flatMap(({ functions }) => functions.map(({ ranges }) => ranges[0]?.count ?? 0));
  const elements = await page.evaluate(
    () => [...document.querySelectorAll('#root *')].filter(element => element.checkVisibility()).length,
  );
  return calls.reduce((sum, count) => sum + count, 0) / elements;
}

/** Drawn plainly, it takes none. Counted and not timed: an opening is too long to pass undisturbed on a busy machine. */
it('open', { timeout: PATIENCE_MS }, async ({ task }) => {
  task.meta.ratio = await atWorkList(openVisit);
});

/** The same on a phone full of records, against one that holds few: nothing may search them all at each press. */
it('full', { timeout: PATIENCE_MS }, async ({ task }) => {
  task.meta.ratio = (await atWorkList(openVisit, FULL_SCALE)) / (await atWorkList(openVisit, 1));
});

/** Of each frame the work it takes while a list moves from its top. */
async function scroll(phone: CDPSession, list: ElementHandle<HTMLElement>): Promise<number[]> {
  const works: number[] = [];
  for (let frame = 0; frame < FRAMES; frame++) {
    const move = () =>
      list.evaluate(async (element, top) => {
        element.scrollTop = top;
        await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)));
      }, frame * STEP);
    works.push(await workOf(phone, move));
  }
  return works;
}

/** The percentage of frames that take longer than a frame may. */
const lateFrames = (rounds: number[][]) => {
  const late = rounds[0]!.filter((_, frame) => fastest(rounds.map(works => works[frame]!)) > FRAME_SECONDS);
  return (100 * late.length) / FRAMES;
};

/** Late frames of the worklist, in points more than those of a plain list of the same rows. */
it('scroll', { timeout: PATIENCE_MS }, async ({ task }) => {
  task.meta.ratio = await atWorkList(async (page, phone) => {
    const list = (await page.evaluateHandle(() =>
      [...document.querySelectorAll<HTMLElement>('[data-testid="workList.plannedList"] *')].find(
        element => element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto',
      ),
    )) as ElementHandle<HTMLElement>;
    const plain = (await list.evaluateHandle(element => {
      const { left, top, width, height } = element.getBoundingClientRect();
      const rows = [...element.querySelectorAll('[data-testid^="worklistItem_"]')].map(row => row.outerHTML);
      const copy = document.createElement('div');
      copy.style.cssText = `position: fixed; left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px; overflow-y: auto`;
      copy.innerHTML = [...rows, ...rows, ...rows].join('');
      document.body.append(copy);
      return copy;
    })) as ElementHandle<HTMLElement>;
    const show = (display: string) =>
      plain.evaluate((element, value) => {
        element.style.display = value;
      }, display);

    const lists: number[][] = [];
    const plains: number[][] = [];
    for (let round = 0; round < ROUNDS; round++) {
      await show('none');
      lists.push(await scroll(phone, list));
      await show('block');
      plains.push(await scroll(phone, plain));
    }
    return lateFrames(lists) - lateFrames(plains);
  });
});
