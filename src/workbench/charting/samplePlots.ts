import type { ChartHost } from '#charting/ChartHost';
import type { Point } from '#charting/Plot';
import type { Candle } from '#records/market';

const COLORS = ['#f59e0b', '#3b82f6', '#a855f7', '#14b8a6', '#ec4899', '#84cc16'];

function average(bars: readonly Candle[], period: number): Point[] {
  let sum = 0;
  return bars.flatMap(({ time, close }, bar) => {
    sum += close - (bars[bar - period]?.close ?? 0);
    return bar < period - 1 ? [] : { time, value: sum / period };
  });
}

/** Volume, some averages and a pane of their own for values between 0 and 100. */
export function samplePlots(host: ChartHost, averages = 2): void {
  const bars = host.bars.list;
  const volume = host.plot({ kind: 'columns', pane: 0, scale: 'volume' }, { color: '#26c66a55' });
  volume.show(
    bars.map(({ time, open, close, volume: value }) => ({
      time,
      value,
      color: close >= open ? '#26c66a55' : '#e8553a55',
    })),
  );
  for (let number = 0; number < averages; number++) {
    const look = { color: COLORS[number % COLORS.length] ?? '', width: 2, hasLabel: true } as const;
    host.plot({ kind: 'line', pane: 0 }, look).show(average(bars, 10 * (number + 1)));
  }
  const levels = { values: [30, 50, 70], color: '#a855f780', shade: '#a855f714' };
  const strength = host.plot({ kind: 'line', pane: 1 }, { color: '#a855f7', decimals: 1, hasLabel: true, levels });
  strength.show(
    bars.map(({ time, open, high, low, close }) => ({ time, value: 50 + (50 * (close - open)) / (high - low) })),
  );
  const columns = host.plot({ kind: 'columns', pane: 2 }, { color: '#14b8a6', decimals: 0 });
  columns.show(bars.map(({ time, open, close }) => ({ time, value: close - open })));
}
