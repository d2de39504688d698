/*
 * Pins down how a series is shortened: exact results for short ones, length and a surviving peak
 * for a long one.
 */
import { expect, test } from 'vitest';
import { thinOut } from './thinOut';
import { upTo } from './upTo';

test.each([
  { values: [5, 1, 9, 3, 7, 2], most: 4, kept: [5, 1, 9, 2] },
  { values: [5, 1, 9, 3, 7, 2, 8], most: 6, kept: [5, 1, 9, 2, 8, 8] },
  { values: [5, 1, 9, 3, 7, 2], most: 6, kept: [5, 1, 9, 3, 7, 2] },
])('$values with room for $most are shown as $kept', ({ values, most, kept }) => {
  expect(thinOut(values, most)).toEqual(kept);
});

// 349 stretches give two extremes each; with the first and last value that makes 700.
test('a spike among a million values stays visible', () => {
  const thinned = thinOut(upTo(1_000_000).map((index) => (index === 654_321 ? 99 : index % 7)));
  expect(thinned).toHaveLength(700);
  expect(thinned).toContain(99);
});
