/*
 * Checks times before, on and between candle openings and after the last, each also with no
 * candles.
 */
import { expect, test } from 'vitest';
import { lastBarAt } from './lastBarAt';

test.each([
  [59, -1],
  [60, 0],
  [179, 1],
  [180, 2],
  [Number.POSITIVE_INFINITY, 2],
])('at %d the last bar is %d', (time, bar) => {
  expect(lastBarAt([{ time: 60 }, { time: 120 }, { time: 180 }], time)).toBe(bar);
  expect(lastBarAt([], time)).toBe(-1);
});
