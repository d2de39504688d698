/*
 * Checks which bars `createHeldBars` hands over and which range it wants next after each kind of
 * change. Every test starts from `chartOf2000`, and `own` stands for the range that the chart
 * reports, counted from the first held bar.
 */
import { expect, test } from 'vitest';
import { createHeldBars } from './createHeldBars';

/** A chart that shows the last 150 of 2000 bars. `lightweight-charts` has drawn them and reports their range. */
function chartOf2000() {
  const held = createHeldBars();
  held.follow({ kind: 'replaced' }, 2000);
  // Without a reported range the newest 150 bars are chosen: 1850 to 1999.
  const shown = held.next(null);
  held.update(shown, false);
  const { start } = held.window;
  return { held, start, own: { from: shown.from - start, to: shown.to - start } };
}

test('a tick updates the last bar alone, and a second look hands over nothing', () => {
  const { held, own } = chartOf2000();
  held.follow({ kind: 'newer', from: 1999, added: 0 }, 2000);
  expect(held.update(held.next(own), false)).toEqual({ start: 1999, end: 2000, isAll: false });
  expect(held.update(held.next(own), false)).toBeNull();
});

test('a new bar moves the view along, unless the last bar was out of sight', () => {
  const { held, own } = chartOf2000();
  held.follow({ kind: 'newer', from: 2000, added: 1 }, 2001);
  expect(held.next(own)).toEqual({ from: 1851, to: 2000 });
  // Bar 1999 lies outside 1750 to 1899, so the range stays.
  expect(held.next({ from: own.from - 100, to: own.to - 100 })).toEqual({ from: 1750, to: 1899 });
});

test('older bars in front leave the same bars in sight', () => {
  const { held, start, own } = chartOf2000();
  held.follow({ kind: 'older', count: 500 }, 2500);
  expect(held.window.start).toBe(start + 500);
  // Both the window and the synced count move by 500, so 1850 becomes 2350 with nothing to hand
  // over.
  expect(held.next(own)).toEqual({ from: 2350, to: 2499 });
  expect(held.update(held.next(own), false)).toBeNull();
});

test('another list, or bars drawn in another way, are handed over as a whole', () => {
  const { held, own } = chartOf2000();
  held.changeAll();
  expect(held.update(held.next(own), false)).toMatchObject({ end: 2000, isAll: true });
  held.follow({ kind: 'replaced' }, 300);
  // A replaced list empties the window, so the old reported range means nothing any more.
  expect(held.numbered(own)).toBeNull();
  expect(held.update(held.next(own), false)).toEqual({ start: 0, end: 300, isAll: true });
});
