/*
 * Checks the statistics of calculated candles for one pair: ranges around full hours, closeness to
 * an hour's high, growth of ranges with time, and volumes by hour and weekday. These tests share
 * `prices`, whose clock stands still; the last one creates courses of its own.
 */
import { expect, test } from 'vitest';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { createPrices } from './createPrices';
import { PriceCourse } from './PriceCourse';
import { pairNamed } from './pairs';

const BTC = pairNamed('BTCUSDT');
const HOURS = 30 * 24;
/**
 * One second before midnight UTC, so the latest hour and its last five minutes end together, which
 * pairing bars by index relies on.
 */
const prices = createPrices(() => Date.UTC(2026, 4, 4) - 1000);

function barsOf(tf: TimeframeCode, count: number): Candle[] {
  const bars: Candle[] = [];
  // Collects pages backwards, each ending just before the earliest bar so far; the surplus is cut
  // off at the old end.
  while (bars.length < count) bars.unshift(...prices.candles(BTC, tf, 1000, (bars[0]?.time ?? prices.now() + 1) - 1));
  return bars.slice(-count);
}

const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
const meanRange = (bars: readonly Candle[]) => mean(bars.map(({ high, low }) => high - low));
const within = (bars: readonly Candle[], hour: number, perHour: number) =>
  bars.slice(hour * perHour, (hour + 1) * perHour);

test('volatility does not jump at full hours', () => {
  const minutes = barsOf('1', HOURS * 60);
  const jumpsAt = (minute: number) => {
    // Begins with the second hour, so that the 15 minutes before `at` exist: for minute -23, the
    // first `at` is 37.
    const changes = Array.from({ length: HOURS - 1 }, (_, hour) => {
      const at = (hour + 1) * 60 + minute;
      return Math.abs(Math.log(meanRange(minutes.slice(at, at + 15)) / meanRange(minutes.slice(at - 15, at))));
    });
    // The absolute logarithm treats doubling and halving alike, so this is the share of changes by
    // more than a factor of two.
    return changes.filter((change) => change > Math.log(2)).length / changes.length;
  };
  expect(jumpsAt(0)).toBeLessThan(0.15);
  expect(jumpsAt(0)).toBeLessThan(jumpsAt(-23) + 0.08);
});

test('prices come near the high of an hour no more often than a random walk does', () => {
  const parts = barsOf('5', HOURS * 12);
  // With a range of 100, a part counts if its high is less than 2 below the hour's.
  const touches = barsOf('60', HOURS).map(({ high, low }, hour) => {
    return within(parts, hour, 12).filter((part) => high - part.high < 0.02 * (high - low)).length;
  });
  // A random walk has 1.25 on average.
  expect(mean(touches)).toBeGreaterThan(1.15);
  expect(mean(touches)).toBeLessThan(1.4);
});

test('ranges grow as the square root of time', () => {
  const lengths = [
    ['1', 1],
    ['15', 15],
    ['60', 60],
    ['240', 240],
    ['D', 1440],
  ] as const;
  // Divided by the root of the minutes, ranges become comparable: a day's may be about 38 times a
  // minute's.
  const byLength = lengths.map(([tf, length]) => meanRange(barsOf(tf, 1000)) / Math.sqrt(length));
  expect(Math.max(...byLength) / Math.min(...byLength)).toBeLessThan(3);
});

test('less is traded at night and on weekends', () => {
  // Whole weeks, so that each weekday weighs the same.
  const hours = barsOf('60', 26 * 7 * 24);
  const volumeOf = (isCounted: (date: Date) => boolean) =>
    mean(hours.filter(({ time }) => isCounted(new Date(time * 1000))).map(({ volume }) => volume));
  // Sunday is 0 and Saturday 6, the only days divisible by 6.
  const isWeekend = (date: Date) => date.getUTCDay() % 6 === 0;
  expect(volumeOf((date) => date.getUTCHours() === 4)).toBeLessThan(
    0.6 * volumeOf((date) => date.getUTCHours() === 15),
  );
  expect(volumeOf(isWeekend)).toBeLessThan(0.8 * volumeOf((date) => !isWeekend(date)));
});

test('a price does not depend on which prices were calculated before it', () => {
  // The gaps widen, from seconds apart to over six years back.
  const times = Array.from({ length: 200 }, (_, i) => Number(prices.now()) - 4999 * i * i);
  const pricesAt = (asked: readonly number[]) => {
    // A new course for each order, so that neither finds bars cached by the other.
    const course = new PriceCourse(BTC);
    return new Map(asked.map((time) => [time, course.between(time, time + 1)]));
  };
  expect(pricesAt(times.toReversed())).toEqual(pricesAt(times));
});
