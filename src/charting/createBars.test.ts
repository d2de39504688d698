/*
 * Checks which changes `createBars` reports and which bars it shows as sources show, put and
 * close. `listenedBars` records the changes and empties its record at each reading, so a bare
 * `changes()` drops what the setup caused. The table covers the comparison of two lists; the tests
 * after it cover the turns between live bars and a replay, and single bars.
 */
import { expect, test } from 'vitest';
import type { Candle } from '#records/market';
import type { BarsChange } from './Bars';
import { createBars } from './createBars';

const bar = (time: number, close = time): Candle => ({ time, open: 1, high: 9, low: 0, close, volume: 1 });
/**
 * Both ends are included: `list(1, 5)` has five bars. Each call makes new objects, so equal bars
 * must be recognised by their fields.
 */
const list = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, place) => bar(from + place));

function listenedBars() {
  const bars = createBars();
  const changes: BarsChange[] = [];
  bars.onChange((change) => changes.push(change));
  return { bars, changes: () => changes.splice(0) };
}

test.each<[string, Candle[], Candle[], BarsChange[]]>([
  ['the same again', list(1, 5), list(1, 5), []],
  ['an older page', list(4, 9), list(1, 9), [{ kind: 'older', count: 3 }]],
  ['a new bar', list(1, 5), list(1, 6), [{ kind: 'newer', from: 5, added: 1 }]],
  ['another last price', list(1, 5), [...list(1, 4), bar(5, 7)], [{ kind: 'newer', from: 4, added: 0 }]],
  ['a gap that was filled', [bar(1), bar(4)], list(1, 5), [{ kind: 'newer', from: 1, added: 3 }]],
  [
    'an older page and a new bar',
    list(3, 5),
    list(1, 6),
    [
      { kind: 'older', count: 2 },
      { kind: 'newer', from: 5, added: 1 },
    ],
  ],
  ['another pair at the same times', list(1, 5), list(1, 5).map(({ time }) => bar(time, 99)), [{ kind: 'replaced' }]],
  ['nothing', list(1, 5), [], [{ kind: 'replaced' }]],
  ['fewer', list(1, 5), list(1, 3), [{ kind: 'replaced' }]],
])('layers get only what differs between two lists: %s', (_, before, after, expected) => {
  const { bars, changes } = listenedBars();
  const source = bars.open('live');
  source.show(before);
  changes();
  source.show(after);
  expect(changes()).toEqual(expected);
  expect(bars.list).toEqual(after);
});

test('a replay keeps the chart while live bars arrive, and then gives it back with the current ones', () => {
  const { bars, changes } = listenedBars();
  const live = bars.open('live');
  live.show(list(1, 5));
  const replay = bars.open('replay');
  // The opened replay has shown nothing yet, so the live source still has the chart and its sixth
  // bar appears.
  live.put(bar(6));
  expect(bars.list).toHaveLength(6);
  const past = list(1, 50);
  replay.show(past, 20);
  changes();
  // The same array is passed again, so only the cursor is compared, not the bars.
  replay.show(past, 21);
  expect(changes()).toEqual([{ kind: 'cursor', from: 20, to: 21 }]);
  expect([bars.origin, bars.list.length, bars.whole.length]).toEqual(['replay', 21, 50]);

  live.put(bar(7));
  live.close();
  const otherPair = bars.open('live');
  otherPair.show(list(100, 110));
  // A live source opened during the replay stands behind it, so neither its bars nor the closing
  // of the old one is reported.
  expect(changes()).toEqual([]);
  expect(bars.origin).toBe('replay');

  replay.close();
  expect(changes()).toEqual([{ kind: 'replaced' }]);
  expect(bars.list).toEqual(list(100, 110));
});

test('a bar older than the last one changes nothing', () => {
  const { bars, changes } = listenedBars();
  const source = bars.open('live', 60);
  source.put(bar(5));
  // One bar gives no step, so the interval passed to `open` counts.
  expect(bars.interval).toBe(60);
  changes();
  source.put(bar(4));
  expect(changes()).toEqual([]);
  source.put(bar(5, 3));
  source.put(bar(8));
  expect(changes()).toEqual([
    { kind: 'newer', from: 0, added: 0 },
    { kind: 'newer', from: 1, added: 1 },
  ]);
  source.show([...list(1, 3), bar(9)]);
  // The steps are 1, 1 and 6; the smallest wins over the 60 from `open`.
  expect(bars.interval).toBe(1);
});
