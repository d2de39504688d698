/*
 * Checks which range `showReplay` gives to a chart, with a view that merely remembers the last
 * range it was told to show. The replay store is the real one, and both charts subscribe to it, so
 * moving its cursor moves them.
 */
import { expect, test } from 'vitest';
import { createBars } from '#charting/createBars';
import type { BarRange } from '#charting/View';
import { type ReplayHistory, replayStore } from '#core/stores/replayStore';
import type { TimeframeCode } from '#records/units';
import { showReplay } from './showReplay';

const historyOf = (tf: TimeframeCode, count: number): ReplayHistory => ({
  tf,
  exchange: 'bybit',
  candles: Array.from({ length: count }, (_, bar) => ({
    time: bar * Number(tf) * 60,
    open: 1,
    high: 1,
    low: 1,
    close: 1,
    volume: 1,
  })),
});

/** Opens a chart on the replay, and returns a function that reads its range. */
function openChart(followed?: ReplayHistory) {
  let range: BarRange | null = null;
  const view = {
    range: () => range,
    show: (next: BarRange) => (range = next),
    onMove: () => () => {},
    onReset: () => () => {},
  };
  showReplay({ bars: createBars(), view }, 150, followed);
  return () => range;
}

test('a replay that starts over shows its first bars in the usual place and width, also on a second chart', () => {
  const { enter, setCursor } = replayStore.getState();
  enter('utama', 'BTCUSDT', historyOf('15', 1000));
  const [own, second] = [openChart(), openChart(historyOf('60', 250))];
  // All 1000 bars are shown: the last is 999, a third of 150 places stays empty, so the range ends
  // at 1049 and starts 150 earlier.
  expect(own()).toEqual({ from: 899, to: 1049 });

  setCursor(0);
  expect(own()).toEqual({ from: -100, to: 50 });
  // The first hour has closed, so the second chart gets its first bar.
  setCursor(3);
  // The second chart had no bars at cursor 0, so it has no former range and gets the usual one: 0
  // + 50 = 50, and 50 - 150 = -100.
  expect(second()).toEqual({ from: -100, to: 50 });
});
