/*
 * Checks how texts are searched, measured, encoded and stripped of emoji, and how numbers are read
 * from text, mostly with accents, odd blanks and missing values.
 */
import { expect, it } from 'vitest';

import { FormUtil } from './FormUtil';
import { NumberUtil } from './NumberUtil';
import { encode64, hasMinLength, isBlank, matches, splitAndGetFirstPart } from './TextUtil';

it.each([
  ['Élise Dupont', 'elise', true],
  ['Müller', ' MULLER ', true],
  ['Müller', 'Moller', false],
  ['1600 Sint-Pieters-Leeuw', 'sint  pieters leeuw', true],
  ['Sœur Marie', 'soeur ', true],
  ['Müller', undefined, true],
  [undefined, '', true],
  [undefined, 'a', false],
])('searches %s for %s: %s', (text, query, found) => {
  expect(matches(text, query)).toBe(found);
});

it('measures a text without the blanks around it', () => {
  expect(isBlank('   ')).toBe(true);
  // The blank is trimmed and the accent doesn't count as a character of its own, which leaves a
  // length of 1.
  expect(hasMinLength(2, 'é ')).toBe(false);
  expect(hasMinLength(2, 'Al')).toBe(true);
  expect(splitAndGetFirstPart('Jean Pierre', ' ')).toBe('Jean');
});

it('encodes any name as JSON that every reader understands', () => {
  const token = encode64({ cn: 'Renée 😀 a/b' });
  expect(token).not.toMatch(/=$/);
  // Latin-1 turns each byte into one character, so a character that was not escaped would show up
  // here as something else.
  const json = Buffer.from(token, 'base64').toString('latin1');
  expect(json).toBe(String.raw`{"cn":"Ren\u00e9e \ud83d\ude00 a\/b"}`);
  expect(JSON.parse(json)).toEqual({ cn: 'Renée 😀 a/b' });
});

it('removes whole emoji and keeps the text around them', () => {
  // Digits, # and * can also start a keycap emoji, so they may only disappear as part of one.
  expect(FormUtil.onChangeText('a👍🏽b👨‍👩‍👧‍👦c🇧🇪d©e1️⃣ #1* ')).toBe('abcde #1* ');
  expect(FormUtil.onChangeText('   ')).toBe('');
});

it('reads whole numbers and counts missing ones as 0', () => {
  // `map` also passes the index, which `parseNumber` must not take for a radix.
  expect(['12abc', ' -7', '3.9', '0', 'abc', ''].map(NumberUtil.parseNumber)).toEqual([
    12,
    -7,
    3,
    0,
    undefined,
    undefined,
  ]);
  expect(NumberUtil.subtract(10, [3, undefined, 2])).toBe(5);
  expect(NumberUtil.subtract()).toBe(0);
});
