/*
 * Runs `newestCandles` against a made-up market and a fake clock that agree on the minutes passed,
 * and checks both the merged list and the counts asked for.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { newestCandles } from './newestCandles';

const MINUTE = 60;
const NOW = 1_000_000 * MINUTE;

/** The newest `limit` candles once `minutes` have passed. The last one is still open. */
const market = (minutes: number, limit: number) =>
  Array.from({ length: limit }, (_, at) => {
    const time = NOW + (minutes - limit + 1 + at) * MINUTE;
    // A closed candle ends at 2, the open one at 1.5, so a stale copy of the last known candle
    // would show up in the comparison.
    const close = at === limit - 1 ? 1.5 : 2;
    return { time, open: 1, high: 3, low: 1, close, volume: 1 };
  });

afterEach(() => {
  vi.useRealTimers();
});

// The last known candle opened at NOW. Five minutes later 5 + 2 = 7 are asked for; 600 minutes
// give 602, over the limit, so 100.
test.each([
  ['a second', 0, [2]],
  ['some minutes', 5, [7]],
  ['a night', 600, [100]],
])('after %s only candles that may be missing are fetched, and the list is complete', async (_, minutes, asks) => {
  vi.useFakeTimers({ now: (NOW + minutes * MINUTE) * 1000 });
  const ask = vi.fn(async (count: number) => market(minutes, count));
  expect(await newestCandles(market(0, 100), '1', 100, ask)).toEqual(market(minutes, 100));
  expect(ask.mock.calls).toEqual(asks.map((count) => [count]));
});

// Seven candles up to minute 90 begin at minute 84, so none matches the last known one at minute
// 0.
test('all candles are fetched if the answer leaves a gap', async () => {
  vi.useFakeTimers({ now: (NOW + 5 * MINUTE) * 1000 });
  const ask = vi.fn(async (count: number) => market(90, count));
  expect(await newestCandles(market(0, 100), '1', 100, ask)).toEqual(market(90, 100));
  expect(ask.mock.calls).toEqual([[7], [100]]);
});
