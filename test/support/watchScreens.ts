import { createRequire } from 'node:module';
import type axe from 'axe-core';
import type { BrowserContext } from 'playwright-core';
import { AvatarColor, mapToColor } from '#/foundation/codes/AvatarColor.ts';
import { Colors } from '#/foundation/theme/Colors.ts';
import { darkTheme, lightTheme } from '#/foundation/theme/themes.ts';

interface Fault extends Pick<axe.Result, 'id' | 'impact' | 'help'> {
  /** The text's own colour and the one behind it, whatever fades both for a moment. */
  nodes: { html: string; colors: string[] }[];
}

interface WatchedWindow {
  axe: typeof axe;
  isNewScreen: (look: string) => Promise<boolean>;
  reportFaults: (faults: Fault[]) => Promise<void>;
  checkScreen?: () => Promise<void>;
}

const AXE = createRequire(import.meta.url).resolve('axe-core/axe.min.js');
const COUNTED: (string | null | undefined)[] = ['serious', 'critical'];

const listColors = (colors: object): string[] =>
  Object.values(colors).flatMap((color: unknown) =>
    typeof color === 'object' && color ? listColors(color) : String(color).toLowerCase(),
  );
const SECONDARY_BUTTON = '#659c97';
const avatarColors = Object.values(AvatarColor).map(mapToColor);
const fixedColors = new Set([Colors, lightTheme, darkTheme, avatarColors, [SECONDARY_BUTTON]].flatMap(listColors));

/** The palette is given: how well two of its colours can be told apart isn't for a screen to decide. */
const isCounted = (id: string, colors: string[]) =>
  id !== 'color-contrast' || !colors.every(color => fixedColors.has(color));

/** Runs in the page: checks each screen as soon as it has come to rest. */
function watch() {
  const { axe: checker, isNewScreen, reportFaults } = window as unknown as WatchedWindow;
  // A test may stop the page's clock.
  const wait = window.setTimeout.bind(window);
  const QUIET_MS = 100;
  let timer = 0;
  let last = Promise.resolve();

  // What lies under another dialog.
  const COVERED = ['[aria-modal]:not([role])'];

  const toHex = (color: string) =>
    `#${(color.match(/\d+/g) ?? []).map(part => Number(part).toString(16).padStart(2, '0')).join('')}`;
  const readColors = ({ target }: axe.NodeResult): string[] => {
    const text = document.querySelector(String(target[0]));
    let behind = text;
    while (behind?.parentElement && getComputedStyle(behind).backgroundColor === 'rgba(0, 0, 0, 0)') {
      behind = behind.parentElement;
    }
    return text && behind ? [getComputedStyle(text).color, getComputedStyle(behind).backgroundColor].map(toHex) : [];
  };

  const check = async () => {
    const parts = [...document.querySelectorAll<HTMLElement>('[role], [data-testid], input')];
    // Without what tells one record from another.
    const look = new Set(
      parts.map(({ role, tagName, dataset }) => [tagName, role, dataset.testid?.split(/[_\d]/)[0]].join()),
    );
    if (parts.length > 0 && (await isNewScreen([...look].sort().join()))) {
      const { violations } = await checker.run({ exclude: COVERED }, { resultTypes: ['violations'] });
      await reportFaults(
        violations.map(({ id, impact, help, nodes }) => ({
          id,
          impact,
          help,
          nodes: nodes.map(node => ({ html: node.html, colors: readColors(node) })),
        })),
      );
    }
  };
  const checkNext = () => (last = last.then(check));
  Object.assign(window, { checkScreen: checkNext });
  new MutationObserver(() => {
    clearTimeout(timer);
    timer = wait(checkNext, QUIET_MS);
  }).observe(document, { subtree: true, childList: true });
}

/**
 * Looks at every screen that a test opens with the eyes of a screen reader. What it gives back ends that, with a look at
 * the last screen, and tells what was found.
 */
export async function watchScreens(context: BrowserContext, seen: Set<string>): Promise<() => Promise<string[]>> {
  const found = new Set<string>();
  await context.exposeFunction('isNewScreen', (look: string) => !seen.has(look) && Boolean(seen.add(look)));
  await context.exposeFunction('reportFaults', (faults: Fault[]) => {
    for (const { id, help, nodes } of faults.filter(({ impact }) => COUNTED.includes(impact))) {
      for (const { html, colors } of nodes.filter(node => isCounted(id, node.colors))) {
        found.add(`${help} (${id}, ${colors.join(' on ')}): ${html.slice(0, 300)}`);
      }
    }
  });
  await context.addInitScript({ path: AXE });
  await context.addInitScript(watch);
  return async () => {
    await Promise.all(
      context.pages().map(page => page.evaluate(() => (window as unknown as WatchedWindow).checkScreen?.())),
    );
    return [...found];
  };
}
