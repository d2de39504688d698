/*
 * Builds a chart with `lightweight-charts` alone, as a yardstick with the same candles, volume and
 * indicator lines. `pointsOf` works out the indicators once and turns them into the library's
 * points; `bareChart` gives each line a series of its own and returns the chart with a `put` that
 * sets the newest bar.
 */
import {
  CandlestickSeries,
  createChart,
  HistogramSeries,
  type ISeriesApi,
  LineSeries,
  type SeriesType,
  type UTCTimestamp,
} from 'lightweight-charts';
import { readBars } from '#engines/indicators/BarColumns';
import { workOut } from '#engines/indicators/Formula';
import type { LineIndicator } from '#engines/indicators/Indicator';
import { defaultEntries } from '#engines/indicators/indicatorConfig';
import type { Candle } from '#records/market';

const isTime = (time: number): time is UTCTimestamp => time > 0;
/**
 * Turns a plain number into the library's time type without a cast. Zero, negative numbers and NaN
 * throw.
 */
const kitTime = (time: number): UTCTimestamp => {
  if (!isTime(time)) throw new RangeError(`no time: ${time}`);
  return time;
};

export interface Shown {
  readonly series: ISeriesApi<SeriesType>;
  readonly points: { time: UTCTimestamp; value: number }[];
}

/** All points of some indicators, in the format of `lightweight-charts`. */
export function pointsOf(bars: readonly Candle[], indicators: readonly LineIndicator[]) {
  const columns = readBars(bars);
  return indicators.flatMap((indicator) =>
    defaultEntries(indicator).flatMap(({ settings }) => {
      // One run of the formula serves all lines of the indicator; each line then picks its row by
      // `column`.
      const rows = workOut(indicator.formula(settings, 3600), columns);
      return indicator.lines.map(({ column, kind }) => ({
        pane: indicator.pane,
        kind,
        points: bars.flatMap(({ time }, bar) => {
          const value = rows[column]?.[bar] ?? Number.NaN;
          // Bars without a finite value yield no point instead of a gap marker: NaN, NaN, 5 over
          // three bars leaves one point, at the third bar's time.
          return Number.isFinite(value) ? { time: kitTime(time), value } : [];
        }),
      }));
    }),
  );
}

/** Chart made with `lightweight-charts` alone, with the same bars and lines, for comparison. */
export function bareChart(element: HTMLElement, bars: readonly Candle[], indicators: readonly LineIndicator[]) {
  const chart = createChart(element, { autoSize: true, layout: { attributionLogo: false } });
  const candles = chart.addSeries(CandlestickSeries);
  candles.setData(bars.map((bar) => ({ ...bar, time: kitTime(bar.time) })));
  const volume = chart.addSeries(HistogramSeries, { priceScaleId: 'vol', priceFormat: { type: 'volume' } });
  // Keeps the volume in the lowest 17% of the pane, on a scale of its own, so that its large
  // numbers don't squash the candles.
  chart.priceScale('vol').applyOptions({ scaleMargins: { top: 0.83, bottom: 0 } });
  volume.setData(
    bars.map(({ time, open, close, volume: value }) => ({
      time: kitTime(time),
      value,
      color: close >= open ? '#26c66a55' : '#e8553a55',
    })),
  );
  const lines = pointsOf(bars, indicators).map(({ pane, kind, points }): Shown => {
    const series = chart.addSeries(kind === 'columns' ? HistogramSeries : LineSeries, {}, pane);
    series.setData(points);
    return { series, points };
  });
  return {
    chart,
    lines,
    /** Sets the newest bar, and with it the last point of every line. */
    put({ time, volume: value, ...bar }: Candle): void {
      candles.update({ ...bar, time: kitTime(time) });
      volume.update({ time: kitTime(time), value });
      for (const { series, points } of lines) {
        // Indicators aren't worked out again here: each line repeats its last known value at the
        // new time, which is enough to make the library redraw it. A line without points is
        // skipped.
        const last = points.at(-1);
        if (last) series.update({ time: kitTime(time), value: last.value });
      }
    },
  };
}
