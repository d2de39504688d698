/*
 * Checks that generated prices agree with each other across timeframes, exchanges and the ticker,
 * and stay stable as time passes. Each test builds its own `createPrices` with a clock that it
 * controls, either fixed or a variable that it moves forward. Price moves live in that instance,
 * so a `setPrice` in one test can't reach another. Many expected values come from a second query,
 * not from written-down prices.
 */
import { expect, test } from 'vitest';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { createPrices } from './createPrices';
import { pairNamed } from './pairs';

/**
 * The order matters, because the first test picks timeframes by position.
 */
const TIMEFRAMES = ['1', '3', '5', '15', '30', '60', '120', '240', '360', '720', 'D', 'W', 'M'] as const;
/**
 * At 25 seconds past 10:37, the current bar is unfinished in every timeframe.
 */
const AT = Date.UTC(2026, 4, 14, 10, 37, 25);

const BTC = pairNamed('BTCUSDT');
const PEPE = pairNamed('1000PEPEUSDT');

/**
 * Builds the bar that the parts should add up to. They must be in order of time, because open and
 * close come from the ends. Rounding the volume removes the floating-point error of the sum, which
 * an exact comparison would notice.
 */
function sumUp(parts: readonly Candle[], decimals: number) {
  return {
    time: parts[0]?.time,
    open: parts[0]?.open,
    high: Math.max(...parts.map((part) => part.high)),
    low: Math.min(...parts.map((part) => part.low)),
    close: parts.at(-1)?.close,
    volume: Number(parts.reduce((sum, part) => sum + part.volume, 0).toFixed(decimals)),
  };
}

test.each([BTC, PEPE])('bars of $symbol match the shorter bars within them', (pair) => {
  const prices = createPrices(() => AT);
  // Long timeframe, short timeframe and number of short bars. The count has to reach back to the
  // start of at least one long bar: 1000 minutes before 10:37 go back to 17:58 on the day before,
  // which covers today's daily bar from midnight.
  const pairsOfTimeframes: [TimeframeCode, TimeframeCode, number][] = [
    ...TIMEFRAMES.slice(1, 11).map((tf): [TimeframeCode, TimeframeCode, number] => [tf, '1', 1000]),
    ['D', '15', 1000],
    ['W', '60', 1000],
    ['M', 'D', 200],
  ];
  for (const [longTf, shortTf, count] of pairsOfTimeframes) {
    const short = prices.candles(pair, shortTf, count);
    // A long bar that begins before the first short one would lack some of its parts, so it is
    // left out.
    const long = prices.candles(pair, longTf, 3).filter((bar) => bar.time >= (short[0]?.time ?? 0));
    // Without this, an empty list would pass, as the loop below would check nothing.
    expect(long.length, longTf).toBeGreaterThan(0);
    long.forEach((bar, i) => {
      // The newest bar has no successor and takes all remaining parts.
      const end = long[i + 1]?.time ?? Number.POSITIVE_INFINITY;
      const parts = short.filter(({ time }) => time >= bar.time && time < end);
      expect(sumUp(parts, pair.quantityDecimals), `${longTf} of ${shortTf}`).toEqual(bar);
    });
  }
});

test.each(TIMEFRAMES)('bars of timeframe %s follow each other without a gap', (tf) => {
  const bars = createPrices(() => AT).candles(BTC, tf, 1000);
  bars.forEach((bar, i) => {
    expect(bar.high).toBeGreaterThanOrEqual(Math.max(bar.open, bar.close));
    expect(bar.low).toBeLessThanOrEqual(Math.min(bar.open, bar.close));
    // Exact equality works because both values come from the same whole price step.
    if (i > 0) expect(bar.open).toBe(bars[i - 1]?.close);
  });
});

test('the ticker agrees with the bars of its 24 hours', () => {
  // In the last second of a minute, the ticker's day is exactly 1440 full minutes, from 10:37:00
  // the day before. The 440 newest bars begin at 03:17, and the 1000 older ones at 10:37.
  const prices = createPrices(() => Date.UTC(2026, 4, 14, 10, 36, 59));
  const newest = prices.candles(BTC, '1', 440);
  const older = prices.candles(BTC, '1', 1000, (newest[0]?.time ?? 0) - 1);
  const day = sumUp([...older, ...newest], 3);
  const ticker = prices.ticker(BTC);
  expect(ticker).toMatchObject({ last_price: day.close, high_24h: day.high, low_24h: day.low });
  // The ticker rounds to two decimals, so the comparison is looser than that.
  expect(ticker.price_24h_pct).toBeCloseTo(((day.close ?? 0) / (day.open ?? 1) - 1) * 100, 1);
});

test('closed bars do not change as time goes on', () => {
  let at = AT;
  const prices = createPrices(() => at);
  const before = prices.candles(BTC, '5', 50);
  // The clock goes from 10:37:25 to 10:40:25, so one new bar begins at 10:40. Asking for 51 bars
  // keeps the indexes of both lists aligned.
  at += 3 * 60_000;
  const after = prices.candles(BTC, '5', 51);
  expect(after.slice(0, 49)).toEqual(before.slice(0, 49));
  // This bar was still open at the first query, so just its start and opening price are settled.
  expect(after[49]).toMatchObject({ time: before[49]?.time, open: before[49]?.open });
});

test('a page of older bars ends with the bar that was asked for, and history has a first bar', () => {
  const prices = createPrices(() => AT);
  for (const tf of TIMEFRAMES) {
    const page = prices.candles(BTC, tf, 10);
    expect(prices.candles(BTC, tf, 4, page[3]?.time), tf).toEqual(page.slice(0, 4));

    // A Monday and the first of a month, so weekly and monthly bars begin here too.
    const first = Date.UTC(2018, 0, 1) / 1000;
    expect(prices.candles(BTC, tf, 1000, first), tf).toMatchObject([{ time: first }]);
    expect(prices.candles(BTC, tf, 1000, first - 1), tf).toEqual([]);
  }
});

test('a price that is set holds from that moment on and leaves the past alone', () => {
  let at = AT;
  const prices = createPrices(() => at);
  const before = prices.candles(BTC, '1', 20);
  const last = prices.priceOf(BTC);
  prices.setPrice(BTC, 50_000);
  expect(prices.ticker(BTC).last_price).toBe(50_000);

  at += 60_000;
  const after = prices.candles(BTC, '1', 21);
  expect(after.slice(0, 19)).toEqual(before.slice(0, 19));
  // The bar in which the price was set keeps its open, and its range has to include prices from
  // before and after the move.
  expect(after[19]).toMatchObject({ open: before[19]?.open });
  expect(after[19]?.high).toBeGreaterThan(last * 0.99);
  expect(after[19]?.low).toBeLessThan(50_500);
  expect(after[20]?.open).toBe(after[19]?.close);
  expect(Math.abs((after[20]?.close ?? 0) / 50_000 - 1)).toBeLessThan(0.02);

  prices.setPrice(BTC, 60_000);
  expect(prices.priceOf(BTC)).toBe(60_000);
  // The second move falls into the newest bar, so the 20 before it must stay as they were.
  expect(prices.candles(BTC, '1', 21).slice(0, 20)).toEqual(after.slice(0, 20));
  prices.reset();
  expect(prices.candles(BTC, '1', 21).slice(0, 19)).toEqual(before.slice(0, 19));
});

test('another exchange has the same moves at slightly higher prices', () => {
  const prices = createPrices(() => AT);
  const elsewhere = pairNamed('BTCUSDT', 'okx');
  const bar = prices.candles(BTC, '60', 2)[0];
  const other = prices.candles(elsewhere, '60', 2)[0];
  if (!bar || !other) throw new Error('No bars');
  const above = other.close - bar.close;
  expect(above).toBeGreaterThan(0);
  expect(other.high - bar.high).toBeCloseTo(above);
  expect(prices.ticker(elsewhere).last_price - prices.ticker(BTC).last_price).toBeCloseTo(above);

  // The search begins one second after `from`, so this includes the first second of the bar. With
  // a low of 0, just the upper edge can be reached.
  const from = bar.time - 1;
  const reached = prices.firstBeyond(BTC, { low: 0, high: bar.high }, from, bar.time + 3600);
  expect(reached).not.toBeNull();
  expect(prices.firstBeyond(elsewhere, { low: 0, high: other.high }, from, bar.time + 3600)).toBe(reached);
  prices.setPrice(elsewhere, 50_000);
  // The premium is taken off when the price is set and added again when it is read, so the exact
  // price comes back.
  expect(prices.priceOf(elsewhere)).toBe(50_000);
});

test('each exchange has its own volume, funding and open interest, and a mark price close to the last price', () => {
  const prices = createPrices(() => AT);
  const [here, there] = [BTC, pairNamed('BTCUSDT', 'okx')].map((pair) => prices.ticker(pair));
  if (!here || !there) throw new Error('No tickers');
  for (const figure of ['turnover_24h', 'open_interest', 'funding_rate', 'mark_price'] as const)
    expect(here[figure], figure).not.toBe(there[figure]);
  expect(here.mark_price).not.toBe(here.last_price);
  expect(Math.abs(here.mark_price / here.last_price - 1)).toBeLessThan(0.001);
  // The ask is at least one price step above the bid, however much a pair is traded.
  expect(here.bid_price).toBeLessThan(here.ask_price);
});

test('a coin has no bars from before its listing', () => {
  const prices = createPrices(() => Date.UTC(2026, 11, 23));
  const aster = pairNamed('ASTERUSDT');
  const listed = Date.UTC(2026, 2, 2) / 1000;
  const days = prices.candles(aster, 'D', 1000);
  // From 2 March to 23 December, both included.
  expect(days).toHaveLength(297);
  expect(days[0]?.time).toBe(listed);
  // The coin was listed on a Monday, but not on the first of a month.
  const months = prices.candles(aster, 'M', 1000);
  expect(months).toHaveLength(10);
  // The bar is dated 1 March, although its prices begin on the 2nd.
  expect(months[0]).toMatchObject({ time: Date.UTC(2026, 2) / 1000, open: days[0]?.open });
});
