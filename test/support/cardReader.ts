import type { Page } from 'playwright-core';
// For the type of `window.cardReader`.
import type {} from '../../App/device/cardReader.web.ts';

type Hands = Window['cardReader'];

/** Does something to the reader of this phone, as `cardReader(page, 'insert', 'Goossens')`. */
export const cardReader = <Name extends keyof Hands>(page: Page, name: Name, ...values: Parameters<Hands[Name]>) =>
  page.evaluate(([hand, given]) => (window.cardReader[hand] as (...all: unknown[]) => void)(...given), [
    name,
    values,
  ] as const);
