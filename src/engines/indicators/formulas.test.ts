/*
 * Checks the indicator formulas against small examples worked out by hand, and against rules that
 * all of them must keep. `bar` and `closing` build candles, and `figures` runs a formula and
 * returns one column in a form that is easy to compare. The formulas in `FORMULAS` also go through
 * two shared tests: resuming at the last bar must equal a full run, and flat prices must give
 * finite values. The remaining tests cover period starts, the volume profile and Heikin-Ashi bars.
 */
import { describe, expect, test } from 'vitest';
import { heikinAshiStep } from '#engines/heikinAshiStep';
import { randomCandles, randomNumbers } from '#engines/practice/randomCandles';
import type { Candle } from '#records/market';
import { adxFormula } from './adx';
import { atrFormula } from './atr';
import { readBars } from './BarColumns';
import { bollingerFormula } from './bollinger';
import { cciFormula } from './cci';
import { emaFormula } from './ema';
import { type Formula, type Rows, workOut } from './Formula';
import { macdFormula } from './macd';
import { mfiFormula } from './mfi';
import { obvFormula } from './obv';
import { type AnchorPeriod, periodAnchor } from './periodAnchor';
import { type PIVOT_VARIANTS, pivotFormula } from './pivots';
import { rsiFormula } from './rsi';
import { smaFormula } from './sma';
import { stochasticFormula } from './stochastic';
import { volumeProfile } from './volumeProfile';
import { vwapFormula } from './vwap';
import { williamsRFormula } from './williamsR';

/**
 * Bars are an hour apart, in seconds from the epoch, so index 24 opens the second UTC day. The
 * pivot tests rely on that.
 */
const bar = (index: number, [open, high, low, close]: readonly number[], volume = 1): Candle => ({
  time: index * 3600,
  open: open ?? 0,
  high: high ?? 0,
  low: low ?? 0,
  close: close ?? 0,
  volume,
});

/**
 * Open, high, low and close are equal, so a true range consists of the gap to the previous close
 * alone. Volumes are 1, 2, 3 and so on, which lets the OBV and MFI cases show which bar was
 * counted.
 */
const closing = (...closes: readonly number[]) =>
  closes.map((close, index) => bar(index, [close, close, close, close], index + 1));

/** A column as a list; null where a bar has no value. */
function figures(formula: Formula, candles: readonly Candle[], column = formula.columns[0] ?? ''): unknown[] {
  // The column is cut to the number of candles, so that any room behind them is not compared.
  // Infinite values pass through as they are, and a later test depends on seeing them.
  const values = workOut(formula, readBars(candles))[column]?.subarray(0, candles.length) ?? [];
  return Array.from(values, (value) => (Number.isNaN(value) ? null : Number(value.toFixed(6))));
}

/**
 * A formula listed here gets both shared tests below. Period 9 matches their bar counts of 8, 9
 * and 10, just below, at and above a full period.
 */
const FORMULAS: { readonly [name: string]: Formula } = {
  ema: emaFormula(9),
  sma: smaFormula(9),
  rsi: rsiFormula(9),
  atr: atrFormula(9),
  bollinger: bollingerFormula(9, 2),
  vwap: vwapFormula,
  macd: macdFormula(12, 26, 9),
  'macd, periods the other way round': macdFormula(26, 12, 9),
  stochastic: stochasticFormula(9, 3),
  pivots: pivotFormula('camarilla', 'day'),
  cci: cciFormula(9),
  williamsR: williamsRFormula(9),
  adx: adxFormula(9),
  obv: obvFormula,
  mfi: mfiFormula(9),
};

// Two cases traced: the ATR closes 10, 12, 11, 15 have ranges 2, 1, 4, so the values are (2 + 1) /
// 2 = 1.5 and (1.5 + 4) / 2 = 2.75. The OBV closes 5, 6, 6, 4 add volume 2, leave out 3 for the
// unchanged close and subtract 4, which ends at -2.
test.each<[string, Formula, readonly Candle[], unknown[]]>([
  ['SMA: the mean so far, then that of the period', smaFormula(3), closing(1, 2, 3, 4), [1, 1.5, 2, 3]],
  ['EMA begins with the first close', emaFormula(3), closing(10, 20, 30), [10, 15, 22.5]],
  ['EMA of one bar is the close', emaFormula(1), closing(3, 1, 2), [3, 1, 2]],
  ['RSI', rsiFormula(2), closing(1, 2, 1, 3), [null, null, 50, 83.333333]],
  ['RSI without losses', rsiFormula(2), closing(1, 2, 3, 4), [null, null, 99.009901, 99.009901]],
  ['RSI of equal prices', rsiFormula(2), closing(5, 5, 5), [null, null, 99.009901]],
  ['ATR counts gaps', atrFormula(2), closing(10, 12, 11, 15), [null, null, 1.5, 2.75]],
  ['VWAP waits for a volume', vwapFormula, [bar(0, [1, 1, 1, 1], 0), bar(1, [2, 2, 2, 2], 3)], [null, 2]],
  ['OBV', obvFormula, closing(5, 6, 6, 4), [0, 2, 2, -2]],
  ['Williams %R', williamsRFormula(2), closing(5, 6, 5.5, 5.5), [null, 0, -100, 0]],
  ['stochastic', stochasticFormula(2, 2), closing(5, 6, 5.5, 5.5), [null, 100, 0, 50]],
  ['CCI', cciFormula(3), closing(1, 2, 3), [null, null, 100]],
  ['MFI', mfiFormula(2), closing(1, 2, 1), [null, null, 57.142857]],
  ['MFI without a fall', mfiFormula(2), closing(1, 1, 1), [null, null, 100]],
])('%s', (_name, formula, candles, expected) => expect(figures(formula, candles)).toEqual(expected));

test('MACD, stochastic and ADX lines begin at the right bar', () => {
  const candles = randomCandles(randomNumbers(1), 35);
  // Index of the first bar with a value, or -1 if the column has none.
  const first = (formula: Formula, column: string) => figures(formula, candles, column).findIndex((v) => v !== null);
  const macd = macdFormula(12, 26, 9);
  // The signal line starts with the MACD value itself at bar 26 - 1, so their difference is
  // exactly 0 there.
  expect(figures(macd, candles, 'histogram')[25]).toBe(0);
  expect(['macd', 'signal', 'histogram'].map((line) => first(macd, line))).toEqual([25, 25, 25]);
  expect(['k', 'd'].map((line) => first(stochasticFormula(14, 3), line))).toEqual([13, 15]);
  // +DI and -DI need 14 bars. The ADX averages 14 values that begin at bar 13, so its first one is
  // at bar 2 * 14 - 2 = 26.
  expect(['plusDi', 'minusDi', 'adx'].map((line) => first(adxFormula(14), line))).toEqual([13, 13, 26]);
});

test('ADX of a steady rise', () => {
  // A bar's low equals the close before it and its high is 2 above, so there is no gap to widen
  // the true range.
  const candles = [0, 1, 2, 3, 4].map((low) => bar(low, [low, low + 2, low, low + 1]));
  // +DM is 0 1 1 1 1 and the true range always 2. Once there are two bars, each sum loses half of itself at every
  // further one.
  expect(figures(adxFormula(2), candles, 'plusDi')).toEqual([null, 25, 37.5, 43.75, 46.875]);
  expect(figures(adxFormula(2), candles, 'minusDi')).toEqual([null, 0, 0, 0, 0]);
  // With -DI at 0 the relative gap is 100 from bar 1 on, whatever +DI is. The average of two such
  // values is first complete at bar 2.
  expect(figures(adxFormula(2), candles, 'adx')).toEqual([null, null, 100, 100, 100]);
});

describe.each(Object.entries(FORMULAS))('%s', (_name, formula) => {
  // 120 hourly bars span five days, so the daily pivots change several times. A volume of 0 at
  // every seventh bar, the first included, covers formulas that divide by volume or wait for one.
  const candles = randomCandles(randomNumbers(7), 120).map((candle, index) => ({
    ...candle,
    time: index * 3600,
    volume: index % 7,
  }));

  test('updating bar by bar gives exactly the values of a full calculation', () => {
    let bars = readBars([]);
    let rows: Rows = {};
    for (let count = 1; count <= candles.length; count += 1) {
      const list = candles.slice(0, count);
      // Takes the newest bar off the copy, which leaves `list` with the finished ones.
      const last = list.pop();
      if (!last) throw new Error('no bar');
      // First the bar as it was before its last tick, then as it closed.
      for (const now of [{ ...last, high: last.high * 1.1, low: last.low * 0.8, close: last.low * 0.9 }, last]) {
        // Both calls start again at `count - 1` and are handed the earlier bars and rows. The
        // provisional bar has a higher high and lower low than the final one, so a formula that
        // kept anything from it would end up with different values. The final bar must therefore
        // come second.
        bars = readBars([...list, now], count - 1, bars);
        rows = workOut(formula, bars, count - 1, rows);
      }
    }
    const atOnce = workOut(formula, readBars(candles));
    for (const name of formula.columns) {
      // Compared without rounding, so resuming has to repeat the very arithmetic of a full run.
      // Helper columns such as `up` and `mean` of the ADX are compared too, because `columns`
      // lists them.
      expect(rows[name]?.subarray(0, candles.length)).toEqual(atOnce[name]?.subarray(0, candles.length));
    }
  });

  test('few bars or equal prices give no gaps and no infinite values', () => {
    // None of these prices has an exact binary form, so sums and averages of them can be off by a
    // rounding error. That is where a division by almost 0 would show.
    for (const price of [0.1, 100.1, 67_123.4]) {
      for (const count of [0, 1, 8, 9, 10, 60]) {
        const flat = Array.from({ length: count }, (_, index) => bar(index, [price, price, price, price]));
        for (const name of formula.columns) {
          const list = figures(formula, flat, name);
          // Leading nulls are the normal start of a line and are cut off. A null after them is a
          // gap and fails below, because `Number.isFinite(null)` is false.
          const shown = list.slice(list.findIndex((value) => value !== null));
          // Some columns have no value at all with so few bars. `findIndex` then gives -1 and the
          // slice would hold one null, hence the condition.
          if (list.some((value) => value !== null)) expect(shown.every((value) => Number.isFinite(value))).toBe(true);
        }
      }
    }
  });
});

test('equal prices give a CCI of 0, a stochastic of 50 and Bollinger Bands at the price', () => {
  const flat = Array.from({ length: 30 }, (_, index) => bar(index, [100.1, 100.1, 100.1, 100.1]));
  expect(figures(cciFormula(20), flat).at(-1)).toBe(0);
  expect(figures(stochasticFormula(14, 3), flat).at(-1)).toBe(50);
  // Without a column name, `figures` reads the first one, here the upper band. It meets the price
  // only if the deviation is 0 to six decimals.
  expect(figures(bollingerFormula(20, 2), flat).at(-1)).toBe(100.1);
});

describe('pivots', () => {
  // The first bar is a day of its own with high 14, low 8 and close 12. The two bars of the next
  // day are at 1, so levels taken from the wrong day would be far off.
  const day = [bar(0, [10, 14, 8, 12]), bar(24, [1, 1, 1, 1]), bar(25, [1, 1, 1, 1])];
  // Reads the levels at the last bar, index 2, by column name.
  const levels = (variant: (typeof PIVOT_VARIANTS)[number]) =>
    Object.fromEntries(
      pivotFormula(variant, 'day').columns.map((name) => [name, figures(pivotFormula(variant, 'day'), day, name)[2]]),
    );

  // The classic pivot is (14 + 8 + 12) / 3 = 11.33, while Woodie counts the close twice: (14 + 8 +
  // 24) / 4 = 11.5. A null states that the variant has no such level. Levels left out of a row are
  // not checked.
  test.each([
    ['classic', { pp: 11.333333, r1: 14.666667, r2: 17.333333, r3: 20.666667, r4: null, s3: 2.666667, s4: null }],
    ['fibonacci', { r1: 13.625333, r2: 15.041333, r3: 17.333333, r4: null, s1: 9.041333, s3: 5.333333 }],
    ['camarilla', { pp: 11.333333, r1: 12.55, r2: 13.1, r3: 13.65, r4: 15.3, s4: 8.7 }],
    ['woodie', { pp: 11.5, r1: 15, r2: 17.5, r3: null, r4: null, s1: 9, s2: 5.5, s3: null, s4: null }],
  ] as const)('%s: the levels of the day before', (variant, expected) =>
    expect(levels(variant)).toMatchObject(expected),
  );

  test('the first day has none', () => expect(figures(pivotFormula('classic', 'day'), day)[0]).toBeNull());
});

// Weeks begin on Monday, so Sunday 1 March still belongs to 23 February. The date in 1969 has a
// negative time, where rounding towards 0 instead of down would land in the wrong week.
test.each<[string, AnchorPeriod, string]>([
  ['2026-03-01T23:59:00Z', 'week', '2026-02-23'],
  ['2026-03-02T00:00:00Z', 'week', '2026-03-02'],
  ['1969-12-30T12:00:00Z', 'week', '1969-12-29'],
  ['2026-01-31T12:00:00Z', 'month', '2026-01-01'],
  ['2026-12-31T23:59:00Z', 'year', '2026-01-01'],
  ['2026-12-31T23:59:00Z', 'day', '2026-12-31'],
])('%s lies in the %s of %s', (time, period, start) =>
  expect(periodAnchor(Date.parse(time) / 1000, period)).toBe(Date.parse(start) / 1000),
);

describe('volume profile', () => {
  const profile = (candles: readonly Candle[], buckets = 6) => volumeProfile(readBars(candles), buckets, 70);

  test('a bar’s volume is spread over all prices that it touched', () => {
    const { buckets, pocIndex, totalVolume, valueAreaLow, valueAreaHigh } = profile([
      bar(0, [0, 6, 0, 6], 6),
      bar(1, [2, 3, 2, 3], 4),
      bar(2, [3, 3.5, 3, 3], 1),
    ]);
    // Prices 0 to 6 make six buckets of width 1. The first bar gives 1 to each, the second puts
    // all 4 into bucket 2, and the third its 1 into bucket 3. Rounding removes the tiny errors of
    // the division.
    expect(buckets.map(({ volume }) => Math.round(volume * 1e6) / 1e6)).toEqual([1, 1, 5, 2, 1, 1]);
    expect([pocIndex, totalVolume]).toEqual([2, 11]);
    // The area must hold 70 % of 11, which is 7.7. Buckets 2 and 3 hold 7, so another is needed.
    // Buckets 1 and 4 are equal, and the upper one is expected.
    expect([valueAreaLow, valueAreaHigh]).toEqual([2, 5]);
    expect(buckets.map(({ inValueArea }) => inValueArea)).toEqual([false, false, true, true, true, false]);
  });

  // High equals low here, so the buckets need a width from elsewhere. Both an even and an odd
  // count are tried, because a range centred on the price would put it on the edge between two of
  // six buckets.
  test.each([6, 7])('a single price is in the middle of one of %i buckets', (count) => {
    const { buckets, pocIndex } = profile([bar(0, [100, 100, 100, 100]), bar(1, [100, 100, 100, 100])], count);
    const poc = buckets[pocIndex];
    expect(poc?.volume).toBe(2);
    expect(((poc?.priceLow ?? 0) + (poc?.priceHigh ?? 0)) / 2).toBeCloseTo(100, 9);
    expect(buckets.every(({ priceLow, priceHigh }) => priceHigh > priceLow)).toBe(true);
  });

  // An index of -1 tells callers that there is no such bucket.
  test('without volume it has no point of control', () =>
    expect(profile([bar(0, [1, 2, 1, 2], 0)])).toMatchObject({ pocIndex: -1, totalVolume: 0 }));

  test('a value area of 100 % covers all buckets, which hold the whole volume', () => {
    const candles = randomCandles(randomNumbers(5), 2000);
    const { buckets, totalVolume } = volumeProfile(readBars(candles), 24, 100);
    expect(totalVolume).toBeCloseTo(2000, 6);
    expect(buckets.every(({ inValueArea }) => inValueArea)).toBe(true);
  });
});

test('Heikin-Ashi bars', () => {
  // With no bar before it, the open is the middle of open and close, (10 + 11) / 2, and the close
  // is the mean of all four prices, 42 / 4.
  const first = heikinAshiStep(undefined, bar(0, [10, 12, 9, 11]));
  expect(first).toMatchObject({ open: 10.5, close: 10.5, high: 12, low: 9 });
  // The open is the middle of the previous Heikin-Ashi open and close, not of the raw bar. At 10.5
  // it lies below the raw low of 11 and so becomes the low.
  expect(heikinAshiStep(first, bar(1, [11, 12, 11, 12]))).toMatchObject({
    open: 10.5,
    close: 11.5,
    high: 12,
    low: 10.5,
  });
});
