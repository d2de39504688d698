import { expect, test } from 'vitest';
import { placeBetween } from './placeBetween';

test.each([
  ['on the way up', 58, 68, 63, { percent: 50, isOutside: false }],
  [
    'on the way down, as from a short position’s stop to its target',
    3236,
    3060,
    3192,
    { percent: 25, isOutside: false },
  ],
  ['beyond the end', 0, 12, 15, { percent: 100, isOutside: true }],
  ['before the beginning, on the way down', 3236, 3060, 3300, { percent: 0, isOutside: true }],
  ['where both ends are one', 10, 10, 10, { percent: 0, isOutside: false }],
])('%s', (_, left, right, value, placed) => {
  expect(placeBetween(left, right, value)).toEqual(placed);
});
