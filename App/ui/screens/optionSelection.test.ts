/*
 * Tests the selection functions without a screen, on a small list in which two rows share a text.
 * That pair shows the difference between choosing by option, where the ids count, and choosing by
 * text, where the first row wins.
 */
import equal from 'fast-deep-equal/es6';
import { expect, test } from 'vitest';

import { findChosenTexts, getChosenOptions, toggleOption, type OptionSelection } from './optionSelection';

const getText = ({ text }: { text: string }) => text;
const list = [
  { id: 1, text: 'Wondzorg' },
  { id: 2, text: 'Toilet' },
  { id: 3, text: 'Toilet' },
];
const [woundCare, toilet, otherToilet] = list as [(typeof list)[0], (typeof list)[0], (typeof list)[0]];
const none: OptionSelection<(typeof list)[0]> = { options: [], texts: [] };

test('of two rows with the same text only the pressed one is handed back', () => {
  const selection = toggleOption(none, otherToilet, equal);
  expect(getChosenOptions(selection, list, equal)).toEqual([otherToilet]);
});

test('a choice found by searching comes after those of the list, and pressing it in a later search removes it', () => {
  const found = { id: 9, text: 'Injectie' };
  const selection = [found, toilet, woundCare].reduce((chosen, option) => toggleOption(chosen, option, equal), none);
  // The found option isn't in the list, so it gets index 3, the length of the list, and sorts
  // after the indexes 0 and 1.
  expect(getChosenOptions(selection, list, equal)).toEqual([woundCare, toilet, found]);
  // The copy is another object with the same content, as a later search would return it.
  expect(getChosenOptions(toggleOption(selection, { ...found }, equal), list, equal)).toEqual([woundCare, toilet]);
});

test('an earlier choice, stored as a text, selects one row as soon as the list has it', () => {
  const earlier = { options: [], texts: ['Toilet', 'Injectie'] };
  const selection = findChosenTexts(earlier, list, getText);
  expect(selection).toEqual({ options: [toilet], texts: ['Injectie'] });
});
