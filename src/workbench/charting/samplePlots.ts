/*
 * Derives series from the host's bars and hands each to a plot, one value per bar in bar order.
 * The list is read once, so the plots show the bars present at the call.
 */
import type { ChartHost } from '#charting/ChartHost';

const COLORS = ['#f59e0b', '#3b82f6'] as const;

/**
 * A running sum adds the new value and drops the one `period` bars back, so one pass is enough.
 * Period 3 over 1, 2, 3, 4 gives NaN, NaN, 2, 3.
 */
function average(values: readonly number[], period: number): readonly number[] {
  let sum = 0;
  return values.map((value, bar) => {
    sum += value - (values[bar - period] ?? 0);
    return bar < period - 1 ? Number.NaN : sum / period;
  });
}

/** Adds volume, two moving averages, and two plots in panes of their own. */
export function samplePlots(host: ChartHost): void {
  const bars = host.bars.list;
  const closes = bars.map(({ close }) => close);
  const rises = bars.map(({ open, close }) => close - open);
  const volume = host.plot({ kind: 'columns', pane: 0, scale: 'volume' }, { color: '' });
  volume.follow(
    bars.map((bar) => bar.volume),
    (bar) => ((rises[bar] ?? 0) < 0 ? '#e8553a55' : '#26c66a55'),
  );
  for (const [number, color] of COLORS.entries()) {
    // The colour's index sets the period: 10, then 20.
    host.plot({ kind: 'line', pane: 0 }, { color, width: 2, hasLabel: true }).follow(average(closes, 10 + 10 * number));
  }
  const levels = { values: [30, 50, 70], color: '#a855f780', shade: '#a855f714' };
  const strength = host.plot({ kind: 'line', pane: 1 }, { color: '#a855f7', decimals: 1, hasLabel: true, levels });
  // The body's share of the bar's range, centred on 50: opening at the low and closing at the high
  // gives 100, the reverse 0.
  strength.follow(bars.map(({ open, close, high, low }) => 50 + (50 * (close - open)) / (high - low)));
  host.plot({ kind: 'columns', pane: 2 }, { color: '#14b8a6', colorBelow: '#ec4899', decimals: 0 }).follow(rises);
}
