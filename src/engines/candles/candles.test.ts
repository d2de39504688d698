/*
 * Checks how candles from outside become one ordered list, and how a feed of one-minute bars
 * combines its sources. Rows are first read and merged on their own. The later tests then drive a
 * `CandleFeed` through answers, live bars, polled prices and older pages, and compare its candles
 * and its `hasHole` flag. The order of calls matters in them, because a live bar has an effect
 * only after a first answer.
 */
import { expect, test } from 'vitest';
import type { Candle } from '#records/market';
import { CandleFeed } from './CandleFeed';
import { mergeCandles } from './mergeCandles';
import { readCandles } from './readCandles';

/**
 * Times are in seconds, so minute 3 becomes 180. Minutes begin at 1 in these tests because
 * `readCandle` rejects a time of 0.
 */
const candle = (minute: number, close: number): Candle => ({
  time: minute * 60,
  open: 1,
  high: 99,
  low: 1,
  close,
  volume: 5,
});
/** One candle for each minute from `first` to `last`. The last one closes at `close`, the others at 10. */
const minutes = (first: number, last: number, close = 10) =>
  Array.from({ length: last - first + 1 }, (_, at) => candle(first + at, first + at === last ? close : 10));
const seen = ({ candles }: CandleFeed) => candles.map(({ time, close }) => [time / 60, close]);

/**
 * A feed that already has its first answer, without which `hear` returns false.
 */
function answered(answer: readonly Candle[]): CandleFeed {
  const feed = new CandleFeed(60);
  feed.answer(answer);
  return feed;
}

test('candles out of order, twice or with text as figures are put right; invalid ones are left out', () => {
  const { time, ...prices } = candle(3, 7);
  // Minute 2 comes twice, and the later row with close 2 must win. A low of 0 makes a row invalid
  // just as NaN or text does, whereas a missing volume merely becomes 0.
  const rows = [
    candle(2, 1),
    { time: `${time}`, ...prices, close: '7.5', volume: undefined },
    candle(1, 1),
    candle(2, 2),
    { ...candle(4, 1), close: Number.NaN },
    { ...candle(5, 1), high: 'high' },
    { ...candle(6, 1), low: 0 },
    { ...candle(7, 1), time: null },
    null,
    'candle',
  ];
  expect(readCandles(rows)).toEqual([candle(1, 1), candle(2, 2), { ...candle(3, 7.5), volume: 0 }]);
  expect([undefined, null, {}, 'no'].map(readCandles)).toEqual([[], [], [], []]);
});

test('where both lists have a candle, merging keeps the one of the upper list', () => {
  // Minute 4 is in both lists and must close at 2. Minute 9 lies after the end of the upper list,
  // so it comes from the rest that is appended after the loop.
  const merged = mergeCandles([candle(1, 1), candle(3, 1), candle(4, 1), candle(9, 1)], [candle(2, 2), candle(4, 2)]);
  expect(merged.map(({ time, close }) => [time / 60, close])).toEqual([
    [1, 1],
    [2, 2],
    [3, 1],
    [4, 2],
    [9, 1],
  ]);
});

test('live bars since an answer are kept when the same answer comes again', () => {
  const answer = minutes(1, 3);
  const feed = answered(answer);
  // The first bar updates minute 3, which the answer ended with, so the step to minute 4 leaves no
  // hole.
  for (const bar of [candle(3, 11), candle(4, 12), candle(5, 13)]) expect(feed.hear(bar)).toBe(true);
  feed.answer(answer);
  // Minute 3 keeps the live close of 11, although the repeated answer says 10.
  expect(seen(feed)).toEqual([
    [1, 10],
    [2, 10],
    [3, 11],
    [4, 12],
    [5, 13],
  ]);
  expect(feed.hasHole).toBe(false);
});

test.each([
  ['a pause of several bars', [candle(3, 11), candle(7, 12)], minutes(1, 7, 12), false],
  ['a bar whose end was not heard', [candle(4, 12)], minutes(1, 4, 12), false],
  ['an answer from before the new bar', [candle(4, 12)], minutes(1, 3), true],
])('%s leaves a hole until a newer answer fills it', (_, heard, answer, stillHasHole) => {
  const feed = answered(minutes(1, 3));
  for (const bar of heard) feed.hear(bar);
  // Even minute 4 right after minute 3 counts as a hole here, since no live bar for minute 3 came
  // first and its final close is unknown.
  expect(feed.hasHole).toBe(true);
  feed.answer(answer);
  expect(feed.hasHole).toBe(stillHasHole);
  // 420 seconds is minute 7, the case with the long pause. In the last case the answer ends at
  // minute 3, and the heard bar stays as the fourth candle.
  expect(feed.candles).toHaveLength(heard.at(-1)?.time === 420 ? 7 : 4);
  expect(feed.candles.at(-1)?.close).toBe(12);
});

test('after a lost connection the last bar may be incomplete, even if the next one follows directly', () => {
  const feed = answered(minutes(1, 3));
  feed.hear(candle(3, 11));
  feed.stopHearing();
  feed.hear(candle(4, 12));
  expect(feed.hasHole).toBe(true);
});

test('a polled price moves the newest candle until it ends, and the next answer replaces it', () => {
  const feed = answered(minutes(1, 3));
  // Candle 3 covers the seconds 180 to 239. The price of 120 lifts its high from 99, and the fall
  // to 50 must not lower that high again. Second 240 belongs to the next candle, so the price of
  // 130 changes nothing.
  feed.moveTo(120, 239);
  expect(feed.moveTo(50, 239)).toEqual({ ...candle(3, 50), high: 120 });
  expect(feed.moveTo(130, 240)).toBeNull();
  expect(feed.candles.at(-1)).toEqual({ ...candle(3, 50), high: 120 });
  feed.answer(minutes(1, 4));
  expect(feed.candles).toEqual(minutes(1, 4));
});

test('live bars wait for the first answer, and late ones change nothing', () => {
  const feed = new CandleFeed(60);
  expect(feed.hear(candle(9, 1))).toBe(false);
  feed.answer(minutes(1, 3));
  expect(feed.hear(candle(2, 1))).toBe(false);
  expect(seen(feed)).toEqual([
    [1, 10],
    [2, 10],
    [3, 10],
  ]);

  // An empty answer counts as an answer too: the next live bar is accepted as the first candle.
  const unlisted = answered([]);
  expect(unlisted.hear(candle(9, 1))).toBe(true);
  expect(seen(unlisted)).toEqual([[9, 1]]);
});

test('older pages stay in front of later answers, unless there is a hole between them', () => {
  const feed = answered(minutes(5, 7));
  // Minute 5 is already known, so of the three candles just 3 and 4 count as added.
  expect(feed.addOlder(minutes(3, 5, 99))).toBe(2);
  expect(feed.addOlder([candle(3, 99)]), 'the start of the history comes again and again').toBe(0);
  // Minute 1 does not reach up to minute 3, the oldest known candle, so it is refused.
  expect(feed.addOlder([candle(1, 1)]), 'a page for other candles').toBe(0);
  feed.answer(minutes(6, 8));
  expect(feed.candles.map(({ time }) => time / 60)).toEqual([3, 4, 5, 6, 7, 8]);
  feed.answer([]);
  expect(feed.candles).toHaveLength(6);
  // Nothing connects minute 8 with minute 20, so the older candles go.
  feed.answer(minutes(20, 22));
  expect(feed.candles.map(({ time }) => time / 60)).toEqual([20, 21, 22]);
});

// Each answer covers minutes 90 to 101. In the last case the jump from 3 to 90 was itself part of
// an answer, which makes it a pause and not a loss.
test.each([
  ['missing candles', minutes(1, 3), [candle(100, 12)], [90, 91]],
  ['missing candles before a live bar', minutes(1, 3), [candle(89, 12)], [90, 91]],
  ['the missing end of a candle', minutes(1, 89), [], [90, 91]],
  ['a pause of the exchange', [...minutes(1, 3), ...minutes(90, 91)], [candle(92, 12)], [1, 2, 3, 90, 91]],
])(
  'an answer that begins after a gap keeps the candles before it only where nothing is missing: %s',
  (_, known, heard, kept) => {
    const feed = answered(known);
    feed.stopHearing();
    for (const bar of heard) feed.hear(bar);
    feed.answer(minutes(90, 101));
    // Compares the front of the list, where it shows whether the older candles have survived.
    expect(feed.candles.map(({ time }) => time / 60).slice(0, kept.length)).toEqual(kept);
  },
);
