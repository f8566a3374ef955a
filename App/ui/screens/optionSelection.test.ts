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

test('a choice found by searching stays, after those of the list, and a new copy of it takes it out again', () => {
  const found = { id: 9, text: 'Injectie' };
  const selection = [found, toilet, woundCare].reduce((chosen, option) => toggleOption(chosen, option, equal), none);
  expect(getChosenOptions(selection, list, equal)).toEqual([woundCare, toilet, found]);
  expect(getChosenOptions(toggleOption(selection, { ...found }, equal), list, equal)).toEqual([woundCare, toilet]);
});

test('an earlier choice is known by its text, once, as soon as its row is there', () => {
  const earlier = { options: [], texts: ['Toilet', 'Injectie'] };
  const selection = findChosenTexts(earlier, list, getText);
  expect(selection).toEqual({ options: [toilet], texts: ['Injectie'] });
});
