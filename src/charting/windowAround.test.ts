/*
 * Checks `windowAround` as a pure function, by the promises its callers rely on: the visible bars
 * are held, the window stays small, and it seldom changes. Single calls without a held window test
 * its size, and a simulated scroll feeds every result into the next call.
 */
import { expect, test } from 'vitest';
import { type BarWindow, windowAround } from './windowAround';

const COUNT = 40_000;

test.each([
  ['at the end', { from: 39_850, to: 40_011 }],
  ['in the middle', { from: 20_000.5, to: 20_160.5 }],
  ['at the beginning', { from: -50, to: 110 }],
  ['far beyond the end', { from: 41_000, to: 41_160 }],
  ['far before the beginning', { from: -900, to: -700 }],
  ['wide', { from: 10_000, to: 15_000 }],
])('the window holds the visible bars, some around them and never many more: %s', (_, range) => {
  const { start, end } = windowAround(range, COUNT, null, false);
  expect(start).toBeLessThanOrEqual(Math.max(0, Math.min(range.from, COUNT - 1)));
  expect(end).toBeGreaterThanOrEqual(Math.min(COUNT, Math.max(range.to, 1)));
  expect(end - start).toBeGreaterThanOrEqual(600);
  // A view of 160 bars gets at most 160 + 2 * 600 = 1360, and one of 5000 bars gets three times
  // its width.
  expect(end - start).toBeLessThanOrEqual(1400 + 3 * (range.to - range.from));
});

test.each([false, true])(
  'scrolling through a whole history rarely moves the window (held by a finger: %s)',
  (isMoving) => {
    let held: BarWindow | null = null;
    let moves = 0;
    for (let from = COUNT - 160; from > -100; from -= 3) {
      const next = windowAround({ from, to: from + 160 }, COUNT, held, isMoving);
      // Compares identity, which works because an adequate held window is returned as the same
      // object.
      if (next !== held) moves++;
      if (held && isMoving) expect(next.end).toBe(held.end);
      expect(next.start).toBeLessThanOrEqual(Math.max(0, from));
      expect(next.end).toBeGreaterThanOrEqual(Math.min(COUNT, from + 160));
      held = next;
    }
    // That is 160 moves in some 13,300 steps.
    expect(moves).toBeLessThan(COUNT / 250);
  },
);

test('a short list is held whole, and no window reaches beyond the last bar', () => {
  expect(windowAround({ from: 0, to: 160 }, 40, null, false)).toEqual({ start: 0, end: 40 });
  expect(windowAround({ from: 0, to: 160 }, 0, null, false)).toEqual({ start: 0, end: 0 });
  // The held end of 500 is cut to the 200 bars that exist, even during a movement.
  expect(windowAround({ from: 100, to: 260 }, 200, { start: 0, end: 500 }, true).end).toBe(200);
});
