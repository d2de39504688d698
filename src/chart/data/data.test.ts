/*
 * Checks the small calculations behind the candles: reading a live frame into a bar, limiting the
 * number of empty places, and choosing or remembering the visible range.
 */
import { expect, test } from 'vitest';
import { readKline } from './readKline';
import { rightOffset } from './rightOffset';
import { initialVisibleRange, keepZoomWidth } from './zoomWidth';

test('a live bar may have numbers or texts, and is ignored if it is incomplete or of another pair', () => {
  // `start` is in milliseconds: 61900 becomes 61.9 seconds and is expected as 61.
  const frame = { type: 'kline.update', symbol: 'btcusdt', start: '61900', open: '1', high: 3, low: '0.5', close: 2 };
  const bar = { time: 61, open: 1, high: 3, low: 0.5, close: 2, volume: 0 };
  expect(readKline(frame, 'BTCUSDT')).toEqual(bar);
  // A frame without a symbol is accepted, and an unreadable volume counts as 0.
  expect(readKline({ ...frame, symbol: undefined, volume: 'much' }, 'BTCUSDT')).toEqual(bar);
  for (const wrong of [{ symbol: 'ETHUSDT' }, { close: 'n/a' }, { start: null }, { type: 'ticker.update' }]) {
    expect(readKline({ ...frame, ...wrong }, 'BTCUSDT')).toBeNull();
  }
});

test.each([
  [undefined, 12],
  ['much', 12],
  ['20', 20],
  [7.9, 7],
  [-3, 0],
  [900, 500],
])('a setting of %s leaves %i empty places', (setting, places) => {
  expect(rightOffset(setting)).toBe(places);
});

test('new candles open at their last bars, with the zoom that the user has chosen', () => {
  const first = { bars: 150, offset: 12 };
  expect(initialVisibleRange(1000, null, first)).toEqual({ from: 850, to: 1011 });
  // The right edge is 1000 - 1 + 12 = 1011, and a zoom of 300 bars puts the left one at 711.
  expect(initialVisibleRange(1000, 300, first)).toEqual({ from: 711, to: 1011 });
  expect(initialVisibleRange(20, 300, first)).toEqual({ from: 0, to: 31 });
  expect(keepZoomWidth({ from: 100, to: 400 }, first)).toBe(300);
  // No zoom is kept without a range, for a width of 162.5 that hardly differs from the first view,
  // or for an empty range.
  expect([null, { from: 850, to: 1012.5 }, { from: 5, to: 5 }].map((range) => keepZoomWidth(range, first))).toEqual([
    null,
    null,
    null,
  ]);
});
