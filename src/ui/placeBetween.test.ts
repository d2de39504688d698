/*
 * Checks the percentage and the outside flag for rising, falling and equal ends.
 */
import { expect, test } from 'vitest';
import { placeBetween } from './placeBetween';

test.each([
  ['a rising range', 58, 68, 63, { percent: 50, isOutside: false }],
  [
    'a falling range, as from a short position’s stop to its target',
    3236,
    3060,
    3192,
    { percent: 25, isOutside: false },
  ],
  ['a value beyond the end', 0, 12, 15, { percent: 100, isOutside: true }],
  ['a value before the start of a falling range', 3236, 3060, 3300, { percent: 0, isOutside: true }],
  ['equal ends', 10, 10, 10, { percent: 0, isOutside: false }],
])('%s', (_, left, right, value, placed) => {
  // For the falling range, (3192 - 3236) / (3060 - 3236) is -44 / -176 = 0.25, so 25 percent.
  expect(placeBetween(left, right, value)).toEqual(placed);
});
