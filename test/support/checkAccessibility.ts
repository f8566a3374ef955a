import { createRequire } from 'node:module';
import type axe from 'axe-core';
import type { BrowserContext } from 'playwright-core';
import { AvatarColor, mapToColor } from '#/foundation/codes/AvatarColor.ts';
import { Colors } from '#/foundation/theme/Colors.ts';
import { darkTheme, lightTheme } from '#/foundation/theme/themes.ts';

interface Violation extends Pick<axe.Result, 'id' | 'impact' | 'help'> {
  /** The colours of text and background, without the opacity of a running animation. */
  nodes: { html: string; colors: string[] }[];
}

interface WatchedWindow {
  axe: typeof axe;
  isNewScreen: (signature: string) => Promise<boolean>;
  reportViolations: (violations: Violation[]) => Promise<void>;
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

/** The palette is fixed, so the contrast between two of its colours doesn't count. */
const isCounted = (id: string, colors: string[]) =>
  id !== 'color-contrast' || !colors.every(color => fixedColors.has(color));

/** Runs in the page. Checks each screen once the DOM has stopped changing. */
function watch() {
  const { axe: checker, isNewScreen, reportViolations } = window as unknown as WatchedWindow;
  // Kept from before a test can stop the page's clock.
  const wait = window.setTimeout.bind(window);
  const QUIET_MS = 100;
  let timer = 0;
  let last = Promise.resolve();

  // Dialogs that are covered by another one.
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
    // Without the ids of records: a screen with other data counts as the same screen.
    const signature = new Set(
      parts.map(({ role, tagName, dataset }) => [tagName, role, dataset.testid?.split(/[_\d]/)[0]].join()),
    );
    if (parts.length > 0 && (await isNewScreen([...signature].sort().join()))) {
      const { violations } = await checker.run({ exclude: COVERED }, { resultTypes: ['violations'] });
      await reportViolations(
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
 * Checks the accessibility of each new screen that a test opens. Returns a function that checks the last screen, and
 * resolves to all violations.
 */
export async function checkAccessibility(context: BrowserContext, seen: Set<string>): Promise<() => Promise<string[]>> {
  const found = new Set<string>();
  await context.exposeFunction(
    'isNewScreen',
    (signature: string) => !seen.has(signature) && Boolean(seen.add(signature)),
  );
  await context.exposeFunction('reportViolations', (violations: Violation[]) => {
    for (const { id, help, nodes } of violations.filter(({ impact }) => COUNTED.includes(impact))) {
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
