/*
 * Tests the indicator layer with real bars and a small host that records the plots and the values
 * they follow. Each test changes the bars or the shown indicators step by step. After a step it
 * compares the plots with a full calculation, counts them or looks at their scales.
 */
import { expect, test } from 'vitest';
import type { ChartHost } from '#charting/ChartHost';
import { CHART_THEMES } from '#charting/ChartPalette';
import { createBars } from '#charting/createBars';
import { readBars } from '#engines/indicators/BarColumns';
import { workOut } from '#engines/indicators/Formula';
import { defaultEntries } from '#engines/indicators/indicatorConfig';
import { INDICATORS } from '#engines/indicators/indicators';
import { randomCandles, randomNumbers } from '#engines/practice/randomCandles';
import { createIndicatorLayer } from './createIndicatorLayer';

const HOUR = 3600;

/** A chart host with real bars. `plots` has the added plots in their order. */
function chartHost() {
  const bars = createBars();
  // A set keeps the order of adding, so the plots can be compared with the expected lines by
  // position.
  const plots = new Set<{ readonly scale?: string; values: ArrayLike<number> }>();
  const host: Pick<ChartHost, 'bars' | 'plot' | 'overlay'> = {
    bars,
    plot({ scale }) {
      const own: { readonly scale?: string; values: ArrayLike<number> } = { scale, values: [] };
      plots.add(own);
      return {
        style: () => {},
        // Keeps the array itself, not a copy, so numbers that are later written into it are seen
        // by the checks too.
        follow: (values) => {
          own.values = values;
        },
        remove: () => plots.delete(own),
      };
    },
    overlay: () => ({ show: () => {}, remove: () => {} }),
  };
  return { host, plots };
}

/**
 * Each indicator with its default entries. The first test expects the plots in this same order.
 */
const shown = INDICATORS.flatMap((indicator) => defaultEntries(indicator).map((entry) => ({ indicator, entry })));

test('after any change of the bars, every line is as if calculated from the start', () => {
  const { host, plots } = chartHost();
  // The bars are an hour apart, to match the HOUR that `check` gives to the formulas.
  const candles = randomCandles(randomNumbers(11), 400).map((bar, index) => ({ ...bar, time: index * HOUR }));
  const layer = createIndicatorLayer(host);
  layer.show(shown, CHART_THEMES.dark);
  const live = host.bars.open('live');

  // Calculates each line anew from all current bars. Both sides are cut to the number of bars, so
  // spare room at the end of an array does not count. Indicators without a formula have no lines
  // to compare.
  const check = () => {
    const all = readBars(host.bars.whole);
    const expected = shown.flatMap(({ indicator, entry }) => {
      if (!('formula' in indicator)) return [];
      const rows = workOut(indicator.formula(entry.settings, HOUR), all);
      return indicator.lines.map(({ column }) => rows[column]?.subarray(0, all.count));
    });
    expect([...plots].map(({ values }) => Float64Array.from(values).subarray(0, all.count))).toEqual(expected);
  };
  const last = candles[300];
  if (!last) throw new Error('no bar');

  // Begins with the 200 bars from 100 to 299, which leaves older ones to be added in front later.
  live.show(candles.slice(100, 300));
  check();
  // Bar 300 comes after the last one shown. It is first put with a raised close and high, then
  // with its real values at the same time, so nothing of the first version may remain in the
  // lines.
  live.put({ ...last, close: last.close * 1.2, high: last.high * 1.3 });
  check();
  live.put(last);
  check();
  // The newest bar stays the same, but 100 older ones now stand before the others, which moves
  // each index by 100.
  live.show(candles.slice(0, 301));
  check();
  live.show(candles);
  check();
  const replay = host.bars.open('replay');
  replay.show(candles.slice(0, 350), 200);
  check();
  // Here the replay is given the bars that the host already holds, with an earlier position.
  replay.show(host.bars.whole, 120);
  check();
  replay.close();
  check();
});

test('an indicator is drawn once it has enough bars, and leaves nothing behind', () => {
  const { host, plots } = chartHost();
  const candles = randomCandles(randomNumbers(2), 40);
  const layer = createIndicatorLayer(host);
  layer.show(
    shown.filter(({ indicator }) => indicator.key === 'atr'),
    CHART_THEMES.dark,
  );
  const source = host.bars.open('live');
  // With the default settings 14 bars are too few for this indicator and 15 are enough, so its
  // plot must appear between these two steps, and go again with 3 bars.
  source.show(candles.slice(0, 14));
  expect(plots.size).toBe(0);
  source.show(candles.slice(0, 15));
  expect(plots.size).toBe(1);
  source.show(candles.slice(0, 3));
  expect(plots.size).toBe(0);
  // A replay that goes back to its start must not remove panes.
  source.show(candles);
  // All 40 candles are still given, with 3 as the position. The plot must stay, although 3 candles
  // alone removed it above.
  source.show(candles, 3);
  expect(plots.size).toBe(1);
  layer.show([], CHART_THEMES.dark);
  expect(plots.size).toBe(0);
});

test('OBV does not flatten the oscillators in its pane, and has the scale when it is alone there', () => {
  const { host, plots } = chartHost();
  host.bars.open('live').show(randomCandles(randomNumbers(3), 60));
  const layer = createIndicatorLayer(host);
  const scalesOf = (...keys: string[]) => {
    layer.show(
      shown.filter(({ indicator }) => keys.includes(indicator.key)),
      CHART_THEMES.dark,
    );
    // Sorted, so that the expectations do not depend on the order of the plots.
    return [...plots].map(({ scale }) => scale).sort();
  };
  expect(scalesOf('obv', 'atr')).toEqual(['right', 'right']);
  // Beside ATR and alone, OBV leaves the right scale in place for each plot; beside RSI, one of
  // the two plots has a scale of its own.
  expect(scalesOf('obv', 'rsi')).toEqual(['own', 'right']);
  expect(scalesOf('obv')).toEqual(['right']);
});
