import type { Page } from 'playwright-core';
import type { Routes } from '../../App/core/navigation/routes.ts';

interface Fiber {
  return: Fiber | null;
  memoizedProps?: { navigation?: { navigate?: (name: string, params: unknown) => void } };
}

/** Navigates from the visible screen without pressing anything: for tests that aren't about the way to a screen. */
export const openScreen = <Name extends keyof Routes & string>(page: Page, name: Name, params: Routes[Name]) =>
  page.evaluate(
    route => {
      const findNavigation = (element: Element) => {
        const key = Object.keys(element).find(property => property.startsWith('__reactFiber$'));
        let fiber = key ? (element as unknown as Record<string, Fiber | null>)[key] : undefined;
        while (fiber && !fiber.memoizedProps?.navigation?.navigate) {
          fiber = fiber.return;
        }
        return fiber?.memoizedProps?.navigation;
      };
      // What covers the app, such as the progress of a sync, belongs to no screen that could open another.
      const elements = document.querySelectorAll('[data-testid]:not([aria-modal] *)');
      const seen = [...elements].filter(element => element.checkVisibility());
      const navigations = seen.map(findNavigation).filter(navigation => navigation !== undefined);
      // The screen on top comes last.
      navigations.at(-1)!.navigate!(route.name, route.params);
    },
    { name: name as string, params: params as object },
  );
