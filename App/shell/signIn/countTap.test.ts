/*
 * Checks the tap counter with lists of times in milliseconds, around the limit of ten taps and the
 * edge of half a minute.
 */
import { expect, it } from 'vitest';
import { areEnoughTaps, countTap, type Taps } from './countTap';

const tap = (times: number[], before: Taps = { count: 0 }) => times.reduce(countTap, before);
/**
 * Both ends are included, hence the 9: for 9,000 ms the times are 0, 1,000 and so on up to 9,000.
 */
const tenWithin = (ms: number, start = 0) => Array.from({ length: 10 }, (_, index) => start + (index * ms) / 9);

// The late tap at 30,001 clears the count without being counted itself.
it.each([
  ['ten taps in half a minute are enough', tenWithin(30_000), true],
  ['an eleventh tap in the same half minute is enough too', [...tenWithin(9_000), 10_000], true],
  ['nine taps and a tenth after half a minute are not enough', [...tenWithin(9_000).slice(0, 9), 30_001], false],
  ['ten new taps after a late one are enough', [0, 30_001, ...tenWithin(9_000, 40_000)], true],
  ['nine new taps after a late one are not enough', [0, 30_001, ...tenWithin(9_000, 40_000).slice(1)], false],
])('%s', (_, times, isEnough) => {
  expect(areEnoughTaps(tap(times))).toBe(isEnough);
});
