import type { Page } from 'playwright-core';
// For the type of `window.cardReader`.
import type {} from '../../App/device/cardReader.web.ts';

type CardReader = Window['cardReader'];

/** Calls a method of the simulated card reader: `cardReader(page, 'insert', 'Goossens')`. */
export const cardReader = <Name extends keyof CardReader>(
  page: Page,
  name: Name,
  ...values: Parameters<CardReader[Name]>
) =>
  page.evaluate(([hand, given]) => (window.cardReader[hand] as (...all: unknown[]) => void)(...given), [
    name,
    values,
  ] as const);
